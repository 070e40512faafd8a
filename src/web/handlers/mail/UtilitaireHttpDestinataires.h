#pragma once
// Whom a mail from a browser goes to: the people that its writer has chosen, or those of a course or a cancelled course
// that he may write to.
#include "web/functions/ConteneurHttp.h"
#include "web/functions/ParametresHttpRequete.h"

struct TypeDestinataireEmail {
    TypeHttpRessourceInternet Genre = {};  // teacher, student or staff
    Cardinal Numero = 0;

    auto operator<=>(const TypeDestinataireEmail&) const = default;
};
using TypeDestinatairesEmail = std::vector<TypeDestinataireEmail>;

struct TypePersonneEmail {
    Chaine Prenom;
    Chaine Nom;
    Chaine Email;  // may hold several addresses, or none

    TableauChaine Adresses() const;  // as a mail's headers give them
};

class TUtilitaireHttpDestinataires : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // Each once, in the order in which they are found. Those who were chosen may have no address.
    TypeDestinatairesEmail Destinataires(const TParametresHttpConsultation& AParametres) const;
    TypePersonneEmail Personne(TypeDestinataireEmail ADestinataire) const;

private:
    TypeDestinatairesEmail Choisis(TNoeudXml ARequete) const;
    TypeDestinatairesEmail DuCours(const TParametresHttpConsultation& AParametres, Cardinal ACours) const;
    TypeDestinatairesEmail DeLAnnulation(const TParametresHttpConsultation& AParametres, Cardinal AAnnulation) const;

    void AjouterJoignables(TypeDestinatairesEmail& AListe, TypeHttpRessourceInternet AGenre,
                           const auto& ANumeros) const;
};
