#include "interfaces/documents/ServiceSy_DocumentJoint.h"

#include "transport/services/DescriptionService.h"

struct TXiDocumentJoint;
struct TXiProgrammeContenu;
struct TXiRessource;

DECRIRE_SERVICE(IServiceDocumentJoint)
DECRIRE_SERVICE(IServiceDocumentJointServeur)
