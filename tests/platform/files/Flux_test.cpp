#include "platform/files/Flux.h"

#include <gtest/gtest.h>

#include <random>

namespace {

// What a stream in memory is, without the room that it keeps ready.
struct Modele {
    Octets Contenu;
    std::size_t Position = 0;

    void Ecrire(const Octets& AOctets) {
        Contenu.resize(std::max(Contenu.size(), Position + AOctets.size()));
        std::copy(AOctets.begin(), AOctets.end(), Contenu.begin() + std::ptrdiff_t(Position));
        Position += AOctets.size();
    }
    Octets Lire(std::size_t ANombre) {
        std::size_t debut = std::min(Position, Contenu.size()), fin = std::min(debut + ANombre, Contenu.size());
        Position += fin - debut;
        return Octets(Contenu.begin() + std::ptrdiff_t(debut), Contenu.begin() + std::ptrdiff_t(fin));
    }
};

TEST(FluxMemoire, SeComporteCommeSonContenu) {
    std::mt19937 hasard(1);
    auto tirer = [&](std::size_t AMax) { return hasard() % (AMax + 1); };
    Modele modele;
    TFluxMemoire flux;
    for (int i = 0; i < 20'000; ++i) {
        std::size_t nombre = tirer(tirer(20) ? 8 : 600);
        switch (tirer(9)) {
            case 0:
                modele.Position = tirer(modele.Contenu.size() + 20);
                flux.DefinirPosition(Int64(modele.Position));
                break;
            case 1:
                modele.Contenu.resize(nombre);
                modele.Position = std::min(modele.Position, nombre);
                flux.DefinirTaille(Int64(nombre));
                break;
            case 2:
                modele.Contenu.push_back(7);
                flux.Contenu().push_back(7);
                break;
            case 3:
            case 4: {
                Octets lus(nombre);
                lus.resize(flux.Lire(lus.data(), nombre));
                ASSERT_EQ(lus, modele.Lire(nombre));
                break;
            }
            case 5: {
                Octets lus(4);
                if (flux.LireVite<4>(lus.data())) {
                    ASSERT_EQ(lus, modele.Lire(4));
                }
                break;
            }
            case 6: {
                Octets octets(4, Byte(i));
                if (flux.EcrireVite<4>(octets.data()))
                    modele.Ecrire(octets);
                break;
            }
            default: {
                Octets octets(nombre, Byte(i));
                flux.Ecrire(octets.data(), nombre);
                if (nombre)
                    modele.Ecrire(octets);
            }
        }
        ASSERT_EQ(flux.Position(), Int64(modele.Position));
        ASSERT_EQ(flux.Taille(), Int64(modele.Contenu.size()));
        if (!tirer(5)) {
            ASSERT_EQ(flux.Contenu(), modele.Contenu);
        }
    }
}

}  // namespace
