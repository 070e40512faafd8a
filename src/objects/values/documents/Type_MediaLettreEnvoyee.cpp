#include "objects/values/documents/Type_MediaLettreEnvoyee.h"

#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(Type_MediaLettreEnvoyee, MediaLettre, u"Courrier");
TEXTE_TRADUISIBLE(Type_MediaLettreEnvoyee, MediaCourriel, u"e-mail");

Chaine LibelleMediaLettreEnvoyee(TypeMediaLettreEnvoyee AMedia, bool AAvecLettre, bool AAvecCourriel) {
    Chaine libelle;
    if (AAvecLettre && AMedia.Contient(MLE_Lettre))
        libelle = RS_MediaLettre;
    if (AAvecCourriel && AMedia.Contient(MLE_Courriel))
        libelle += (libelle.empty() ? u"" : u" et ") + RS_MediaCourriel.Texte();
    return libelle;
}
