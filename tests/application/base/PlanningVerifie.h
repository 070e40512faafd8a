/*
 * Opens a planning, has it checked and prints the findings as tab-separated lines on standard
 * output, which a script can read. Ouvrir comes first, since Copier and Verifier both work on the
 * current base. Verifier asks the service for the check, then gathers causes from two places: the
 * records of courses and resources, and the log that the service writes.
 */
#pragma once
// What the scripts that check whole plannings ask of the program: somebody who administers it opens a file, tells what the check
// finds in it, and saves it again.
#include <fstream>
#include <iostream>
#include <sstream>

#include "application/base/PlanningDuServeur.h"
#include "interfaces/establishment/ServiceSy_Tests.h"
#include "objects/tables/courses/TableSy_Cours.h"
#include "objects/tables/resources/TableSy_Ressource.h"
#include "transport/services/ProxyServiceInvocable.h"
#include "users/BaseUtilisateursDEssai.h"
#include "web/session/GenerateurMotDePasse.h"

class PlanningVerifie : public PlanningDuServeur {
protected:
    // This program has no such user: it never converts a planning by itself.
    struct TAdministrateurDuProfil : TGestionUtilisateurConnecte {
        using TGestionUtilisateurConnecte::TGestionUtilisateurConnecte;
        bool EstAdministrateurDuProfil(Cardinal) const override { return true; }
    };
    // A fixture used as a plain member: the empty TestBody makes it concrete, and its constructor
    // does the connecting. The user management already registered is taken out first, and one new
    // object then answers for both interfaces.
    struct Administrateur : BaseUtilisateursDEssai {
        Administrateur() {
            auto& extensions = TSingletonDictionnaireExtensions::Objet();
            extensions.SupprimerExtension(IGestionUtilisateurConnecte::Id);
            Ref<IGestionUtilisateurConnecte> gestion = Creer<TAdministrateurDuProfil>(GetGestionBaseUtilisateurs());
            extensions.AjouterExtension({IGestionUtilisateurConnecte::Id, IUtilisateursOriginaux::Id}, gestion);
            gestion->SetUtilisateurConnecte(AutoriseModif, 0, 11, 0);
        }
        void TestBody() override {}
    };

    void Ouvrir(const std::string& AFichier) {
        // Moves the file, so it is gone from its old path; rename throws if it can't, for instance
        // across file systems.
        std::filesystem::rename(AFichier, DossierProgramme() + "/Planning.syv");
        ASSERT_TRUE(CreerGestionnaireFichier(u"\\Planning.syv", GetListeNetBases().Instancier(0))->Ouvrir(false))
            << Journal->Texte;
    }
    // The copy is written in the program's folder and then moved out, which frees the name for the
    // next one.
    static void Copier(const std::string& AFichier) {
        ASSERT_TRUE(CreerGestionnaireFichier({}, *GetNetBaseCourante())->CopierBase(u"\\Copie.syv", false, {}));
        std::filesystem::rename(DossierProgramme() + "/Copie.syv", AFichier);
    }

    template <class X>
    static void DireCauses(const std::string& APrefixe) {
        for (Cardinal numero : Xi<X>().TousLesNumeros()) {
            const auto& article = Xi<X>().GetArticleOuErreur(numero);
            DireCauses(APrefixe + std::to_string(article.Ident), article.CauseReparation);
        }
    }
    static void DireCauses(const std::string& APrefixe, TypeCausesReparation ACauses) {
        for (std::size_t i = 0; i < Decrit<TypeCauseReparation>::Nombre; ++i) {
            if (ACauses.Contient(TypeCauseReparation(i)))
                std::cout << "CAUSE\t" << APrefixe << "\t" << NomValeur(Decrit<TypeCauseReparation>::Type, Int64(i))
                          << "\n";
        }
    }
    static void Verifier(const std::string& AEtape, TypeGenreVerification AGenre) {
        Ref<IServiceTests> service = GetService<IServiceTests>(*GetNetBaseCourante()->GetProxiesLocaux());
        TableauCardinal repares;
        Boolean trouve = false;
        // The causes are read from the records after this call, and the log once
        // EcrireInfosVerificationsBase has written it.
        service->VerifierBase(AGenre, repares, trouve);
        std::cout << "RESULTAT\t" << AEtape << "\t" << int(trouve) << "\t" << repares.size() << "\n";
        DireCauses<TXiCours>(AEtape + "\tCOURS\t");
        DireCauses<TXiRessource>(AEtape + "\tRESSOURCE\t");
        service->EcrireInfosVerificationsBase();
        std::istringstream journal(LireTexte("/Planning.LOG"));
        for (std::string ligne; std::getline(journal, ligne);) {
            // The line's own leading tab follows the 0, which stands where a record's Ident would.
            // The cut drops a carriage return left by getline; without one, find gives npos and
            // the line stays whole.
            if (ligne.starts_with("\t"))
                std::cout << "CAUSE\t" << AEtape << "\tPLANNING\t0" << ligne.substr(0, ligne.find('\r')) << "\n";
        }
    }
    static std::string LireTexte(const std::string& ANom) {
        std::ifstream fichier(DossierProgramme() + ANom);
        return {std::istreambuf_iterator<char>(fichier), {}};
    }

    const Administrateur Connecte;
    const Publiee<IGenerateurMotDePasse> MotsDePasse{Creer<TGenerateurMotDePasse>()};
};
