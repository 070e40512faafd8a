/*
 * Answers three questions about a column's name: whether a given list knows it, whether it stays
 * editable in consultation, and whether it is a dummy. The answers come from constant texts of
 * names, which RangDuNom splits and searches for an exact match. The first question also needs the
 * row of Vocabulaires that holds the list, and allows for a column stored under another name.
 */
#include "users/preferences/columns/VocabulaireColonnes.h"

#include "platform/text/Texte.h"
#include "users/preferences/columns/Types_Colonnes.h"

namespace {

// Names are listed as the description of an enumeration lists them: "A, B, C".
template <class E>
constexpr std::string_view NomsDe = Decrit<E>::Type.Valeurs;

// The place of a name in Noms, counted from 0, is compared with Renommee. Where a row has a
// renamed column, its names must therefore stand in the order of the enumeration's values. The
// default of -1 matches no place.
struct Vocabulaire {
    Ensemble<TypeEnumereListe> Listes;
    std::string_view Noms;
    // A column that is stored under another name than its own.
    Int64 Renommee = -1;
    // Accepted instead of the name at place Renommee, so the two are set together.
    std::string_view NomStocke = {};
};

// A list belongs in one row only, as NomColonneConnu stops at the first that contains it. Rows
// built with NomsDe follow their enumeration: renaming a value there drops the name under which it
// was stored, unless Renommee and NomStocke keep it.
constexpr Vocabulaire Vocabulaires[] = {
    {{ListeAffichageMatiere, ListeImpressionMatiere}, NomsDe<TypeColonneMatiere>},
    {{ListeAffichageModule, ListeImpressionModule}, NomsDe<TypeColonneModule>},
    {{ListeAffichageCursus, ListeImpressionCursus}, NomsDe<TypeColonneCursus>},
    {{ListeAffichageProf, ListeImpressionProf},
     NomsDe<TypeColonneProf>,
     ColProfDemiJoursParSemaineMaximum,
     "ColProfDemiJoursParSemaineMaxi"},
    {{ListeAffichageGroupe, ListeImpressionGroupe}, NomsDe<TypeColonneGroupe>},
    {{ListeAffichageClasse, ListeImpressionClasse}, NomsDe<TypeColonneClasse>},
    {{ListeAffichageSalle, ListeImpressionSalle}, NomsDe<TypeColonneSalle>},
    {{ListeAffichageEleve, ListeImpressionEleve}, NomsDe<TypeColonneEleve>},
    {{ListeAffichageParents, ListeImpressionParents}, NomsDe<TypeColonneParents>, ColParentsBidon, "ColCoursBidon"},
    {{ListeAffichageCours, ListeImpressionCours, ListeAffichageCoursPourAbsences, ListeImpressionCoursPourAbsences,
      ListeAffichageCoursNonPlaces},
     NomsDe<TypeColonneCours>},
    {{ListeAffichageServiceMatiere, ListeImpressionServiceMatiere},
     "ColBidonSM, ColFamilleSM, ColMatiereSM, ColProfesseurSM, ColDiplomeSM, ColTypeSM, ColDureeEnseigneeSM, "
     "ColDureeSurFeriesSM, ColDureeNonPlacesSM, ColDureePondereeSM, ColDureeTotaleSM"},
    {{ListeAffichageServiceProf, ListeImpressionServiceProf},
     "ColBidonSP, ColFamilleSP, ColProfesseurSP, ColMatiereSP, ColDiplomeSP, ColTypeSP, ColDureeEnseigneeSP, "
     "ColDureeSurFeriesSP, ColDureeNonPlacesSP, ColDureePondereeSP, ColDureeTotaleSP, ColApportSP, "
     "ColEcartApportSP"},
    {{ListeAffichageServiceClasse, ListeImpressionServiceClasse},
     "ColBidonSC, ColFamilleSC, ColDiplomeSC, ColComposanteSC, ColMatiereSC, ColProfesseurSC, ColTypeSC, "
     "ColDureeEnseigneeSC, ColDureeSurFeriesSC, ColDureeNonPlacesSC, ColDureeTotaleSC"},
    {{ListeAffichageServiceSalle, ListeImpressionServiceSalle},
     "ColBidonSS, ColFamilleSS, ColSalleSS, ColMatiereSS, ColProfesseurSS, ColDiplomeSS, ColTypeSS, "
     "ColDureeEnseigneeSS, ColNonPlacesSS, ColDureeTotaleSS"},
    {{ListeAffichageDemandeReservation, ListeImpressionDemandeReservation}, NomsDe<TypeColonneDemandeReservation>},
    {{ListeAffichageSuiviDeDemandes, ListeImpressionSuiviDeDemandes},
     NomsDe<TypeColonneSuiviDeDemandes>,
     ColBidonSD,
     "ColBidonDR"},
    {{ListeAffichageCourrier}, "ColCourrierBidon, ColCourrierLibelle, ColCourrierCategorie, ColCourrierDefaut"},
    {{ListeAffichageArchiveCourrier},
     "ColArcCourrierBidon, ColArcCourrierClasse, ColArcCourrierDestinataire, ColArcCourrierCible, "
     "ColArcCourrierDate, ColArcCourrierModele, ColArcCourrierCategorie, ColArcCourrierCumul, "
     "ColArcCourrierPapier, ColArcCourrierEmail"},
    {{ListeImpressionDebutCours},
     "ColBidonDC, ColPromoDC, ColMatiereDC, ColDebutDC, ColPeriodeDC, ColFinDC, ColDureeDC, ColNbSeanceDC"},
    {{ListeAffichageArchiveSMS},
     "ColArcSMSBidon, ColArcSMSDate, ColArcSMSClasse, ColArcSMSDestinataire, ColArcSMSCible, ColArcSMSModele, "
     "ColArcSMSTelephone, ColArcSMSEtat, ColArcSMSNombre, ColArcSMSCout"},
};

// Only presence counts here, not order. The pieces join into one text, so each but the last must
// end with a comma and a space: RangDuNom skips two characters after a name, and would otherwise
// eat the first letter of the next.
constexpr std::string_view ModifiablesEnConsultation =
    "ColMatiereVisible, ColModuleVisible, ColCursusVisible, ColProfT1Periode, ColProfT2ThPeriode, "
    "ColProfT2ThRealisePeriode, ColProfT3RealisePeriode, ColProfVisible, ColClasseVisible, ColEleveVisible, "
    "ColSalleVisible, ColEntrepriseVisible, ColCoursJourHeure, ColGroupeNom, ColGroupeVisible, ColFamilleSM, "
    "ColMatiereSM, ColProfesseurSM, ColDiplomeSM, ColTypeSM, ColDureeEnseigneeSM, ColDureeSurFeriesSM, "
    "ColDureeNonPlacesSM, ColDureePondereeSM, ColDureeTotaleSM, ColFamilleSP, ColProfesseurSP, ColMatiereSP, "
    "ColDiplomeSP, ColDureeEnseigneeSP, ColTypeSP, ColDureeSurFeriesSP, ColDureeNonPlacesSP, ColDureePondereeSP, "
    "ColDureeTotaleSP, ColApportSP, ColEcartApportSP, ColFamilleSC, ColDiplomeSC, ColComposanteSC, ColMatiereSC, "
    "ColProfesseurSC, ColTypeSC, ColDureeEnseigneeSC, ColDureeSurFeriesSC, ColDureeNonPlacesSC, ColDureeTotaleSC, "
    "ColFamilleSS, ColSalleSS, ColMatiereSS, ColProfesseurSS, ColDiplomeSS, ColTypeSS, ColDureeEnseigneeSS, "
    "ColNonPlacesSS, ColDureeTotaleSS, ColCourrierLibelle, ColCourrierCategorie";

constexpr std::string_view Bidons =
    "ColMatiereBidon, ColModuleBidon, ColParentsBidon, ColCursusBidon, ColCourrierBidon, ColArcCourrierBidon, "
    "ColArcSMSBidon, ColProfBidon, ColClasseBidon, ColGroupeBidon, ColEleveBidon, ColSalleBidon, ColBidonSM, "
    "ColBidonSP, ColBidonSC, ColBidonSS, ColBidonDR, ColBidonDC";

// -1 when it isn't there, with that very case.
Int64 RangDuNom(std::string_view ANoms, std::string_view ANom) {
    // The view shrinks from the front while rang counts the names passed. ColArcSMSDate, sought in
    // "ColArcSMSBidon, ColArcSMSDate", isn't the first name; 14 + 2 characters are dropped, and
    // the second turn returns 1.
    for (Int64 rang = 0; !ANoms.empty(); ++rang) {
        std::string_view nom = ANoms.substr(0, ANoms.find(','));
        if (nom == ANom)
            return rang;
        // The last name has no separator behind it, so the length is capped to what is left. The
        // view is then empty, which ends the loop.
        ANoms.remove_prefix(std::min(nom.size() + 2, ANoms.size()));
    }
    return -1;
}

}  // namespace

bool NomColonneConnu(TypeEnumereListe AListe, VueChaine ANomColonne) {
    std::string nom = EnUtf8(ANomColonne);
    for (const Vocabulaire& vocabulaire : Vocabulaires) {
        if (!vocabulaire.Listes.Contient(AListe))
            continue;
        Int64 rang = RangDuNom(vocabulaire.Noms, nom);
        // A name found in the text is known unless it is the renamed column; one that isn't found
        // is known only as the stored name. For ListeAffichageProf, ColProfDemiJoursParSemaineMaxi
        // is accepted and ColProfDemiJoursParSemaineMaximum refused. An empty name is ruled out
        // first, because it would equal the empty NomStocke of rows without a renaming.
        return rang >= 0 ? rang != vocabulaire.Renommee : !nom.empty() && nom == vocabulaire.NomStocke;
    }
    return false;
}

bool ColonneModifiableEnConsultation(VueChaine ANomColonne) {
    return RangDuNom(ModifiablesEnConsultation, EnUtf8(ANomColonne)) >= 0;
}

bool NomColonneEstBidon(VueChaine ANomColonne) {
    return RangDuNom(Bidons, EnUtf8(ANomColonne)) >= 0;
}
