#include "messaging/mail/ObjetMime.h"

#include "foundation/text/ChainesUtiles.h"
#include "foundation/text/SautsDeLigne.h"
#include "messaging/mail/EnteteMime.h"
#include "platform/codecs/Base64.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

namespace {

constexpr std::size_t LargeurEncodee = 76;

bool AvecLigneTropLongue(const TableauChaine& ALignes) {
    // A dot in front is doubled on the way.
    return std::any_of(ALignes.begin(), ALignes.end(), [](auto& A) { return A.size() >= LongueurMaximaleLigneMime; });
}

Chaine EnQuotedPrintable(VueChaine ALigne) {
    Octets octets = EnOctetsUtf8(ALigne);
    Chaine resultat;
    std::size_t debut = 0;
    for (const Byte& octet : octets) {
        bool telQuel = octet == ' ' ? &octet != &octets.back() : octet > ' ' && octet < 127 && octet != '=';
        Chaine texte = telQuel ? Chaine(1, octet) : u'=' + EnHexa(octet, 2);
        if (resultat.size() - debut + texte.size() >= LargeurEncodee) {
            resultat += u"=\r\n";
            debut = resultat.size();
        }
        resultat += texte;
    }
    return resultat;
}

}  // namespace

TObjetMime::TObjetMime(VueChaine ATypeMedia, VueChaine ACodage) : FTypeMedia(ATypeMedia), FCodage(ACodage) {}

TObjetMime& TObjetMime::AjouterSection(VueChaine ATypeMedia, VueChaine ACodage) {
    return *FSections.emplace_back(std::make_unique<TObjetMime>(ATypeMedia, ACodage));
}

Chaine TObjetMime::EnChaine(const TableauChaine& AEntetesSuplementaires, bool AConteneur) const {
    if (ReduireSiUneSeuleSection && FSections.size() == 1)
        return FSections[0]->EnChaine(AEntetesSuplementaires, AConteneur);

    TableauChaine lignes = DecouperChaine(AjusterSautsDeLigne(SansBlancs(Contenu)), u"\r\n");
    bool aRecoder = FCodage == u"7bit" && AvecLigneTropLongue(lignes);
    if (aRecoder)
        std::transform(lignes.begin(), lignes.end(), lignes.begin(), EnQuotedPrintable);

    Chaine texte = AConteneur ? u"MIME-Version: 1.0\r\n" : u"";
    for (const Chaine& entete : EntetesPour(aRecoder ? u"quoted-printable" : FCodage))
        texte += EncoderEnteteMime(entete);
    for (const Chaine& entete : AEntetesSuplementaires)
        texte += EncoderEnteteMime(entete);
    if (!FSections.empty())
        return texte + SectionsEnChaine(AConteneur);
    return texte + u"\r\n" + JoindreChaines(u"\r\n", lignes) + u"\r\n";
}

Chaine TObjetMime::EncoderEnBase64(TFlux& AFlux) {
    Octets octets(std::size_t(AFlux.Taille()));
    AFlux.DefinirPosition(0);
    AFlux.LireTout(octets.data(), octets.size());
    std::string base64 = EnBase64(octets);
    TableauChaine lignes;
    for (std::size_t debut = 0; debut < base64.size(); debut += LargeurEncodee)
        lignes.push_back(DeAscii(std::string_view(base64).substr(debut, LargeurEncodee)));
    return JoindreChaines(u"\r\n", lignes);
}

TableauChaine TObjetMime::EntetesPour(VueChaine ACodage) const {
    TableauChaine entetes = {u"Content-Type: " + FTypeMedia};
    if (!ACodage.empty())
        entetes.push_back(u"Content-Transfer-Encoding: " + Chaine(ACodage));
    entetes.insert(entetes.end(), FEntetes.begin(), FEntetes.end());
    return entetes;
}

Chaine TObjetMime::SectionsEnChaine(bool AConteneur) const {
    Chaine texte = AConteneur ? u"\r\nThis is a multi-part message in MIME format.\r\n" : u"";
    for (const auto& section : FSections)
        texte += u"\r\n--" + Separateur + u"\r\n" + section->EnChaine({}, false);
    return texte + u"\r\n--" + Separateur + u"--\r\n";
}
