#include "web/settings/PreferencesSecretariat.h"

#include "Dossier.h"
#include "netbase/forms/FichiersDeLaDoublure.h"
#include "objects/PlanningDEssai.h"
#include "objects/tables/establishment/TableSy_Calendrier.h"
#include "serialisation/formatters/BinaryFormatter.h"

TEST(PreferencesSecretariat, UnFluxDeChaqueVersionEstLuJusquASonDernierOctet) {
    DossierDEssai dossier;
    PlanningDEssai planning;
    planning.Base->Parametres<TParametresTemps>().JoursOuvres = {1, 2, 3, 4, 5};
    planning.Xi<TXiCalendrier>().CreerArticle({.Ident = 5, .Libelle = u"Masqué"});

    ExecuterScript("tests/users/preferences/flux_de_preferences.py", "ecrire");
    std::ifstream liste(DossierProgramme() + "liste.txt");
    for (std::string nom; liste >> nom;) {
        SCOPED_TRACE(nom);
        Octets octets = FichierDeLaDoublure(nom + ".entier");
        TFluxMemoire entier(octets), coupe(Octets(octets.begin(), octets.end() - 1));
        EXPECT_FALSE(TPreferencesSecretariat(*planning.Base).Lire(*CreerUnique<TBinaryFormatter>(coupe)));

        TPreferencesSecretariat secretariat(*planning.Base);
        EXPECT_TRUE(secretariat.Lire(*CreerUnique<TBinaryFormatter>(entier)));
        EXPECT_EQ(entier.Reste(), 0);
        EXPECT_EQ(secretariat.IdentsCalendriersInvisibles().Contains(5), !nom.starts_with("8."));
    }
}
