// The load of tools/rentree: 64 students at once, who ask a server on this machine what the web client asks.
//
//   bench_Visiteurs PORT PID semaines SECONDS  < lines "LOGIN WEEK COURSES"   each reads a week again and again
//   bench_Visiteurs PORT PID visites SECONDS   < the same                     page, login, one week, logout
//   bench_Visiteurs PORT PID fichiers SECONDS  < lines "PATH"
//
// Prints how many it made a second, and the processor time that each cost the process PID, in microseconds. Every answer
// is checked, or a refusal, or a body that wasn't compressed, would pass for speed.
#include <netinet/in.h>
#include <sys/socket.h>
#include <zlib.h>

#include <barrier>
#include <chrono>
#include <deque>
#include <iostream>
#include <map>
#include <sstream>
#include <thread>

#include "foundation/credentials/CryptageInternet.h"
#include "platform/files/Descripteur.h"
#include "platform/text/Format.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "web/session/CodageHttp.h"

namespace {

constexpr std::size_t NombreVisiteurs = 64;
constexpr std::size_t TailleSansCompression = 2000;  // at most
constexpr VueChaine MotDePasse = u"etudiant";
constexpr std::string_view Entetes =
    " HTTP/1.1\r\nHost: 127.0.0.1\r\nConnection: keep-alive\r\nAccept: */*\r\nAccept-Encoding: gzip, deflate, br\r\n"
    "Accept-Language: fr-FR,fr;q=0.9\r\nUser-Agent: Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36 "
    "(KHTML, like Gecko) Chrome/140.0.0.0 Safari/537.36\r\n";

void Exiger(bool ACondition, std::string_view AManque) {
    if (ACondition)
        return;
    std::cerr << "Réponse inattendue : " << AManque.substr(0, 500) << std::endl;
    std::quick_exit(1);
}

template <class Vue>
Vue Entre(Vue ATexte, std::type_identity_t<Vue> AAvant, std::type_identity_t<Vue> AApres) {
    std::size_t debut = ATexte.find(AAvant);
    if (debut == Vue::npos)
        return {};
    ATexte.remove_prefix(debut + AAvant.size());
    return ATexte.substr(0, ATexte.find(AApres));
}

std::string Gonfler(std::string_view ACorps, int AFenetre) {
    thread_local std::vector<char> place(4 << 20);
    z_stream flux = {.next_in = (Bytef*)ACorps.data(),
                     .avail_in = uInt(ACorps.size()),
                     .next_out = (Bytef*)place.data(),
                     .avail_out = uInt(place.size())};
    Exiger(inflateInit2(&flux, AFenetre) == Z_OK && inflate(&flux, Z_FINISH) == Z_STREAM_END, "corps mal compressé");
    inflateEnd(&flux);
    return {place.data(), flux.total_out};
}

class TConnexion {
public:
    explicit TConnexion(Word APort) : FSocket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in adresse = {.sin_family = AF_INET, .sin_port = htons(APort), .sin_addr = {htonl(INADDR_LOOPBACK)}};
        Exiger(connect(FSocket.Numero(), (sockaddr*)&adresse, sizeof adresse) == 0, "connexion refusée");
    }

    std::string Lire(const std::string& AChemin) { return Demander("GET " + AChemin + std::string(Entetes) + "\r\n"); }

    std::string Poster(const std::string& AChemin, const std::string& AChamps) {
        return Demander("POST " + AChemin + std::string(Entetes) +
                        "Content-Type: application/x-www-form-urlencoded;charset=UTF-8\r\nContent-Length: " +
                        std::to_string(AChamps.size()) + "\r\n\r\n" + AChamps);
    }

private:
    std::string Demander(const std::string& ARequete) {
        Exiger(send(FSocket.Numero(), ARequete.data(), ARequete.size(), MSG_NOSIGNAL) == std::ssize(ARequete), "envoi");
        const std::string entete = RecevoirJusqua("\r\n\r\n");
        Exiger(entete.starts_with("HTTP/1.1 200"), entete);
        std::string_view longueur = Entre<std::string_view>(entete, "Content-Length: ", "\r");
        std::string corps = longueur.empty() ? RecevoirParMorceaux() : Recevoir(std::stoul(std::string(longueur)));
        std::string_view format = Entre<std::string_view>(entete, "Content-Encoding: ", "\r");
        Exiger(!format.empty() || corps.size() <= TailleSansCompression, entete);
        return format.empty() ? corps : Gonfler(corps, format == "gzip" ? 16 + MAX_WBITS : -MAX_WBITS);
    }

    std::string RecevoirParMorceaux() {
        std::string corps;
        for (std::size_t taille = 1; taille; Recevoir(2))
            corps += Recevoir(taille = std::stoul(RecevoirJusqua("\r\n"), nullptr, 16));
        return corps;
    }

    std::string RecevoirJusqua(std::string_view AFin) {
        while (FRecus.find(AFin) == FRecus.npos)
            Attendre();
        return Recevoir(FRecus.find(AFin) + AFin.size());
    }

    std::string Recevoir(std::size_t ANombre) {
        while (FRecus.size() < ANombre)
            Attendre();
        std::string debut = FRecus.substr(0, ANombre);
        FRecus.erase(0, ANombre);
        return debut;
    }

    void Attendre() {
        char tampon[65536];
        ssize_t lus = recv(FSocket.Numero(), tampon, sizeof tampon, 0);
        Exiger(lus > 0, "connexion fermée");
        FRecus.append(tampon, std::size_t(lus));
    }

    TDescripteur FSocket;
    std::string FRecus;
};

struct TypeEtudiant {
    explicit TypeEtudiant(const std::string& ALigne) { std::istringstream(ALigne) >> Login >> Semaine >> NombreCours; }

    std::string Login;
    Cardinal Semaine = 0;
    std::size_t NombreCours = 0;
};

// From the login to the logout.
class TSession {
public:
    TSession(TConnexion& AConnexion, const TypeEtudiant& AEtudiant) : FConnexion(AConnexion), FEtudiant(AEtudiant) {
        Appeler(u"FonctionParametres", uR"(<Espace G="1"/><ModeJeton T="2">false</ModeJeton>)");
        Connecter();
        Appeler(u"DemandeParametreUtilisateur", {});
    }
    ~TSession() { Appeler(u"SaisieDeconnexion", {}); }

    void LirePresence() { Consulter(u"FonctionDomaineDePresence", uR"(<AvecCalendrier T="2">true</AvecCalendrier>)"); }

    void LireSemaine() {
        const Chaine reponse =
            Consulter(u"FonctionEmploiDuTemps",
                      Formater(uR"(<GenreAffichageZOD G="0"/><GenrePeriodeZOD G="2"/><Domaine T="8">[%d]</Domaine>)"
                               uR"(<AvecIndisponibilites T="2">true</AvecIndisponibilites>)"
                               uR"(<AvecDomaineCours T="2">true</AvecDomaineCours>)",
                               FEtudiant.Semaine));
        std::size_t nombre = 0;
        for (std::size_t rang = 0; (rang = reponse.find(u"<Cours ", rang + 1)) != reponse.npos;)
            ++nombre;
        Exiger(nombre == FEtudiant.NombreCours, "une autre semaine pour " + FEtudiant.Login);
    }

private:
    // The first call asks whether a CAS bridge stands in between.
    void Connecter() {
        const Chaine mode = uR"(<GenreRecherche T="1" G="3">3</GenreRecherche>)";
        const Chaine qui = mode + Formater(uR"(<NomRessource T="3">%s</NomRessource>)", DeUtf8(FEtudiant.Login));
        Appeler(u"FonctionIdentificationSecurise",
                mode +
                    uR"(<GenreRessource T="1">2</GenreRessource><NomRessource T="3"></NomRessource>)"
                    uR"(<PourRessource T="2">true</PourRessource>)"
                    uR"(<AvecPublicationForcee T="2">true</AvecPublicationForcee>)");
        // The true characters are the first, the third and so on.
        const Chaine defi = TCryptageInternet::EnleverTexteAleatoire(
            u' ' + Secret(Appeler(u"FonctionConfirmationIdentification", qui), u"<Challenge"));
        const Chaine reponse =
            Appeler(u"FonctionAuthentificationSecurise",
                    qui + Formater(uR"(<Challenge T="3">%s</Challenge>)", Coder(defi, MotDePasse, ModeCodage::AES)));
        FCle = Secret(reponse, u"<Cle");
        FMoi = Entre(Entre<VueChaine>(reponse, u"<Utilisateur", u">"), u" N=\"", u"\"");
    }

    static Chaine Secret(VueChaine AReponse, VueChaine ABalise) {
        std::optional<Chaine> secret = LirePreuve(Entre(Entre(AReponse, ABalise, u"</"), u">", u"<"), MotDePasse);
        Exiger(secret.has_value(), EnUtf8(AReponse));
        return *secret;
    }

    static Chaine Coder(VueChaine ATexte, VueChaine ACle, ModeCodage AMode) {
        return CrypterFluxHttp(ATexte, ACle, false, AMode);
    }

    Chaine Consulter(VueChaine AFonction, VueChaine AContenu) {
        return Appeler(AFonction,
                       Formater(uR"(<_Signature_><Onglet G="0"/><SousOnglet G="0"/><Recherche G="2" N="%s"/>)"
                                uR"(<GenreAffichageZOD G="0"/></_Signature_>%s)",
                                FMoi, AContenu));
    }

    Chaine Appeler(VueChaine AFonction, VueChaine AContenu) {
        const Chaine ordre = Coder(CardinalEnTexte(FOrdre + 1), FCle, ModeCodage::AES);
        const Chaine document = Formater(u"<%0:s>%1:s</%0:s>", AFonction, AContenu);
        const Chaine corps = DeUtf8(FConnexion.Poster(
            EnUtf8(Formater(u"/appelfonctionz%.5dn%sy", FNumero, ordre)),
            EnUtf8(Formater(u"session=%d&numeroordrecommunication=%s&nomdefonction=%s&cryptage=%s&parametre=%s",
                            FNumero, ordre, AFonction, FCle.empty() ? u"HEXA" : u"AES",
                            FCle.empty() ? EnFormulaire(Coder(document, {}, ModeCodage::ClientLeger))
                                         : Coder(document, FCle, ModeCodage::AES)))));
        FNumero = Cardinal(LireEntier(corps.substr(0, corps.find(u'_'))).value_or(0));
        Exiger(FNumero, "session refusée");
        FOrdre = Cardinal(LireEntier(LirePreuve(Entre<VueChaine>(corps, u"__", u"&&"), FCle).value()).value());
        Chaine reponse = DecrypterFluxHttp(corps.substr(corps.find(u"&&") + 2), FCle, false, ModeCodage::ClientLeger);
        if (reponse.find(u"<MessageErreur") != reponse.npos)
            Exiger(false, EnUtf8(reponse));
        return reponse;
    }

    static Chaine EnFormulaire(VueChaine ATexte) {
        Chaine champ;
        for (Byte octet : EnOctetsUtf8(ATexte))
            champ += std::isalnum(octet) ? Chaine(1, octet) : u'%' + EnHexa(octet, 2);
        return champ;
    }

    TConnexion& FConnexion;
    const TypeEtudiant FEtudiant;
    Cardinal FNumero = 0;
    Cardinal FOrdre = 0;
    Chaine FCle;
    Chaine FMoi;
};

// Counts from the moment when all visitors are ready to the one when all have finished.
class TMesure {
public:
    TMesure(pid_t AServeur, Double ASecondes) : FDuree(ASecondes) {
        Exiger(clock_getcpuclockid(AServeur, &FHorlogeDuServeur) == 0, "processus inconnu");
    }

    void Repeter(auto ATravail) {
        FRendezVous.arrive_and_wait();
        for (std::size_t tour = 0; std::chrono::steady_clock::now() < FDates[0] + FDuree; ++FNombre)
            ATravail(tour++);
        FRendezVous.arrive_and_wait();
    }

    void Ecrire() const {
        std::cout << FNombre / std::chrono::duration<Double>(FDates[1] - FDates[0]).count() << ' '
                  << (FMicrosecondes[1] - FMicrosecondes[0]) / FNombre << std::endl;
    }

private:
    void Relever() {
        timespec temps;
        clock_gettime(FHorlogeDuServeur, &temps);
        FMicrosecondes.push_back(1e6 * Double(temps.tv_sec) + Double(temps.tv_nsec) / 1e3);
        FDates.push_back(std::chrono::steady_clock::now());
    }

    const std::chrono::duration<Double> FDuree;
    clockid_t FHorlogeDuServeur;
    std::vector<Double> FMicrosecondes;
    std::vector<std::chrono::steady_clock::time_point> FDates;
    std::atomic<Cardinal> FNombre = 0;
    std::barrier<std::function<void()>> FRendezVous{NombreVisiteurs, [this] { Relever(); }};
};

// Each visitor takes turns among his share of the lines.
void LireDesSemaines(Word APort, const std::vector<std::string>& ALignes, TMesure& AMesure) {
    TConnexion connexion(APort);
    std::deque<TSession> sessions;
    for (const std::string& ligne : ALignes)
        sessions.emplace_back(connexion, TypeEtudiant(ligne));
    AMesure.Repeter([&](std::size_t ATour) { sessions[ATour % sessions.size()].LireSemaine(); });
}

void FaireDesVisites(Word APort, const std::vector<std::string>& ALignes, TMesure& AMesure) {
    AMesure.Repeter([&](std::size_t ATour) {
        TConnexion connexion(APort);
        connexion.Lire("/etudiant");
        TSession session(connexion, TypeEtudiant(ALignes[ATour % ALignes.size()]));
        session.LirePresence();
        session.LireSemaine();
    });
}

void LireDesFichiers(Word APort, const std::vector<std::string>& ALignes, TMesure& AMesure) {
    TConnexion connexion(APort);
    AMesure.Repeter([&](std::size_t ATour) { connexion.Lire(ALignes[ATour % ALignes.size()]); });
}

}  // namespace

int main(int argc, char** argv) {
    const std::map<std::string_view, decltype(&LireDesSemaines)> travaux = {
        {"semaines", LireDesSemaines}, {"visites", FaireDesVisites}, {"fichiers", LireDesFichiers}};
    std::vector<std::string> lignes;
    for (std::string ligne; argc == 5 && std::getline(std::cin, ligne);)
        lignes.push_back(ligne);
    if (lignes.empty() || !travaux.contains(argv[3])) {
        std::cerr << argv[0] << " PORT PID semaines|visites|fichiers SECONDS < LINES\n";
        return 2;
    }

    std::array<std::vector<std::string>, NombreVisiteurs> parts;
    for (std::size_t rang = 0; rang < std::max(lignes.size(), NombreVisiteurs); ++rang)
        parts[rang % NombreVisiteurs].push_back(lignes[rang % lignes.size()]);
    TMesure mesure(std::atoi(argv[2]), std::atof(argv[4]));
    std::vector<std::jthread> visiteurs;
    for (const std::vector<std::string>& part : parts)
        visiteurs.emplace_back(travaux.at(argv[3]), Word(std::atoi(argv[1])), part, std::ref(mesure));
    visiteurs.clear();
    mesure.Ecrire();
}
