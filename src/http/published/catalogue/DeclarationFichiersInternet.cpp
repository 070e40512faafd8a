#include "http/published/catalogue/DeclarationFichiersInternet.h"

#include "foundation/io/OvPath.h"
#include "foundation/text/ChainesUtiles.h"
#include "foundation/text/FluxTexte.h"
#include "foundation/values/Mathematique.h"
#include "http/published/catalogue/OptionsFichiersInternet.h"
#include "http/published/catalogue/ProtectionCRCFichierRessource.h"
#include "http/published/compactor/OffuscateurJavascript.h"
#include "platform/files/Fichiers.h"
#include "platform/system/RessourcesProgramme.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "serialisation/options/OptionsLibrairies.h"

namespace {

TEXTE_TRADUISIBLE(DeclarationFichiersInternet, FichiersManquants, u"Fichiers manquants :");
TEXTE_TRADUISIBLE(DeclarationFichiersInternet, FichiersAlteres, u"Fichiers altérés :");

constexpr VueChaine RacinePubliee = u"wwwroot\\";

std::vector<TNoeudXml> Enfants(TNoeudXml APere, VueChaine ANom) {
    std::vector<TNoeudXml> enfants;
    for (TNoeudXml enfant = APere.Enfant(ANom); enfant; enfant = enfant.Suivant(ANom))
        enfants.push_back(enfant);
    return enfants;
}

Chaine Attribut(TNoeudXml AElement, VueChaine ANom) {
    return AElement.Attribut(ANom).value_or(Chaine());
}

bool EstSansOffuscation(TNoeudXml AElement) {
    return Attribut(AElement, u"offuscation") == u"ignorer";
}

TypeCommandeFichierHttp CommandeDe(VueChaine ATexte) {
    if (ATexte == u"numeroter")
        return CFH_Numeroter;
    if (ATexte == u"nepasnumeroter")
        return CFH_NePasNumeroter;
    return ATexte == u"regrouper" ? CFH_Regrouper : CFH_Ignorer;
}

Chaine Paragraphe(const Chaine& ATitre, const TableauChaine& ANoms) {
    return ANoms.empty() ? Chaine() : ATitre + u"\r\n" + JoindreChaines(u"\r\n", ANoms) + u"\r\n\r\n";
}

Chaine EnTexte(std::optional<Octets> AContenu) {
    TFluxMemoire flux(std::move(AContenu).value_or(Octets()));
    Chaine texte;
    LireTexteFlux(flux, texte, Encodage::Utf8);
    return texte;
}

TypeOptionsOffuscation OptionsOffuscation() {
    const auto& choix = OptionsFichiersInternet.Offuscateur;
    const std::pair<bool, TypeOptionOffuscation> correspondances[] = {
        {choix.SupprimerCommentaires, TOO_SupprimerCommentaires},
        {choix.SupprimerCaracteresInutile, TOO_SupprimerCaracteresInutile},
        {choix.SupprimerAssert, TOO_SupprimerAssert},
        {choix.SupprimerZonesDebug, TOO_SupprimerZoneDEBUG},
    };
    TypeOptionsOffuscation options;
    for (auto [choisie, option] : correspondances) {
        if (choisie)
            options += option;
    }
    return options;
}

}  // namespace

TDeclarationFichiersInternet::TDeclarationFichiersInternet(Chaine ANomFichier, VueChaine AChemin, Chaine ANomInstance)
    : FNomFichier(std::move(ANomFichier)),
      FChemin(AChemin.empty() ? u"\\" : AChemin),
      FNomInstance(std::move(ANomInstance)) {
    Charger();
}

TDeclarationFichiersInternet::~TDeclarationFichiersInternet() = default;

bool TDeclarationFichiersInternet::ExisteFichiersIncorrects() const {
    return !FCatalogue.Manquants.empty() || !FCatalogue.Alteres.empty();
}

Chaine TDeclarationFichiersInternet::GetMessageFichiersIncorrects() const {
    return FNomInstance + u"\r\n" + Paragraphe(RS_FichiersManquants, FCatalogue.Manquants) +
           Paragraphe(RS_FichiersAlteres, FCatalogue.Alteres);
}

const TInfosPublicationFichierEspaces* TDeclarationFichiersInternet::GetFichier(VueChaine ANom) {
    Actualiser();
    auto fichier = FCatalogue.ParNom.find(EnUrlRelative(ANom));
    return fichier != FCatalogue.ParNom.end() && fichier->second->EstPublie() ? fichier->second : nullptr;
}

Chaine TDeclarationFichiersInternet::GetCRC32Fichier(const Fichier* AFichier, Byte) const {
    return AFichier ? AFichier->CRC32 : u"0";
}

CorpsPartage TDeclarationFichiersInternet::GetStreamFichier(VueChaine ANomFichier, Byte AEspace) {
    const Fichier* fichier = GetFichier(ANomFichier);
    if (!fichier)
        return nullptr;
    if (fichier->Commande == CFH_Regrouper)
        return GetStreamFichierRegroupe(*fichier, AEspace);
    std::optional<Octets> contenu = OuvrirFichier(fichier->Chemin, fichier);
    return contenu ? std::make_shared<TCorpsPartage>(std::move(*contenu)) : nullptr;
}

CorpsPartage TDeclarationFichiersInternet::GetStreamFichierRegroupe(const Fichier&, Byte) {
    return nullptr;
}

bool TDeclarationFichiersInternet::RemplirStream(TFlux& AStream, VueChaine ANomFichier) {
    std::optional<Octets> contenu = LireFichierEntier(ANomFichier);
    if (!contenu)
        return false;
    AStream.DefinirTaille(0);
    AStream.DefinirPosition(0);
    AStream.EcrireTout(contenu->data(), contenu->size());
    return true;
}

Chaine TDeclarationFichiersInternet::GetStringFichierEntier(VueChaine ANomFichier) {
    return EnTexte(LireFichierEntier(ANomFichier));
}

bool TDeclarationFichiersInternet::EstEnRessource() const {
    return !FNomInstance.empty() && OptionsFichiersInternet.ActiverLectureRessource;
}

Chaine TDeclarationFichiersInternet::NomRessource(VueChaine ANom) const {
    Chaine nom = FNomInstance + u'_' + Remplacer(ANom, RacinePubliee, u"");
    RemplacerCaracteres(nom, u"\\.", u"_");
    std::ranges::transform(nom, nom.begin(), MajusculeAscii);
    return Remplacer(Remplacer(nom, u"+", u"_PLUS_"), u"-", u"_MOINS_");
}

void TDeclarationFichiersInternet::Actualiser() {
    if (OptionsLibrairies.debug && EstEnRessource() != FCatalogue.EnRessource)
        Charger();
}

// Loading.

void TDeclarationFichiersInternet::Charger() {
    FCatalogue = {.EnRessource = EstEnRessource()};
    TDocumentXml principale = LireDeclaration(Chaine(RacinePubliee) + FNomFichier, {});
    for (TNoeudXml chemin : Enfants(principale.Racine(), u"chemin")) {
        Chaine dossier = chemin.Texte();
        FCatalogue.Chemins.Ajouter(dossier.starts_with(u'\\') ? dossier : TPath::Make(FChemin, dossier, true));
    }
    for (TNoeudXml espace : Enfants(principale.Racine(), u"espace"))
        FCatalogue.Espaces.emplace(espace.Texte(), Byte(LireInteger(Attribut(espace, u"valeur")).value_or(0)));
    for (TNoeudXml declaration : Enfants(principale.Racine(), u"declaration"))
        ChargerDeclaration(declaration);
}

// Empty when there is none. On the disk, the main one lies in the base folder and the others in those that it names.
TDocumentXml TDeclarationFichiersInternet::LireDeclaration(const Chaine& ANom, VueChaine ACRC32) {
    std::optional<Octets> contenu;
    if (!FCatalogue.EnRessource) {
        bool principale = ANom == Chaine(RacinePubliee) + FNomFichier;
        Chaine chemin = principale ? TPath::Make(FChemin, ANom, true) : FCatalogue.Chemins.TrouverFichier(ANom);
        if (FichierExiste(chemin))
            contenu = LireFichier(chemin);
    } else if (std::optional<VueOctets> ressource = TrouverRessourceProgramme(NomRessource(ANom))) {
        contenu.emplace(ressource->begin(), ressource->end());
        if (!ACRC32.empty())
            VerifierRessource(ANom, *ressource, ACRC32);
    }
    if (!contenu)
        FCatalogue.Manquants.push_back(ANom);
    TDocumentXml document;
    if (Chaine texte = EnTexte(std::move(contenu)); !texte.empty())
        document.Lire(texte);
    return document;
}

void TDeclarationFichiersInternet::ChargerDeclaration(TNoeudXml ADeclaration) {
    Chaine nom = ADeclaration.Texte();
    try {
        TDocumentXml declaration = LireDeclaration(nom, Attribut(ADeclaration, u"CRC"));
        for (TNoeudXml element : Enfants(declaration.Racine(), u"fichier"))
            ChargerFichier(element, EstSansOffuscation(ADeclaration));
    } catch (const Exception&) {
        // That it has been altered says more than where it can no longer be read.
        if (std::ranges::count(FCatalogue.Alteres, nom) == 0)
            throw;
    }
}

void TDeclarationFichiersInternet::ChargerFichier(TNoeudXml AElement, bool ASansOffuscation) {
    ++FCatalogue.NombreFichiers;
    Chaine nom = Remplacer(Remplacer(AElement.Enfant(u"nom").Texte(), u"_PLUS_", u"+"), u"_MOINS_", u"-");
    auto fichier = std::make_unique<Fichier>(nom, Attribut(AElement, u"CRC"));
    for (TNoeudXml espace : Enfants(AElement, u"espace")) {
        if (auto connu = FCatalogue.Espaces.find(espace.Texte()); connu != FCatalogue.Espaces.end())
            fichier->Espaces.set(connu->second);
    }
    Chaine commande = Attribut(AElement, u"commande");
    if (commande == u"DEBUG") {
        if (FCatalogue.EnRessource || !OptionsFichiersInternet.InclureFichiersDebug)
            return;
        for (TNoeudXml necessaire : Enfants(AElement, u"fichier"))
            ChargerFichierNecessaire(necessaire.Enfant(u"nom").Texte(), fichier->Espaces);
    }
    fichier->Commande = CommandeDe(commande);
    fichier->Regroupement = Attribut(AElement, u"regroupement");
    fichier->Ordre = FCatalogue.NombreFichiers;
    fichier->Media = Attribut(AElement, u"media");
    fichier->Progression = Attribut(AElement, u"progression");
    fichier->SansOffuscation = ASansOffuscation || EstSansOffuscation(AElement);
    EnregistrerFichier(nom, std::move(fichier));
}

// One that a debug file needs.
void TDeclarationFichiersInternet::ChargerFichierNecessaire(const Chaine& ANom, const Fichier::TypeEspaces& AEspaces) {
    if (auto connu = FCatalogue.ParNom.find(EnUrlRelative(ANom)); connu != FCatalogue.ParNom.end()) {
        connu->second->Espaces |= AEspaces;
        return;
    }
    auto fichier = std::make_unique<Fichier>(ANom, Chaine());
    fichier->Ordre = ++FCatalogue.NombreFichiers;
    fichier->Espaces = AEspaces;
    EnregistrerFichier(ANom, std::move(fichier));
}

void TDeclarationFichiersInternet::EnregistrerFichier(const Chaine& ANom, std::unique_ptr<Fichier> AFichier) {
    if (!FCatalogue.ParNom.emplace(AFichier->Url, AFichier.get()).second)
        return;
    Fichier& fichier = *FCatalogue.Fichiers.emplace_back(std::move(AFichier));
    if (fichier.Commande == CFH_Regrouper)
        return;
    if (!FCatalogue.EnRessource) {
        if (FCatalogue.Chemins.TrouverFichier(ANom).empty())
            FCatalogue.Manquants.push_back(ANom);
        return;
    }
    std::optional<VueOctets> ressource = TrouverRessourceProgramme(NomRessource(fichier.Chemin));
    if (!ressource)
        FCatalogue.Manquants.push_back(ANom);
    else if (VerifierRessource(ANom, *ressource, fichier.CRC32))
        fichier.Ressource = ressource;
}

bool TDeclarationFichiersInternet::VerifierRessource(const Chaine& ANom, VueOctets AContenu, VueChaine ACRC32) {
    bool intacte = TProtectionCRCFichierRessource::ComparerCRC32Protege(ACRC32, TMethodesMathematique::Crc32(AContenu));
    if (!intacte)
        FCatalogue.Alteres.push_back(ANom);
    return intacte;
}

// Contents.

std::optional<Octets> TDeclarationFichiersInternet::OuvrirFichier(VueChaine ANom, const Fichier* AFichier) {
    if (FCatalogue.EnRessource) {
        if (!AFichier || !AFichier->Ressource)
            return std::nullopt;
        return Octets(AFichier->Ressource->begin(), AFichier->Ressource->end());
    }
    Chaine chemin = FCatalogue.Chemins.TrouverFichier(ANom);
    if (chemin.empty())
        return std::nullopt;
    std::optional<Octets> contenu = LireFichier(chemin);
    if (contenu && AFichier && !AFichier->SansOffuscation)
        return Compacter(*AFichier, std::move(*contenu));
    return contenu;
}

Chaine TDeclarationFichiersInternet::LireTexteFichier(VueChaine ANom, const Fichier* AFichier) {
    return EnTexte(OuvrirFichier(ANom, AFichier));
}

std::optional<Octets> TDeclarationFichiersInternet::LireFichierEntier(VueChaine ANomFichier) {
    const Fichier* fichier = GetFichier(ANomFichier);
    return OuvrirFichier(ANomFichier, FCatalogue.EnRessource ? fichier : nullptr);
}

// Where the options ask for it.
Octets TDeclarationFichiersInternet::Compacter(const Fichier& AFichier, Octets AContenu) {
    const auto& choix = OptionsFichiersInternet.Offuscateur;
    bool script = AFichier.Extension == u".js";
    if (script ? !choix.ActiverOffuscateurJs : AFichier.Extension != u".css" || !choix.ActiverOffuscateurCss)
        return AContenu;
    TOffuscateurJavascript compacteur(script ? TLO_Javascript : TLO_Css, GetTraceOffuscation());
    return compacteur.OffuscerStream(AFichier.Chemin, std::move(AContenu), choix.MaxCaracteresLigne,
                                     OptionsOffuscation());
}

TTraceSimple* TDeclarationFichiersInternet::GetTraceOffuscation() {
    if (!OptionsFichiersInternet.Offuscateur.ActiverTrace) {
        FTraceOffuscation = nullptr;
    } else if (!FTraceOffuscation) {
        Chaine fichier = TPath::Make(FChemin, u"Journaux\\LogOffuscation.log");
        FTraceOffuscation = std::make_unique<TTraceSimple>(u"Offuscation", fichier, true, false);
        FTraceOffuscation->Activer(1);
        FTraceOffuscation->Effacer();
    }
    return FTraceOffuscation.get();
}
