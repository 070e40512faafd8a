#include "users/network/OrdresModificationBaseUtilisateurs.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/forms/NetXiTrans.h"
#include "objects/tables/staff/TableCP_LiveEdu.h"
#include "users/base/GlobalesNotificationBaseUtilisateurs.h"
#include "users/base/I_GestionBaseUtilisateurs.h"

namespace {

TEXTE_TRADUISIBLE(OrdresModificationBaseUtilisateurs, Refus, u"Changement reçu pour %s refusé, IDENT = %u");

// A number travels as the article's ident; an unknown one reads as 0.
void Reference(TChampsReseau& AChamps, Cardinal& ANumero, const TXiClientServeur_* ATable) {
    Cardinal ident = ATable ? ATable->IdentDeNumero(ANumero) : 0;
    AChamps(ident);
    if (AChamps.EnLecture())
        ANumero = ATable ? ATable->NumeroDIdent(ident) : 0;
}

template <std::size_t N>
void EnHexa(TChampsReseau& AChamps, TexteCrypte<N>& ATexte) {
    Chaine hexa = ATexte.VersHexa();
    AChamps(hexa);
    ATexte.DepuisHexa(hexa);
}

void Champs(TChampsReseau& AChamps, TypeUtilisateur& A) {
    AChamps(A.Ident, A.Civilite, A.Nom, A.Prenom);
    EnHexa(AChamps, A.LoginUtilisateur);
    EnHexa(AChamps, A.MotDePasse);
    AChamps(A.MDPModifiable, A.AdminPotentiel, A.GenreUtilisateur);
    AChamps(A.Email, A.NumTelephoneFixe, A.NumTelephonePortable, A.IdentifiantLDAP, A.IdentifiantCAS);
    Reference(AChamps, A.NumeroLiveEdu, GetXiLiveEdu());
}

void Champs(TChampsReseau& AChamps, TypeGroupeUtilisateurs& A) {
    AChamps(A.Ident, A.Nom, A.Autorisations, A.Droits, A.DroitsTarvel, A.DeconnexionAuto, A.DelaiDeconnexion);
}

// The group comes before the user, unlike in the stored record.
void Champs(TChampsReseau& AChamps, TypeAffectationUtilisateur& A) {
    AChamps(A.Ident);
    Reference(AChamps, A.NumeroProfilServeur, GetXiProfilServeur());
    Reference(AChamps, A.NumeroGroupeUtilisateurs, GetXiGroupeUtilisateurs());
    Reference(AChamps, A.NumeroUtilisateur, GetXiUtilisateur());
}

void Champs(TChampsReseau& AChamps, TypeProfilServeur& A) {
    AChamps(A.Ident, A.Nom, A.PortTcpEcoute, A.BaseAssociee, A.PosteHote, A.AdresseHote.Adresse, A.AdresseHote.Port);
    AChamps(A.Charge, A.EnService);
    AChamps.Reserver<Boolean>(2);
    AChamps(A.Iconifier, A.DemarrerEnService);
    AChamps.Reserver<Integer>(6 * 10 + 7);
    AChamps.Reserver<TDateTime>(1);
}

}  // namespace

REALISER_CLASSE(TOrdreModificationBaseUtilisateurs)

void TOrdreModificationBaseUtilisateurs::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::EcrireRequete(AFormatter, AFormat);
    SerialiserChangement({AFormatter, mSerialise});
}

void TOrdreModificationBaseUtilisateurs::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeReseau::LireRequete(AFormatter, AFormat);
    SerialiserChangement({AFormatter, mDeserialise});
}

void TOrdreModificationBaseUtilisateurs::SerialiserChangement(TChampsReseau AChamps) {
    AChamps(Genre, Ident);
    if (Genre != GM_Suppression)
        SerialiserArticle(AChamps);
}

template <class Xi, class T>
void TOrdreModificationArticle<Xi, T>::SerialiserArticle(TChampsReseau& AChamps) {
    Champs(AChamps, Article);
}

template <class Xi, class T>
Ref<IResultat> TOrdreModificationArticle<Xi, T>::Traiter() {
    TBaseXiUtilisateurs* base = GetBaseXiUtilisateurs();
    auto* netTable = base ? dynamic_cast<TNetXiTrans*>(base->Xi<Xi>().GetPersistance()) : nullptr;
    if (!netTable)
        return nullptr;
    Xi& table = base->Xi<Xi>();
    auto operation = TypeOperationArticle(Genre);
    Cardinal numero = Genre == GM_Creation ? 0 : table.NumeroDIdent(Ident);

    netTable->Declaration().AvantOperationArticle(operation, numero, &Article);
    if (Cardinal change = Appliquer(table, numero)) {
        numero = change;
        // The number of a deleted super user must not make one of the next user who gets it.
        base->CreerArticlesInitiaux(Table<Xi>, true);
        ChangementsDe<Xi>().Invoke(Genre, Ident, table);
    } else {
        JournaliserAnomalieBase(RS_Refus.Formater(table.Nom(), Ident),
                                table.HookRefusant() ? table.HookRefusant()->Texte() : Chaine());
    }
    netTable->Declaration().ApresOperationArticle(operation, numero);
    return nullptr;
}

// Answers the article's number; 0 when there is no such article, and when the table refuses.
template <class Xi, class T>
Cardinal TOrdreModificationArticle<Xi, T>::Appliquer(Xi& ATable, Cardinal ANumero) {
    if (Genre == GM_Suppression)
        return ATable.SupprimerArticle(ANumero) ? ANumero : 0;
    if (Genre == GM_Creation) {
        ATable.SetDernierIdent(std::max(ATable.DernierIdent(), Article.Ident));
        return ATable.CreerArticle(Article);
    }
    if constexpr (std::is_same_v<T, TypeGroupeUtilisateurs>)
        Article.NumeroLiveEdu = ATable.GetArticleOuVide(ANumero).NumeroLiveEdu;  // it doesn't travel
    return ATable.ModifierArticle(ANumero, Article) ? ANumero : 0;
}

template class TOrdreModificationArticle<TXiUtilisateur, TypeUtilisateur>;
template class TOrdreModificationArticle<TXiGroupeUtilisateurs, TypeGroupeUtilisateurs>;
template class TOrdreModificationArticle<TXiAffectationUtilisateur, TypeAffectationUtilisateur>;
template class TOrdreModificationArticle<TXiProfilServeur, TypeProfilServeur>;

REALISER_CLASSE(TOrdreModificationUtilisateur)
REALISER_CLASSE(TOrdreModificationGroupeUtilisateurs)
REALISER_CLASSE(TOrdreModificationAffectationUtilisateur)
REALISER_CLASSE(TOrdreModificationProfilServeur)
