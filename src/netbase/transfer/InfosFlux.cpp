#include "netbase/transfer/InfosFlux.h"

#include "transport/orders/RequeteReseau.h"

TEXTE_TRADUISIBLE(InfosFlux, Initialisation, u"Initialisation du transfert ...");
TEXTE_TRADUISIBLE(InfosFlux, Transfert, u"Transfert en cours ...");
TEXTE_TRADUISIBLE(InfosFlux, TransfertBase, u"Transfert de la base en cours ...");
TEXTE_TRADUISIBLE(InfosFlux, TransfertParametres, u"Transfert des paramètres utilisateur en cours ...");

REALISER_CLASSE(TInfosFlux)
REALISER_CLASSE(TInfosProductionFluxNetBase)
REALISER_CLASSE(TInfosFluxNetBaseProduit)
REALISER_CLASSE(TInfosFluxParametresUtilisateur)
REALISER_CLASSE(TInfosExploitationFluxNetBase)

namespace {

constexpr const DescriptionType& TypeNoms = Decrit<TableauChaine>::Type;
constexpr const DescriptionType& TypeGenreBase = Decrit<TypeGenreBaseDemandee>::Type;

}  // namespace

Chaine TInfosFlux::GetLibelleInitialisation() const {
    return RS_Initialisation;
}

Chaine TInfosFlux::GetLibelleTransfert() const {
    return RS_Transfert;
}

void TInfosFlux::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteBool(SansCompression);
}

void TInfosFlux::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.ReadBool(SansCompression);
}

Chaine TInfosProductionFluxNetBase::GetLibelleTransfert() const {
    return RS_TransfertBase;
}

void TInfosProductionFluxNetBase::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TInfosFlux::Serialiser(AFormatter, AFormat);
    TRequeteReseau::EcrireOctets(AFormatter, Empreintes);
    AFormatter.Write(&NomsDonneesFiltrees, TypeNoms);
}

void TInfosProductionFluxNetBase::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TInfosFlux::Deserialiser(AFormatter, AFormat);
    TRequeteReseau::LireOctets(AFormatter, Empreintes);
    AFormatter.Read(&NomsDonneesFiltrees, TypeNoms);
}

void TInfosFluxNetBaseProduit::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TInfosFlux::Serialiser(AFormatter, AFormat);
    AFormatter.WriteString(NomFichier);
    AFormatter.WriteBool(FluxMinimal);
}

void TInfosFluxNetBaseProduit::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TInfosFlux::Deserialiser(AFormatter, AFormat);
    AFormatter.ReadString(NomFichier);
    AFormatter.ReadBool(FluxMinimal);
}

Chaine TInfosFluxParametresUtilisateur::GetLibelleTransfert() const {
    return RS_TransfertParametres;
}

void TInfosFluxParametresUtilisateur::Serialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.WriteByte(GenreUtilisateur);
    AFormatter.WriteCardinal(IdentUtilisateur);
    AFormatter.WriteCardinal(IdentUtilisateurEtendu);
    AFormatter.Write(&GenreBaseDemandee, TypeGenreBase);
    AFormatter.WriteString(IdentifiantBase);
}

void TInfosFluxParametresUtilisateur::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation&) {
    AFormatter.ReadByte(GenreUtilisateur);
    AFormatter.ReadCardinal(IdentUtilisateur);
    AFormatter.ReadCardinal(IdentUtilisateurEtendu);
    AFormatter.Read(&GenreBaseDemandee, TypeGenreBase);
    AFormatter.ReadString(IdentifiantBase);
}

Chaine TInfosExploitationFluxNetBase::GetLibelleTransfert() const {
    return RS_TransfertBase;
}

void TInfosExploitationFluxNetBase::Serialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TInfosFlux::Serialiser(AFormatter, AFormat);
    AFormatter.Write(&NomsDonnees, TypeNoms);
    AFormatter.WriteBool(AvecFluxAnnexe);
}

void TInfosExploitationFluxNetBase::Deserialiser(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TInfosFlux::Deserialiser(AFormatter, AFormat);
    AFormatter.Read(&NomsDonnees, TypeNoms);
    AFormatter.ReadBool(AvecFluxAnnexe);
}
