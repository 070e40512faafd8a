/*
 * Reads and writes a reference field at a place found once in the record's description, and finds
 * through an index who names an article. Reading goes from the record's kind to a table in
 * FTables, then from the field's value to a number, by way of the ident where the field holds one.
 * Searching goes the other way: PourChaqueCle fills FCle, which all searches of the object share,
 * and its callback must use the key at once, before the next kind overwrites it.
 */
#include "objects/engine/Referencement.h"

#include "objects/engine/BaseXi.h"
#include "objects/engine/XiClientServeur.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(Referencement, TableAbsente, u"La base n'a pas la table que désigne %s");

namespace {

Byte* Champ(const void* ARecord, const ChampTrouve& APlace) {
    return static_cast<Byte*>(const_cast<void*>(ARecord)) + APlace.Decalage;
}

}  // namespace

// The members are initialised in the order of the class, which matters: AChamp has been moved from
// by the time FPlace and FIndexRecherche need the name, so they read FChamp.
TReferencement::TReferencement(TXiClientServeur_& AOwner, const DeclarationReference& ADeclaration, std::string AChamp,
                               const TBaseXi& ABase)
    : FOwner(AOwner),
      FChamp(std::move(AChamp)),
      FDeclaration(ADeclaration),
      FPlace(ChercherChamp(*AOwner.Record().Type, FChamp)),
      FPlaceGenre(ADeclaration.Genre ? ChercherChamp(*AOwner.Record().Type, ADeclaration.ChampGenre) : ChampTrouve()),
      FTables(ADeclaration.Genre ? ABase.TablesDeGenre(*ADeclaration.Genre)
                                 : std::vector{ABase.TableDeClasse(ADeclaration.Destination)}),
      FIndexRecherche(AOwner.IndexRecherche(FChamp.c_str(), ADeclaration.ChampGenre)),
      FCle(CreerRecord(AOwner.Record())) {
    // Only a fixed destination has to exist. A kind may lack a table, and its place in FTables is
    // then null.
    if (!ADeclaration.Genre && !FTables[0])
        throw Exception(RS_TableAbsente.Formater(Texte()));
}

bool TReferencement::ReferenceValide(const void* ARecord) const {
    const TXiClientServeur_* table = TableDestination(ARecord);
    // Without a table for its kind the record names nothing, so whatever the field holds is
    // accepted.
    if (!table)
        return true;
    Cardinal valeur = Valeur(ARecord);
    if (!valeur)
        return FDeclaration.Zero == ZeroPermis;
    return FDeclaration.ParIdent ? table->NumeroDIdent(valeur) != 0 : table->Existe(valeur);
}

// Compares the stored values without looking up any article; the same value under another kind is
// another reference.
bool TReferencement::MemeReference(const void* AGauche, const void* ADroite) const {
    return Valeur(AGauche) == Valeur(ADroite) && Genre(AGauche) == Genre(ADroite);
}

const TXiClientServeur_* TReferencement::TableDestination(const void* ARecord) const {
    std::size_t genre = Genre(ARecord);
    // A kind past the end counts as one without a table, such as 5 when there are four tables.
    return genre < FTables.size() ? FTables[genre] : nullptr;
}

Cardinal TReferencement::NumeroReference(const void* ARecord) const {
    const TXiClientServeur_* table = TableDestination(ARecord);
    if (!table)
        return 0;
    return FDeclaration.ParIdent ? table->NumeroDIdent(Valeur(ARecord)) : Valeur(ARecord);
}

void TReferencement::RemplacerReference(void* ARecord, const Remplacement& AFonction) const {
    if (const TXiClientServeur_* table = TableDestination(ARecord)) {
        // The function is given the article's number even where the field holds an ident, but what
        // it answers is stored as it is.
        Cardinal valeur = AFonction(*table, NumeroReference(ARecord), FDeclaration.ParIdent);
        *reinterpret_cast<Cardinal*>(Champ(ARecord, FPlace)) = valeur;
    }
}

void TReferencement::Traduire(void* ARecord, const TReferencement& ASource) const {
    if (FDeclaration.ParIdent)
        return;
    // A number means something only in its own copy, so it passes through the ident: if 7 has
    // ident 120 in the source, the field takes the number that ident 120 has here.
    RemplacerReference(ARecord, [&](const TXiClientServeur_& ATable, Cardinal ANumero, bool) {
        return ATable.NumeroDIdent(ASource.TableDestination(ARecord)->IdentDeNumero(ANumero));
    });
}

TableauCardinal TReferencement::ListeNumerosReferencant(const TXiClientServeur_& ATableDest, Cardinal ANumero) const {
    TableauCardinal liste;
    PourChaqueCle(ATableDest, ANumero, [&](Cardinal ANombreChamps) {
        for (Cardinal numero : FIndexRecherche.ListeNumeros(FCle.get(), ANombreChamps)) {
            // The article's own number is left out only when the destination is the owner itself;
            // in another table, the same number is another article.
            if (numero != ANumero || &ATableDest != &FOwner)
                liste.push_back(numero);
        }
    });
    return liste;
}

Cardinal TReferencement::NbReferencants(const TXiClientServeur_& ATableDest, Cardinal ANumero) const {
    Cardinal nombre = 0;
    // Stays null when the destination is another table, where no article can name itself.
    const void* lui = &ATableDest == &FOwner ? FOwner.GetArticle(ANumero) : nullptr;
    PourChaqueCle(ATableDest, ANumero, [&](Cardinal ANombreChamps) {
        nombre += FIndexRecherche.NbArticlesCle(FCle.get(), ANombreChamps);
        // Takes off the article itself if it holds the key just searched: of 4 matches, 3 remain.
        nombre -= lui && MemeReference(lui, FCle.get());
    });
    return nombre;
}

Chaine TReferencement::Texte() const {
    Chaine texte = FOwner.Nom() + u" : ";
    if (FDeclaration.ParIdent || FDeclaration.Zero == ZeroPermis) {
        texte += !FDeclaration.ParIdent            ? u"(null_ok) "
                 : FDeclaration.Zero == ZeroPermis ? u"(par_ident, null_ok) "
                                                   : u"(par_ident) ";
    }
    texte += DeAscii(FChamp) + u" -> ";
    // The table varies from record to record here, so the field that holds the kind is shown in
    // its place.
    if (FDeclaration.Genre)
        return texte + u"Table du genre " + DeAscii(FDeclaration.ChampGenre);
    return texte + (FTables[0] ? FTables[0]->Nom() : u"NIL");
}

Chaine TReferencement::ToStringAvecNumeros(const TableauCardinal& ANumeros) const {
    Chaine numeros;
    for (Cardinal numero : ANumeros)
        numeros += (numeros.empty() ? u"" : u", ") + CardinalEnTexte(numero);
    return Texte() + u"[" + numeros + u"]";
}

Cardinal TReferencement::Valeur(const void* ARecord) const {
    return *reinterpret_cast<const Cardinal*>(Champ(ARecord, FPlace));
}

// 0 for a single destination. The kind is one byte, also where the record keeps it as an integer.
std::size_t TReferencement::Genre(const void* ARecord) const {
    return FPlaceGenre.Existe ? *Champ(ARecord, FPlaceGenre) : 0;
}

// Puts each key under which the owner may name that article into FCle.
template <class F>
void TReferencement::PourChaqueCle(const TXiClientServeur_& ATableDest, Cardinal ANumero, F&& AFonction) const {
    Cardinal valeur = FDeclaration.ParIdent ? ATableDest.IdentDeNumero(ANumero) : ANumero;
    if (ANumero && !valeur)
        return;  // it doesn't exist: the fields that hold 0 don't name it
    *reinterpret_cast<Cardinal*>(Champ(FCle.get(), FPlace)) = valeur;
    // Goes through all kinds, as several may share a table: if kinds 1 and 3 both lead to it, the
    // function runs twice, with a different key each time.
    for (std::size_t genre = 0; genre < FTables.size(); ++genre) {
        if (FTables[genre] != &ATableDest)
            continue;
        if (FPlaceGenre.Existe)
            *Champ(FCle.get(), FPlaceGenre) = Byte(genre);
        // The number of key fields that count: the reference alone, or the reference and its kind.
        AFonction(FPlaceGenre.Existe ? 2 : 1);
    }
}
