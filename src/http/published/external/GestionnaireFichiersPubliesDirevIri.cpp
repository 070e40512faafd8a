#include "http/published/external/GestionnaireFichiersPubliesDirevIri.h"

#include "objects/engine/BaseXi.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "platform/text/Texte.h"

TInfosPublicationFichierExterne::TInfosPublicationFichierExterne(const TXiFichierExterne& ATable, Cardinal ANumero)
    : TInfosPublicationFichierServeurHttp(ATable.CheminFichier(ANumero, true),
                                          ATable.GetArticleOuErreur(ANumero).Checksum),
      NumeroFichierExterne(ANumero) {
    Url.insert(0, u"FichiersExternes/");
}

void TGestionnaireFichiersPubliesDirevIri::DemarrerSynchronisation(TBaseXi& ABase,
                                                                   const TXiFichierExterne& AFichierExterne) {
    StopperSynchronisation();
    FBase = &ABase;
    FTableFichierExterne = &AFichierExterne;
    FBase->Publisher().Abonner({FTableFichierExterne},
                               Lier<&TGestionnaireFichiersPubliesDirevIri::OnChangeFichiersExternes>(this));

    constexpr VueChaine Operation = u"TGestionnaireFichiersPubliesDirevIri.DemarrerSynchronisation";
    Journaliser({});
    Journaliser(Operation);
    for (Cardinal genre : AFichierExterne.GenresAvecOption(OGFEX_APublier)) {
        TableauCardinal fichiers = AFichierExterne.FichiersDuGenre(genre);
        Journaliser(Formater(u"%s> Genre : %u / Nombre : %u", Operation, genre, fichiers.size()));
        for (Cardinal fichier : fichiers)
            AjouterFichierExterne(fichier);
    }
    Journaliser({});
}

void TGestionnaireFichiersPubliesDirevIri::StopperSynchronisation() {
    std::erase_if(FFichiers, [](const auto& AFichier) {
        return dynamic_cast<const TInfosPublicationFichierExterne*>(AFichier.second.get());
    });
    if (FBase)
        FBase->Publisher().Desabonner({FTableFichierExterne},
                                      Lier<&TGestionnaireFichiersPubliesDirevIri::OnChangeFichiersExternes>(this));
    FBase = nullptr;
    FTableFichierExterne = nullptr;
}

const TInfosPublicationFichierExterne* TGestionnaireFichiersPubliesDirevIri::GetInfosPublicationFichierExterne(
    Cardinal ANumFichierExterne) const {
    if (!FTableFichierExterne)
        return nullptr;
    const auto* fichier = GetFichierDUrl(EnUrlRelative(FTableFichierExterne->CheminFichier(ANumFichierExterne, true)));
    return fichier && fichier->NumeroFichierExterne == ANumFichierExterne ? fichier : nullptr;
}

const TInfosPublicationFichierExterne* TGestionnaireFichiersPubliesDirevIri::GetFichierDUrl(VueChaine AUrl) const {
    return dynamic_cast<const TInfosPublicationFichierExterne*>(Chercher(AUrl));
}

bool TGestionnaireFichiersPubliesDirevIri::ExisteFichierDUrl(VueChaine AUrl) const {
    bool existe = GetFichierDUrl(AUrl);
    Journaliser(existe ? u"ExisteFichierDUrl> 1" : u"ExisteFichierDUrl> 0");
    return existe;
}

Chaine TGestionnaireFichiersPubliesDirevIri::GetNomFichierDUrl(VueChaine AUrl) const {
    const TInfosPublicationFichierExterne* fichier = GetFichierDUrl(AUrl);
    if (!fichier)
        return {};
    Chaine nom = FChemins.TrouverFichier(fichier->Chemin);
    if (nom.empty())
        Journaliser(Formater(u"GetNomFichierDUrl> Fichier introuvable : %s / Chemins: %s", fichier->Chemin,
                             FChemins.GetEnChaine()));
    else
        Journaliser(u"GetNomFichierDUrl> " + nom);
    return nom;
}

Chaine TGestionnaireFichiersPubliesDirevIri::TransformerUrl(VueChaine AUrl) const {
    Chaine cle = EnUrlRelative(Remplacer(AUrl, u"/FichiersExternes", u""));
    return cle.erase(0, cle.starts_with(u'/'));
}

// Paths come from the network. One that leaves the folder of its genre isn't published, and two that give the same address
// don't cost the whole planning its publication.
void TGestionnaireFichiersPubliesDirevIri::AjouterFichierExterne(Cardinal ANumFichierExterne) {
    if (FTableFichierExterne->CheminComplet(ANumFichierExterne).empty())
        return;
    try {
        auto fichier = std::make_unique<TInfosPublicationFichierExterne>(*FTableFichierExterne, ANumFichierExterne);
        Journaliser(u"AjouterFichierExterne> " + AjouterFichier(std::move(fichier)));
    } catch (const EListError& e) {
        Consigner(e.Message());
    }
}

void TGestionnaireFichiersPubliesDirevIri::EnleverFichierExterne(Cardinal ANumFichierExterne) {
    const TInfosPublicationFichierExterne* fichier = GetInfosPublicationFichierExterne(ANumFichierExterne);
    if (!fichier)
        return;
    Chaine cle = TransformerUrl(fichier->Chemin);
    EnleverFichier(cle);
    Journaliser(u"EnleverFichierExterne> " + cle);
}

void TGestionnaireFichiersPubliesDirevIri::OnChangeFichiersExternes(TPublisher&, std::span<const Chaine> AEvenement,
                                                                    const void*) {
    auto [operation, numero] = TPublisherStd::OpEtArticle(AEvenement);
    if (operation == cNotifAvantModification || operation == cNotifAvantSuppression) {
        EnleverFichierExterne(numero);
    } else if (operation == cNotifApresCreation || operation == cNotifApresModification) {
        const TypeFichierExterne* fichier = FTableFichierExterne->GetArticle(numero);
        if (fichier && std::ranges::count(FTableFichierExterne->GenresAvecOption(OGFEX_APublier), fichier->Genre))
            AjouterFichierExterne(numero);
    }
}
