#include "http/settings/AdressesAvecPrivilege.h"

#include "foundation/text/ChainesUtiles.h"
#include "foundation/text/FluxTexte.h"
#include "foundation/text/SautsDeLigne.h"
#include "platform/files/Fichiers.h"
#include "platform/network/AdresseIp.h"
#include "platform/text/Texte.h"

namespace {

TableauChaine LireLignes(VueChaine ANomFichier) {
    if (!FichierExiste(ANomFichier)) {
        ExigerAbsence(ANomFichier);
        return {};
    }
    Chaine texte;
    TFichierTexte(ANomFichier, ModeOuverture::Lecture).LireContenu(texte, Encodage::Ansi);
    TableauChaine lignes = DecouperChaine(AjusterSautsDeLigne(texte, StyleSautDeLigne::Lf), u"\n");
    for (Chaine& ligne : lignes)
        ligne = AdresseUsuelle(ligne).value_or(ligne);
    return lignes;
}

}  // namespace

bool THTTPGestionAdressesAvecPrivilege::EstUneAdresseAvecPrivilege(VueChaine AAdresse) const {
    return Chercher(AAdresse) != FAdresses.end();
}

bool THTTPGestionAdressesAvecPrivilege::SupprimerAdressesAvecPrivilege(VueChaine AAdresse) {
    auto adresse = Chercher(AAdresse);
    if (adresse == FAdresses.end())
        return false;
    FAdresses.erase(adresse);
    return true;
}

Integer THTTPGestionAdressesAvecPrivilege::ModifierAdressesAvecPrivilege(VueChaine AAdresseOrg, Chaine AAdresse) {
    if (!SupprimerAdressesAvecPrivilege(AAdresseOrg))
        return -1;
    AjouterAdressesAvecPrivilege(std::move(AAdresse));
    return Integer(FAdresses.size()) - 1;
}

TableauChaine::const_iterator THTTPGestionAdressesAvecPrivilege::Chercher(VueChaine AAdresse) const {
    return std::find_if(FAdresses.begin(), FAdresses.end(),
                        [&](const Chaine& a) { return EgauxSansCasseAscii(a, AAdresse); });
}

THTTPAdressesXForwardedFor::THTTPAdressesXForwardedFor() : THTTPGestionAdressesAvecPrivilege(LireLignes(NomFichier)) {}
