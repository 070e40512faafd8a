#include "transport/services/parameters/TableDeParametre.h"

#include "objects/engine/XiClientServeur.h"
#include "transport/services/ContexteSerialisation.h"

TableDeParametre TableDeParametre::LireNom(IFormatter& AFormatter) {
    TableDeParametre table;
    AFormatter.ReadString(table.FNom);
    if (!table.EstVide())
        table.TableReseau(AFormatter);
    return table;
}

Chaine TableDeParametre::Nom() const {
    return FTable ? NomReseauDeTable(*FTable) : FNom;
}

Integer TableDeParametre::TailleRecord() const {
    return FTable ? Integer(FTable->Record().Type->Taille) : 0;
}

TXiClientServeur_& TableDeParametre::Xi(const IFormatter& AFormatter) const {
    return FTable ? *FTable : TableDeNomReseau(AFormatter, FNom);
}

ITableReseau& TableDeParametre::TableReseau(const IFormatter& AFormatter) const {
    return ObjetDuContexte<ITableReseau>(AFormatter, Nom());
}
