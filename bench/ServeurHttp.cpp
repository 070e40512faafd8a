// The HTTP server alone, with one small page and an access journal that writes a line for each answer.
// tools/comparer-http runs it beside nginx.
#include <fcntl.h>

#include <cstdio>
#include <ctime>

#include "http/core/OvServeurHttp.h"
#include "platform/Texte.h"

namespace {

class TPage : public TTraitementRequeteHttp {
protected:
    void ComposerReponse(TOvConnexionHttp&, TReponseHttp& AReponse) override {
        AReponse.Corps = u"<html><body>L'emploi du temps est publié.</body></html>";
    }
};

class TJournal : public Implemente<TObjetInterfacable, IJournalHttp> {
public:
    explicit TJournal(const char* AFichier) : FFichier(open(AFichier, O_WRONLY | O_CREAT | O_APPEND, 0644)) {}

    bool GetActif() override { return true; }
    void SetActif(bool) override {}
    bool AccepteEvenement(const TEvenementHttp& AEvenement) override { return AEvenement.FGenre == GEH_Reponse; }
    void EnregistrerEvenement(const TEvenementHttp& AEvenement) override {
        const auto& envoi = static_cast<const TEnvoiReponseHttp&>(AEvenement);
        const TOvConnexionHttp& connexion = envoi.FConnexion;
        std::time_t maintenant = std::time(nullptr);
        if (std::exchange(FSeconde, maintenant) != maintenant) {
            std::tm locale;
            std::strftime(FHeure, sizeof FHeure, "%H:%M:%S ", localtime_r(&maintenant, &locale));
        }
        FLigne = FHeure;
        FLigne += EnUtf8(connexion.AdressePair().ToString());
        FLigne.append(" #").append(std::to_string(connexion.Numero())).append(" ").append(connexion.Methode());
        FLigne.append(" ").append(EnUtf8(connexion.Chemin())).append(" ");
        FLigne.append(std::to_string(envoi.FReponse.Statut)).append("\r\n");
        [[maybe_unused]] auto ecrits = write(FFichier.Numero(), FLigne.data(), FLigne.size());
    }

private:
    TDescripteur FFichier;
    std::time_t FSeconde = 0;
    char FHeure[16] = {};
    std::string FLigne;
};

}  // namespace

int main(int argc, char** argv) {
    if (argc < 3) {
        std::fprintf(stderr, "%s PORT JOURNAL\n", argv[0]);
        return 2;
    }
    TBoucle& boucle = TBoucle::Principale();
    boucle.QuitterSurSignaux();
    Ref<TOvServeurHttp> serveur = Creer<TOvServeurHttp>(boucle);
    serveur->Port = DeAscii(argv[1]);
    serveur->Aiguilleur.AjouterLienUrl(GRH_Get, u"/", std::make_unique<TPage>());
    serveur->Journaux.AjouterJournal(Ref<TJournal>(Creer<TJournal>(argv[2])));
    serveur->Demarrer();
    while (!boucle.EstTerminee())
        boucle.TraiterMessage();
}
