/*
 * Keeps one dictionary of objects and one of interfaces, each by name, and uses the objects to
 * find tables across the network. A writer gets a table's name from NomReseauDeTable; a reader
 * gives that name to TableDeNomReseau, which looks it up in the context carried by its formatter.
 * The name leads back to a table only if the reader's context had an object set under it
 * beforehand.
 */
#include "transport/services/ContexteSerialisation.h"

#include "objects/engine/XiClientServeur.h"
#include "serialisation/formatters/Formatter.h"

TEXTE_TRADUISIBLE(ContexteSerialisation, NomInconnu, u"Élément non trouvé : %s");
TEXTE_TRADUISIBLE(ContexteSerialisation, SansContexte, u"Aucune base n'est associée à cet échange (%s)");
TEXTE_TRADUISIBLE(ContexteSerialisation, SansTableReseau, u"La table %s n'a pas de forme réseau");

namespace {

const auto& Trouver(const auto& ADictionnaire, VueChaine ANom) {
    auto entree = ADictionnaire.find(ANom);
    if (entree == ADictionnaire.end())
        throw EListError(RS_NomInconnu.Formater(ANom));
    return entree->second;
}

// Null is never stored, so an entry that Trouver finds can be dereferenced, as GetObjet does.
// Setting a known name again replaces its value, and removing an absent one does nothing.
void Definir(auto& ADictionnaire, VueChaine ANom, auto AValeur) {
    if (AValeur)
        ADictionnaire.insert_or_assign(Chaine(ANom), std::move(AValeur));
    else
        ADictionnaire.erase(Chaine(ANom));
}

}  // namespace

TObjet& TContexteSerialisation::GetObjet(VueChaine ANom) const {
    return *Trouver(FObjets, ANom);
}

void TContexteSerialisation::SetObjet(VueChaine ANom, TObjet* AObjet) {
    Definir(FObjets, ANom, AObjet);
}

Ref<IInterface> TContexteSerialisation::GetInterfaceContexte(VueChaine ANom) const {
    return Trouver(FInterfaces, ANom);
}

void TContexteSerialisation::SetInterfaceContexte(VueChaine ANom, Ref<IInterface> AInterface) {
    Definir(FInterfaces, ANom, std::move(AInterface));
}

TObjet& ObjetDuContexte(const IFormatter& AFormatter, VueChaine ANom) {
    Ref<IContexteSerialisation> contexte = AFormatter.GetContexte().Exiger<IContexteSerialisation>();
    if (!contexte)
        throw Exception(RS_SansContexte.Formater(ANom));
    return contexte->GetObjet(ANom);
}

Chaine NomReseauDeTable(const TXiClientServeur_& ATable) {
    // The network name is that of the persistence, not Nom(), which serves only for the message
    // here.
    if (!ATable.GetPersistance())
        throw Exception(RS_SansTableReseau.Formater(ATable.Nom()));
    return ATable.GetPersistance()->NomPersistance();
}

TXiClientServeur_& TableDeNomReseau(const IFormatter& AFormatter, VueChaine ANom) {
    return ObjetDuContexte<ITableReseau>(AFormatter, ANom).TableXi();
}
