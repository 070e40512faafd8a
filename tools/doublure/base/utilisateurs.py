"""The user base, and the stream in which a client fetches it."""

from doublure.base import fichier
from doublure.base.lignes import Base
from doublure.formats.flux import EcrivainAvecTailles
from doublure.schema import utilisateurs as schema
from doublure.schema.genres import Autorisation, Utilisateur

_TEMOIN_D_ETAT = 0x01020304


class BaseUtilisateurs(Base):
    def __init__(self):
        super().__init__(schema.TABLES)

    def forme_des_lignes(self, nom):
        """A profile's row also holds its state, which its file doesn't."""
        return schema.ORDRES[nom][1] if nom == "ProfilServeur" else super().forme_des_lignes(nom)

    def autorisation(self, utilisateur, profil):
        """What a user may do on a profile; None when he is assigned to no group there."""
        if utilisateur.get("GenreUtilisateur", 0) == Utilisateur.SUPERVISEUR:
            return Autorisation.ADMINISTRATION
        for affectation in self["AffectationUtilisateur"].chercher(NumeroUtilisateur=utilisateur["Ident"], NumeroProfilServeur=profil):
            return self["GroupeUtilisateurs"][affectation["NumeroGroupeUtilisateurs"]].get("Autorisations", 0)
        return None

    def image(self, profils_seuls=False):
        tables = [self["ProfilServeur"]] if profils_seuls else self.tables.values()
        return fichier.image_des_utilisateurs(tables)

    def flux(self, profils_seuls):
        """The file, then the state of each profile. Sizes stand before the values here, and not inside the file."""
        flux = EcrivainAvecTailles().flux(bytes(self.image(profils_seuls)))
        flux.entier(_TEMOIN_D_ETAT).entier(len(self["ProfilServeur"]))
        for profil in self["ProfilServeur"]:
            flux.cardinal(profil["Ident"]).booleen(profil.get("Charge", False)).booleen(profil.get("EnService", False))
            flux.booleen(False).booleen(False).reserve(4 * 10 + 7).reel(0)
        return bytes(flux.reserve(7 + 10 + 10))
