#pragma once
// Streams of bytes: in memory and in files.
#include "platform/text/Format.h"

TEXTE_TRADUISIBLE(Flux, LectureFlux, u"Erreur de lecture du flux");
TEXTE_TRADUISIBLE(Flux, EcritureFlux, u"Erreur d'écriture dans le flux");

class TFlux {
public:
    virtual ~TFlux() = default;

    // Answers how many bytes were moved; fewer than asked at the end of the stream.
    virtual std::size_t Lire(void* ADonnees, std::size_t ANombre) = 0;
    virtual std::size_t Ecrire(const void* ADonnees, std::size_t ANombre) = 0;

    virtual Int64 Position() const = 0;
    virtual void DefinirPosition(Int64 APosition) = 0;
    virtual Int64 Taille() const = 0;
    virtual void DefinirTaille(Int64 ATaille) = 0;
    // From the position to the end.
    Int64 Reste() const { return std::max<Int64>(Taille() - Position(), 0); }

    // All of it, or EReadError and EWriteError with the texts above.
    void LireTout(void* ADonnees, std::size_t ANombre);
    void EcrireTout(const void* ADonnees, std::size_t ANombre);
    // Copies from the other stream's position, ANombre bytes at the most; answers how many.
    Int64 Copier(TFlux& ASource, Int64 ANombre = std::numeric_limits<Int64>::max());
};

class TFluxMemoire : public TFlux {
public:
    TFluxMemoire() = default;
    explicit TFluxMemoire(Octets AOctets) : FOctets(std::move(AOctets)) {}

    std::size_t Lire(void* ADonnees, std::size_t ANombre) final;
    std::size_t Ecrire(const void* ADonnees, std::size_t ANombre) final;
    Int64 Position() const override { return Int64(FPosition); }
    void DefinirPosition(Int64 APosition) override;
    Int64 Taille() const override { return Int64(Fin()); }
    void DefinirTaille(Int64 ATaille) override;

    // Good until the next writing.
    const Octets& Contenu() const { return const_cast<TFluxMemoire*>(this)->Contenu(); }
    Octets& Contenu();

    // For values of a few bytes, met by the thousand: false, with nothing done, when Ecrire or Lire has to see to it.
    template <std::size_t N>
    bool EcrireVite(const void* ADonnees) {
        std::size_t fin = FPosition + N;
        if (fin > FOctets.size())
            return false;
        std::memcpy(FOctets.data() + fin - N, ADonnees, N);
        FPosition = fin;
        return true;
    }
    template <std::size_t N>
    bool LireVite(void* ADonnees) {
        std::size_t fin = FPosition + N;
        if (fin > FReserve || fin > FOctets.size())
            return false;
        std::memcpy(ADonnees, FOctets.data() + fin - N, N);
        FPosition = fin;
        return true;
    }

private:
    // The content ends where the reserve begins, or at the position when writing has moved it into the reserve.
    std::size_t Fin() const { return std::min(std::max(FReserve, FPosition), FOctets.size()); }

    static constexpr std::size_t SansReserve = std::numeric_limits<std::size_t>::max();
    Octets FOctets;
    std::size_t FPosition = 0;
    std::size_t FReserve = SansReserve;  // from here on, zeros kept ready for what is written next
};

// Ajout makes the file where it is missing and writes at its end only, wherever others have moved that in the meantime.
enum class ModeOuverture { Lecture, LectureEcriture, Creation, Ajout };

class TFluxFichier : public TFlux {
public:
    // Raises EFOpenError. The path is the system's own (platform/files/Fichiers.h).
    TFluxFichier(VueChaine AChemin, ModeOuverture AMode);
    ~TFluxFichier() override;
    TFluxFichier(const TFluxFichier&) = delete;

    std::size_t Lire(void* ADonnees, std::size_t ANombre) override;
    std::size_t Ecrire(const void* ADonnees, std::size_t ANombre) override;
    Int64 Position() const override { return FPosition; }
    void DefinirPosition(Int64 APosition) override { FPosition = std::max<Int64>(APosition, 0); }
    Int64 Taille() const override;
    void DefinirTaille(Int64 ATaille) override;

    // False when somebody has deleted the file: what is written now, nobody will read.
    bool AllerALaFin();

    // The whole file as it is now, without a copy, for a socket to send; good as long as the stream. It stays so when the
    // file grows, and when its last bytes are written over. No other use: should somebody cut the file, reading the lost
    // part ends the program, while a socket only refuses it.
    VueOctets Projeter();

private:
    int FDescripteur;
    Int64 FPosition = 0;
    VueOctets FProjection;
};
