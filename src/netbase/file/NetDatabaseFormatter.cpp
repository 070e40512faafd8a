#include "netbase/file/NetDatabaseFormatter.h"

#include "foundation/objects/Finalement.h"
#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetBase.h"
#include "netbase/file/FSFichierCommandes.h"
#include "netbase/file/FichierNetBase.h"
#include "platform/text/Texte.h"
#include "transport/orders/AliasCommande.h"
#include "transport/orders/CommandeModification.h"

TEXTE_TRADUISIBLE(NetDatabaseFormatter, Entete, u"LireEnteteFichier %s : Erreur chargement");
TEXTE_TRADUISIBLE(NetDatabaseFormatter, NombreTables, u"Nombre de tables lues inférieur au nombre de tables écrites");
TEXTE_TRADUISIBLE(NetDatabaseFormatter, DonneeInconnue,
                  u"La netdonnee %s est écrite dans le fichier mais n'est plus connue (peut-être normal)");
TEXTE_TRADUISIBLE(NetDatabaseFormatter, TailleDonnee, u"Différence de taille écrite et lue de la netdonnee %s");
TEXTE_TRADUISIBLE(NetDatabaseFormatter, Commande, u"LireCommande %s : Erreur chargement");

namespace {

constexpr std::string_view BaliseParametres = "PARAM";
constexpr std::string_view BaliseDonnee = "DATA";
constexpr std::string_view BaliseCommande = "CMD";

}  // namespace

std::optional<TypeVersion> TNetDatabaseFormatter::LireVersionFichier() {
    TypeEnteteNetFichier entete;
    entete.Lire(*this);
    return entete.VersionBase;
}

Ref<IResultat> TNetDatabaseFormatter::LireEnteteFichier() {
    LireEntetes();
    TNetBase& base = Fichier().GetNetBase();
    if (GestionEnteteNetBase())
        base.SetIdentite(FEnteteNetBase.IdentifiantBase);
    base.SetVersion(FEnteteNetFichier.VersionBase, true);
    if (base.EstEnLectureFlux())
        base.PreparerChargement();

    Int64 fin = OuvrirBlocParametres();
    Ref<IResultat> resultat = Fichier().LireParametres(*this);
    if (GetStream().Position() != fin)
        ErreurChargement(RS_Entete);
    return resultat;
}

bool TNetDatabaseFormatter::NetDonneeSuivante() {
    if (LireBalise(BaliseDonnee))
        return true;
    if (GestionEnteteNetBase() && FNombreNetDonneesLues != FEnteteNetBase.NombreNetDonnees)
        throw EExceptionLectureStream(CreerErreur(RS_NombreTables));
    return false;
}

Ref<IResultat> TNetDatabaseFormatter::LireNetDonnee(TCustomNetDonnee*& ADonnee) {
    Chaine nom;
    Int64 fin = OuvrirBlocDonnee(nom);
    ADonnee = Fichier().GetNetBase().GetNetDonneeParNom(nom);
    if (!ADonnee) {
        GetStream().DefinirPosition(fin);
        return CreerErreur(RS_DonneeInconnue, nom);
    }
    Ref<IResultat> resultat;
    try {
        ADonnee->Deserialiser(*this, TFSComplet);
    } catch (const EExceptionDeserializationNetDonnee& e) {
        resultat = e.GetResultat();
    }
    if (GetStream().Position() != fin)
        throw EExceptionLectureStream(CreerErreur(RS_TailleDonnee, nom));
    return resultat;
}

bool TNetDatabaseFormatter::CommandeSuivante() {
    return LireBalise(BaliseCommande);
}

Ref<TCommandeModification> TNetDatabaseFormatter::LireCommande() {
    Int64 fin = LireFinBloc();
    // The class is looked at before anything of it is made or read.
    const DescriptionClasse* classe = nullptr;
    ReadMetaInfo(classe);
    if (!classe || !classe->Instancier || !classe->DeriveDe(TCommandeModification::Description))
        ErreurChargement(RS_Commande);
    Ref<IInterface> objet = classe->Instancier();
    GetClasseFormatCommandes().Deserialiser(*objet, *this);
    if (GetStream().Position() != fin)
        ErreurChargement(RS_Commande);
    return dynamic_cast<TCommandeModification*>(objet.Get());
}

void TNetDatabaseFormatter::LireEntetes() {
    FNombreNetDonneesLues = 0;
    FEnteteNetFichier.Lire(*this);
    if (GestionEnteteNetBase())
        FEnteteNetBase.Lire(*this, FEnteteNetFichier);
}

// Moves past the tag when it is the one that follows, and stays before anything else, the end of the stream included.
bool TNetDatabaseFormatter::LireBalise(std::string_view ABalise) {
    TFlux& flux = GetStream();
    Int64 position = flux.Position();
    std::string attendu(sizeof(Integer), 0);
    attendu[0] = char(ABalise.size());
    attendu += ABalise;
    std::string lu(attendu.size(), 0);
    if (flux.Lire(lu.data(), lu.size()) == lu.size() && lu == attendu)
        return true;
    flux.DefinirPosition(position);
    return false;
}

// These three read up to the content of a block, and answer where it ends, which is inside the stream.
Int64 TNetDatabaseFormatter::LireFinBloc() {
    Integer longueur = 0;
    ReadInteger(longueur);
    if (longueur < 0 || longueur > GetStream().Reste())
        throw EReadError(RS_LectureFlux);
    return GetStream().Position() + longueur;
}

Int64 TNetDatabaseFormatter::OuvrirBlocParametres() {
    if (!LireBalise(BaliseParametres))
        ErreurChargement(RS_Entete);
    return LireFinBloc();
}

Int64 TNetDatabaseFormatter::OuvrirBlocDonnee(Chaine& ANomDonnee) {
    Chaine nomDeLaClasse;
    ReadString(ANomDonnee);
    ReadString(nomDeLaClasse);
    ++FNombreNetDonneesLues;
    return LireFinBloc();
}

void TNetDatabaseFormatter::ErreurChargement(const TexteTraduisible& ATexte) const {
    throw EExceptionLectureStream(CreerErreur(ATexte, NomFichier()));
}

Ref<IResultat> TNetDatabaseFormatter::EcrireEnteteFichier() {
    TNetBase& base = Fichier().GetNetBase();
    FEnteteNetFichier = {.Signature = GetSignature(), .VersionBase = base.GetVersionApplication()};
    FEnteteNetFichier.Ecrire(*this);
    if (GestionEnteteNetBase()) {
        FEnteteNetBase = {Fichier().NombreNetDonnees(), base.GetIdentite()};
        FEnteteNetBase.Ecrire(*this, FEnteteNetFichier);
    }
    Ref<IResultat> resultat;
    WriteString(DeAscii(BaliseParametres));
    EcrireBloc([&] { resultat = Fichier().EcrireParametres(*this); });
    return resultat;
}

Ref<IResultat> TNetDatabaseFormatter::EcrireNetDonnee(TCustomNetDonnee& ADonnee) {
    WriteString(DeAscii(BaliseDonnee));
    WriteString(ADonnee.GetNom());
    WriteString(ADonnee.NomDeLaClasse());
    try {
        EcrireBloc([&] { ADonnee.Serialiser(*this, TFSComplet); });
    } catch (const EExceptionSerializationNetDonnee& e) {
        return e.GetResultat();
    }
    return nullptr;
}

void TNetDatabaseFormatter::EcrireCommande(TCommandeModification& ACommande) {
    try {
        GetStream().DefinirPosition(GetStream().Taille());
        WriteString(DeAscii(BaliseCommande));
        EcrireBloc([&] { WriteInterface(&ACommande, GetClasseFormatCommandes()); });
    } catch (...) {
        throw EExceptionEcritureCommande(ResultatExceptionCourante());
    }
}

void TNetDatabaseFormatter::EcrireBloc(const std::function<void()>& AContenu) {
    TFlux& flux = GetStream();
    Int64 debut = flux.Position();
    WriteInteger(0);
    auto ecrireLongueur = [&] {
        Int64 fin = flux.Position();
        if (fin > TailleMaxBase)
            throw EExceptionEcritureFichier(ErreurBaseTropGrande());
        flux.DefinirPosition(debut);
        WriteInteger(Integer(fin - debut - Int64(sizeof(Integer))));
        flux.DefinirPosition(fin);
    };
    try {
        AContenu();
    } catch (...) {
        ecrireLongueur();
        throw;
    }
    ecrireLongueur();
}

TSqueletteNetFichier TNetDatabaseFormatter::ConstruireSquelette(const IDecoupeurDonneesBrutes* ADecoupeur) {
    TFlux& flux = GetStream();
    Finalement revenir([&, position = flux.Position()] { flux.DefinirPosition(position); });
    flux.DefinirPosition(0);
    LireEntetes();
    TConstructeurSquelette constructeur(flux, ADecoupeur);
    constructeur.GererEnteteFichier(FEnteteNetFichier, GestionEnteteNetBase(), FEnteteNetBase);
    constructeur.GererParametresBase(OuvrirBlocParametres());
    while (NetDonneeSuivante()) {
        Chaine nom;
        Int64 fin = OuvrirBlocDonnee(nom);
        constructeur.GererNetDonnee(std::move(nom), fin);
    }
    while (CommandeSuivante())
        constructeur.GererCommande(LireFinBloc());
    return constructeur.Terminer();
}

void TNetDatabaseFormatter::EcrireSquelette(const TSqueletteNetFichier& ASquelette, IBinaryFormatter& ACible,
                                            TypeGenresElementSquelette AGenres, const TableauChaine& ANomsExclus) {
    if (AGenres.EstVide())
        AGenres = TypeGenresElementSquelette::Tout();
    auto exclu = [&](const TElementSquelette& AElement) { return AElement.EstParmi(ANomsExclus); };
    if (AGenres.Contient(GES_EnteteNetFichier))
        ASquelette.EnteteNetFichier.Ecrire(ACible);
    if (AGenres.Contient(GES_EnteteNetBase) && ASquelette.GestionEnteteNetBase) {
        TypeEnteteNetBase entete = ASquelette.EnteteNetBase;
        entete.NombreNetDonnees = ASquelette.GetNombreElements({GES_NetDonnee}) -
                                  Integer(std::count_if(ASquelette.Elements.begin(), ASquelette.Elements.end(), exclu));
        entete.Ecrire(ACible, ASquelette.EnteteNetFichier);
    }
    TFlux& flux = GetStream();
    Finalement revenir([&, position = flux.Position()] { flux.DefinirPosition(position); });
    for (const TElementSquelette& element : ASquelette.Elements) {
        if (!AGenres.Contient(element.Genre) || exclu(element))
            continue;
        flux.DefinirPosition(element.Debut);
        if (ACible.GetStream().Copier(flux, element.Taille) != element.Taille)
            throw EExceptionEcritureFichier();
    }
}

Integer TNetDatabaseFormatter::WriteMetaInfo(const DescriptionClasse* AClasse) {
    VueChaine alias = AClasse ? TAliasCommande::AliasDe(*AClasse) : VueChaine();
    return alias.empty() ? TNetFormatter::WriteMetaInfo(AClasse) : WriteString(alias);
}

Integer TNetDatabaseFormatter::ReadMetaInfo(const DescriptionClasse*& AClasse) {
    Int64 position = GetStream().Position();
    Chaine nom;
    Integer resultat = ReadString(nom);
    AClasse = TAliasCommande::ClasseDe(nom);
    if (AClasse)
        return resultat;
    GetStream().DefinirPosition(position);
    return TNetFormatter::ReadMetaInfo(AClasse);
}

const TFormatSerialisation& TNetDatabaseFormatter::GetClasseFormatCommandes() const {
    return TFSFichierCommandes;
}
