#include "interfaces/resources/ServiceSy_Professeur.h"
#include "interfaces/staff/ServiceSy_StatutProfesseur.h"
#include "objects/tables/staff/TableSy_StatutProfesseur.h"
#include "services/engine/ServiceSy.h"

struct TServiceStatutProfesseur : ServiceSy<IServiceStatutProfesseur, TXiStatutProfesseur> {
    using ServiceSy::ServiceSy;

    static constexpr Double RapportParDefaut = 4'887;  // in ten-thousandths

    void Creer(const Chaine& ANom, Integer AQuotite, Integer AT1, Integer AT3, Cardinal& ANumeroCree) override {
        TypeStatutProfesseur statut = ArticleVide();
        statut.Nom = ANom;
        statut.Quotite = AQuotite;
        statut.T1 = AT1;
        statut.T3 = AT3;
        ANumeroCree = Xi().Creer(statut);
    }

    // Of a status that the program needs, only the name is kept.
    void ModifierNom(Cardinal ANumero, const Chaine& ANom) override {
        VerifierArticleModifiable(Xi(), ANumero);
        ModifierChamps(ANumero, [&](TypeStatutProfesseur& AStatut) { AStatut.Nom = ANom; });
    }
    CHAMP(ModifierQuotite, Quotite)
    CHAMP(ModifierT1, T1)
    CHAMP(ModifierT2Forfait, T2Forfait)
    CHAMP(ModifierT3, T3)
    CHAMP(ModifierDefaut, Defaut)
    CHAMP(ModifierMaxT1ParSemaine, MaxT1ParSemaine)
    CHAMP(ModifierMaxT1ParCycle, MaxT1ParCycle)
    CHAMP(ModifierQuotiteHebdo, QuotiteHebdomadaire)

    // A status always has weeks.
    void ModifierDomaineApplication(Cardinal ANumero, const TypeDomaine& ADomaine) override {
        Xi().VerifierExistence(ANumero);
        if (ADomaine.NombreSemaines())
            ModifierChamps(ANumero, [&](TypeStatutProfesseur& AStatut) { AStatut.DomaineApplication = ADomaine; });
    }
    Ref<IResultat> ModifierDomaineApplicationTableau(std::span<const Cardinal> ANumeros, const TypeDomaine& AAAjouter,
                                                     const TypeDomaine& AAEnlever,
                                                     TypeOptionOperationTableau AOption) override {
        return SurTableau(Modification, ANumeros, AOption, [&](Cardinal ANumero) {
            const TypeDomaine& actuel = Xi().GetArticleOuErreur(ANumero).DomaineApplication;
            ModifierDomaineApplication(ANumero, actuel + AAAjouter - AAEnlever);
        });
    }

    // Its teachers get the nearest one of the others.
    void Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), ANumero);
            const bool estParDefaut = Xi().GetArticle(ANumero)->Defaut;
            const Cardinal remplacant = Xi().StatutDeRapportLePlusProche(RapportParDefaut, ANumero);
            for (Cardinal professeur : Base().Xi<TXiRessource>().ProfesseursDuStatut(ANumero))
                GetService<IServiceProfesseur>(Proxies())->ModifierStatut(professeur, remplacant, true);
            Xi().Supprimer(ANumero);
            if (estParDefaut)
                ChoisirStatutParDefaut(Proxies(), Base(), RapportParDefaut);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)
};
CLASSE_SERVICE(TServiceStatutProfesseur)
