/*
 * Stores students' photos as a table record paired with an external file, and serves them singly
 * or packed into one stream for a group or class. Creer and Modifier both ask CheminLibre for a
 * path that no other file holds before they touch the record or the file. The bulk reader finds
 * its students through Eleves and fetches each photo with LirePhoto, which turns a failed read
 * into a null stream, so one bad file doesn't stop the rest.
 */
#include "interfaces/students/ServiceSy_Photo.h"
#include "objects/tables/students/TableSy_Eleve.h"
#include "objects/tables/students/TableSy_Photo.h"
#include "objects/tables/students/TableSy_RelationRessourceEleve.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Nombres.h"
#include "rules/students/Requetes_Eleves.h"
#include "rules/students/Requetes_Photo.h"
#include "serialisation/formatters/BinaryFormatter.h"
#include "services/documents/ServiceAvecFichier.h"

struct TServicePhoto : Implemente<ServiceAvecFichier<IServicePhoto, TXiPhoto, 10>, IServicePhotoServeur> {
    using Implemente::Implemente;

    void RecenserService() override {
        ServiceAvecFichier::RecenserService();
        Recenser(IServicePhotoServeur::Declaration, ClientSy,
                 {{u"LirePhoto", 12},
                  {u"LireToutesPhotosEleveDeGroupe", 12},
                  {u"LireToutesPhotosEleveDeClasse", 12},
                  {u"FiltrerTableauRessourceAvecPhoto", 12}});
    }

    void Creer(Cardinal AEleve, const Chaine& APathOriginalSurClient, const Ref<TFluxSerialisable>& AStream,
               Cardinal& ANumeroCree) override {
        // File number 0 means that no file exists yet, so a path already listed in the table is
        // never accepted.
        Chaine chemin = CheminLibre(AEleve, APathOriginalSurClient, 0);
        ANumeroCree =
            CreerAvecFichier({.NumeroEleve = AEleve, .PathOriginalSurClient = APathOriginalSurClient}, chemin, AStream);
    }

    void Modifier(Cardinal ANumero, const Chaine& APathOriginalSurClient,
                  const Ref<TFluxSerialisable>& AStream) override {
        const TypePhoto* photo = Xi().GetArticle(ANumero);
        // An unknown number is ignored without an error, here and in Retoucher.
        if (!photo)
            return;
        // The photo's current file number is passed along so that it may keep its own path when
        // the name hasn't changed.
        Chaine chemin = CheminLibre(photo->NumeroEleve, APathOriginalSurClient, photo->NumeroFichierExterne);
        EnTransaction([&] {
            ModifierChamps(ANumero, [&](TypePhoto& A) { A.PathOriginalSurClient = APathOriginalSurClient; });
            RemplacerFichier(ANumero, AStream);  // first, since a file that was lost can't be renamed
            RenommerFichier(ANumero, chemin);
        });
    }

    void Retoucher(Cardinal ANumero, const Ref<TFluxSerialisable>& AStream) override {
        if (Xi().Existe(ANumero))
            EnTransaction([&] { RemplacerFichier(ANumero, AStream); });
    }

    TABLEAU_SUPPRESSION(SupprimerTableau, SupprimerAvecFichier)

    void LirePhoto(Cardinal AEleve, Ref<TFluxSerialisable>& AStream) override {
        // Cleared first, so that a student without a photo, or a read that throws, leaves null and
        // not the caller's old stream.
        AStream = nullptr;
        try {
            if (Cardinal photo = TRequetesPhoto(Base()).PhotoDeLEleve(AEleve))
                AStream = LireFichier(photo);
        } catch (const EResultat&) {
            // A file that is missing, or isn't the article's, is no photo.
        }
    }

    void LireToutesPhotosEleveDeGroupe(Cardinal AGroupe, Ref<TFluxSerialisable>& AStream) override {
        AStream = ::Creer<TFluxSerialisable>();
        auto formatter = CreerUnique<TBinaryFormatter>(*AStream);
        Integer nombre = 0;
        // Holds the place of the count, which is known only after the loop. With three students,
        // one of them without a photo, 0 is written here, two ident and photo pairs follow, and 2
        // then replaces the 0.
        formatter->WriteInteger(nombre);
        for (Cardinal eleve : Eleves(AGroupe)) {
            Ref<TFluxSerialisable> photo;
            LirePhoto(eleve, photo);
            // Students with no photo or an empty one are left out altogether, so the count must be
            // raised only after a pair is written.
            if (!photo || !photo->Taille())
                continue;
            formatter->WriteCardinal(Base().Xi<TXiEleve>().IdentDeNumero(eleve));
            formatter->WriteStream(*photo);
            ++nombre;
        }
        // Go back to overwrite the count, then rewind again so that the reader starts at the
        // beginning.
        AStream->DefinirPosition(0);
        formatter->WriteInteger(nombre);
        AStream->DefinirPosition(0);
    }
    void LireToutesPhotosEleveDeClasse(Cardinal AClasse, Ref<TFluxSerialisable>& AStream) override {
        // A class takes the same path as a group, since Eleves treats either number as a resource
        // and asks which resources carry its students.
        LireToutesPhotosEleveDeGroupe(AClasse, AStream);
    }

    void FiltrerTableauRessourceAvecPhoto(std::span<const Cardinal> AEleves, TBooleanDynArray& AResultat) override {
        // One answer is added per student in the order given, so the caller can match them by
        // index.
        AResultat.clear();
        for (Cardinal eleve : AEleves)
            AResultat.push_back(TRequetesPhoto(Base()).ExistePhotoDeLEleve(eleve));
    }

private:
    TypeEnsembleCardinal Eleves(Cardinal ARessource) const {
        TypeEnsembleCardinal eleves;
        for (Cardinal ressource : TRequetesEleves(Base()).RessourcesPortantLesEleves(ARessource))
            eleves.Add(Base().Xi<TXiRelationRessourceEleve>().ElevesDeLaRessource(ressource));
        return eleves;
    }

    // All photos lie in one folder, and many are called "photo.jpg": the student's ident tells them apart.
    Chaine CheminLibre(Cardinal AEleve, const Chaine& APathOriginalSurClient, Cardinal AFichier) const {
        const Chaine ident = CardinalEnTexte(Base().Xi<TXiEleve>().IdentDeNumeroExistant(AEleve));
        // When the path has no separator, find_last_of gives npos, and adding 1 wraps it to 0, so
        // the whole text is taken as the name.
        const Chaine nom = APathOriginalSurClient.substr(APathOriginalSurClient.find_last_of(u"\\/:") + 1);
        const TXiFichierExterne& fichiers = Base().Xi<TXiFichierExterne>();
        // The first try has no suffix, and each further one adds the ident again: for ident 42,
        // photo.jpg, then photo-42.jpg, then photo-42-42.jpg.
        for (Chaine suffixe;; suffixe += u'-' + ident) {
            Chaine chemin =
                TXiPhoto::CheminRelatifPhoto(AEleve, Chaine(SansExtension(nom)) + suffixe + Chaine(ExtensionDe(nom)));
            Cardinal present = fichiers.ParGenreChemin.Chercher({.Genre = GenreFichier, .CheminRelatif = chemin});
            bool surLeDisque = FichierExiste(CheminDansDossier(fichiers.RepertoireRacineDuGenre(GenreFichier), chemin));
            // A path listed in the table is accepted only if it belongs to the file being
            // replaced. An unlisted path must also be absent from the disk, or a stray file there
            // would be in the way.
            if (present ? present == AFichier : !surLeDisque)
                return chemin;
        }
    }
};
CLASSE_SERVICE(TServicePhoto)
