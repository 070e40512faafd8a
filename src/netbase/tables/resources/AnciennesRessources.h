#pragma once
// What old bases kept on a resource itself, and that reading them turns into articles of other tables. A failure goes to
// the journal, and the base is read on.
#include "platform/Types.h"

class TBaseXi;

// Nothing for no curriculum.
void ConvertirPourCursusAvant8(TBaseXi& ABase, Cardinal ACursus, Cardinal ARessource, Cardinal ACalendrier);
// "a@x; b@y": an appariteur for each address, named after it unless he exists, who looks after the resource.
void CreerLogisticiensDepuisEmails(TBaseXi& ABase, VueChaine AEmails, Cardinal ARessource);
