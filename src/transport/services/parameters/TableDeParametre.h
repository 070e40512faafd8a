#pragma once
// The table of an article parameter. A proxy made here knows the table itself. One that was received keeps its name, and
// asks the context at each use: the loop turns during a call, and the base may be gone when the answer comes.
#include "serialisation/formatters/Formatter.h"

class ITableReseau;
class TXiClientServeur_;

class TableDeParametre {
public:
    explicit TableDeParametre(TXiClientServeur_* ATable = nullptr) : FTable(ATable) {}
    // Reads a name, which the context must know. An empty one stands for no table.
    static TableDeParametre LireNom(IFormatter& AFormatter);

    bool EstVide() const { return !FTable && FNom.empty(); }
    Chaine Nom() const;
    Integer TailleRecord() const;  // 0 unless the table itself is known

    // Both raise when there is none.
    TXiClientServeur_& Xi(const IFormatter& AFormatter) const;
    ITableReseau& TableReseau(const IFormatter& AFormatter) const;

private:
    TXiClientServeur_* FTable;
    Chaine FNom;
};
