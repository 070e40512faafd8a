"""The subject service, as far as a web server asks it: for a subject that new courses take."""

from doublure.formats.resultats import Refus, Resultat
from doublure.services.description import Methode, Service, entree, sortie
from doublure.services.serialiseurs import CHAINE, ENTIER, Numero


def _creer(ordre, code, libelle, couleur):
    planning = ordre.doublure.planning
    cle = lambda libelle, code: (libelle.upper(), code.upper())
    if any(cle(ligne.get("Libelle", ""), ligne.get("CodeMatiere", "")) == cle(libelle, code) for ligne in planning["MATIERE"]):
        raise Refus(Resultat("TResultatBaseCreationImpossible", "Cet article existe déjà"))
    return [planning.creer("MATIERE", CodeMatiere=code, Libelle=libelle, CouleurMatiere=couleur, EstPublie=True)]


SERVICE = Service("IServiceMatiere", "732C38A1-BD26-4647-B21C-B8E4D4F44771",
                  Methode("Creer", _creer, entree("ACode", CHAINE), entree("ALibelle", CHAINE), entree("ACouleur", ENTIER),
                          sortie("ANumeroCree", Numero("MATIERE"))))
