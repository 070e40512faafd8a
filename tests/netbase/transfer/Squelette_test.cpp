/*
 * Checks that a file can be rebuilt from an older copy and a stream that holds only the pieces
 * that changed. Minimal plays the sending half: the copy's fingerprints cross a stream, the
 * current file gets its skeleton and headers, and the two are compared. ReconstituerFluxComplet
 * then needs that same copy and its skeleton, because the minimal stream doesn't repeat the pieces
 * that are alike.
 */
#include "foundation/objects/Finalement.h"
#include "netbase/NetBaseDEssai.h"
#include "netbase/transfer/UtilitairesSqueletteNetFichier.h"
#include "serialisation/options/OptionsLibrairies.h"

using namespace petite;
using Utilitaires = TUtilitairesSqueletteNetFichier;

namespace {

// Blocks are cut into pieces of 32 bytes; that of an item "A" starts with 30 before its content.
TSqueletteNetFichier SqueletteDe(const Octets& AFichier) {
    TFluxMemoire flux(AFichier);
    return CreerUnique<TSupFormatterSyvMonoFichier>(flux, nullptr)
        ->ConstruireSquelette(Creer<TDecoupeurDonneesBrutesStandard>(32).Get());
}

Octets Avec(const std::string& AContenu, const Octets& ASuite = {}) {
    return OctetsStockes(Debut(2), Donnee("A", Octets(AContenu.begin(), AContenu.end())), ASuite);
}

// Gives nothing when the base no longer has an item that the copy has, so callers test the result
// or know that the item is there.
std::optional<Octets> Minimal(const Octets& ACopie, const Octets& ABase, const TableauChaine& AExclus = {}) {
    TFluxMemoire empreintes(Utilitaires::SerialiserEmpreintes(SqueletteDe(ACopie)));
    Cardinal taille = 0;
    TableauEmpreintes lues = Utilitaires::DeserialiserEmpreintes(*CreerUnique<TBinaryFormatter>(empreintes), taille);
    TFluxMemoire base(ABase), entetes;
    TSqueletteNetFichier squelette = SqueletteDe(ABase);
    CreerUnique<TSupFormatterSyvMonoFichier>(base, nullptr)
        ->EcrireSquelette(squelette, *CreerUnique<TBinaryFormatter>(entetes), {GES_EnteteNetFichier, GES_EnteteNetBase},
                          AExclus);
    return Utilitaires::FabriquerFluxMinimal(ABase, squelette, lues, AExclus, entetes.Contenu());
}

// With the 30 bytes before it, this content fills three pieces exactly: 30 + 2, 32 and 32, 96
// bytes in all.
const std::string Contenu = std::string(2, 'a') + std::string(32, 'b') + std::string(32, 'c');

}  // namespace

TEST(Squelette, SeulsLesBoutsQuiDifferentVoyagent) {
    const Octets copie = Avec(Contenu);
    const std::size_t identique = Minimal(copie, copie)->size();
    const OctetsStockes commandes(Bloc(OctetsStockes("CMD"), {1}), Bloc(OctetsStockes("CMD"), {2}));
    // A partly changed item costs 8 bytes for its two counts, then 8 for index and length before
    // each piece sent. The shortened content has no new piece, yet its first one is sent, since
    // the length stands in it. "autre" shares no piece with the copy, so its 30 + 5 bytes go
    // whole, after 4 for their length.
    const std::pair<Octets, std::size_t> cas[] = {
        {copie, 0},
        {Avec(Contenu.substr(0, 65) + "x"), 8 + 8 + 32},
        {Avec(Contenu + "d"), 8 + (8 + 32) + (8 + 1)},  // the length has changed too
        {Avec(Contenu.substr(0, 34)), 8 + 8 + 32},
        {Avec("autre"), 4 + 35},
        {Avec(Contenu, commandes), 13 + 4 + 4 + commandes.size()},
    };
    for (const auto& [base, supplement] : cas) {
        Octets minimal = *Minimal(copie, base);
        EXPECT_EQ(minimal.size(), identique + supplement);
        EXPECT_EQ(Utilitaires::ReconstituerFluxComplet(minimal, copie, SqueletteDe(copie)), base);
    }
    EXPECT_EQ(Utilitaires::ReconstituerFluxComplet(*Minimal(copie, copie, {u"A"}), copie, SqueletteDe(copie)),
              Debut(1));
    EXPECT_FALSE(Minimal(copie, Debut(1)));
    EXPECT_FALSE(Minimal(copie, OctetsStockes(Debut(2), Donnee("B", {}))));
}

TEST(Squelette, UnFluxMinimalQuiMentEstRefuse) {
    const Octets copie = Avec(Contenu);
    // No header, two elements left out, then what is said of the item, whose block has 96 bytes.
    auto pourLaDonnee = [](const auto&... ASuite) { return OctetsStockes(0, 3, "", 3, "", 3, "", ASuite...); };
    auto reconstituer = [&](const Octets& AMinimal) {
        return Echec([&] { Utilitaires::ReconstituerFluxComplet(AMinimal, copie, SqueletteDe(copie)); });
    };
    // The honest description must pass first, or the refusals below could have another cause.
    EXPECT_EQ(reconstituer(pourLaDonnee(0, 96, false)), "no failure");
    for (const Octets& faux : std::initializer_list<Octets>{
             pourLaDonnee(0, 97, false), pourLaDonnee(0, 96, true, EmpreinteMD5()), pourLaDonnee(4, 0, false),
             pourLaDonnee(1, 4, 0, 128, false),                   // a piece that the copy lacks
             pourLaDonnee(1, 3, 1, 3, "x", 97, false),            // an index beyond the count
             pourLaDonnee(1, 3, 2, 1, "x", 0, "y", 98, false),    // indexes that go back
             pourLaDonnee(2, 1'000'000),                          // bytes that aren't there
             OctetsStockes(0, 4, "", 3, "", 3, "", 3, "", 0, 0),  // an element that the copy lacks
         })
        EXPECT_EQ(reconstituer(faux), "Problème d'intégrité du flux reconstitué");
}

TEST(Squelette, LEmpreinteDuFluxCompletDemasqueUneCopieQuiAChange) {
    OptionsLibrairies.GestionTransfertFlux.CalculEmpreinteFluxComplet = true;
    // The option is global, so it is put back even if the test leaves early.
    Finalement retablir([] { OptionsLibrairies = {}; });
    Octets copie = Avec(Contenu);
    Octets minimal = *Minimal(copie, copie);
    EXPECT_EQ(Utilitaires::ReconstituerFluxComplet(minimal, copie, SqueletteDe(copie)), copie);
    // No size changes, and the minimal stream doesn't repeat the item's bytes, so only the
    // fingerprint of the whole can tell.
    ++copie.back();
    EXPECT_THROW(Utilitaires::ReconstituerFluxComplet(minimal, copie, SqueletteDe(copie)), Exception);
}
