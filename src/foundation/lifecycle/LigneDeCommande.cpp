#include "foundation/lifecycle/LigneDeCommande.h"

#include "platform/text/Texte.h"

namespace {

TableauChaine Parametres, ParametresDbg;

}  // namespace

void TCmdLine::Initialiser(std::span<const char* const> AArguments) {
    Parametres.clear();
    ParametresDbg.clear();
    TableauChaine* destination = &Parametres;
    for (const char* argument : AArguments) {
        if (destination == &Parametres && std::string_view(argument) == "--")
            destination = &ParametresDbg;
        else
            destination->push_back(DeUtf8(argument));
    }
}

Integer TCmdLine::ParamCount() {
    return std::max(Integer(Parametres.size()) - 1, 0);
}

Chaine TCmdLine::ParamStr(Integer AIndice) {
    return std::size_t(AIndice) < Parametres.size() ? Parametres[std::size_t(AIndice)] : Chaine();
}

bool TCmdLine::IemeParametreEst(Integer AIndice, VueChaine ACommutateur) {
    Chaine parametre = ParamStr(AIndice);
    return parametre.size() > 1 && (parametre[0] == u'-' || parametre[0] == u'/') &&
           VueChaine(parametre).substr(1) == ACommutateur;
}

std::optional<Chaine> TCmdLine::ValeurParam(VueChaine ACommutateur) {
    for (Integer i = 0; i <= ParamCount(); ++i) {
        if (IemeParametreEst(i, ACommutateur))
            return ParamStr(i + 1);
    }
    return std::nullopt;
}

bool TCmdLine::VerbeDemande(VueChaine AVerbe) {
    for (Integer i = 1; i <= ParamCount(); ++i) {
        if (IemeParametreEst(i, AVerbe) && !IemeParametreEst(i - 1, u"P"))
            return true;
    }
    return false;
}

const TableauChaine& TCmdLine::ParamsDbg() {
    return ParametresDbg;
}
