/*
 * Converts references to users and groups between their stored forms and the numbers of their
 * copies. The newer form holds an ident, looked up in the table that the genre selects; the old
 * ones hold a name or a login, for which the copy is sought and, if missing, created. Reading an
 * old record can therefore add articles to the tables of copies. Lier must have run before, as it
 * supplies both tables.
 */
#include "netbase/forms/fields/ChampsUtilisateur.h"

#include "foundation/credentials/Type_LoginCrypte.h"
#include "netbase/engine/ErreursNetBase.h"
#include "netbase/forms/fields/ChampsIdent.h"
#include "objects/engine/BaseXi.h"
#include "objects/tables/staff/TableSy_CopieGroupeUtilisateur.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/values/bookings/Type_Administre.h"
#include "serialisation/containers/ChaineCourte.h"

TEXTE_TRADUISIBLE(ChampsUtilisateur, GenreHorsBornes, u"Valeur hors bornes TypeGenreAdministre (%d)");
TEXTE_TRADUISIBLE(ChampsUtilisateur, AdministreInvalide, u"Numero d'administré invalide !");

namespace {

constexpr Cardinal TailleAncienLogin = 36;
constexpr Cardinal CapaciteNomGroupe = 32;

class TChampUtilisateur : public TChampNet {
public:
    // AType is both the type that the article's field must have and the one given for SQL; only
    // ATaille describes the stored bytes.
    TChampUtilisateur(const CibleChamp& ACible, const DescriptionType& AType, Cardinal ATaille)
        : TChampNet(ACible, AType, {FormatNet::Brut, ATaille}) {
        ACible.VerifierType(AType);
    }

    void Lier(TBaseXi& ABase, const TXiClientServeur_* ASource) override {
        FGroupes = &ABase.Xi<TXiCopieGroupeUtilisateur>();
        FUtilisateurs = &ABase.Xi<TXiCopieUtilisateur>();
        FSource = ASource;
    }

protected:
    static Chaine AncienLogin(const Byte* AOctets) {
        TypeLoginCrypte login;
        login.DepuisTableauOctets({AOctets, TailleAncienLogin});
        return login.GetValeur();
    }

    // The copy found, or a new one of that name; 0 for no name.
    template <class T>
    static Cardinal CopieOuNouvelle(TXiClientServeur<T>& ATable, Cardinal ATrouvee, const Chaine& ANom) {
        T copie{.Nom = ANom};
        // The empty name is tested first, so it creates nothing. ATrouvee is the result of the
        // caller's search, 0 when it found no copy.
        return ANom.empty() ? 0 : ATrouvee ? ATrouvee : ATable.Creer(copie);
    }

    TXiCopieGroupeUtilisateur* FGroupes = nullptr;
    TXiCopieUtilisateur* FUtilisateurs = nullptr;
    const TXiClientServeur_* FSource = nullptr;
};

struct TChampAncienLogin final : TChampUtilisateur {
    explicit TChampAncienLogin(const CibleChamp& ACible)
        : TChampUtilisateur(ACible, Decrit<Cardinal>::Type, TailleAncienLogin) {}

    // Only the name is filled in, both in the search key and in a copy created here. There is no
    // Ecrire, so writing leaves the value's zeros.
    void Lire(const ValeurNet& AValeur, void* AArticle, Ref<IResultat>&) const override {
        Chaine nom = AncienLogin(AValeur.Place);
        Champ<Cardinal>(AArticle) =
            CopieOuNouvelle(*FUtilisateurs, FUtilisateurs->ParNomPrenom.Chercher({.Nom = nom}, 1), nom);
    }
};

class TChampAdministre : public TChampUtilisateur {
public:
    explicit TChampAdministre(const CibleChamp& ACible, Cardinal ATaille = sizeof(Cardinal))
        : TChampUtilisateur(ACible, Decrit<TypeAdministre>::Type, 1 + ATaille) {}

    void Lire(const ValeurNet& AValeur, void* AArticle, Ref<IResultat>& AErreur) const final {
        auto genre = AValeur.Comme<TypeGenreAdministre>();
        // Cleared first, so that an unknown genre leaves an empty value beside the error. A known
        // genre whose copy isn't found gives number 0 without an error.
        Champ<TypeAdministre>(AArticle) = {};
        if (EstValeurConnue(genre))
            Champ<TypeAdministre>(AArticle) = {genre, Copie(genre, AValeur)};
        else
            AjouterErreurLecture(CreerErreur(RS_GenreHorsBornes, Integer(genre)), FSource, AErreur);
    }

    void Ecrire(const void* AArticle, ValeurNet& AValeur, Ref<IResultat>& AErreur) const final {
        const TypeAdministre& administre = Champ<TypeAdministre>(AArticle);
        // Must precede Copies, which would take an unknown genre for a user. Nothing is stored in
        // that case.
        if (!EstValeurConnue(administre.Genre))
            return AjouterErreurEcriture(CreerErreur(RS_GenreHorsBornes, Integer(administre.Genre)), FSource, AErreur);
        Cardinal ident = Copies(administre.Genre).IdentDeNumero(administre.NumeroAdministre);
        // The error doesn't stop the writing: the genre is stored with ident 0.
        if (!ident)
            AjouterErreurEcriture(CreerErreur(RS_AdministreInvalide), FSource, AErreur);
        AValeur.Poser(administre.Genre);
        // The ident starts at byte 1 and so may be unaligned, hence memcpy.
        std::memcpy(AValeur.Place + 1, &ident, sizeof ident);
    }

    std::vector<CleTable> Tables() const final {
        return {Table<TXiCopieGroupeUtilisateur>, Table<TXiCopieUtilisateur>};
    }

private:
    // Called only with a known genre. The older form overrides it to read a name instead of an
    // ident.
    virtual Cardinal Copie(TypeGenreAdministre AGenre, const ValeurNet& AValeur) const {
        return Copies(AGenre).NumeroDIdent(IdentAdministre(AValeur));
    }
    const TXiClientServeur_& Copies(TypeGenreAdministre AGenre) const {
        if (AGenre == Grp)
            return *FGroupes;
        return *FUtilisateurs;
    }
};

class TChampAdministreAnsi final : public TChampAdministre {
public:
    explicit TChampAdministreAnsi(const CibleChamp& ACible) : TChampAdministre(ACible, TailleAncienLogin) {}

private:
    Cardinal Copie(TypeGenreAdministre AGenre, const ValeurNet& AValeur) const override {
        // For a group, a length byte and room for 32 characters follow the genre, and the last 3
        // of the 36 bytes aren't read. A login uses all 36.
        const Byte* octets = AValeur.Place + 1;
        if (AGenre == Grp) {
            Chaine nom = LireChaineCourte(VueOctets(octets + 1, CapaciteNomGroupe), *octets);
            return CopieOuNouvelle(*FGroupes, FGroupes->GroupeDeNom(nom), nom);
        }
        Chaine login = AncienLogin(octets);
        return CopieOuNouvelle(*FUtilisateurs, FUtilisateurs->CopieDeNomPrenom(login, {}), login);
    }
};

}  // namespace

TChampsNet ChampAdministre(const CibleChamp& ACible) {
    return TChampsNet(std::make_unique<TChampAdministre>(ACible));
}

TChampsNet ChampAdministreAnsi(const CibleChamp& ACible) {
    return TChampsNet(std::make_unique<TChampAdministreAnsi>(ACible));
}

TChampsNet ChampAncienLogin(const CibleChamp& ACible) {
    return TChampsNet(std::make_unique<TChampAncienLogin>(ACible));
}

// Valid for the form with an ident only: in the older one these bytes belong to the name or login.
Cardinal IdentAdministre(const ValeurNet& AValeur) {
    Cardinal ident;
    std::memcpy(&ident, AValeur.Place + 1, sizeof ident);
    return ident;
}
