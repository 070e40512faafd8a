#include "application/VerbeCleENT.h"

#include "foundation/lifecycle/InstanceUnique.h"
#include "foundation/lifecycle/LigneDeCommande.h"
#include "http/settings/ParametresServeurHttp.h"
#include "platform/system/Terminal.h"
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(VerbeCleENT, Cle, u"Clé partagée avec l'ENT : ");
TEXTE_TRADUISIBLE(VerbeCleENT, Longueur, u"La clé doit avoir de 1 à %u caractères.");
TEXTE_TRADUISIBLE(VerbeCleENT, Enregistree, u"La clé est enregistrée.");

namespace {

constexpr Cardinal LongueurMaximaleCle = 12;

void EnregistrerCleENT() {
    VerifierInstanceUnique();
    Ref<TParametresServeurHttp> parametres =
        Creer<TParametresServeurHttp>(Creer<TPersistanceParametresApplicatif>());  // nobody types the key in vain
    Chaine cle = DemanderLigne(RS_Cle.Texte(), true);
    if (cle.empty() || cle.size() > LongueurMaximaleCle)
        throw Exception(RS_Longueur.Formater(LongueurMaximaleCle));
    parametres->SetCleDEncryption(cle);
    Consigner(RS_Enregistree.Texte());
}

}  // namespace

bool TraiterVerbeCleENT() {
    if (!TCmdLine::VerbeDemande(u"EnregistrerCleENT"))
        return false;
    EnregistrerCleENT();
    return true;
}
