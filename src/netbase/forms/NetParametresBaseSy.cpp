#include "netbase/forms/NetParametresBaseSy.h"

#include "netbase/engine/NetBase.h"
#include "platform/text/Texte.h"

bool TEchangeParametres::Depuis(Byte AMajeure, Byte AMineure, Byte ARevision) const {
    return !FVersionLue || FVersionLue->Couper(3) >= TypeVersion{{AMajeure, AMineure, ARevision}};
}

Integer TEchangeParametres::Nombre(Integer ANombre, Integer AOctetsParElement) {
    if (EnLecture())
        return LireNombre(Formatter, AOctetsParElement);
    Formatter.WriteInteger(ANombre);
    return ANombre;
}

void TEchangeParametres::Canari() {
    if (EnLecture())
        TNetParametresBase::LireCanaryParametres(Formatter);
    else
        TNetParametresBase::EcrireCanaryParametres(Formatter);
}

void TEchangeParametres::Echanger(Boolean& AValeur) {
    EnLecture() ? Formatter.ReadBool(AValeur) : Formatter.WriteBool(AValeur);
}

void TEchangeParametres::Echanger(Chaine& AValeur) {
    EnLecture() ? Formatter.ReadString(AValeur) : Formatter.WriteString(AValeur);
}

void TEchangeParametres::Echanger(TypeEnsembleInteger& AValeur) {
    std::vector<Integer> elements = AValeur.Items();
    elements.resize(std::size_t(Nombre(AValeur.Count(), sizeof(Integer))));
    for (Integer& element : elements)
        Echanger(element);
    AValeur = std::move(elements);
}

void TEchangeParametres::EchangerOctets(void* AValeur, Integer ATaille) {
    EnLecture() ? Formatter.ReadBuffer(AValeur, ATaille) : Formatter.WriteBuffer(AValeur, ATaille);
}

Chaine TExportParametres::NomColonne(const char* ANom) {
    return DeAscii(ANom);
}

void TExportParametres::Exporter(const Chaine& ANom, const ValeurNet& AValeur, const DescriptionType& AType,
                                 const OptionColonne& AOption) {
    if (Ligne)
        RemplirColonne(FTable.GetChampDepuisIndex(FColonne++), AValeur, AType, AOption);
    else
        FTable.AjouterChamp(CreerColonne(ANom, AType, AOption));
}

TNetParametresBaseSy::TNetParametresBaseSy(TNetBase& ANetBase, TParametresBase& ABloc,
                                           const ClasseNetParametres& AClasse)
    : TNetParametresBase(ANetBase, &ABloc, DeAscii(AClasse.Nom)), FClasse(AClasse) {}

TBaseXi& TNetParametresBaseSy::BaseDe(const TNetBase& ANetBase) {
    return ANetBase.BaseXi();
}

bool TNetParametresBaseSy::ChangeDeGrille(const TEchangeParametres& AFlux) const {
    return AFlux.EnLecture() && NetBase().EstDansEtat(ENB_ConversionGrille);
}

void TNetParametresBaseSy::LireEntete(IBinaryFormatter& AFormatter) {
    if (NetBase().GetVersion() >= NommeDepuis())
        TNetParametresBase::LireEntete(AFormatter);
    TEchangeParametres lecture(AFormatter, &NetBase().GetVersion());
    Echanger(lecture);
}

void TNetParametresBaseSy::EcrireEntete(IBinaryFormatter& AFormatter) {
    TNetParametresBase::EcrireEntete(AFormatter);
    TEchangeParametres ecriture(AFormatter, nullptr);
    Echanger(ecriture);
}

bool TNetParametresBaseSy::DeclarerStructureSQL(TStructureTable& ATable) const {
    if (!FClasse.NomSQL)
        return false;
    ATable.NomTable = u"SYV_PARAM_BASES_" + DeAscii(FClasse.NomSQL);
    TExportParametres description(ATable, 0);
    Exporter(description);
    return true;
}

void TNetParametresBaseSy::EcrireValeursSQL(TStructureTable& ALigne, Integer ANumeroLigne) const {
    if (ANumeroLigne < 1 || ANumeroLigne > NombreLignesSQL())
        ErreurEtendue();
    TExportParametres ligne(ALigne, ANumeroLigne);
    Exporter(ligne);
}
