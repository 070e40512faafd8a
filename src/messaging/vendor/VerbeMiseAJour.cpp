/*
 * Carries out a whole update from the command line: the wanted version is read from the verb's
 * value, an offer is looked for, and its installer is fetched and started. The steps run one after
 * the other in the calling thread, with stop tokens that never fire, so the call blocks until the
 * last one ends. A failure leaves as an exception, while finding no offer is an ordinary outcome
 * that is shown and still returns true.
 */
#include "messaging/vendor/VerbeMiseAJour.h"

#include <thread>

#include "foundation/lifecycle/LigneDeCommande.h"
#include "foundation/product/InformationApplicationSy.h"
#include "messaging/vendor/MAJAutomatique.h"
#include "platform/system/Terminal.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "serialisation/options/OptionsCommunProduits.h"
#include "serialisation/options/OptionsWrapper.h"

TEXTE_TRADUISIBLE(VerbeMiseAJour, Usage, u"-MettreAJour attend la version voulue, par exemple 10.0.5.4.");
TEXTE_TRADUISIBLE(VerbeMiseAJour, DisqueDistant,
                  u"Ce programme est sur le disque d'une autre machine : c'est là qu'il se met à jour.");
TEXTE_TRADUISIBLE(VerbeMiseAJour, Aucune,
                  u"L'éditeur ne propose aucune mise à jour de la version %s vers la version %s.");
TEXTE_TRADUISIBLE(VerbeMiseAJour, Trouvee, u"Téléchargement de la mise à jour %s (%s) ...");
TEXTE_TRADUISIBLE(
    VerbeMiseAJour, Lancee,
    u"L'installation se poursuit seule. Redémarrez ensuite le service : il garde l'ancienne version jusque-là.");

namespace {

TypeVersion LireVersion(VueChaine ATexte) {
    TypeVersion version;
    for (std::size_t debut = 0; debut <= ATexte.size();) {
        std::size_t fin = std::min(ATexte.find(u'.', debut), ATexte.size());
        std::optional<Integer> numero = LireInteger(ATexte.substr(debut, fin - debut));
        // The range is checked before the narrowing to Byte, where 256 would silently become 0.
        if (!numero || *numero < 0 || *numero > 255)
            throw EConvertError(RS_Usage);
        version.Numeros.push_back(Byte(*numero));
        debut = fin + 1;
    }
    return version.Couper(4);
}

}  // namespace

bool TraiterVerbeMiseAJour() {
    if (!TCmdLine::VerbeDemande(u"MettreAJour"))
        return false;
    if (!EstSurDisqueLocal())
        throw Exception(RS_DisqueDistant);
    // Must come before the search is prepared, which draws on the options, and before the waiting
    // time below is read.
    TOptionsWrapper::ChargerDepuisFichier(DeclOptionsCommunProduits);
    const auto recherche = TypeRechercheMiseAJour::Preparer(LireVersion(*TCmdLine::ValeurParam(u"MettreAJour")),
                                                            Creer<TInformationApplicationSy>());
    const std::optional<TypeOffreMiseAJour> offre = RechercherMiseAJour(recherche, {});
    if (!offre) {
        AfficherTexte(RS_Aucune.Formater(recherche.Application->GetVersionApplication().EnChaine(u"."),
                                         recherche.Version.EnChaine(u".")) +
                      u'\n');
        return true;
    }
    AfficherTexte(RS_Trouvee.Formater(offre->VersionCommerciale, offre->Version.EnChaine(u".")) + u'\n');
    TInstalleur::Telecharger(offre->URL, {}, {})->Lancer();
    std::this_thread::sleep_for(std::chrono::milliseconds(OptionsCommunProduits.majautoserviceweb.timersleep));
    AfficherTexte(RS_Lancee.Texte() + u'\n');
    return true;
}
