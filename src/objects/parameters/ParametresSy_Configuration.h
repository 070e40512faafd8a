#pragma once
// What a planning uses of the product: the functions switched on, and a few texts and numbers.
#include "objects/parameters/ParametresBaseSy.h"

// The dialling code of a country, kept without its "+".
Chaine SupprimerPlusInitial(Chaine ATexte);

ENUMERATION(TypeDeviseCoutHoraire, DCH_Euro, DCH_Dollar, DCH_Livre, DCH_EuroEnLettres, DCH_FrancSuisse)
Chaine LibelleDevise(TypeDeviseCoutHoraire ADevise);  // "€"; empty for an unknown one

class TParametresConfiguration : public TParametresBaseSy {
    CLASSE(TParametresConfiguration, TParametresBaseSy)
public:
    Reglage<Boolean> LienSelonAutresClasses{*this, 0, "LIENSELONAUTRESCLASSES", false};
    Reglage<Boolean> ModulesEtCursusActives{*this, 1, "MODULESETCURSUSACTIVES", false};
    Reglage<Boolean> SuiviModificationPageHTML{*this, 2, "SUIVIMODIFICATIONPAGEHTML", false};
    Reglage<Boolean> ActivationCFA{*this, 3, "ACTIVATIONCFA", false, {.Cle = u"ACTCFA", .SansComparer = true}};
    Reglage<Chaine> NomEtablissementSPR{*this, 4, "NOMETABLISSEMENTSPR"};
    Reglage<Chaine> NomFichierCompletHTML{*this, 5, "NOMFICHIERCOMPLETHTML"};
    Reglage<Boolean> GestionParEleves{*this, 6, "GESTIONPARELEVES", true, {.Cle = u"GESTELEVES"}};
    Reglage<Boolean> GestionEffectifSaisi{
        *this, 7, "GESTIONEFFECTIFSAISI", false, {.Cle = u"GESTEFFECTIF", .ToujoursPublier = true}};
    Reglage<Boolean> ConserverTrace{*this, 8, "CONSERVERTRACE", false};
    Reglage<Cardinal> JoursConservationJournaux{*this, 9, "JOURSCONSERVATIONJOURNAUX", 5};
    Reglage<Chaine> IndicatifSMSDefaut{*this, 10, "INDICATIFSMSDEFAUT", u"+33", {}, SupprimerPlusInitial};
    Reglage<Boolean> GestionDesStages{*this, 11, "GESTIONDESSTAGES", true, {.Cle = u"GESTSTAGES"}};
    Reglage<TypeDeviseCoutHoraire> DeviseCoutHoraire{*this, 12, "DEVISECOUTHORAIRE", DCH_Euro};
    Reglage<Boolean> OldEffectifDesCoursCalcule{*this, SansNumero, "OLDEFFECTIFDESCOURSCALCULE", true};
    // Whole days of dates.
    Reglage<Integer> DatesFormateursDebut{*this, SansNumero, "DATESFORMATEURSDEBUT"};
    Reglage<Integer> DatesFormateursDernierEnr{*this, SansNumero, "DATESFORMATEURSDERNIERENR"};
    Reglage<Boolean> BaseConsultable{*this, SansNumero, "BASECONSULTABLE", false};

    // The HTML file is named after the base, and the dates are today.
    void Initialiser() override;

    // "\Dossier_HTML\Base 2013\index.htm" for "D:\Data\Base 2013 .syv".
    static Chaine FichierCompletParDefaut(VueChaine ANomBaseComplet);
};
