#include "serialisation/journals/JournalEvenements.h"

#include <unistd.h>

#include "foundation/io/OvDirectory.h"
#include "foundation/io/OvFile.h"
#include "foundation/io/OvPath.h"
#include "foundation/messages/I_OuvreurDocument.h"
#include "foundation/text/EntitesSgml.h"
#include "platform/files/Fichiers.h"
#include "platform/system/EventLogger.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "platform/time/Dates.h"
#include "platform/time/Horloge.h"

TEXTE_TRADUISIBLE(JournalEvenements, TailleMaximale, u"Taille maximale atteinte");
TEXTE_TRADUISIBLE(JournalEvenements, Sauvegarde, u"Sauvegarde dans le fichier : %s");
TEXTE_TRADUISIBLE(JournalEvenements, Perdu, u"Le journal des évènements ne peut plus être écrit : %s");
TEXTE_TRADUISIBLE(JournalEvenements, Illisible, u"Le journal \"%s\" n'a pas pu être affiché : %s");
TEXTE_TRADUISIBLE(JournalEvenements, Consultable, u"Le journal peut être lu dans le fichier \"%s\"");

namespace {

constexpr VueChaine ExtensionJournal = u".log";
constexpr VueChaine PrefixeSauvegarde = u"Backup";
constexpr VueChaine CategorieInterne = u"Interne";
constexpr Int64 TailleMaximale = 1'000'000;

}  // namespace

TJournalEvenementsHTML::TJournalEvenementsHTML(VueChaine AFolder, VueChaine ASousRepertoire, VueChaine ANomFichier)
    : FNomFichier(TPath::Make(TPath::Make(AFolder, ASousRepertoire), Chaine(ANomFichier) + Chaine(ExtensionJournal))),
      FCategories{{Chaine(CategorieInterne), {Chaine(CategorieInterne), 1}}} {}

void TJournalEvenementsHTML::AjouterCategorie(VueChaine AIdent, VueChaine ANom, VueChaine, bool, Cardinal,
                                              Cardinal ANiveauActivation) {
    std::lock_guard verrou(FVerrou);
    FCategories.insert_or_assign(Chaine(AIdent), TCategorie{Chaine(ANom), ANiveauActivation});
}

void TJournalEvenementsHTML::SetNiveauActivation(VueChaine ACategorie, Cardinal ANiveau) {
    std::lock_guard verrou(FVerrou);
    auto categorie = FCategories.find(ACategorie);
    if (categorie != FCategories.end())
        categorie->second.NiveauActivation = ANiveau;
}

void TJournalEvenementsHTML::Ecrire(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos, VueChaine ADetail,
                                    Cardinal ANiveau) {
    std::lock_guard verrou(FVerrou);
    try {
        auto categorie = FCategories.find(ACategorie);
        if (categorie == FCategories.end() || categorie->second.NiveauActivation < ANiveau)
            return;
        if (GetFormateur().GetStream().Position() > TailleMaximale)
            Sauvegarder();
        EcrireLigne(categorie->second.Nom, APriorite, AInfos, ADetail);
        FEnPanne = false;
    } catch (...) {
        if (!std::exchange(FEnPanne, true))
            Consigner(RS_Perdu.Formater(MessageExceptionCourante()));
    }
}

// The page reads the date and the time in this form, whatever the locale.
void TJournalEvenementsHTML::EcrireLigne(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos,
                                         VueChaine ADetail) {
    TDateTime maintenant = Maintenant();
    const Chaine valeurs[] = {CardinalEnTexte(Cardinal(getpid())),
                              Chaine(ACategorie),
                              Chaine(APriorite),
                              Chaine(AInfos),
                              Chaine(ADetail),
                              FormaterDate(u"dd/mm/yyyy", maintenant),
                              FormaterDate(u"hh:nn:ss:z", maintenant)};
    Chaine arguments;
    for (const Chaine& valeur : valeurs)
        arguments += (arguments.empty() ? u"\"" : u", \"") + EchapperScript(valeur) + u'"';
    GetFormateur().WriteString(u"<SCRIPT>AjouterEvenement (" + arguments + u");</SCRIPT>");
}

TFormateurTexte& TJournalEvenementsHTML::GetFormateur() {
    TFormateurTexte* formateur = FFichier.Chercher(FNomFichier);
    return formateur ? *formateur : FFichier.Ouvrir(FNomFichier, ComposerPageEvenements());
}

void TJournalEvenementsHTML::Sauvegarder() {
    Chaine dossier(DossierDe(FNomFichier));
    Chaine sauvegarde =
        Chaine(PrefixeSauvegarde) + FormaterDate(u"_dd_mm_yy__hh_nn_ss_zzz", Maintenant()) + Chaine(ExtensionJournal);
    // Otherwise the journal goes on in its file: nothing is lost.
    if (!RenommerFichier(FNomFichier, dossier + sauvegarde))
        return;
    FFichier.Fermer();
    EcrireLigne(CategorieInterne, RS_PrioriteInformations.Texte(), RS_TailleMaximale.Texte(),
                RS_Sauvegarde.Formater(sauvegarde));

    TableauChaine sauvegardes = TDirectory::GetFiles(dossier, Chaine(PrefixeSauvegarde) + u'*');
    std::erase_if(sauvegardes, [](const Chaine& ANom) { return !ANom.starts_with(PrefixeSauvegarde); });
    if (Integer(sauvegardes.size()) <= FNbMaxSauvegardes)
        return;
    auto date = [&](const Chaine& ANom) { return TFile::LastWriteTime(dossier + ANom); };
    SupprimerFichier(dossier + *std::min_element(sauvegardes.begin(), sauvegardes.end(),
                                                 [&](auto& A, auto& B) { return date(A) < date(B); }));
}

void TJournalEvenementsHTML::Afficher() {
    try {
        Octets page = LireFichier(FNomFichier).value_or(Octets());
        if (page.empty()) {
            std::string vide = EnUtf8(ComposerPageEvenements());
            page.assign(vide.begin(), vide.end());
        }
        Chaine copie = RepertoireTemporaire() + Chaine(NomDeFichier(SansExtension(FNomFichier))) + u".html";
        RemplacerFichier(copie, page);
        if (auto ouvreur = GetOuvreurDocument())
            ouvreur->Ouvrir(copie);
        else
            Consigner(RS_Consultable.Formater(DeUtf8(CheminNatif(copie))));
    } catch (...) {
        Consigner(RS_Illisible.Formater(DeUtf8(CheminNatif(FNomFichier)), MessageExceptionCourante()));
    }
}

TJournalEvenementsWindows::TJournalEvenementsWindows()
    : FCategories{u"Divers",  u"Base",        u"Archivage", u"Sauvegarde",
                  u"Analyse", u"TacheDeFond", u"AntiVirus", u"Export"} {}

void TJournalEvenementsWindows::AjouterCategorie(VueChaine AIdent, VueChaine ANom, VueChaine, bool, Cardinal,
                                                 Cardinal) {
    std::lock_guard verrou(FVerrou);
    if (!ANom.empty() && !Numero(AIdent))
        FCategories.emplace_back(AIdent);
}

Cardinal TJournalEvenementsWindows::Numero(VueChaine AIdent) const {
    auto categorie = std::find(FCategories.begin(), FCategories.end(), AIdent);
    return categorie == FCategories.end() ? 0 : Cardinal(categorie - FCategories.begin() + 1);
}

void TJournalEvenementsWindows::Ecrire(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos, VueChaine ADetail,
                                       Cardinal) {
    static constexpr std::pair<TexteTraduisible, TypeEvenementSysteme> Priorites[] = {
        {RS_PrioriteAvertissement, TypeEvenementSysteme::Avertissement},
        {RS_PrioriteInformations, TypeEvenementSysteme::Information},
        {RS_PrioriteSuccesSecurite, TypeEvenementSysteme::SuccesSecurite},
        {RS_PrioriteEchecSecurite, TypeEvenementSysteme::EchecSecurite}};
    TypeEvenementSysteme type = TypeEvenementSysteme::Erreur;
    for (auto& [priorite, typePriorite] : Priorites) {
        if (APriorite == priorite.Texte())
            type = typePriorite;
    }
    std::lock_guard verrou(FVerrou);
    TEventLogger::LogMessage(Formater(u"%s\r\n%s\r\n%s\r\n", ACategorie, AInfos, ADetail), type, Numero(ACategorie));
}

void TJournaux::CreerJournaux() {
    FJournaux[GJE_HTML] = Creer<TJournalEvenementsHTML>(FRepertoireDonnees);
    FJournaux[GJE_Windows] = Creer<TJournalEvenementsWindows>();
}

void TJournaux::Ecrire(VueChaine ACategorie, VueChaine APriorite, VueChaine AInfos, VueChaine ADetail,
                       Cardinal ANiveau) {
    for (TypeGenreJournalEvenement genre : {GJE_HTML, GJE_Windows}) {
        if (FJournaux[genre] && FActifs[genre])
            FJournaux[genre]->Ecrire(ACategorie, APriorite, AInfos, ADetail, ANiveau);
    }
}

void TJournaux::AjouterCategorie(VueChaine AIdent, VueChaine ANom, VueChaine ADescription, bool AObligatoire,
                                 Cardinal ANiveauActivationMax, Cardinal ANiveauActivation) {
    for (auto& journal : FJournaux) {
        if (journal)
            journal->AjouterCategorie(AIdent, ANom, ADescription, AObligatoire, ANiveauActivationMax,
                                      ANiveauActivation);
    }
}

void TJournaux::SetNiveauActivation(VueChaine ACategorie, Cardinal ANiveau) {
    for (auto& journal : FJournaux) {
        if (journal)
            journal->SetNiveauActivation(ACategorie, ANiveau);
    }
}

Chaine TJournaux::GetNomFichier(TypeGenreJournalEvenement AGenre) {
    auto fichier = FJournaux[AGenre].Comme<IJournalEvenementsFichier>();
    return fichier ? fichier->GetNomFichier() : Chaine();
}

void TJournaux::Afficher(TypeGenreJournalEvenement AGenre) {
    if (FJournaux[AGenre])
        FJournaux[AGenre]->Afficher();
}
