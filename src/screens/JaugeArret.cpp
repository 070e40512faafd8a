#include "screens/JaugeArret.h"

#include "gui/TexteQt.h"
#include "transport/connection/I_Publication.h"

TEXTE_TRADUISIBLE(JaugeArret, Arret, u"Arrêt en cours ... (saisies transmises : %s)");

namespace {

constexpr Cardinal RafraichissementMs = 200;

}  // namespace

TJaugeArret::TJaugeArret() {
    setFormat(EnQt(RS_Arret.Formater(u"%v / %m")));
    hide();
}

void TJaugeArret::Suivre() {
    Ref<IFileDesSaisies> file = GetFileDesSaisies();
    setRange(0, file ? std::max(1, Integer(file->NombreRequetes())) : 1);
    FMinuterie.Demarrer(RafraichissementMs, true);
    Montrer();
}

void TJaugeArret::Montrer() {
    Ref<IFileDesSaisies> file = GetFileDesSaisies();
    bool enCours = file && !file->EstVide() && !PlanningEstPublie();
    setVisible(enCours);
    if (enCours)
        setValue(std::max(0, maximum() - Integer(file->NombreRequetes())));
    else
        FMinuterie.Arreter();
}
