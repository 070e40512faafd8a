// Letters, SMS, letterheads, photos and documents: articles of which many name a file on the disk.
#include "interfaces/documents/ServiceSy_DocumentJoint.h"
#include "interfaces/documents/ServiceSy_Entete.h"
#include "interfaces/documents/ServiceSy_LettreEnvoyee.h"
#include "interfaces/documents/ServiceSy_LettreType.h"
#include "interfaces/documents/ServiceSy_SMSEnvoye.h"
#include "interfaces/students/ServiceSy_Photo.h"
#include "objects/tables/curricula/TableSy_ProgrammeContenu.h"
#include "objects/tables/documents/TableSy_DocumentJoint.h"
#include "objects/tables/documents/TableSy_LettreEnvoyee.h"
#include "objects/tables/documents/TableSy_RelationDocumentJoint.h"
#include "objects/tables/documents/TableSy_SMSEnvoye.h"
#include "objects/tables/students/TableSy_AbsenceEleve.h"
#include "objects/tables/students/TableSy_Photo.h"
#include "services/PlanningAvecServices.h"
#include "services/documents/Messages.h"

namespace {

// The helpers send letters and store photos through the services, and Photo reads a picture back
// as the server would send it. The tests follow both sides of each document, the article in the
// base and the file on the disk, because a deletion can remove the one and keep the other.
struct Documents : PlanningAvecServices {
    Cardinal EnvoyerLettre(const Chaine& ANomFichier, TDateTime ADate, Cardinal ADestinataire, Cardinal ACible) {
        Cardinal numero = 0;
        // The names are fixed whatever the numbers are, so a number of 0 gives a letter with a
        // name but without a person.
        Service<IServiceLettreEnvoyee>()->Creer(ANomFichier, Flux("lettre"), GIM_Etudiant, u"Alice", ADestinataire,
                                                GIM_Etudiant, u"Bruno", u"L1", ACible, CM_Divers, ADate, u"", 0, 0,
                                                {MLE_Lettre}, numero);
        return numero;
    }
    Cardinal CreerPhoto(Cardinal AEleve, const Chaine& APath, std::string_view AContenu) {
        Cardinal numero = 0;
        Service<IServicePhoto>()->Creer(AEleve, APath, Flux(AContenu), numero);
        return numero;
    }
    std::string Photo(Cardinal AEleve) {
        Ref<TFluxSerialisable> flux;
        Service<IServicePhotoServeur>()->LirePhoto(AEleve, flux);
        // The reference stays empty when there is no picture to read; the word makes that visible
        // in a comparison.
        return flux ? std::string(TexteDe(flux->Contenu())) : "aucune";
    }
};

TEST_F(Documents, UneLettreVitAvecSonFichierSaufSiOnLeGarde) {
    Ref<IServiceLettreEnvoyee> lettres = Service<IServiceLettreEnvoyee>();
    const std::string vide = Etat();
    EXPECT_THROW(EnvoyerLettre(u"", 1.0, 0, 0), EResultat);
    EXPECT_THROW(EnvoyerLettre(u"absent", 1.0, 99, 0), EExceptionReferencementInvalide);
    Cardinal avant = EnvoyerLettre(u"a", 1.0, 0, 0);
    Cardinal limite = EnvoyerLettre(u"b", 2.0, 0, 0);
    EnvoyerLettre(u"c", 3.0, 0, 0);
    // Only the three accepted letters have a file: the one refused for its unknown recipient left
    // none.
    EXPECT_EQ(Disque(), "base/3/a=lettre base/3/b=lettre base/3/c=lettre ");

    // The limit itself isn't included: the letter of 1.0 goes and that of 2.0 stays.
    lettres->SupprimerToutesAvant(2.0, OOT_AnnulerSiErreur);
    EXPECT_FALSE(Xi<TXiLettreEnvoyee>().Existe(avant));
    Boolean precedent = false;
    // Switches off the deletion of files and gives back the former mode, which was on.
    lettres->ChangeModeSuppressionFichierExterne(false, precedent);
    EXPECT_TRUE(precedent);
    // Deleted while the mode is off, so its article goes and its file stays.
    lettres->Supprimer(limite);
    lettres->ChangeModeSuppressionFichierExterne(true, precedent);
    EXPECT_FALSE(precedent);
    lettres->SupprimerToutes(OOT_AnnulerSiErreur);
    // "b" is still there, which also proves that the deletion by date spared it: at that time the
    // file would have gone too.
    EXPECT_EQ(Disque(), "base/3/b=lettre ");
    EXPECT_EQ(Xi<TXiFichierExterne>().NbArticles(), 0u);
}

TEST_F(Documents, UnModeleDeLettreSuitSonDocumentEtLeLaisse) {
    Ref<IServiceLettreType> modeles = Service<IServiceLettreType>();
    // The content of each file is the name of its template.
    auto creer = [&](const Chaine& ANom) {
        Cardinal numero = 0;
        modeles->Creer(ANom, Flux(EnUtf8(ANom)), OCLT_Utilisateur, ANom, CM_Divers, 1.0, GIM_Etudiant, GIM_Etudiant, {},
                       numero);
        return numero;
    };
    // relance is created first because premiere names it as the letter that follows.
    Cardinal relance = creer(u"relance"), premiere = creer(u"premiere");
    // The next letter is named by its lasting ident and not by its number in the table, hence the
    // conversion.
    modeles->ModifierIdentLettreTypeSuivante(premiere, Xi<TXiLettreType>().IdentDeNumero(relance));
    Cardinal lettre = EnvoyerLettre(u"a", 1.0, Alice, Alice);
    Service<IServiceLettreEnvoyee>()->ModifierLettreType(lettre, relance);

    modeles->ModifierNomFichier(relance, u"Rappel.rtf");
    // Renaming the file also renames the template, without the extension.
    EXPECT_EQ(Lire<TXiLettreType>(relance).Libelle, u"Rappel");
    Chaine chemin = Xi<TXiFichierExterne>().CheminComplet(Lire<TXiLettreType>(relance).NumeroFichierExterne);
    // Deletes the file behind the back of the service, as if it had been lost.
    ASSERT_TRUE(SupprimerFichier(chemin));
    Ref<TFluxSerialisable> flux;
    EXPECT_THROW(Service<IServiceLettreTypeServeur>()->RecupererStreamFichier(relance, flux), EResultat);
    // The failed reading isn't without effect: it notes in the article that the file is missing.
    EXPECT_FALSE(Lire<TXiLettreType>(relance).FichierPresent);

    const std::string avant = Etat();
    EXPECT_THROW(modeles->RestaurerLettreOriginale(relance), EResultat);  // no folder
    // The folder exists now, but it holds no file of the right name.
    RemplacerFichier(u"\\Courrier\\autre.rtf", {});
    EXPECT_THROW(modeles->RestaurerLettreOriginale(relance), EResultat);
    // The folder must go before the states are compared, so that only what the two refusals did
    // would show.
    SupprimerTout(u"\\Courrier");
    EXPECT_EQ(Etat(), avant);
    // Written with a small r, and still found for the template renamed to Rappel.rtf.
    RemplacerFichier(u"\\Courrier\\rappel.rtf", OctetsDe("original"));
    modeles->RestaurerLettreOriginale(relance);
    // Restoring has put a file back, so the reading that failed above now succeeds.
    Service<IServiceLettreTypeServeur>()->RecupererStreamFichier(relance, flux);
    EXPECT_EQ(TexteDe(flux->Contenu()), "original");

    // Names the template twice, for the pupil and for the guardian; both references have to be
    // cleared.
    Cardinal absence = Ajouter<TXiAbsenceEleve>({.SemaineDebut = 1,
                                                 .SemaineFin = 1,
                                                 .NumeroEleve = Alice,
                                                 .NumeroLettreTypeEleve = relance,
                                                 .NumeroLettreTypeResponsable = relance});
    // Three other articles name this template: the absence, the template before it and the letter
    // sent. They all stay and only lose the reference.
    modeles->Supprimer(relance);
    EXPECT_EQ(Lire<TXiAbsenceEleve>(absence).NumeroLettreTypeEleve, 0u);
    EXPECT_EQ(Lire<TXiAbsenceEleve>(absence).NumeroLettreTypeResponsable, 0u);
    EXPECT_EQ(Lire<TXiLettreType>(premiere).IdentLettreTypeSuivante, 0u);
    EXPECT_EQ(Lire<TXiLettreEnvoyee>(lettre).NumeroLettreType, 0u);
    // Unlike a sent letter, a template leaves its file on the disk when it is deleted.
    EXPECT_TRUE(FichierExiste(chemin));
}

TEST_F(Documents, LesMessagesOublientQuiPartEtGardentSonNom) {
    Cardinal lettre = EnvoyerLettre(u"a", 1.0, Alice, Bruno), sms = 0;
    // An SMS takes the target before the recipient, the reverse of a letter. The recipient is a
    // teacher who is given the same number as Alice on purpose.
    Service<IServiceSMSEnvoye>()->Creer(u"1", 1.0, GIM_Etudiant, u"Alice", u"", Alice, GIM_Enseignant, u"Curie", u"06",
                                        Alice, u"", 0, u"Bonjour", sms);
    // People are forgotten by kind and number together, because a number alone can belong to a
    // pupil and to a teacher.
    OublierDansLesMessages(Liste(), GIM_Etudiant, Alice);

    EXPECT_EQ(Lire<TXiLettreEnvoyee>(lettre).NumeroDestinataire, 0u);
    // The letter was about Bruno, who isn't leaving, so that reference stays.
    EXPECT_EQ(Lire<TXiLettreEnvoyee>(lettre).NumeroCible, Bruno);
    EXPECT_EQ(Lire<TXiLettreEnvoyee>(lettre).NomDestinataire, u"Alice");
    EXPECT_EQ(Lire<TXiSMSEnvoye>(sms).NumeroCible, 0u);
    EXPECT_EQ(Lire<TXiSMSEnvoye>(sms).NumeroDestinataire, Alice);  // of the same number, but a teacher
}

TEST_F(Documents, LesPhotosDeMemeNomNeSeRemplacentPas) {
    // Needed further down, where the photos are read through a group that contains A1.
    Inscrire(Alice, A1);
    // Only the last part of the path counts, so both pictures are called photo.jpg although their
    // paths differ.
    Cardinal photo = CreerPhoto(Alice, u"C:\\Images\\photo.jpg", "alice");
    CreerPhoto(Bruno, u"D:photo.jpg", "bruno");
    EXPECT_EQ(Photo(Alice) + Photo(Bruno), "alicebruno");

    // A lost file is replaced under its new name, which Bruno's first picture has taken.
    ASSERT_TRUE(SupprimerFichier(Xi<TXiFichierExterne>().CheminComplet(Lire<TXiPhoto>(photo).NumeroFichierExterne)));
    // A picture whose file is lost reads like no picture at all, without an exception.
    EXPECT_EQ(Photo(Alice), "aucune");
    Service<IServicePhoto>()->Modifier(photo, u"photo-2.jpg", Flux("nouvelle"));
    // Neither picture has overwritten the other, although both want the same name.
    EXPECT_EQ(Photo(Alice) + Photo(Bruno), "nouvellebruno");
    Service<IServicePhoto>()->Retoucher(photo, Flux("retouche"));
    EXPECT_EQ(Photo(Alice), "retouche");

    Ref<TFluxSerialisable> toutes;
    Service<IServicePhotoServeur>()->LireToutesPhotosEleveDeGroupe(L2, toutes);
    // Without any photo the stream still has its leading number, which is zero.
    EXPECT_EQ(TexteDe(toutes->Contenu()), std::string(4, '\0'));
    // Alice isn't put into Amphi herself; she is reached through the part A1.
    Contenir(Amphi, A1);
    Service<IServicePhotoServeur>()->LireToutesPhotosEleveDeGroupe(Amphi, toutes);
    // The length is given because the text contains zero bytes, at which a plain literal would
    // end. Three numbers of 4 bytes and the 8 of "retouche" make 20.
    EXPECT_EQ(TexteDe(toutes->Contenu()), std::string("\1\0\0\0\1\0\0\0\x8\0\0\0retouche", 20));
    TBooleanDynArray avecPhoto;
    Service<IServicePhotoServeur>()->FiltrerTableauRessourceAvecPhoto(TableauCardinal{9, Alice}, avecPhoto);
    // The answers follow the order of the numbers given: 9 has no photo, Alice has one.
    EXPECT_EQ(avecPhoto, (TBooleanDynArray{0, 1}));

    Service<IServicePhoto>()->SupprimerTableau(TableauCardinal{photo}, OOT_AnnulerSiErreur);
    // What is left is the file of Bruno's picture.
    EXPECT_EQ(Xi<TXiFichierExterne>().NbArticles(), 1u);
}

TEST_F(Documents, UnDocumentJointQuitteLesContenusQuiLeListent) {
    Ref<IServiceDocumentJoint> documents = Service<IServiceDocumentJoint>();
    // Created directly in its table, only so that the documents have something to be attached to.
    Cardinal contenu = Xi<TXiProgrammeContenu>().CreerArticle({.Ident = 1}), document = 0;
    const std::string avant = Etat();
    // Both references are checked, the content here and the person below, and neither refusal may
    // leave an article or a file.
    EXPECT_THROW(documents->Creer(Curie, u"plan", u"", Flux("x"), 99, document), EExceptionArticleInexistant);
    EXPECT_THROW(documents->Creer(99, u"plan", u"", Flux("x"), 0, document), EExceptionArticleInexistant);
    EXPECT_EQ(Etat(), avant);

    documents->Creer(Curie, u"plan", u"C:\\plan", Flux("x"), contenu, document);
    // Creating the document with this content has already linked them, and the same link can't be
    // made twice.
    EXPECT_THROW(documents->AjouterAuProgrammeContenu(document, contenu), EResultat);
    documents->ModifierNom(document, u"Cours.pdf");
    // Replaces the content but not the name: the new path ends in "autre", yet the file is still
    // Cours.pdf.
    documents->Modifier(document, u"C:\\autre", Flux("y"));
    EXPECT_EQ(Disque(), "www/Photos/1/Cours.pdf=y ");

    // The link doesn't protect the document: it is deleted along with it, and only the empty
    // folder stays.
    documents->SupprimerTableau(TableauCardinal{document}, OOT_AnnulerSiErreur);
    EXPECT_EQ(Xi<TXiRelationDocumentJoint>().NbArticles(), 0u);
    EXPECT_EQ(Disque(), "www/Photos/1/ ");
}

TEST_F(Documents, LEntetePrincipalLeResteEtSesLignesComptentDepuisUn) {
    Ref<IServiceEntete> entetes = Service<IServiceEntete>();
    TypeEnteteCP modele = Nouveau<TXiEntete>();
    modele.OrigineCreation = OCE_Pre_Principal;
    Cardinal numero = 0;
    entetes->CreerSurModele(modele, numero);
    // A fresh model without the principal origin, so that the change below would lose it if the
    // service copied every field.
    modele = Nouveau<TXiEntete>();
    modele.Libelle = u"Faculté";
    entetes->ModifierSurModele(numero, modele);
    // The label is taken from the model, but the origin given at creation is kept.
    EXPECT_EQ(Lire<TXiEntete>(numero).OrigineCreation, OCE_Pre_Principal);
    EXPECT_EQ(Lire<TXiEntete>(numero).Libelle, u"Faculté");

    entetes->ModifierTexte(numero, 5, u"cinquième");
    const std::string avant = Etat();
    entetes->ModifierTexte(numero, 0, u"x");
    entetes->ModifierPolice(numero, 3, u"x");
    EXPECT_EQ(Etat(), avant);
    EXPECT_EQ(Lire<TXiEntete>(numero).Texte[4], u"cinquième");
}

}  // namespace
