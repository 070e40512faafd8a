#include "interfaces/staff/ServiceSy_CopieUtilisateur.h"

#include "interfaces/courses/ServiceSy_Cours.h"
#include "interfaces/courses/ServiceSy_ModeleCours.h"
#include "interfaces/curricula/ServiceSy_Cursus.h"
#include "interfaces/curricula/ServiceSy_Matiere.h"
#include "interfaces/curricula/ServiceSy_Module.h"
#include "interfaces/establishment/ServiceSy_Calendrier.h"
#include "interfaces/resources/ServiceSy_Famille.h"
#include "interfaces/results/ResultatBaseSy.h"
#include "interfaces/staff/ServiceSy_Personnel.h"
#include "interfaces/students/ServiceSy_Eleve.h"
#include "objects/tables/courses/TableSy_AnnulationCours.h"
#include "objects/tables/courses/TableSy_ModeleCours.h"
#include "objects/tables/courses/TableSy_ProtectionCours.h"
#include "objects/tables/courses/TableSy_ProtectionModeleCours.h"
#include "objects/tables/curricula/TableSy_Cursus.h"
#include "objects/tables/curricula/TableSy_Matiere.h"
#include "objects/tables/curricula/TableSy_Module.h"
#include "objects/tables/resources/TableSy_Famille.h"
#include "objects/tables/resources/TableSy_ProtectionRessource.h"
#include "objects/tables/staff/TableSy_CopieUtilisateur.h"
#include "objects/tables/staff/TableSy_Personnel.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "rules/establishment/Requetes_Administre.h"
#include "services/engine/ServiceSy.h"

struct TServiceCopieUtilisateur : ServiceSy<IServiceCopieUtilisateur, TXiCopieUtilisateur> {
    using ServiceSy::ServiceSy;

    void Creer(Cardinal AOriginal, const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeCopieUtilisateur copie = ArticleVide();
        copie.IdentOriginal = AOriginal;
        copie.Nom = ANom;
        ANumeroCree = Xi().Creer(copie);
    }

    void ModifierIdentite(Cardinal ANumero, const Chaine& ANom, const Chaine& APrenom) override {
        ModifierChamps(ANumero, [&](TypeCopieUtilisateur& A) {
            A.Nom = ANom;
            A.Prenom = APrenom;
        });
    }

    // One that owns something, or whom courses, cancellations or requests name, stays. What only protects others' things
    // for him goes.
    void Supprimer(Cardinal ANumero) override {
        Xi().VerifierExistence(ANumero);
        if (TRequetesAdministre(Base()).EstUtilisateurReference(ANumero) ||
            Base().Xi<TXiAnnulationCours>().ParGenreEtModifiant.Chercher(
                {.GenreModifiant = dmUtilisateur, .Modifiant = ANumero}))
            Refuser<TResultatBaseAnnulationElementAffecteAAutreElement>();
        const TypeAdministre administre = {User, ANumero};
        EnTransaction([&] {
            for (Cardinal protection : Base().Xi<TXiProtectionCours>().ProtectionsDeLAdministre(administre))
                GetService<IServiceCours>(Proxies())->SupprimerProtection(protection);
            for (Cardinal protection : Base().Xi<TXiProtectionRessource>().ProtectionsDeLAdministre(administre))
                GetService<IServiceRessource>(Proxies())->SupprimerProtection(protection);
            auto& desModeles = Base().Xi<TXiProtectionModeleCours>();
            for (Cardinal protection : desModeles.ParAdministre.ListeNumeros({.Administre = administre}))
                desModeles.Supprimer(protection);
            for (Cardinal membre : Base().Xi<TXiPersonnel>().PersonnelsDeLaCopie(ANumero))
                GetService<IServicePersonnel>(Proxies())->Supprimer(membre);
            Xi().Supprimer(ANumero);
        });
    }

    // A failure leaves what it concerns with its owner, and the rest goes on.
    void TransfererLesDonneesProprietairesA(Cardinal ANumero, Cardinal ANoRemplacant) override {
        Xi().VerifierExistence(ANoRemplacant);
        auto proprio = [&]<class I>(I& AService, const TableauCardinal& ANumeros) {
            AService.ModifierProprioTableau(ANumeros, ANoRemplacant, OOT_ContinuerSiErreur);
        };
        auto proprietaire = [&]<class I>(I& AService, const TableauCardinal& ANumeros) {
            AService.ModifierProprietaireTableau(ANumeros, ANoRemplacant, OOT_ContinuerSiErreur);
        };
        auto unParUn = [&](IServiceCours& AService, const TableauCardinal& ANumeros) {
            for (Cardinal cours : ANumeros)
                Essayer([&] {
                    AService.ModifierProtection(cours, Base().Xi<TXiCours>().GetArticleOuErreur(cours).Protection,
                                                ANoRemplacant);
                });
        };
        Transferer<IServiceMatiere>(Base().Xi<TXiMatiere>().NumerosDuProprietaire(ANumero), proprio);
        Transferer<IServiceRessource>(Base().Xi<TXiRessource>().NumerosDuProprietaire(ANumero), proprio);
        Transferer<IServiceCours>(Base().Xi<TXiCours>().NumerosDuProprietaire(ANumero), unParUn);
        Transferer<IServiceEleve>(Base().Xi<TXiEleve>().ParProprietaire.ListeNumeros({.Proprietaire = ANumero}),
                                  proprio);
        Transferer<IServiceCalendrier>(Base().Xi<TXiCalendrier>().NumerosDuProprietaire(ANumero), proprietaire);
        Transferer<IServiceCursus>(Base().Xi<TXiCursus>().NumerosDuProprietaire(ANumero), proprio);
        Transferer<IServiceFamille>(Base().Xi<TXiFamille>().NumerosDuProprietaire(ANumero), proprietaire);
        Transferer<IServiceModeleCours>(Base().Xi<TXiModeleCours>().NumerosDuProprietaire(ANumero), proprietaire);
        Transferer<IServiceModule>(Base().Xi<TXiModule>().NumerosDuProprietaire(ANumero), proprio);
        if (TRequetesAdministre(Base()).EstProprietaireDArticles(ANumero))
            Refuser<TResultatBaseModificationImpossible>();
    }

private:
    template <class I>
    void Transferer(const TableauCardinal& ANumeros, auto& AChangement) {
        if (!ANumeros.empty())
            Essayer([&] { AChangement(*GetService<I>(Proxies()), ANumeros); });
    }
    static void Essayer(auto AAction) {
        try {
            AAction();
        } catch (const Exception& erreur) {
            Consigner(u"Propriétaire non remplacé : " + erreur.Message());
        }
    }
};
CLASSE_SERVICE(TServiceCopieUtilisateur)
