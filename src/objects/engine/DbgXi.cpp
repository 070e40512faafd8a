/*
 * Renders the fields or a range of articles of a table as a flat list of texts, which Encoder
 * packs into one block behind its marker and length. Decoder goes the other way: it starts behind
 * these 8 bytes and reads length and text in turn.
 */
#include "objects/engine/DbgXi.h"

#include "objects/engine/Xi.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"

namespace {

constexpr Cardinal Marque = 0xDEADBEEF;

void AjouterCardinal(Octets& ABloc, std::size_t AValeur) {
    // Lowest byte first, whatever the processor: the marker starts with EF BE AD DE.
    for (int bit = 0; bit < 32; bit += 8)
        ABloc.push_back(Byte(AValeur >> bit));
}

Octets Encoder(const TableauChaine& ATextes) {
    Octets textes;
    for (const Chaine& texte : ATextes) {
        std::string octets = EnUtf8(texte);
        AjouterCardinal(textes, octets.size());
        textes.insert(textes.end(), octets.begin(), octets.end());
    }
    Octets bloc;
    AjouterCardinal(bloc, Marque);
    // This length leaves out the 8 bytes of the header: "a" and "bc" take 5 + 6 = 11 bytes, in a
    // block of 19.
    AjouterCardinal(bloc, textes.size());
    bloc.insert(bloc.end(), textes.begin(), textes.end());
    return bloc;
}

}  // namespace

Octets TDbgXi::Champs(const TXi_& AXi, TypeModeFiltreChamps AMode) {
    TInfosChamps infos(*AXi.Record().Type, AMode);
    TableauChaine textes;
    for (const TInfoChamp& champ : infos.GetListeChamps())
        textes.push_back(champ.ToString());
    return Encoder(textes);
}

Octets TDbgXi::Articles(const TXi_& AXi, const TIndexXi* AIndex, Cardinal ARang, Cardinal ANombre,
                        TypeModeFiltreChamps AMode) {
    TInfosChamps infos(*AXi.Record().Type, AMode);
    TableauChaine textes;
    for (Cardinal rang = ARang; rang < ARang + ANombre; ++rang) {
        Cardinal numero = AIndex ? AIndex->NumeroDeRang(rang) : AXi.NumeroDeRang(rang);
        const void* article = AXi.GetArticle(numero);
        textes.push_back(CardinalEnTexte(numero));
        // A rank without an article still gives a text for each field, so that every rank takes
        // the same number of texts.
        for (const TInfoChamp& champ : infos.GetListeChamps())
            textes.push_back(article ? champ.StrContenuChamp(article) : u"<>");
    }
    return Encoder(textes);
}

TableauChaine TDbgXi::Decoder(VueOctets ABloc) {
    TableauChaine textes;
    for (std::size_t place = 8; place + 4 <= ABloc.size();) {
        Cardinal longueur;
        std::memcpy(&longueur, &ABloc[place], 4);
        place += 4;
        // Unsigned, a negative length is a huge one and stops here too. Comparing with what is
        // left avoids a sum that could overflow.
        if (longueur > ABloc.size() - place)
            break;
        textes.push_back(DeUtf8(TexteDe(ABloc.subspan(place, longueur))));
        place += longueur;
    }
    return textes;
}
