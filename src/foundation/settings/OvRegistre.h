#pragma once
// Values under one key of the registry: integers, texts and lists of texts, of the machine, of the user or of both. No
// operation raises: a failed one answers the value it was given, and the object tells why.
//
//     TRegistre registre(u"Software\\Orvane\\Traces");
//     Integer niveau = registre.LireMachineClef(u"Reseau", 0);
#include "platform/files/Registre.h"
#include "platform/text/Format.h"

// Where this server keeps what is its own.
inline constexpr VueChaine CleRegistreServeurHttp = u"Software\\Orvane\\Sylvaro\\Serveur Http";

// The registry as programs of 32 or 64 bits see it. There is only one here: the choice is accepted and changes nothing.
enum TypeRegistreAlternatif : Byte { RA_Defaut, RA_Registre32, RA_Registre64 };
// The order in which both roots are read: the last one that has the value wins.
enum TypeOrdreLectureClefs : Byte { OLC_MachineUser, OLC_UserMachine };

class TRegistre {
public:
    explicit TRegistre(Chaine APath) : FPath(std::move(APath)) {}

    // Both tell of the last operation.
    bool WasError() const { return !FErrorMessage.empty(); }
    const Chaine& ErrorMessage() const { return FErrorMessage; }

    // T is Integer, Chaine or TableauChaine. Everything but raw bytes can be read as a text.
    template <class T>
    T LireMachineClef(VueChaine ANomCle, const T& AValeur, TypeRegistreAlternatif = RA_Defaut) {
        return std::get<T>(Lire(RacineRegistre::Machine, ANomCle, AValeur));
    }
    template <class T>
    T LireUserClef(VueChaine ANomCle, const T& AValeur, TypeRegistreAlternatif = RA_Defaut) {
        return std::get<T>(Lire(RacineRegistre::Utilisateur, ANomCle, AValeur));
    }
    template <class T>
    T LireClefs(VueChaine ANomCle, const T& AValeur, TypeOrdreLectureClefs AOrdre, TypeRegistreAlternatif = RA_Defaut) {
        return AOrdre == OLC_MachineUser ? LireUserClef(ANomCle, LireMachineClef(ANomCle, AValeur))
                                         : LireMachineClef(ANomCle, LireUserClef(ANomCle, AValeur));
    }

    void EcrireMachineClef(VueChaine ANomCle, const ValeurRegistre& AValeur, TypeRegistreAlternatif = RA_Defaut) {
        Ecrire(RacineRegistre::Machine, ANomCle, AValeur);
    }
    void EcrireUserClef(VueChaine ANomCle, const ValeurRegistre& AValeur, TypeRegistreAlternatif = RA_Defaut) {
        Ecrire(RacineRegistre::Utilisateur, ANomCle, AValeur);
    }
    void EcrireClefs(VueChaine ANomCle, const ValeurRegistre& AValeur, TypeRegistreAlternatif = RA_Defaut) {
        EcrireUserClef(ANomCle, AValeur);
        EcrireMachineClef(ANomCle, AValeur);
    }

    // A key that lies directly below this one and has none below itself.
    void DetruireMachineClef(VueChaine ANomCle, TypeRegistreAlternatif = RA_Defaut) {
        Detruire(RacineRegistre::Machine, ANomCle);
    }
    void DetruireUserClef(VueChaine ANomCle, TypeRegistreAlternatif = RA_Defaut) {
        Detruire(RacineRegistre::Utilisateur, ANomCle);
    }
    void DetruireClefs(VueChaine ANomCle, TypeRegistreAlternatif = RA_Defaut) {
        DetruireUserClef(ANomCle);
        DetruireMachineClef(ANomCle);
    }

private:
    // A value of the same kind as AValeur.
    ValeurRegistre Lire(RacineRegistre ARacine, VueChaine ANomCle, const ValeurRegistre& AValeur);
    void Ecrire(RacineRegistre ARacine, VueChaine ANomCle, const ValeurRegistre& AValeur);
    void Detruire(RacineRegistre ARacine, VueChaine ANomCle);
    void Echouer(const TexteTraduisible& ATexte, VueChaine ANomCle, int ACode);

    const Chaine FPath;
    Chaine FErrorMessage;
};
