#include "http/reglages/AdressesXForwardedFor.h"

#include "foundation/ChainesUtiles.h"
#include "foundation/FluxTexte.h"
#include "foundation/SautsDeLigne.h"
#include "platform/Fichiers.h"
#include "platform/Texte.h"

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
