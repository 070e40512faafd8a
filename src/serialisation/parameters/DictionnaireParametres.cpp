#include "serialisation/parameters/DictionnaireParametres.h"

#include "serialisation/results/NetException.h"

TEXTE_TRADUISIBLE(DictionnaireParametres, Doublon, u"Deux paramètres portent le nom \"%s\".");
TEXTE_TRADUISIBLE(DictionnaireParametres, NomInconnu, u"Nom de paramètres inconnu");

void TDictionnaireParametres::Ajouter(Ref<TCustomParametre> AParametre) {
    const Chaine& nom = AParametre->GetNom();
    if (!FParametres.try_emplace(nom, AParametre).second)
        throw EListError(RS_Doublon.Formater(nom));
}

const TCustomParametre* TDictionnaireParametres::GetParametre(VueChaine ANom) const {
    auto parametre = FParametres.find(ANom);
    return parametre == FParametres.end() ? nullptr : parametre->second.Get();
}

const TCustomParametre& TDictionnaireParametres::Exiger(VueChaine ANom) const {
    const TCustomParametre* parametre = GetParametre(ANom);
    if (!parametre)
        throw EExceptionLectureFichier(Creer<TErreur>(RS_NomInconnu));
    return *parametre;
}

void TDictionnaireParametres::Serialiser(IFormatter& AFormatter) const {
    AFormatter.WriteInteger(Integer(FParametres.size()));
    for (auto& [nom, parametre] : FParametres) {
        AFormatter.WriteString(nom);
        AFormatter.WriteInterface(parametre, TFSElements);
    }
}

void TDictionnaireParametres::Deserialiser(IFormatter& AFormatter) {
    for (Integer reste = LireNombre(AFormatter); reste > 0; --reste) {
        Chaine nom;
        AFormatter.ReadString(nom);
        Ref<IInterface> objet;
        AFormatter.ReadInterface(objet, TFSElements);
        auto* parametre = dynamic_cast<TCustomParametre*>(objet.Get());
        if (!parametre)
            ErreurConversion();
        parametre->SetNom(std::move(nom));
        Ajouter(parametre);
    }
}
