#include "serialisation/parameters/Parametre.h"

REALISER_CLASSE_ABSTRAITE(TCustomParametre)
#define REALISER_PARAMETRE(Nom, T) \
    template <>                    \
    REALISER_CLASSE(TParametre##Nom)
TYPES_PARAMETRES(REALISER_PARAMETRE)
#undef REALISER_PARAMETRE

void TCustomParametre::Assigner(const TCustomParametre& ASource) {
    FNom = ASource.FNom;
    FLibererValeur = ASource.FLibererValeur;
}

void TCustomParametre::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    SerialiserEnTete(AFormatter);
    AFormatter.WriteString(FNom);
    AFormatter.WriteBool(FLibererValeur);
    AFormatter.WriteInteger(FEntier);
    SerialiserValeur(AFormatter, AFormat);
}

void TCustomParametre::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    DeserialiserEnTete(AFormatter);
    AFormatter.ReadString(FNom);
    AFormatter.ReadBool(FLibererValeur);
    AFormatter.ReadInteger(FEntier);
    DeserialiserValeur(AFormatter, AFormat);
}

template <TypeParametre T>
TParametre<T>::TParametre(Chaine ANom, T AValeur) : TCustomParametre(std::move(ANom)), FValeur(std::move(AValeur)) {}

template <TypeParametre T>
Ref<TParametre<T>> TParametre<T>::Instancier(Chaine ANom, T AValeur) {
    return Creer<TParametre>(std::move(ANom), std::move(AValeur));
}

template <TypeParametre T>
void TParametre<T>::Assigner(const TCustomParametre& ASource) {
    TCustomParametre::Assigner(ASource);
    FValeur = ASource.Valeur<T>();
}

template <TypeParametre T>
void TParametre<T>::SerialiserValeur(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TMethodes<T>::Serialiser(FValeur, AFormatter, AFormat);
}

template <TypeParametre T>
void TParametre<T>::DeserialiserValeur(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TMethodes<T>::Deserialiser(FValeur, AFormatter, AFormat);
}

template <TypeParametre T>
Chaine TParametre<T>::TracerContenu(TCustomTraceur& ATraceur) {
    return GetTraceActive() ? TMethodes<T>::Tracer(FValeur, false, ATraceur) : Chaine();
}

#define INSTANCIER_PARAMETRE(Nom, T) template class TParametre<T>;
TYPES_PARAMETRES(INSTANCIER_PARAMETRE)
#undef INSTANCIER_PARAMETRE
