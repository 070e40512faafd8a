"""The five tables of the user base in the order of its file, and the other layouts of its change orders."""

from doublure.formats import brouillage
from doublure.schema.champs import (
    BOOLEEN, CARDINAL, MOT, OCTETS, TEXTE, Enregistrement, Ref, Table, TexteBrouilleEnHexa, enumere_long, zeros,
)
from doublure.schema.planning import COMPTE_EXTERNE, ou_aucun

LOGIN = TexteBrouilleEnHexa(brouillage.TAILLE_LOGIN)
MOT_DE_PASSE = TexteBrouilleEnHexa(brouillage.TAILLE_MOT_DE_PASSE)

_POSTE = dict(Nom=TEXTE, PortTcpEcoute=TEXTE, BaseAssociee=TEXTE, PosteHote=TEXTE, AdresseHote=CARDINAL)
_CONTACTS = dict(Email=TEXTE, NumTelephoneFixe=TEXTE, NumTelephonePortable=TEXTE, IdentifiantLDAP=TEXTE, IdentifiantCAS=TEXTE,
                 NumeroLiveEdu=ou_aucun("LiveEdu"))
_IDENTITE = dict(Civilite=TEXTE, Nom=TEXTE, Prenom=TEXTE, LoginUtilisateur=LOGIN, MotDePasse=MOT_DE_PASSE,
                 MDPModifiable=BOOLEEN, AdminPotentiel=BOOLEEN)

TABLES = [
    Table("LiveEdu", "TNetLiveEduUTI", 45, **COMPTE_EXTERNE),
    Table("ProfilServeur", "TNetProfilServeur", 106, **_POSTE, Reserve=zeros(80), Iconifier=BOOLEEN, DemarrerEnService=BOOLEEN),
    Table("Utilisateur", "TNetUtilisateur", 54, GenreUtilisateur=enumere_long(5), **_IDENTITE, **_CONTACTS),
    Table("GroupeUtilisateurs", "TNetGroupeUtilisateurs", 29, Nom=TEXTE, Autorisations=enumere_long(4), Droits=OCTETS,
          DeconnexionAuto=BOOLEEN, DelaiDeconnexion=CARDINAL, NumeroLiveEdu=ou_aucun("LiveEdu"), DroitsTarvel=OCTETS),
    Table("AffectationUtilisateur", "TNetAffectationUtilisateur", 16, NumeroProfilServeur=Ref("ProfilServeur"),
          NumeroUtilisateur=Ref("Utilisateur"), NumeroGroupeUtilisateurs=Ref("GroupeUtilisateurs")),
]

# By table: the class of the order that announces a change, and the layout of the row in it.
ORDRES = {
    "ProfilServeur": ("TOrdreModificationProfilServeur", Enregistrement(
        Ident=CARDINAL, **_POSTE, PortHote=MOT, Charge=BOOLEEN, EnService=BOOLEEN, Reserve1=zeros(2), Iconifier=BOOLEEN,
        DemarrerEnService=BOOLEEN, Reserve2=zeros(67 * 4 + 8))),
    "Utilisateur": ("TOrdreModificationUtilisateur", Enregistrement(
        Ident=CARDINAL, **_IDENTITE, GenreUtilisateur=CARDINAL, **_CONTACTS)),
    "GroupeUtilisateurs": ("TOrdreModificationGroupeUtilisateurs", Enregistrement(
        Ident=CARDINAL, Nom=TEXTE, Autorisations=CARDINAL, Droits=OCTETS, DroitsTarvel=OCTETS, DeconnexionAuto=BOOLEEN,
        DelaiDeconnexion=CARDINAL)),
    "AffectationUtilisateur": ("TOrdreModificationAffectationUtilisateur", Enregistrement(
        Ident=CARDINAL, NumeroProfilServeur=CARDINAL, NumeroGroupeUtilisateurs=CARDINAL, NumeroUtilisateur=CARDINAL)),
}
