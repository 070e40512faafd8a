#pragma once
// The network base of a planning, with what the product's programs do around its life: which files may be opened, what
// follows the read of an old one, the folder of external files that a save-as takes along, and the save dialog.
#include "netbase/tables/NetBaseSy.h"

TEXTE_TRADUISIBLE(NetBaseClientServeurSy, EcraserBase, u"Cette base existe déjà, voulez-vous l'écraser ?");

class TNetBaseClientServeurSy : public TNetBaseSy {
public:
    using TNetBaseSy::TNetBaseSy;

    void RemplirDepuisFlux(IBinaryFormatter& AFormatter, const Ref<IProgression>& AProgression) override;
    Ref<IResultat> EcrireFlux(IBinaryFormatter* ACible, const Ref<IProgression>& AProgression) override;
    void PreparerChargement() override;

protected:
    std::unique_ptr<TNetBase> CreerMemeClasse(const TypeCreationNetBase& ACreation) const override;

    // A file of an older version is converted by its opening, which only an administrator may ask for.
    Integer VerifierVersion(const TypeIdentificationFichier& AFichier, Ref<IResultat>& AErreur) override;
    Ref<IResultat> LireDonnees(TFournisseurFluxLecture& AFournisseur, const Ref<IProgression>& AProgression) override;
    Ref<IResultat> ApresLecture(const Ref<IProgression>& AProgression) override;
    bool ControlerVersion(const TypeVersion& AVersion, const Ref<IProgression>& AProgression) override;
    bool GetMessageAbandonLecture(TypeCauseAbandonLecture ACause, Chaine& ATitre, Chaine& AMessage) const override;
    void ApresEchecChargement() override;
    void Decharger() override;

    bool GetFiltreFichier(VueChaine ADossierInitial, Chaine& ANomFichier, bool& ASupprimerResiduels) override;
    // A folder that bears the name of the new base is set aside. Raises when one of the two folders holds the other.
    void ApresCopie(VueChaine ANomSource, const Ref<IProgression>& AProgression) override;

private:
    void TerminerConversions();
    void SuivreUtilisateurs();
    void SupprimerFichiersObsoletes();
};
