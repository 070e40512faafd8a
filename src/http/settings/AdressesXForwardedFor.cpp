#include "http/settings/AdressesXForwardedFor.h"

#include "foundation/text/ChainesUtiles.h"
#include "foundation/text/FluxTexte.h"
#include "foundation/text/SautsDeLigne.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"

THTTPAdressesXForwardedFor::THTTPAdressesXForwardedFor() {
    if (!FichierExiste(NomFichier))
        return;
    Chaine texte;
    TFichierTexte(NomFichier, ModeOuverture::Lecture).LireContenu(texte, Encodage::Ansi);
    FAdresses = DecouperChaine(AjusterSautsDeLigne(texte, StyleSautDeLigne::Lf), u"\n");
}

bool THTTPAdressesXForwardedFor::EstUneAdresseXForwardedFor(VueChaine AAdresse) const {
    return std::any_of(FAdresses.begin(), FAdresses.end(),
                       [&](const Chaine& a) { return EgauxSansCasseAscii(a, AAdresse); });
}
