#pragma once
// Streams of bytes: in memory and in files.
#include "platform/Types.h"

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

    // All of it, or EReadError "Erreur de lecture du flux" and EWriteError "Erreur d'écriture dans le flux".
    void LireTout(void* ADonnees, std::size_t ANombre);
    void EcrireTout(const void* ADonnees, std::size_t ANombre);
    // Copies from the other stream's position, ANombre bytes at the most; answers how many.
    Int64 Copier(TFlux& ASource, Int64 ANombre = std::numeric_limits<Int64>::max());
};

class TFluxMemoire : public TFlux {
public:
    TFluxMemoire() = default;
    explicit TFluxMemoire(Octets AOctets) : FOctets(std::move(AOctets)) {}

    std::size_t Lire(void* ADonnees, std::size_t ANombre) override;
    std::size_t Ecrire(const void* ADonnees, std::size_t ANombre) override;
    Int64 Position() const override { return Int64(FPosition); }
    void DefinirPosition(Int64 APosition) override { FPosition = std::size_t(std::max<Int64>(APosition, 0)); }
    Int64 Taille() const override { return Int64(FOctets.size()); }
    void DefinirTaille(Int64 ATaille) override;

    const Octets& Contenu() const { return FOctets; }
    Octets& Contenu() { return FOctets; }

private:
    Octets FOctets;
    std::size_t FPosition = 0;
};

// Ajout makes the file where it is missing and writes at its end only, wherever others have moved that in the meantime.
enum class ModeOuverture { Lecture, LectureEcriture, Creation, Ajout };

class TFluxFichier : public TFlux {
public:
    // Raises EFOpenError. The path is the system's own (platform/Fichiers.h).
    TFluxFichier(VueChaine AChemin, ModeOuverture AMode);
    ~TFluxFichier() override;
    TFluxFichier(const TFluxFichier&) = delete;

    std::size_t Lire(void* ADonnees, std::size_t ANombre) override;
    std::size_t Ecrire(const void* ADonnees, std::size_t ANombre) override;
    Int64 Position() const override;
    void DefinirPosition(Int64 APosition) override;
    Int64 Taille() const override;
    void DefinirTaille(Int64 ATaille) override;

private:
    int FDescripteur;
};
