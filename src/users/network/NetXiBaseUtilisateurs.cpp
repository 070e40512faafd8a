#include "users/network/NetXiBaseUtilisateurs.h"

#include "netbase/forms/NetTable.h"
#include "netbase/forms/NetXiTrans.h"
#include "objects/tables/staff/TableCP_LiveEdu.h"
#include "users/tables/TableUTI_AffectationUtilisateur.h"

namespace {

TEXTE_TRADUISIBLE(NetXiBaseUtilisateurs, Decalage, u"décalage");
TEXTE_TRADUISIBLE(NetXiBaseUtilisateurs, NombreArticles, u"décalage entre nombre d'articles");

constexpr Integer MarqueEtat = 0x01020304;

void ExigerValeur(IFormatter& AFormatter, Integer AAttendue, const TexteTraduisible& AErreur) {
    Integer valeur = 0;
    AFormatter.ReadInteger(valeur);
    if (valeur != AAttendue)
        throw Exception(AErreur);
}

template <class T>
T DeHexa(const Chaine& AHexa) {
    T texte;
    texte.DepuisHexa(AHexa);
    return texte;
}

struct TNetLiveEduUTI : NetTable<TypeLiveEdu> {
    Forme Courante{*this, 45, {"Ident", "Email", "MotDePasse", "Guid", "Etat", "Details"}};
};

struct TNetProfilServeur : NetTable<TypeProfilServeur> {
    Forme Courante{*this,
                   106,
                   {"Ident", "Nom", "PortTcpEcoute", "BaseAssociee", "PosteHote", "AdresseHote.Adresse",
                    SansChamp<std::array<Byte, 80>>("Reserve"), "Iconifier", "DemarrerEnService"}};
};

struct TNetUtilisateur : NetTable<TypeUtilisateur> {
    template <class T>
    static TChampsNet EnHexa(NomChamp<TypeUtilisateur> AChamp) {
        return Converti<Chaine>(AChamp, DeHexa<T>, [](const T& ATexte) { return ATexte.VersHexa(); });
    }

    Champs Acces{EnHexa<TypeLoginCrypte>("LoginUtilisateur"), EnHexa<TypeMotDePasseCrypte>("MotDePasse"),
                 "MDPModifiable", "AdminPotentiel", "Email"};
    Champs LiveEdu{IdentDe("NumeroLiveEdu", Table<TXiLiveEdu>, Facultatif)};
    Champs Anciens{"Ident", En4Octets("GenreUtilisateur"), "Nom", Acces, "IdentifiantLDAP"};

    Forme Courante{*this,
                   54,
                   {"Ident", En4Octets("GenreUtilisateur"), "Civilite", "Nom", "Prenom", Acces, "NumTelephoneFixe",
                    "NumTelephonePortable", "IdentifiantLDAP", "IdentifiantCAS", LiveEdu}};
    Forme Avant_3_0_2{*this, Avant(3, 0, 2), 34, {Anciens, LiveEdu}};
    Forme Avant_3_0_1{*this, Avant(3, 0, 1), 30, {Anciens}};
};

struct TNetGroupeUtilisateurs : NetTable<TypeGroupeUtilisateurs> {
    Champs Debut{"Ident", "Nom", En4Octets("Autorisations"), "Droits", "DeconnexionAuto", "DelaiDeconnexion"};
    Champs LiveEdu{IdentDe("NumeroLiveEdu", Table<TXiLiveEdu>, Facultatif)};

    Forme Courante{*this, 29, {Debut, LiveEdu, "DroitsTarvel"}};
    Forme Avant_3_0_2{*this, Avant(3, 0, 2), 25, {Debut, LiveEdu}};
    Forme Avant_3_0_1{*this, Avant(3, 0, 1), 21, {Debut}};

    // A group had one set of rights then, that of the product that kept it.
    void ApresLecture(TypeGroupeUtilisateurs& AGroupe, LectureArticle&) override {
        if (Lit(Courante))
            return;
        AGroupe.DroitsTarvel.clear();
        if (NetBase().GetVersionOrigine().NomApplication == u"Tarvel")
            std::swap(AGroupe.Droits, AGroupe.DroitsTarvel);
    }
};

struct TNetAffectationUtilisateur : NetTable<TypeAffectationUtilisateur> {
    Forme Courante{*this,
                   16,
                   {"Ident", IdentDe("NumeroProfilServeur", Table<TXiProfilServeur>, Obligatoire),
                    IdentDe("NumeroUtilisateur", Table<TXiUtilisateur>, Obligatoire),
                    IdentDe("NumeroGroupeUtilisateurs", Table<TXiGroupeUtilisateurs>, Obligatoire)}};
};

}  // namespace

CLASSE_NET_TABLE(TNetLiveEduUTI, TXiLiveEdu, NomNetLiveEdu)
CLASSE_NET_TABLE(TNetProfilServeur, TXiProfilServeur, NomNetProfilServeur)
CLASSE_NET_TABLE(TNetUtilisateur, TXiUtilisateur, NomNetUtilisateur)
CLASSE_NET_TABLE(TNetGroupeUtilisateurs, TXiGroupeUtilisateurs, NomNetGroupeUtilisateurs)
CLASSE_NET_TABLE(TNetAffectationUtilisateur, TXiAffectationUtilisateur, NomNetAffectationUtilisateur)

// In the order in which they are stored: each after those that it names.
void CreerNetTablesUtilisateurs(TNetBase& ANetBase) {
    for (const ClasseNetTable* classe : {&Classe_TNetLiveEduUTI, &Classe_TNetProfilServeur, &Classe_TNetUtilisateur,
                                         &Classe_TNetGroupeUtilisateurs, &Classe_TNetAffectationUtilisateur})
        Instancier(ANetBase, *classe);
}

void EcrireEtat(const TXi_& ATable, IFormatter& AFormatter) {
    AFormatter.WriteInteger(MarqueEtat);
    AFormatter.WriteInteger(Integer(ATable.NbArticles()));
}

void LireEtat(const TXi_& ATable, IFormatter& AFormatter) {
    ExigerValeur(AFormatter, MarqueEtat, RS_Decalage);
    ExigerValeur(AFormatter, Integer(ATable.NbArticles()), RS_NombreArticles);
}
