"""The service of sent letters, of which only the creation is carried out."""

from doublure.formats import flux as formats
from doublure.formats.flux import Ecrivain, exiger
from doublure.schema.genres import Fichier
from doublure.services.description import RESULTAT, Methode, Service, entree, sortie
from doublure.services.serialiseurs import CHAINE, OCTET, Nombre, Numero, NumeroParGenre, Serialiseur

_TABLE = "LETTREENVOYEE"
_REEL = Nombre(formats.REEL)
_INDIVIDUS = ["RESSOURCE", "ELEVE", "RSP", "PERSONNEL", "ENTREPRISE", "MAITREDESTAGE"]

# The methods that all the maker's products share come before.
_AUTRES = ("ModifierLettreType", "ModifierLettreTypeTableau", "ModifierDateEnvoi", "ModifierMedia", "ModifierMediaTableau",
           "ChangeModeSuppressionFichierExterne", "SupprimerToutesAvant", "Supprimer", "SupprimerTableau", "SupprimerToutes")


class Document(Serialiseur):
    classe = "TSerialisateurParametreObject"

    def lire(self, lecteur, planning):
        exiger("classe d'un document", lecteur.classe(), "TFLUXSERIALISABLE")
        contenu = lecteur.flux()
        lecteur.int64()  # where its reader was
        return contenu


def _creer(ordre, nom_fichier, contenu, genre_destinataire, nom_destinataire, destinataire, genre_cible, nom_cible, classe_cible, cible,
           categorie, date, libelle_lettre_type, lettre_type, entete, media):
    exiger("genre du destinataire", destinataire[0], genre_destinataire)
    exiger("genre de la cible", cible[0], genre_cible)
    planning = ordre.doublure.planning
    champs = dict(_GenreDestinataire=genre_destinataire, NomDestinataire=nom_destinataire, NumeroDestinataire=destinataire[1],
                  _GenreCible=genre_cible, NomCible=nom_cible, NomClasseCible=classe_cible, NumeroCible=cible[1], _Categorie=categorie,
                  DateEnvoi=date, LibelleLettreType=libelle_lettre_type, NumeroLettreType=lettre_type, NumeroEntete=entete, Media=media)
    ordre.connexion.rapporter("lettre", fichier=nom_fichier, contenu=contenu.hex(), **champs)
    return [None, planning.creer(_TABLE, NumeroFichierExterne=planning.deposer(Fichier.LETTRE_ENVOYEE, nom_fichier, contenu),
                                 ProduitEnvoyeur=4, **champs)]


SERVICE = Service(
    "IServiceLettreEnvoyee", "38A4B43E-6D70-4341-9A53-C84DB226E520",
    *(Methode(nom, None) for nom in _AUTRES),
    Methode("Creer", _creer, entree("ANomFichier", CHAINE), entree("AStreamFichier", Document()), entree("AGenreDestinataire", OCTET),
            entree("ANomDestinataire", CHAINE), entree("ANumeroDestinataire", NumeroParGenre("AGenreDestinataire", _INDIVIDUS)),
            entree("AGenreCible", OCTET), entree("ANomCible", CHAINE), entree("ANomClasseCible", CHAINE),
            entree("ANumeroCible", NumeroParGenre("AGenreCible", _INDIVIDUS)), entree("ACategorie", OCTET), entree("ADateEnvoi", _REEL),
            entree("ALibelleLettreType", CHAINE), entree("ANumeroLettreType", Numero("LETTRETYPE")),
            entree("ANumeroEntete", Numero("ENTETE")), entree("AMedia", OCTET), sortie("ANumeroCree", Numero(_TABLE)),
            resultat=RESULTAT))
