// The numbers that the server gives to spaces, tabs and kinds.

export enum Espace {
    Enseignants,
    Etudiants,
    Invites,
    Accueil,
    ZOD,
    MobileEnseignants,
    MobileEtudiants,
    Secretariat,
    Appariteur,
    MobileAppariteur,
}

/** Tabs and sub-tabs share their numbers; a timetable has that of its tab. */
export enum Onglet {
    MesDonnees = 0,
    Compte = 1,
    Enseignants = 2,
    Diplomes = 3,
    Etudiants = 4,
    Salles = 5,
    SaisieIndisponibilites = 6,
    DemandesEnCours = 9,
    SaisieProgramme = 10,
    DebutDesCours = 11,
    SallesLibres = 12,
    SaisieAbsence = 13,
    ReleveAbsence = 14,
    ListeEtudiants = 16,
    ListeIntervenants = 17,
    InformationsPersonnelles = 19,
    Scolarite = 20,
    Matiere = 21,
    SallesAOuvrir = 22,
    IndisponibilitesEnGrille = 23,
    CoursAnnules = 24,
    Absences = 25,
    SallesAttitrees = 26,
    SallesLibresMaintenant = 27,
}

/** Whom or what one consults. */
export enum Genre {
    Enseignant,
    Diplome,
    Etudiant,
    Salle,
    TD,
    Option,
    Administratif,
    Matiere,
    Personnel,
}

export enum ModeRecherche {
    ParCode,
    ParNom,
    ParLibelleLong,
    ParIdentifiant,
}

export enum Affichage {
    Grille,
    Liste,
    Planning,
    ListeDeroulante,
}

/** The pieces that describe a course. */
export enum Piece {
    Matiere,
    Enseignant,
    Public,
    Salle,
    Ponderation,
    Memo,
    NumSeance,
    Typologie,
    Dates,
    Horaires,
    Site,
    Programme,
    Groupe,
    Classe,
    TD,
    Option,
    AutrePublic,
    DemandeSalle,
    MotifAnnulation,
}

export const PIECES_DU_PUBLIC = [Piece.Groupe, Piece.Classe, Piece.TD, Piece.Option];

export const GENRE_DE_L_ONGLET: Partial<Record<Onglet, Genre>> = {
    [Onglet.Enseignants]: Genre.Enseignant,
    [Onglet.Diplomes]: Genre.Diplome,
    [Onglet.Etudiants]: Genre.Etudiant,
    [Onglet.Salles]: Genre.Salle,
    [Onglet.Matiere]: Genre.Matiere,
};

const ESPACE_COMPLET: Partial<Record<Espace, Espace>> = {
    [Espace.MobileEnseignants]: Espace.Enseignants,
    [Espace.MobileEtudiants]: Espace.Etudiants,
    [Espace.MobileAppariteur]: Espace.Appariteur,
};

export const estMobile = (espace: Espace) => espace in ESPACE_COMPLET;
export const espaceComplet = (espace: Espace) => ESPACE_COMPLET[espace] ?? espace;

/** The spaces that open a course's card, write mail and enter courses. */
export const gereLesCours = (espace: Espace) => espace === Espace.Enseignants || espace === Espace.Secretariat;

export const estUnePartie = (genre: Genre) => genre === Genre.TD || genre === Genre.Option;
