// Bases older than 10.0.1 hold their letterhead here, and this block is only read. Those of 10.0.0 have it in the table of
// letterheads too.
#include "netbase/forms/NetParametresBaseSy.h"
#include "objects/parameters/ParametresSy_EtablissementEntete.h"
#include "objects/tables/documents/TableSy_Entete.h"

struct TNetParametresEtablissementEntete : NetParametres<TParametresEtablissementEntete> {
    using NetParametres::NetParametres;

    void EcrireEntete(IBinaryFormatter&) override {}

    void Echanger(TEchangeParametres& AFlux) override {
        TypeEnteteCP entete;
        entete.Logo.resize(std::size_t(AFlux.Nombre(0, 1)));
        if (!entete.Logo.empty())
            AFlux.Formatter.ReadBuffer(entete.Logo.data(), Integer(entete.Logo.size()));
        AFlux(entete.AfficherLeLogo, entete.TailleR, entete.TailleB, entete.AfficherLeTexte, entete.Proportions,
              entete.AffichageADroite, entete.AffichageCadre);
        AFlux.Comme<Cardinal>(entete.AlignementTexte);
        for (std::size_t ligne = 0; ligne < entete.Texte.size(); ++ligne) {
            Chaine autrePolice;
            Chaine& police = ligne < entete.Police.size() ? entete.Police[ligne] : autrePolice;
            AFlux(entete.Texte[ligne], entete.AutorisationTexte[ligne], police, entete.Height[ligne],
                  entete.Style[ligne], entete.Couleur[ligne]);
        }
    }
};
CLASSE_NET_PARAMETRES(TNetParametresEtablissementEntete, "ETAB")
