#include "interfaces/internships/ServiceSy_Entreprise.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/establishment/TableSy_Lieu.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "objects/tables/establishment/TableSy_Province.h"
#include "objects/tables/internships/TableSy_ActiviteEntreprise.h"
#include "objects/tables/internships/TableSy_Entreprise.h"
#include "objects/tables/internships/TableSy_FonctionDansEntreprise.h"
#include "services/documents/Messages.h"
#include "services/engine/ServiceSy.h"

struct TServiceEntreprise : ServiceSy<IServiceEntreprise, TXiEntreprise> {
    using ServiceSy::ServiceSy;

    void Creer(const Chaine& ANom, Cardinal& ANumeroCree) override {
        TypeEntreprise entreprise = ArticleVide();
        entreprise.Nom = ANom;
        ANumeroCree = Xi().Creer(entreprise);
    }

    void Supprimer(Cardinal ANumero) override {
        EnTransaction([&] {
            VerifierArticleSupprimable(Xi(), ANumero);
            OublierDansLesMessages(Proxies(), GIM_ResponsableEntreprise, ANumero);
            Xi().Supprimer(ANumero);
        });
    }
    TABLEAU_SUPPRESSION(SupprimerTableau, Supprimer)

    CHAMP(ModifierNom, Nom)
    CHAMP(ModifierAdresse1, Adresse.Adresse1)
    CHAMP(ModifierAdresse2, Adresse.Adresse2)
    CHAMP(ModifierAdresse3, Adresse.Adresse3)
    CHAMP(ModifierAdresse4, Adresse.Adresse4)
    CHAMP(ModifierCodePostal, Adresse.CodePostal)
    CHAMP(ModifierVille, Adresse.Ville, TXiLieu)
    CHAMP(ModifierPays, Adresse.NumeroPays, TXiPays)
    CHAMP(ModifierProvince, Adresse.NumeroProvince, TXiProvince)
    CHAMP(ModifierTelephoneFixe, TelephoneFixe)
    CHAMP(ModifierTelephonePortableIndicatif, TelephonePortable.Indicatif)
    CHAMP(ModifierTelephonePortableNumero, TelephonePortable.Numero)
    CHAMP(ModifierFax, Fax)
    CHAMP(ModifierActivite, NumeroActiviteEntreprise, TXiActiviteEntreprise)
    CHAMP(ModifierAPE, APE)

    CHAMP(ModifierCiviliteResponsable, Responsable.NumeroCivilite, TXiCivilite)
    CHAMP(ModifierNomResponsable, Responsable.Nom)
    CHAMP(ModifierPrenomsResponsable, Responsable.Prenoms)
    CHAMP(ModifierFonctionResponsable, Responsable.NumeroFonction, TXiFonctionDansEntreprise)
    CHAMP(ModifierEmailResponsable, Responsable.Email)
    CHAMP(ModifierTelephoneFixeResponsable, Responsable.TelephoneFixe)
    CHAMP(ModifierTelephonePortableIndicatifResponsable, Responsable.TelephonePortable.Indicatif)
    CHAMP(ModifierTelephonePortableNumeroResponsable, Responsable.TelephonePortable.Numero)
    CHAMP(ModifierFaxResponsable, Responsable.Fax)
};
CLASSE_SERVICE(TServiceEntreprise)
