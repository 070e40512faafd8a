#pragma once
// The reasons for an absence, with the letters and SMS that tell the student and the guardian.
#include "foundation/values/TypesGraphiques.h"
#include "objects/engine/TableXi.h"
#include "platform/text/Format.h"

// The labels of the two reasons that a planning starts with.
TEXTE_TRADUISIBLE(TableSy_MotifAbsence, MotifJustifie, u"Justifié");
TEXTE_TRADUISIBLE(TableSy_MotifAbsence, MotifInjustifie, u"Injustifié");

struct TypeMotifAbsence {
    Cardinal Ident = 0;
    TColor Couleur = 0;
    Chaine Libelle;
    Boolean EstJustifie = false;
    Boolean EstParDefaut = false;
    Cardinal LettreTypeEleve = 0;
    Cardinal LettreTypeResponsable = 0;
    Cardinal SMSTypeEleve = 0;
    Cardinal SMSTypeResponsable = 0;
};
DECRIRE(TypeMotifAbsence, Ident, Couleur, Libelle, EstJustifie, EstParDefaut, LettreTypeEleve, LettreTypeResponsable,
        SMSTypeEleve, SMSTypeResponsable)

struct TXiLettreType;
struct TXiSMSType;

struct TXiMotifAbsence : TXiClientServeur<TypeMotifAbsence> {
    Index ParLibelle{*this, {"Libelle"}, Unique};
    Index ParDefaut{*this, {"EstParDefaut"}};
    Index ParLettreTypeEleve{*this, {"LettreTypeEleve"}};
    Index ParLettreTypeResponsable{*this, {"LettreTypeResponsable"}};
    Index ParSMSTypeEleve{*this, {"SMSTypeEleve"}};
    Index ParSMSTypeResponsable{*this, {"SMSTypeResponsable"}};

    Reference LettreEleve{*this, "LettreTypeEleve", Table<TXiLettreType>, ZeroPermis};
    Reference LettreResponsable{*this, "LettreTypeResponsable", Table<TXiLettreType>, ZeroPermis};
    Reference SMSEleve{*this, "SMSTypeEleve", Table<TXiSMSType>, ZeroPermis};
    Reference SMSResponsable{*this, "SMSTypeResponsable", Table<TXiSMSType>, ZeroPermis};

    Cardinal MotifParDefaut() const { return ParDefaut.Chercher({.EstParDefaut = true}); }
    Cardinal MotifJustifie() const { return ParLibelle.Chercher({.Libelle = RS_MotifJustifie}); }
    Cardinal MotifInjustifie() const { return ParLibelle.Chercher({.Libelle = RS_MotifInjustifie}); }
    bool EstMotifJustifie(Cardinal ANumero) const { return GetArticleOuVide(ANumero).EstJustifie; }

    void ViderContenu(TypeMotifAbsence& ARecord) const override {
        constexpr TColor vertClair = 0x80FF80;
        ARecord = {.Couleur = vertClair, .EstJustifie = true};
    }
};
