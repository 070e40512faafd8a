#include "objects/parameters/ParametresSy_Configuration.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/files/Fichiers.h"
#include "platform/time/Horloge.h"

TEXTE_TRADUISIBLE(ParametresSy_Configuration, DeviseEuro, u"€");
TEXTE_TRADUISIBLE(ParametresSy_Configuration, DeviseDollar, u"$");
TEXTE_TRADUISIBLE(ParametresSy_Configuration, DeviseLivre, u"£");
TEXTE_TRADUISIBLE(ParametresSy_Configuration, DeviseEuroEnLettres, u"euro");
TEXTE_TRADUISIBLE(ParametresSy_Configuration, DeviseFrancSuisse, u"CHF");

REALISER_CLASSE_ABSTRAITE(TParametresConfiguration)

Chaine LibelleDevise(TypeDeviseCoutHoraire ADevise) {
    static constexpr const TexteTraduisible* Libelles[] = {&RS_DeviseEuro, &RS_DeviseDollar, &RS_DeviseLivre,
                                                           &RS_DeviseEuroEnLettres, &RS_DeviseFrancSuisse};
    return EstValeurConnue(ADevise) ? Libelles[ADevise]->Texte() : Chaine();
}

void TParametresConfiguration::Initialiser() {
    TParametresBaseSy::Initialiser();
    NomFichierCompletHTML.Stocker(FichierCompletParDefaut(GetNomFichierBase()));
    Integer aujourdHui = Integer(Maintenant().Jours);
    DatesFormateursDebut.Stocker(aujourdHui);
    DatesFormateursDernierEnr.Stocker(aujourdHui);
}

Chaine TParametresConfiguration::FichierCompletParDefaut(VueChaine ANomBaseComplet) {
    Chaine nom(SansExtension(NomDeFichier(ANomBaseComplet)));
    SupprimerBlancsADroite(nom);
    return Chaine(DossierDe(CheminExecutable())) + u"Dossier_HTML\\" + nom + u"\\index.htm";
}

Chaine SupprimerPlusInitial(Chaine ATexte) {
    if (ATexte.starts_with(u'+'))
        ATexte.erase(0, 1);
    return ATexte;
}
