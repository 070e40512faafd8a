#include "application/JournauxApplication.h"

#include "foundation/tracing/I_JournalEvenements.h"

TEXTE_TRADUISIBLE(JournauxApplication, Application, u"Application");
TEXTE_TRADUISIBLE(JournauxApplication, Base, u"Base de données");
TEXTE_TRADUISIBLE(JournauxApplication, Archivage, u"Archivage");
TEXTE_TRADUISIBLE(JournauxApplication, Sauvegarde, u"Sauvegarde");
TEXTE_TRADUISIBLE(JournauxApplication, Import, u"Import");
TEXTE_TRADUISIBLE(JournauxApplication, Export, u"Export");
TEXTE_TRADUISIBLE(JournauxApplication, Securite, u"Sécurité");

namespace {

constexpr std::pair<VueChaine, TexteTraduisible> Categories[] = {
    {u"Application", RS_Application}, {u"Base", RS_Base},     {u"Archivage", RS_Archivage},
    {u"Sauvegarde", RS_Sauvegarde},   {u"Import", RS_Import}, {u"Export", RS_Export},
    {u"Sécurité", RS_Securite},
};

}  // namespace

void CreerJournauxApplication() {
    Ref<IJournauxEvenements> journaux = GetJournauxEvenements();
    journaux->CreerJournaux();
    for (const auto& [ident, nom] : Categories)
        journaux->AjouterCategorie(ident, nom.Texte(), u"", true, 1, 1);
}
