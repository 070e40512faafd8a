#include <gtest/gtest.h>
#include <sys/socket.h>

#include "Dossier.h"
#include "http/core/server/OvServeurHttp.h"
#include "http/published/treatments/TraitementRequeteFichiersExternes.h"
#include "netbase/external/ConfigurationFichierExterne.h"
#include "objects/PlanningDEssai.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "platform/text/Texte.h"

namespace {

TEST(FichiersExternes, UnDocumentNeVientQueParSonCheminSecurise) {
    DossierDEssai dossier;
    PlanningDEssai planning;
    auto& table = planning.Xi<TXiFichierExterne>();
    table.SetInstanciateurConfiguration(Creer<TInstanciateurConfigurationFichierExterneServeurHttp>());
    table.DefinirFichierBase(u"\\Bases\\Essai.syv");
    for (Chaine nom : {u"7\\Été C++ 100%41.pdf", u"page.HTM", u"feuille.xsl", u"..\\voisin.txt"}) {
        planning.Ajouter<TXiFichierExterne>({.Genre = 1, .CheminRelatif = nom});
        RemplacerFichier(u"\\wwwroot\\DocJoint\\" + nom, OctetsDe("contenu"));
    }
    planning.Ajouter<TXiFichierExterne>({.Genre = 2, .CheminRelatif = u"lettre.cou"});
    TGestionnaireFichiersPubliesDirevIri fichiers;
    fichiers.AddChemin(u"\\wwwroot");
    fichiers.DemarrerSynchronisation(*planning.Base, table);
    EXPECT_EQ(fichiers.GetNbrFichiersExternes(), 3u);

    TBoucle boucle;
    Ref<TOvServeurHttp> serveur = Creer<TOvServeurHttp>(boucle);
    // The path as it came, and what a session has made of it.
    auto demander = [&](const std::string& ARecu, const Chaine& AClair) {
        TOvConnexionHttp client(*serveur, TDescripteur(socket(AF_INET, SOCK_STREAM, 0)), TIPAddress::Loopback());
        client.LireEntete("GET " + ARecu + " HTTP/1.1\r\n\r\n");
        client.Chemin() = AClair;
        TReponseHttp reponse(false);
        TTraitementRequeteFichiersExternes(fichiers, true).VerifierEtComposerReponse(client, reponse);
        return reponse.Statut == 200 ? reponse.TypeMime + ' ' + reponse.ContentSecurityPolicy
                                     : std::to_string(reponse.Statut);
    };
    Chaine url = fichiers.GetInfosPublicationFichierExterne(table.FichiersDuGenre(1).at(1))->Url;
    EXPECT_EQ(EnUtf8(url), "FichiersExternes/docjoint/7/été c++ 100%41.pdf");
    EXPECT_EQ(demander("/cheminsecurise0", u'/' + url), "application/pdf ");
    EXPECT_EQ(demander("/cheminsecurise0", u"/FichiersExternes/docjoint/page.htm"), "text/html sandbox");
    EXPECT_EQ(demander("/cheminsecurise0", u"/FichiersExternes/docjoint/feuille.xsl"), "application/binary ");
    EXPECT_EQ(demander("/FichiersExternes/d%6Fcjoint/page.htm", u"/FichiersExternes/d%6Fcjoint/page.htm"), "404");

    fichiers.StopperSynchronisation();
    EXPECT_EQ(demander("/cheminsecurise0", u'/' + url), "404");
}

}  // namespace
