#include "interfaces/internships/ServiceSy_MaitreDeStage.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/internships/TableSy_Entreprise.h"
#include "objects/tables/internships/TableSy_FonctionDansEntreprise.h"
#include "objects/tables/internships/TableSy_MaitreDeStage.h"
#include "services/documents/Messages.h"
#include "services/engine/ServiceSy.h"

struct TServiceMaitreDeStage : ServiceSy<IServiceMaitreDeStage, TXiMaitreDeStage> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, const Chaine& APrenoms, Cardinal AEntreprise, Cardinal& ANumeroCree) override {
        TypeMaitreDeStage maitre = ArticleVide();
        maitre.Nom = ANom;
        maitre.Prenoms = APrenoms;
        maitre.NumeroEntreprise = AEntreprise;
        ANumeroCree = Xi().Creer(maitre);
    }

    void Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), ANumero);
            OublierDansLesMessages(Proxies(), GIM_MaitreDeStage, ANumero);
            Xi().Supprimer(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

    CHAMP(ModifierCivilite, NumeroCivilite, TXiCivilite)
    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierPrenoms, Prenoms)
    CHAMP(ModifierEmail, Email)
    CHAMP(ModifierTelephoneFixe, TelephoneFixe)
    CHAMP(ModifierTelephonePortableIndicatif, TelephonePortable.Indicatif)
    CHAMP(ModifierTelephonePortableNumero, TelephonePortable.Numero)
    CHAMP(ModifierFax, Fax)
    CHAMP(ModifierEntreprise, NumeroEntreprise, TXiEntreprise)
    CHAMP(ModifierFonction, NumeroFonction, TXiFonctionDansEntreprise)
};
CLASSE_SERVICE(TServiceMaitreDeStage)
