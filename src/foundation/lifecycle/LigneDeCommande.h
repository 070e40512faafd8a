#pragma once
// The command line. A switch is "-X" or "/X", and its value is the next argument; what stands behind "--" belongs to whoever
// debugs the program.
#include "platform/Types.h"

class TCmdLine {
public:
    // The arguments of main, before anything reads them.
    static void Initialiser(std::span<const char* const> AArguments);

    // Without the executable, which is argument 0.
    static Integer ParamCount();
    // Empty beyond the last one.
    static Chaine ParamStr(Integer AIndice);

    static bool IemeParametreEst(Integer AIndice, VueChaine ACommutateur);
    // Nothing when the switch is absent; an empty text when nothing follows it.
    static std::optional<Chaine> ValeurParam(VueChaine ACommutateur);
    // Whether the program is asked to do that, and end. Behind "-P" it is the name of a planning.
    static bool VerbeDemande(VueChaine AVerbe);

    // Those behind "--".
    static const TableauChaine& ParamsDbg();
};
