"""What a user changes about himself: his password, his e-mail address, his mobile number and his CAS identifier."""

from doublure.saisies.document import Personne, SaisieRefusee

_TABLES = {Personne.ENSEIGNANT: "RESSOURCE", Personne.ETUDIANT: "ELEVE", Personne.PERSONNEL: "PERSONNEL"}

# By kind of person, the field of each value of the form that he has.
_PORTABLE = {"IndicatifTel": "Telephone.Portable.Indicatif", "SMS": "Telephone.Portable.Numero", "AutoriseSMS": "AvecReceptionSMS"}
_COORDONNEES = {
    Personne.ENSEIGNANT: {"Email": "Email", "AutoriseEmail": "AvecReceptionEMAIL", **_PORTABLE},
    Personne.ETUDIANT: {"Email": "Email", **_PORTABLE},
    Personne.ADMINISTRATIF: {"Email": "Email", "SMS": "NumTelephonePortable"},
    Personne.PERSONNEL: {"Email": "Email", "IndicatifTel": "TelephonePortable.Indicatif", "SMS": "TelephonePortable.Numero"},
}


def changer_de_mot_de_passe(saisie):
    base, table, ligne = _fiche(saisie)
    actuel = saisie.racine.texte("MotDePasseActuel")
    nouveau = saisie.racine.texte("MotDePasseNouveau")
    if base is saisie.utilisateurs:  # which keeps passwords in capitals
        if not ligne.get("MDPModifiable"):
            raise SaisieRefusee("cet utilisateur ne peut pas changer de mot de passe")
        actuel = actuel.upper()
        nouveau = nouveau.upper()
    if actuel != ligne.get("MotDePasse", ""):
        raise SaisieRefusee("le mot de passe actuel est incorrect")
    base.modifier(table, ligne["Ident"], MotDePasse=nouveau)


def changer_de_coordonnees(saisie):
    base, table, ligne = _fiche(saisie)
    champs = _COORDONNEES[saisie.utilisateur.genre].items()
    base.modifier(table, ligne["Ident"], **{champ: _valeur(saisie.racine, nom) for nom, champ in champs if saisie.racine[nom]})


def federer(saisie):
    """Somebody whom a CAS bridge has found by his names gets its identifier."""
    base, table, ligne = _fiche(saisie)
    base.modifier(table, ligne["Ident"], IdentifiantCAS=saisie.racine["login"].contenu)


def _valeur(racine, nom):
    if nom.startswith("Autorise"):
        return racine.booleen(nom)
    return racine.texte(nom).lstrip("+") if nom == "IndicatifTel" else racine.texte(nom)


def _fiche(saisie):
    """The base, the table and the row of the user."""
    genre = saisie.utilisateur.genre
    if genre in _TABLES:
        return saisie.planning, _TABLES[genre], saisie.ligne(_TABLES[genre], saisie.utilisateur)
    if genre != Personne.ADMINISTRATIF:
        raise SaisieRefusee(f"un utilisateur du genre {genre} n'a pas de fiche")
    original = saisie.ligne("COPIEUTILISATEUR", saisie.utilisateur).get("IdentOriginal")
    if original not in saisie.utilisateurs["Utilisateur"]:
        raise SaisieRefusee("cette copie n'a plus d'utilisateur")
    return saisie.utilisateurs, "Utilisateur", saisie.utilisateurs["Utilisateur"][original]
