#pragma once
// The documents that go with each content of a programme.
#include "objects/engine/TableXi.h"

struct TypeRelationDocumentJoint {
    Cardinal Ident = 0;
    Cardinal NumeroProgrammeContenu = 0;
    Cardinal NumeroDocumentJoint = 0;
};
DECRIRE(TypeRelationDocumentJoint, Ident, NumeroProgrammeContenu, NumeroDocumentJoint)

struct TXiDocumentJoint;
struct TXiProgrammeContenu;

struct TXiRelationDocumentJoint : TXiClientServeur<TypeRelationDocumentJoint> {
    Index ParDocumentContenu{*this, {"NumeroDocumentJoint", "NumeroProgrammeContenu"}, Unique};
    Index ParContenu{*this, {"NumeroProgrammeContenu"}};

    Reference Contenu{*this, "NumeroProgrammeContenu", Table<TXiProgrammeContenu>};
    Reference Document{*this, "NumeroDocumentJoint", Table<TXiDocumentJoint>};
};
