// The whole server, for Effectifs_test.py: it also says the head counts of the classes, which no web function gives,
// whenever they change.
#include "application/ApplicationServeurHttp.h"
#include "foundation/lifecycle/LigneDeCommande.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "platform/system/Boucle.h"
#include "platform/text/Texte.h"
#include "rules/students/SupAffCacheEffectifCalcule.h"

#include <iostream>

namespace {

std::string EffectifsDesClasses() {
    std::string texte = "effectifs";
    const auto& ressources = XiSy<TXiRessource>();
    for (Cardinal classe : ressources.ParGenreNomCode.ListeNumeros({.Genre = Classe}, 1))
        texte += " " + EnUtf8(ressources.GetArticle(classe)->Nom) + "=" +
                 std::to_string(TCacheEffectifCalcule::Get(classe, DomaineAnnee));
    return texte + "\n";
}

}  // namespace

TEST(ServeurQuiCompte, DISABLED_TourneJusquAuSignal) {
    std::vector<std::string> arguments = testing::internal::GetArgvs();
    std::erase_if(arguments, [](const std::string& AArgument) { return AArgument.starts_with("--gtest"); });
    std::vector<const char*> ligneDeCommande;
    for (const std::string& argument : arguments)
        ligneDeCommande.push_back(argument.c_str());
    TCmdLine::Initialiser(ligneDeCommande);

    std::string dits;
    TMinuterie guet(TBoucle::Principale(), [&] {
        if (GetBaseXiSy() && !TBoucle::Principale().EstImbriquee() && dits != EffectifsDesClasses())
            std::cerr << (dits = EffectifsDesClasses());
    });
    guet.Demarrer(10, true);

    auto application = CreerUnique<TApplicationServeurHttp>();
    application->DevenirCourante();
    EXPECT_EQ(application->Executer(), 0);
}
