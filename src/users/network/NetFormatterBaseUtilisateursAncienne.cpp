/*
 * Reads user files that don't bear the signature of the present format: four sections, each with a
 * version, a count, the last ident, fixed-size records and an end mark. LireNetDonnee takes one
 * section per call until NetDonneeSuivante says that none is left. For each record, the section's
 * function picks a layout, takes the raw bytes into a TEnregistrement and moves the fields into a
 * fresh article. Assignments come last because they name profiles, groups and users by ident, and
 * need them in their tables.
 */
#include "users/network/NetFormatterBaseUtilisateursAncienne.h"

#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetBase.h"
#include "netbase/engine/NetXi.h"
#include "serialisation/containers/ChaineCourte.h"
#include "users/network/NetFormattersBaseUtilisateurs.h"
#include "users/network/NetXiBaseUtilisateurs.h"
#include "users/tables/TableUTI_AffectationUtilisateur.h"

namespace {

TEXTE_TRADUISIBLE(NetFormattersBaseUtilisateurs, VersionProfils, u"Version ProfilServeur inconnue");
TEXTE_TRADUISIBLE(NetFormattersBaseUtilisateurs, VersionUtilisateurs, u"Version Utilisateurs inconnue");
TEXTE_TRADUISIBLE(NetFormattersBaseUtilisateurs, VersionGroupes, u"Version groupe utilisateurs inconnue");
TEXTE_TRADUISIBLE(NetFormattersBaseUtilisateurs, FinProfils,
                  u"Un problème est survenu lors de la lecture des profils serveur !");
TEXTE_TRADUISIBLE(NetFormattersBaseUtilisateurs, FinUtilisateurs,
                  u"Un problème est survenu lors de la lecture des utilisateurs !");
TEXTE_TRADUISIBLE(NetFormattersBaseUtilisateurs, FinGroupes, u"Problème de lecture des groupes utilisateurs");
TEXTE_TRADUISIBLE(NetFormattersBaseUtilisateurs, FinAffectations, u"Problème de lecture de l'affectation utilisateur");
TEXTE_TRADUISIBLE(NetFormattersBaseUtilisateurs, ArticleRefuse, u"Ancien fichier profils : %s refuse l'article %u");

// What the layouts of all sections share. Their other columns are the offsets of fields; the ident stands at 0, the name
// at 4.
struct Format {
    Cardinal PremiereVersion, DerniereVersion;
    std::size_t Taille;
    bool Unicode;
};
constexpr bool Ansi = false, Unicode = true;
// 0 can stand for a missing field because the ident occupies that offset.
constexpr std::size_t Absent = 0;

struct FormatProfil : Format {
    std::size_t Port, Base, Poste, Adresse, Iconifier, DemarrerEnService;
};
// The name is a length and 32 characters from offset 4. In ANSI that makes 33 bytes, up to 37,
// where version 3 puts the port; in Unicode 66 bytes, up to 70, where version 5 does.
constexpr FormatProfil FormatsProfil[] = {
    {{1, 1, 372, Ansi}, 38, 40, 296, 328, 368, 369},     {{2, 2, 420, Ansi}, 38, 40, 296, 328, 418, 419},
    {{3, 3, 448, Ansi}, 37, 68, 324, 356, 446, 447},     {{4, 4, 456, Ansi}, 37, 68, 324, 356, 454, 455},
    {{5, 5, 808, Unicode}, 70, 132, 644, 708, 806, 807},
};

struct FormatUtilisateur : Format {
    std::size_t Login, MotDePasse, MDPModifiable, AdminPotentiel;
};
constexpr FormatUtilisateur FormatsUtilisateur[] = {
    {{1, 1, 80, Ansi}, 37, 41, 57, 79},          {{2, 2, 112, Ansi}, 37, 72, 88, 110},
    {{7, 7, 112, Ansi}, 37, 72, 88, 110},        {{9, 9, 91, Ansi}, 37, 73, 89, 90},
    {{10, 10, 168, Unicode}, 70, 138, 166, 167},
};

struct FormatGroupe : Format {
    std::size_t Autorisations, Droits, DeconnexionAuto, DelaiDeconnexion;
};
// The rights take 32 bytes: 38 + 32 = 70, where the automatic disconnection stands in versions 7
// to 9. Version 7 leaves a byte before the delay, at 72; version 8 packs it at 71, hence 71 + 4 =
// 75 bytes in all.
constexpr FormatGroupe FormatsGroupe[] = {
    {{1, 6, 72, Ansi}, 37, 38, Absent, Absent},
    {{7, 7, 76, Ansi}, 37, 38, 70, 72},
    {{8, 9, 75, Ansi}, 37, 38, 70, 71},
    {{10, 10, 108, Unicode}, 70, 71, 103, 104},
};

// Four Cardinals: the ident, then those of the profile, the group and the user at 4, 8 and 12.
constexpr Format FormatAffectation = {.Taille = 16};

class TEnregistrement {
public:
    TEnregistrement(TFlux& AFlux, const Format& AFormat) : FOctets(AFormat.Taille), FUnicode(AFormat.Unicode) {
        AFlux.LireTout(FOctets.data(), FOctets.size());
    }

    template <class T>
    T Valeur(std::size_t ADecalage) const {
        T valeur;
        // Copied as bytes because offsets such as 37 aren't aligned for a wider T. ADecalage plus
        // the size of T must lie within the record.
        std::memcpy(static_cast<void*>(&valeur), FOctets.data() + ADecalage, sizeof valeur);
        return valeur;
    }
    bool Booleen(std::size_t ADecalage) const { return FOctets[ADecalage]; }
    VueOctets Bloc(std::size_t ADecalage, std::size_t ATaille) const {
        return VueOctets(FOctets).subspan(ADecalage, ATaille);
    }
    // Of N characters at the most.
    template <std::size_t N>
    Chaine Texte(std::size_t ADecalage) const {
        // A character takes two bytes in Unicode files and one in the others, so Texte<30> covers
        // 62 or 31 bytes, length included.
        if (FUnicode)
            return Valeur<ChaineCourte<Char, N>>(ADecalage);
        return Valeur<ChaineCourte<Byte, N>>(ADecalage);
    }

    Cardinal Ident() const { return Valeur<Cardinal>(0); }
    Chaine Nom() const { return Texte<32>(4); }

private:
    Octets FOctets;
    const bool FUnicode;
};

// Called for each record, so an unknown version raises only when its section has one.
template <class F, std::size_t N>
const F& FormatDe(const F (&AFormats)[N], Cardinal AVersion, const TexteTraduisible& AInconnue) {
    for (const F& format : AFormats) {
        if (AVersion >= format.PremiereVersion && AVersion <= format.DerniereVersion)
            return format;
    }
    throw Exception(AInconnue);
}

// Fields that an old layout lacks keep their emptied value. The ident is that of the file, since
// the assignments refer to it.
template <class T>
T Nouveau(const TXiClientServeur<T>& ATable, Cardinal AIdent) {
    T record;
    ATable.ViderContenu(record);
    record.Ident = AIdent;
    return record;
}

template <class T>
void Ajouter(TXiClientServeur<T>& ATable, const T& ARecord) {
    // A refusal is logged and doesn't stop the reading.
    if (!ATable.CreerArticle(ARecord))
        JournaliserAnomalieBase(RS_ArticleRefuse.Formater(ATable.Nom(), ARecord.Ident));
}

void LireProfil(TFlux& AFlux, Cardinal AVersion, TBaseXi& ABase) {
    const FormatProfil& format = FormatDe(FormatsProfil, AVersion, RS_VersionProfils);
    TEnregistrement lu(AFlux, format);
    // Before version 5, a record without ident or name counts as no profile. Its bytes are already
    // consumed, so the next record still starts in the right place.
    if (AVersion < 5 && (!lu.Ident() || lu.Nom().empty()))
        return;
    auto& table = ABase.Xi<TXiProfilServeur>();
    TypeProfilServeur profil = Nouveau(table, lu.Ident());
    profil.Nom = lu.Nom();
    // Versions 1 and 2 hold the port as a two-byte number, from 38 to 40; later ones hold it as
    // text.
    profil.PortTcpEcoute = AVersion < 3 ? CardinalEnTexte(lu.Valeur<Word>(format.Port)) : lu.Texte<30>(format.Port);
    profil.BaseAssociee = lu.Texte<255>(format.Base);
    profil.PosteHote = lu.Texte<30>(format.Poste);
    profil.AdresseHote = lu.Valeur<TypeAdresseSocket>(format.Adresse);
    profil.Iconifier = lu.Booleen(format.Iconifier);
    profil.DemarrerEnService = lu.Booleen(format.DemarrerEnService);
    Ajouter(table, profil);
}

// Storage has three ages. Unicode files hold both values in the present types. Version 9 holds 36
// bytes of login and 16 of password: 37 + 36 = 73, where the password starts. Earlier ones hold a
// login of up to 3 characters, converted here, and for ENT and SSO the password is converted with
// garderCase set.
void LireLoginEtMotDePasse(const TEnregistrement& ALu, const FormatUtilisateur& AFormat,
                           TypeUtilisateur& AUtilisateur) {
    constexpr std::size_t AncienLogin = 36, AncienMotDePasse = 16;
    if (AFormat.Unicode) {
        AUtilisateur.LoginUtilisateur = ALu.Valeur<TypeLoginCrypte>(AFormat.Login);
        AUtilisateur.MotDePasse = ALu.Valeur<TypeMotDePasseCrypte>(AFormat.MotDePasse);
        return;
    }
    bool garderCase = false;
    if (AFormat.PremiereVersion == 9) {
        AUtilisateur.LoginUtilisateur.DepuisTableauOctets(ALu.Bloc(AFormat.Login, AncienLogin));
    } else {
        Chaine login = ALu.Texte<3>(AFormat.Login);
        AUtilisateur.LoginUtilisateur = ChaineVersLoginCrypte(login);
        garderCase = login == u"ENT" || login == u"SSO";
    }
    AUtilisateur.MotDePasse.DepuisTableauOctets(ALu.Bloc(AFormat.MotDePasse, AncienMotDePasse), garderCase);
}

TypeGenreUtilisateur GenreDuLogin(VueChaine ALogin) {
    // By genre; any other login is that of a standard user, who comes last.
    constexpr VueChaine Logins[GU_Standard] = {u"SPR", u"INV", u"ENT", u"SSO"};
    // An unknown login makes find give the end of the array, and end minus start is GU_Standard;
    // INV gives 1.
    return TypeGenreUtilisateur(std::ranges::find(Logins, ALogin) - Logins);
}

void LireUtilisateur(TFlux& AFlux, Cardinal AVersion, TBaseXi& ABase) {
    const FormatUtilisateur& format = FormatDe(FormatsUtilisateur, AVersion, RS_VersionUtilisateurs);
    TEnregistrement lu(AFlux, format);
    auto& table = ABase.Xi<TXiUtilisateur>();
    TypeUtilisateur utilisateur = Nouveau(table, lu.Ident());
    LireLoginEtMotDePasse(lu, format, utilisateur);
    // Taken back from the login just set, whatever the version, because the genre depends on it
    // and it stands in for an empty name.
    Chaine login = LoginCrypteVersChaine(utilisateur.LoginUtilisateur);
    utilisateur.Nom = lu.Nom().empty() ? login : lu.Nom();
    utilisateur.GenreUtilisateur = GenreDuLogin(login);
    utilisateur.MDPModifiable = lu.Booleen(format.MDPModifiable);
    utilisateur.AdminPotentiel = lu.Booleen(format.AdminPotentiel);
    Ajouter(table, utilisateur);
}

TypeGenreAutorisation GenreDuGroupe(Byte ALu, Cardinal AVersion) {
    // The scale changes with the version. Up to 2, the values 0 and 1 give GA_Admin, 2 gives
    // GA_Modif and the rest GA_Consult. From 3 to 8, what is neither GA_Admin nor GA_Consult
    // becomes GA_Modif. From 9 on, a value above GA_Consult is brought down to it.
    if (AVersion <= 2)
        return ALu <= 1 ? GA_Admin : ALu == 2 ? GA_Modif : GA_Consult;
    if (AVersion <= 8 && ALu != GA_Admin && ALu != GA_Consult)
        return GA_Modif;
    return TypeGenreAutorisation(std::min<Byte>(ALu, GA_Consult));
}

void LireGroupe(TFlux& AFlux, Cardinal AVersion, TBaseXi& ABase) {
    constexpr std::size_t TailleDroits = 32;
    const FormatGroupe& format = FormatDe(FormatsGroupe, AVersion, RS_VersionGroupes);
    TEnregistrement lu(AFlux, format);
    if (!lu.Ident() || lu.Nom().empty())
        return;
    auto& table = ABase.Xi<TXiGroupeUtilisateurs>();
    TypeGroupeUtilisateurs groupe = Nouveau(table, lu.Ident());
    groupe.Nom = lu.Nom();
    groupe.Autorisations = GenreDuGroupe(lu.Valeur<Byte>(format.Autorisations), AVersion);
    VueOctets droits = lu.Bloc(format.Droits, TailleDroits);
    groupe.Droits.assign(droits.begin(), droits.end());
    if (format.DeconnexionAuto != Absent) {
        groupe.DeconnexionAuto = lu.Booleen(format.DeconnexionAuto);
        groupe.DelaiDeconnexion = lu.Valeur<Cardinal>(format.DelaiDeconnexion);
    }
    Ajouter(table, groupe);
}

void LireAffectation(TFlux& AFlux, Cardinal, TBaseXi& ABase) {
    TEnregistrement lu(AFlux, FormatAffectation);
    auto& table = ABase.Xi<TXiAffectationUtilisateur>();
    TypeAffectationUtilisateur affectation = Nouveau(table, lu.Ident());
    // Idents of the file become numbers of the tables. A 0 among the three means that a party is
    // unknown here, and the assignment is dropped without a log entry.
    affectation.NumeroProfilServeur = ABase.Xi<TXiProfilServeur>().NumeroDIdent(lu.Valeur<Cardinal>(4));
    affectation.NumeroGroupeUtilisateurs = ABase.Xi<TXiGroupeUtilisateurs>().NumeroDIdent(lu.Valeur<Cardinal>(8));
    affectation.NumeroUtilisateur = ABase.Xi<TXiUtilisateur>().NumeroDIdent(lu.Valeur<Cardinal>(12));
    if (affectation.NumeroProfilServeur && affectation.NumeroGroupeUtilisateurs && affectation.NumeroUtilisateur)
        Ajouter(table, affectation);
}

enum NumeroSection { Profils, Utilisateurs, Groupes, Affectations };

struct Section {
    const char* NetTable;
    void (*LireEnregistrement)(TFlux& AFlux, Cardinal AVersion, TBaseXi& ABase);
    Cardinal MarqueFin;
    const TexteTraduisible& ErreurFin;
};
// In the order of the file, which must also be that of NumeroSection: FSection indexes this array.
constexpr Section Sections[] = {
    {NomNetProfilServeur, LireProfil, 555, RS_FinProfils},
    {NomNetUtilisateur, LireUtilisateur, 666, RS_FinUtilisateurs},
    {NomNetGroupeUtilisateurs, LireGroupe, 666, RS_FinGroupes},
    {NomNetAffectationUtilisateur, LireAffectation, 555, RS_FinAffectations},
};

}  // namespace

bool TNetFormatterBaseUtilisateursAncienne::AccepteFichier(Word ASignature, VueChaine) {
    return ASignature != TNetFormatterBaseUtilisateurs::Signature;
}

std::optional<TypeVersion> TNetFormatterBaseUtilisateursAncienne::LireVersionFichier() {
    // A fixed answer that reads nothing; LireNetDonnee sets a finer version when it comes to the
    // groups.
    return TypeVersion{{1, 0, 0, 0}};
}

Ref<IResultat> TNetFormatterBaseUtilisateursAncienne::LireEnteteFichier() {
    // Back to the first section, so that a new reading starts from the profiles.
    FSection = Profils;
    TNetBase& base = Fichier().GetNetBase();
    if (base.EstEnLectureFlux()) {
        base.SetVersion(*LireVersionFichier(), true);
        base.PreparerChargement();
    }
    return nullptr;
}

bool TNetFormatterBaseUtilisateursAncienne::NetDonneeSuivante() {
    return FSection < std::size(Sections);
}

Ref<IResultat> TNetFormatterBaseUtilisateursAncienne::LireNetDonnee(TCustomNetDonnee*& ADonnee) {
    const Section& section = Sections[FSection];
    TNetBase& base = Fichier().GetNetBase();
    Cardinal version = 0, dernierIdent = 0, marque = 0;
    Integer nombre = 0;
    ReadCardinal(version);
    ReadInteger(nombre);
    ReadCardinal(dernierIdent);

    // The release that went over to Unicode gave only the profiles a new version.
    if (FSection == Profils)
        FVersionProfils = version;
    else if (FVersionProfils == 5 && version == 9)
        version = 10;
    // With profiles at 5, a 9 has become 10 by now and is recorded as such. Left at 9, the users
    // would be cut into records of 91 bytes in place of 168.
    if (FSection == Groupes)
        base.SetVersion({{1, 0, 0, Byte(version)}, u"VINDALOR"}, true);

    TNetXi* table = base.GetNetTableParNom(DeAscii(section.NetTable));
    table->TableXi().SetDernierIdent(dernierIdent);
    for (Integer i = 0; i < nombre; ++i)
        section.LireEnregistrement(GetStream(), version, base.BaseXi());
    ReadCardinal(marque);
    // A wrong mark shows that the records weren't of the size or number expected.
    if (marque != section.MarqueFin)
        throw Exception(section.ErreurFin);

    // After the records, so that the articles of the file are already in the table when the
    // initial ones are asked for.
    base.BaseXi().CreerArticlesInitiaux(table->TableXi().GetClasseXi().Cle, base.EstEnLectureFlux());
    ADonnee = table;
    ++FSection;
    return nullptr;
}
