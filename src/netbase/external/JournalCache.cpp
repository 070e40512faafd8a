#include "netbase/external/JournalCache.h"

#include "foundation/settings/ObjRegistre.h"
#include "foundation/text/ChainesUtiles.h"
#include "platform/files/Fichiers.h"
#include "platform/text/Nombres.h"
#include "platform/text/Texte.h"
#include "serialisation/journals/JournalEvenements.h"

namespace {

constexpr VueChaine Categories[] = {u"Analyse", u"TacheDeFond"};
constexpr Cardinal NiveauMax = 2;

Cardinal NiveauDemande(VueChaine AReglage, VueChaine ACategorie) {
    while (!AReglage.empty()) {
        VueChaine valeur = ExtraireJusquASeparateur(AReglage, u',');
        if (EgauxSansCasseAscii(SansBlancs(ExtraireJusquASeparateur(valeur, u'=')), ACategorie))
            return Cardinal(std::clamp<Integer>(LireInteger(SansBlancs(valeur)).value_or(0), 0, NiveauMax));
    }
    return 0;
}

}  // namespace

void TJournalCache::OuvrirJournal(VueChaine ACheminBase) {
    FJournal = nullptr;
    Chaine reglage = LireValeurSession(u"JournalCacheFichiersExternes");
    if (std::ranges::none_of(Categories, [&](VueChaine ACategorie) { return NiveauDemande(reglage, ACategorie); }))
        return;
    FJournal =
        Creer<TJournalEvenementsHTML>(FDossierJournaux, SansExtension(NomDeFichier(ACheminBase)), u"JournalCache");
    for (VueChaine categorie : Categories)
        FJournal->AjouterCategorie(categorie, categorie, {}, false, NiveauMax, NiveauDemande(reglage, categorie));
}

void TJournalCache::Afficher() const {
    if (FJournal)
        FJournal->Afficher();
}

void TJournalCache::Informer(TypeCategorieJournalCache ACategorie, VueChaine AAction, Cardinal ANumeroFichier,
                             VueChaine APrecision) const {
    if (FJournal)
        FJournal->Ecrire(Categories[ACategorie], RS_PrioriteInformations.Texte(), AAction,
                         Message(ANumeroFichier, APrecision), 2);
}

void TJournalCache::Avertir(VueChaine AAction, Cardinal ANumeroFichier, VueChaine APrecision, Cardinal ANiveau) const {
    if (FJournal)
        FJournal->Ecrire(Categories[JC_TacheDeFond], RS_PrioriteAvertissement.Texte(), AAction,
                         Message(ANumeroFichier, APrecision), ANiveau);
}

void TJournalCache::SignalerDemarrage(Cardinal ANombreFichiers) const {
    if (FJournal)
        FJournal->Ecrire(Categories[JC_Analyse], RS_PrioriteInformations.Texte(), u"Démarrage",
                         Formater(u"%d fichiers externes à analyser", ANombreFichiers), 1);
}

Chaine TJournalCache::Message(Cardinal ANumeroFichier, VueChaine APrecision) const {
    Chaine fichier = FFichiers.CheminFichier(ANumeroFichier, true);
    return APrecision.empty() ? fichier : Formater(u"%s - %s", fichier, APrecision);
}
