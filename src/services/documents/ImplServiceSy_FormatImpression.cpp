#include "interfaces/documents/ServiceSy_FormatImpression.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Texte.h"
#include "platform/time/Horloge.h"
#include "services/documents/ServiceAvecFichier.h"

constexpr Cardinal GenreModele = 4, GenreFormatPerso = 5;

struct TServiceFormatImpression : ServiceAvecFichier<IServiceFormatImpression, TXiFormatImpression, GenreModele> {
    using ServiceAvecFichier::ServiceAvecFichier;

    void RecenserService() override {
        Recenser(IServiceFormatImpression::Declaration, ClientSy,
                 {{u"RecupererStreamFichier", 12}, {u"VerifierStreamFichier", 12}});
    }

    void Creer(const Chaine& ANom, TypeGenreFormatImpression AGenre, const Ref<TFluxSerialisable>& AStream) override {
        CreerAvecFichier({.NomDuFormat = ANom, .GenreFormat = AGenre, .DateModification = Maintenant()},
                         CheminPermis(ANom, AGenre), AStream, GenreDuFichier(AGenre));
    }

    void ModifierNom(Cardinal ANumero, const Chaine& ANom) override {
        Chaine chemin = CheminPermis(ANom, Xi().GetArticleOuErreur(ANumero).GenreFormat);
        EnTransaction([&] {
            ModifierChamps(ANumero, [&](TypeFormatImpression& A) {
                A.NomDuFormat = ANom;
                A.DateModification = Maintenant();
            });
            RenommerFichier(ANumero, chemin);
        });
    }

    void RecupererStreamFichier(Cardinal ANumero, Ref<TFluxSerialisable>& AStream) override {
        AStream = LireFichier(ANumero);
    }
    void VerifierStreamFichier(Cardinal ANumero, Boolean& AFichierSynchrone) override {
        bool present = false;
        AFichierSynchrone = Xi().Existe(ANumero) &&
                            Base().Xi<TXiFichierExterne>().VerifierFichier(FichierDe(ANumero), present) && present;
    }
    // Only a model tells when it was changed.
    void ModifierStreamFichier(Cardinal ANumero, const Ref<TFluxSerialisable>& AStream) override {
        EnTransaction([&] {
            if (Xi().GetArticleOuErreur(ANumero).GenreFormat == GFI_Modele)
                ModifierChamps(ANumero, [&](TypeFormatImpression& A) { A.DateModification = Maintenant(); });
            RemplacerFichier(ANumero, AStream);
        });
    }

    void Supprimer(Cardinal ANumero) override { SupprimerAvecFichier(ANumero); }
    void SupprimerArticle(Cardinal ANumero) override { SupprimerAvecFichier(ANumero, true); }

private:
    static Cardinal GenreDuFichier(TypeGenreFormatImpression AGenre) {
        return AGenre == GFI_Modele ? GenreModele : GenreFormatPerso;
    }

    // The users' own formats may lie in folders of theirs, beside those of letters and templates, which they must not enter.
    Chaine CheminPermis(const Chaine& ANom, TypeGenreFormatImpression AGenre) const {
        const auto& fichiers = Base().Xi<TXiFichierExterne>();
        const Chaine relatif = TXiFormatImpression::NomFichierFormat(ANom, AGenre);
        const Chaine racine = fichiers.RepertoireRacineDuGenre(GenreDuFichier(AGenre));
        const Chaine complet = CheminDansDossier(racine, relatif);
        for (const auto& [genre, infos] : fichiers.ConfigurationGenres()) {
            const Chaine autre = infos->RepertoireRacine();
            if (!EstDans(racine, autre) && EstDans(complet, autre))
                TResultatFichierExterne::Lever(CRFEX_ErreurIndetermine, relatif);
        }
        return relatif;
    }
    static bool EstDans(const Chaine& AChemin, const Chaine& ADossier) {
        return EnMajuscules(EnDossier(AChemin)).starts_with(EnMajuscules(EnDossier(ADossier)));
    }
    static Chaine EnDossier(const Chaine& AChemin) { return AChemin.ends_with(u'\\') ? AChemin : AChemin + u'\\'; }
};
CLASSE_SERVICE(TServiceFormatImpression)
