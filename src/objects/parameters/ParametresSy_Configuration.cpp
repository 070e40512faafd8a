#include "objects/parameters/ParametresSy_Configuration.h"

#include "foundation/text/ChainesUtiles.h"
#include "platform/files/Fichiers.h"
#include "platform/time/Horloge.h"

REALISER_CLASSE_ABSTRAITE(TParametresConfiguration)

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
