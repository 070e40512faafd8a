#pragma once
// One entity of a MIME message: headers, and either a body or sections, which are entities too. It is built from the
// top down, then written as often as one likes.
#include "platform/files/Flux.h"

class TObjetMime {
public:
    // Without a transfer encoding no header names one.
    explicit TObjetMime(VueChaine ATypeMedia, VueChaine ACodage = {});
    virtual ~TObjetMime() = default;

    Chaine Contenu;                         // of an entity without sections, in ASCII
    Chaine Separateur;                      // between the sections
    bool ReduireSiUneSeuleSection = false;  // the only section is then written in place of this entity

    void AjouterEntete(Chaine AEntete) { FEntetes.push_back(std::move(AEntete)); }
    TableauChaine Entetes() const { return EntetesPour(FCodage); }

    TObjetMime& AjouterSection(VueChaine ATypeMedia, VueChaine ACodage = {});
    Integer NombreSections() const { return Integer(FSections.size()); }
    TObjetMime& Section(Integer AIndice) const { return *FSections.at(std::size_t(AIndice)); }

    // AConteneur is for the outermost entity of a message. A "7bit" body with a line that servers would refuse for its
    // length goes as quoted-printable.
    virtual Chaine EnChaine(const TableauChaine& AEntetesSuplementaires, bool AConteneur) const;

    // The whole stream, in lines of 76 characters.
    static Chaine EncoderEnBase64(TFlux& AFlux);

private:
    TableauChaine EntetesPour(VueChaine ACodage) const;
    Chaine SectionsEnChaine(bool AConteneur) const;

    Chaine FTypeMedia;
    Chaine FCodage;
    TableauChaine FEntetes;  // the others
    std::vector<std::unique_ptr<TObjetMime>> FSections;
};
