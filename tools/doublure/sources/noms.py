"""Invented people: common names, drawn at random."""

import dataclasses

from doublure.sources.scolarite import en_ascii

PRENOMS_FEMININS = """
    Adèle Agathe Alice Amina Anaïs Apolline Camille Capucine Célia Charlotte Chloé Clara Élise Éloïse Emma Éva Fatou Garance Inès Jade
    Jeanne Juliette Laura Léa Lina Lou Louise Lucie Maëlle Manon Margaux Mathilde Mei Nina Noémie Océane Pauline Romane Salomé Sarah
    Sofia Yasmine Zoé""".split()

PRENOMS_MASCULINS = """
    Adam Adrien Alexandre Amine Antoine Arthur Axel Baptiste Bastien Clément Corentin Diego Éliott Enzo Étienne Gabriel Gaspard Hugo
    Ibrahim Jules Karim Léo Louis Lucas Maël Malo Mathis Maxime Mehdi Minh Nathan Noé Paul Quentin Raphaël Rayan Samuel Simon Théo
    Thomas Valentin Victor Yanis""".split()

NOMS = [nom.replace("_", " ") for nom in """
    Adam Aubert Bailly Barbier Benali Benoît Berger Bertin Besson Blanc Bonnet Boucher Boyer Brun Camara Caron Carpentier Charrier
    Chevalier Clément Colin Collet Cordier Da_Silva Delaunay Denis Diallo Dubois Dufour Dumas Dupuis Étienne Faure Fernandez Fleury
    Fontaine Gaillard Garcia Garnier Gauthier Gérard Girard Guérin Guillot Haddad Hamon Hubert Huet Jacquet Joly Klein Lacroix Lambert
    Laurent Le_Gall Le_Goff Leclerc Lefèvre Legrand Lemaire Lemoine Leroy Lopez Maillard Mallet Martinez Masson Mercier Meunier Meyer
    Michel Moreau Morel Moulin Muller N'Diaye Nguyen Noël Olivier Perret Perrin Picard Poirier Prévost Rémy Renard Rey Rivière Robin
    Roche Rolland Roussel Roy Sanchez Schmitt Tessier Tran Traoré Vasseur Vidal Weber""".split()]


@dataclasses.dataclass(frozen=True)
class Personne:
    prenom: str
    nom: str
    feminin: bool

    @property
    def civilite(self):
        return "Mme" if self.feminin else "M."

    @property
    def login(self):
        return f"{en_ascii(self.prenom)}.{en_ascii(self.nom)}"


def personnes(hasard, deja_nommees=()):
    """No two bear the same names. When a draw is taken, the person gets a second surname."""
    logins = {personne.login for personne in deja_nommees}
    while True:
        feminin = hasard.random() < 0.5
        personne = Personne(hasard.choice(PRENOMS_FEMININS if feminin else PRENOMS_MASCULINS), hasard.choice(NOMS), feminin)
        if personne.login in logins:
            personne = dataclasses.replace(personne, nom="-".join(hasard.sample(NOMS, 2)))
        login = personne.login
        if login not in logins:
            logins.add(login)
            yield personne
