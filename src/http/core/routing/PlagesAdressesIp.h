#pragma once
// Ranges of IPv4 addresses, written "10.0.0.1-10.0.0.9;127.0.0.1".
#include "platform/network/AdresseIp.h"

class TPlageAdressesIp {
public:
    // Empty: it contains no address.
    TPlageAdressesIp() = default;
    explicit TPlageAdressesIp(const TIPAddress& AAdresse) : TPlageAdressesIp(AAdresse, AAdresse) {}
    TPlageAdressesIp(const TIPAddress& ADebut, const TIPAddress& AFin) : FDebut(ADebut), FFin(AFin) {}

    // One address, or two joined by "-". False when one of them is no address: the range is then empty.
    bool Initialiser(VueChaine ATexte);
    Chaine EnChaine() const;
    bool Contient(const std::optional<TIPAddress>& AAdresse) const {
        return FDebut && FFin && AAdresse && *FDebut <= *AAdresse && *AAdresse <= *FFin;
    }

private:
    std::optional<TIPAddress> FDebut;
    std::optional<TIPAddress> FFin;
};

class TPlagesAdressesIp {
public:
    // Replaces the ranges. False when a piece is wrong: it and all that follow it are empty.
    bool Initialiser(VueChaine ATexte);
    void Ajouter(const TPlageAdressesIp& APlage) { FPlages.push_back(APlage); }
    void Vider() { FPlages.clear(); }
    // Each range is followed by ";".
    Chaine EnChaine() const;
    bool Contient(const std::optional<TIPAddress>& AAdresse) const;

private:
    std::vector<TPlageAdressesIp> FPlages;
};
