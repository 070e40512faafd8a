/*
 * Converts references between articles: the ident in the stored record becomes the local number in
 * the article, and back. A TChampIdent chooses the target table, by the genre if it has one, then
 * leaves the conversion to IdentEnNumero or NumeroEnIdent with the rule of that direction. Lier
 * must come first, since it fills the tables that both directions use. A conversion that fails
 * without a fallback gives 0 and adds an error titled with the source table.
 */
#include "netbase/forms/fields/ChampsIdent.h"

#include "netbase/engine/ErreursNetBase.h"
#include "objects/engine/BaseXi.h"

TEXTE_TRADUISIBLE(NetXiSy, ErreurDeserialisation, u"Erreur conversion déserialisation %s");
TEXTE_TRADUISIBLE(NetXiSy, ErreurSerialisation, u"Erreur conversion sérialisation %s");
TEXTE_TRADUISIBLE(NetXiSy, TableObsolete, u"Table obsolète et supprimée");
TEXTE_TRADUISIBLE(NetXiSy, ArticleInexistant, u"Article inexistant %s");

namespace {

Chaine NomSource(const TXiClientServeur_* ASource) {
    return ASource ? ASource->Nom() : RS_TableObsolete.Texte();
}

// Formats twice: the table's name goes into the message, which then fills the %s of AModele. Table
// X and ident 12 give "Article inexistant X - IDENT = 12".
Ref<IResultat> ErreurInexistant(VueChaine AModele, VueChaine ATable, Cardinal AValeur) {
    return Creer<TErreur>(Formater(AModele, RS_ArticleInexistant.Formater(ATable), AValeur));
}

Cardinal NumeroDeRepli(const RegleIdent& ARegle, const TXiClientServeur_& ATable) {
    return ARegle.NumeroDeRepli ? ARegle.NumeroDeRepli(ATable.Base()) : 0;
}

class TChampIdent final : public TChampNet {
public:
    TChampIdent(const CibleChamp& ACible, Cardinal ADecalageGenre, std::vector<CleTable> ATables,
                const ReglesIdent& ARegles)
        : TChampNet(ACible, Decrit<Cardinal>::Type),
          FDecalageGenre(ADecalageGenre),
          FCles(std::move(ATables)),
          FRegles(ARegles) {
        ACible.VerifierType(Decrit<Cardinal>::Type);
    }

    void Lier(TBaseXi& ABase, const TXiClientServeur_* ASource) override {
        auto table = [&](CleTable ACle) { return ACle ? &TableDe(ABase, ACle) : nullptr; };
        FSource = ASource;
        // Starts again from an empty list, so that binding twice doesn't keep the tables of the
        // first base.
        FTables.clear();
        for (CleTable cle : FCles)
            FTables.push_back(table(cle));
        // Comes last, even when null, because TablePour sends there each genre past the end of
        // FCles.
        FTables.push_back(table(FRegles.AutresGenres));
    }

    void Lire(const ValeurNet& AValeur, void* AArticle, Ref<IResultat>& AErreur) const override {
        // Without a table, the field is left as it was.
        if (const TXiClientServeur_* table = TablePour(AArticle))
            Champ<Cardinal>(AArticle) =
                IdentEnNumero(*table, AValeur.Comme<Cardinal>(), FRegles.Lecture, FSource, AErreur);
    }
    void Ecrire(const void* AArticle, ValeurNet& AValeur, Ref<IResultat>& AErreur) const override {
        if (const TXiClientServeur_* table = TablePour(AArticle))
            AValeur.Poser(NumeroEnIdent(*table, Champ<Cardinal>(AArticle), FRegles.Ecriture, FSource, AErreur));
    }

    std::vector<CleTable> Tables() const override { return FCles; }
    // The genre must already be in the article when TablePour reads it.
    bool EstDependant() const override { return FDecalageGenre != HorsArticle; }

private:
    const TXiClientServeur_* TablePour(const void* AArticle) const {
        std::size_t genre = EstDependant() ? static_cast<const Byte*>(AArticle)[FDecalageGenre] : 0;
        // With two tables, genres 0 and 1 take their own and 2 to 255 the third entry,
        // AutresGenres. Without a genre field the rank is 0, the only table given.
        return FTables[std::min(genre, FTables.size() - 1)];
    }

    const Cardinal FDecalageGenre;
    const std::vector<CleTable> FCles;
    const ReglesIdent FRegles;
    std::vector<const TXiClientServeur_*> FTables;  // by kind, then that of all other kinds
    const TXiClientServeur_* FSource = nullptr;
};

}  // namespace

Cardinal IdentEnNumero(const TXiClientServeur_& ATable, Cardinal AIdent, const RegleIdent& ARegle,
                       const TXiClientServeur_* ASource, Ref<IResultat>& AErreur) {
    // A mandatory 0 goes on to the lookup, and like any ident not found ends in the fallback or
    // the error.
    if (!AIdent && !ARegle.EstObligatoire)
        return 0;
    if (Cardinal numero = ATable.NumeroDIdent(AIdent))
        return numero;
    if (ARegle.AvecRepli)
        return NumeroDeRepli(ARegle, ATable);
    AjouterErreurLecture(ErreurIdentInconnu(ATable.Nom(), AIdent), ASource, AErreur);
    return 0;
}

Cardinal NumeroEnIdent(const TXiClientServeur_& ATable, Cardinal ANumero, const RegleIdent& ARegle,
                       const TXiClientServeur_* ASource, Ref<IResultat>& AErreur) {
    if (!ANumero && !ARegle.EstObligatoire)
        return 0;
    if (Cardinal ident = ATable.IdentDeNumero(ANumero))
        return ident;
    // The fallback is a number of this base, so it too must be turned into an ident. No error is
    // added, even if that gives 0.
    if (ARegle.AvecRepli)
        return ATable.IdentDeNumero(NumeroDeRepli(ARegle, ATable));
    AjouterErreurEcriture(ErreurInexistant(u"%s - Numero = %d", ATable.Nom(), ANumero), ASource, AErreur);
    return 0;
}

Ref<IResultat> ErreurIdentInconnu(VueChaine ATable, Cardinal AIdent) {
    return ErreurInexistant(u"%s - IDENT = %d", ATable, AIdent);
}

void AjouterErreurLecture(const Ref<IResultat>& AResultat, const TXiClientServeur_* ASource, Ref<IResultat>& AErreur) {
    AjouterResultatAErreurFmt(AResultat, AErreur, RS_ErreurDeserialisation, NomSource(ASource));
}

void AjouterErreurEcriture(const Ref<IResultat>& AResultat, const TXiClientServeur_* ASource, Ref<IResultat>& AErreur) {
    AjouterResultatAErreurFmt(AResultat, AErreur, RS_ErreurSerialisation, NomSource(ASource));
}

TXiClientServeur_& TableDe(const TBaseXi& ABase, CleTable AClasse) {
    TXiClientServeur_* table = ABase.TableDeClasse(AClasse);
    // Lier thus fails on a missing table instead of storing a null, which TablePour's callers
    // would take for a genre without one.
    if (!table)
        ErreurAccesNul();
    return *table;
}

TChampsNet ChampIdent(const CibleChamp& ACible, CleTable ATable, const ReglesIdent& ARegles) {
    return TChampsNet(std::make_unique<TChampIdent>(ACible, TChampNet::HorsArticle, std::vector{ATable}, ARegles));
}

TChampsNet ChampIdentSelonGenre(const CibleChamp& ACible, const CibleChamp& AGenre,
                                std::initializer_list<CleTable> ATables, const ReglesIdent& ARegles) {
    return TChampsNet(std::make_unique<TChampIdent>(ACible, AGenre.Decalage, ATables, ARegles));
}
