#pragma once
// The files that go with a base file: those of the same name beside it, and the parameters of its users, in a folder of
// that name.
#include "serialisation/results/Resultat.h"

// "\Bases\Planning" for "\Bases\Planning.syv".
Chaine RepertoireAnnexe(VueChaine AChemin);

// Whether the file layer takes both paths for one.
bool MemeChemin(VueChaine AGauche, VueChaine ADroite);

struct TypeChoixAnnexes {
    TableauChaine Extensions;
    bool AvecParametresUtilisateurs = false;
    bool Exclusion = false;  // all the extensions but those
};
// Those that follow a planning when it is copied.
TableauChaine ExtensionsFichiersAnnexes();

// Without the base file itself.
TableauChaine ListerFichiersAnnexes(VueChaine AChemin, const TypeChoixAnnexes& AChoix);
// Copies the annexes of one base file so that they are those of another. Stops at the first failure, and answers it.
Ref<IResultat> CopierFichiers(VueChaine ASource, VueChaine ACible, const TableauChaine& AAnnexes);
