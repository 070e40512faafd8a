#pragma once
// What a service extends whose articles each name an external file, in a field NumeroFichierExterne:
//
//     struct TServicePhoto
//         : Implemente<ServiceAvecFichier<IServicePhoto, TXiPhoto, GenrePhoto>, IServicePhotoServeur> { … };
//
// A file that was written or deleted doesn't come back when a transaction is cancelled. So the tables change first, and what
// touches a file comes last.
#include "interfaces/documents/ServiceCP_FichierExterne.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "services/engine/ServiceSy.h"

// For who deletes the articles itself: the files that they named, once nothing in the tables can refuse any more. Some may be
// gone already. Raises before it deletes any when another article names one of them.
void SupprimerFichiersExternes(const TListeProxiesServicesInvocables& AListe, const TBaseXi& ABase,
                               std::span<const Cardinal> ANumeros);

template <class I, class X, Cardinal Genre>
class ServiceAvecFichier : public ServiceSy<I, X> {
public:
    using ServiceSy<I, X>::ServiceSy;

protected:
    using Record = typename ServiceSy<I, X>::Record;
    static constexpr Cardinal GenreFichier = Genre;

    // That of a data server stays in the list.
    void RecenserService() override {
        if (!this->Proxies().ProxyRecense(I::Id))
            ServiceSy<I, X>::RecenserService();
    }

    // Answers the number of the article, which is given its file.
    Cardinal CreerAvecFichier(Record AArticle, const Chaine& AChemin, const Ref<TFluxSerialisable>& AStream,
                              Cardinal AGenre = Genre) {
        if (AChemin.empty() || !AStream)
            Refuser<TResultatBaseContexteIncorrect>();
        Cardinal numero = 0;
        this->EnTransaction([&] {
            Fichiers()->CreerFichier(AChemin, AGenre, AStream, AArticle.NumeroFichierExterne);
            try {
                numero = this->Xi().Creer(AArticle);
            } catch (...) {
                Fichiers()->SupprimerFichierPhysique(AArticle.NumeroFichierExterne);
                throw;
            }
        });
        return numero;
    }

    Ref<TFluxSerialisable> LireFichier(Cardinal ANumero) const {
        return this->Base().template Xi<TXiFichierExterne>().ChargerFichier(FichierDe(ANumero));
    }
    void RemplacerFichier(Cardinal ANumero, const Ref<TFluxSerialisable>& AStream,
                          bool AFichierPhysiqueSeulement = false) {
        if (!AStream)
            Refuser<TResultatBaseContexteIncorrect>();
        Fichiers()->ModifierFichier(FichierDe(ANumero), AStream, AFichierPhysiqueSeulement);
    }
    void RenommerFichier(Cardinal ANumero, const Chaine& AChemin) {
        Fichiers()->ModifierNomFichier(FichierDe(ANumero), AChemin);
    }

    // The file may stay on the disk, without an article.
    void SupprimerAvecFichier(Cardinal ANumero, bool AGarderFichier = false) {
        this->EnTransaction([&] {
            this->VerifierArticleSupprimable(this->Xi(), ANumero);
            Cardinal fichier = FichierDe(ANumero);
            this->Xi().Supprimer(ANumero);
            if (!AGarderFichier)
                SupprimerFichiersExternes(this->Proxies(), this->Base(), std::array{fichier});
            else if (this->Base().template Xi<TXiFichierExterne>().Existe(fichier))
                Fichiers()->SupprimerArticle(fichier);
        });
    }

    Cardinal FichierDe(Cardinal ANumero) const { return this->Xi().GetArticleOuErreur(ANumero).NumeroFichierExterne; }
    Ref<IServiceFichierExterne> Fichiers() const { return GetService<IServiceFichierExterne>(this->Proxies()); }
};

// The documents that people put beside something of theirs, whose number is in the field APossesseur: each is stored in its
// folder.
template <class I, class X, Cardinal Genre, auto APossesseur>
class ServiceDocument : public ServiceAvecFichier<I, X, Genre> {
public:
    using ServiceAvecFichier<I, X, Genre>::ServiceAvecFichier;

    void Modifier(Cardinal ANumero, const Chaine& APathOriginalSurClient,
                  const Ref<TFluxSerialisable>& AStream) override {
        this->EnTransaction([&] {
            this->ModifierChamps(ANumero,
                                 [&](auto& ADocument) { ADocument.PathOriginalSurClient = APathOriginalSurClient; });
            this->RemplacerFichier(ANumero, AStream);
        });
    }
    void ModifierNom(Cardinal ANumero, const Chaine& ANom) override {
        Cardinal possesseur = this->Xi().GetArticleOuErreur(ANumero).*APossesseur;
        this->RenommerFichier(ANumero, this->Xi().CheminRelatifDocument(possesseur, ANom));
    }

protected:
    Cardinal CreerDocument(Cardinal ANumeroPossesseur, const Chaine& ANom, const Chaine& APathOriginalSurClient,
                           const Ref<TFluxSerialisable>& AStream) {
        auto document = this->ArticleVide();
        document.*APossesseur = ANumeroPossesseur;
        document.PathOriginalSurClient = APathOriginalSurClient;
        return this->CreerAvecFichier(document, this->Xi().CheminRelatifDocument(ANumeroPossesseur, ANom), AStream);
    }
};
