#include "netbase/tables/resources/AnciennesRessources.h"

#include "foundation/text/ChainesUtiles.h"
#include "interfaces/resources/ServiceSy_Ressource.h"
#include "netbase/engine/ErreursNetBase.h"
#include "netbase/forms/I_GenerateurMotDePasse.h"
#include "objects/engine/BaseXi.h"
#include "objects/tables/curricula/TableSy_RessourceCursus.h"
#include "objects/tables/establishment/TableSy_PublicationSurInternet.h"
#include "objects/tables/resources/TableSy_Partition.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/staff/TableSy_RelationLogisticienSalle.h"
#include "platform/text/Texte.h"
#include "transport/services/ProxyServiceInvocable.h"

TEXTE_TRADUISIBLE(AnciennesRessources, RessourceNonConvertie, u"Conversion incomplète de la ressource IDENT = %d");
TEXTE_TRADUISIBLE(AnciennesRessources, PartitionsNonConverties, u"Conversion incomplète des partitions");

namespace {

constexpr Cardinal LongueurMotDePasseParDefaut = 8;

void ConvertirOuJournaliser(const TBaseXi& ABase, Cardinal ARessource, auto AConversion) {
    Cardinal ident = ABase.TableDeClasse(Table<TXiRessource>)->IdentDeNumero(ARessource);
    EssayerOuJournaliser(RS_RessourceNonConvertie.Formater(ident), AConversion);
}

// Raises when nothing can make one: no account is left without.
Chaine NouveauMotDePasse(const TBaseXi& ABase) {
    Ref<IGenerateurMotDePasse> generateur = GetGenerateurMotDePasse();
    if (!generateur)
        ErreurInterface();
    Cardinal longueur = ABase.Xi<TXiPublicationSurInternet>().LongueurMotDePasse();
    return generateur->MotDePasseAleatoire(longueur ? longueur : LongueurMotDePasseParDefaut);
}

Cardinal AppariteurDeLEmail(TBaseXi& ABase, VueChaine AEmail) {
    auto& personnels = ABase.Xi<TXiPersonnel>();
    Chaine nom(AEmail.substr(0, AEmail.find(u'@')));
    if (Cardinal numero = personnels.PersonnelDeNomPrenoms(nom, {}))
        return numero;
    TypePersonnel appariteur{
        .Genre = GP_Appariteur,
        .EspaceDirevIri = EDI_Appariteur,
        .Nom = nom,
        .Email = Chaine(AEmail),
        .IdentifiantConnexion = personnels.IdentifiantConnexionDisponible(nom),
        .MotDePasse = NouveauMotDePasse(ABase),
    };
    return personnels.Creer(appariteur);
}

}  // namespace

// Partitions are read after the resources.
void TInfosConversionAvant8::ConvertirIdentPartitionEnRelationPartition() {
    TableauCardinal ressources, partitions;
    for (auto [ressource, partition] : FPartitions) {
        ressources.push_back(FBase.Xi<TXiRessource>().NumeroDIdent(ressource));
        partitions.push_back(FBase.Xi<TXiPartition>().NumeroDIdent(partition));
    }
    if (ressources.empty())
        return;
    EssayerOuJournaliser(RS_PartitionsNonConverties.Texte(), [&] {
        JournaliserErreurBase(GetService<IServiceRessource>(FBase.Proxies())
                                  ->AjouterPartitionsAuTableau(ressources, partitions, OOT_ContinuerSiErreur));
    });
}

void ConvertirPourCursusAvant8(TBaseXi& ABase, Cardinal ACursus, Cardinal ARessource, Cardinal ACalendrier) {
    TypeRessourceCursus lien{.NumeroRessource = ARessource, .NumeroCursus = ACursus, .NumeroCalendrier = ACalendrier};
    if (ACursus)
        ConvertirOuJournaliser(ABase, ARessource, [&] { ABase.Xi<TXiRessourceCursus>().Creer(lien); });
}

void CreerLogisticiensDepuisEmails(TBaseXi& ABase, VueChaine AEmails, Cardinal ARessource) {
    while (!AEmails.empty()) {
        VueChaine email = SansBlancs(ExtraireJusquASeparateur(AEmails, u";"));
        if (email.empty())
            continue;
        ConvertirOuJournaliser(ABase, ARessource, [&] {
            TypeRelationLogisticienSalle lien{.NumeroLogisticien = AppariteurDeLEmail(ABase, email),
                                              .NumeroSalle = ARessource};
            ABase.Xi<TXiRelationLogisticienSalle>().Creer(lien);
        });
    }
}
