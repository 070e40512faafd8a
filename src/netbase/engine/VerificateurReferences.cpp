#include "netbase/engine/VerificateurReferences.h"

#include "netbase/engine/ErreursNetBase.h"
#include "objects/engine/ErreursXi.h"
#include "serialisation/options/OptionsLibrairies.h"

TEXTE_TRADUISIBLE(VerificateurReferences, ReferencesInvalides,
                  u"Des articles en désignent d'autres qui n'existent pas");

bool TVerificateurReferences::EstActif() const {
    return OptionsLibrairies.netbase.verificationpostlecture;
}

Ref<IResultat> TVerificateurReferences::Verifier(TOptionsVerification& AOptions) {
    Ref<IResultat> erreur;
    for (Cardinal i = 0; i < FBase.NbTables(); ++i) {
        const TXiClientServeur_& table = FBase.GetTableFromIndex(i);
        for (Cardinal numero : table.TousLesNumeros()) {
            try {
                table.VerifierReferences(table.GetArticle(numero));
            } catch (const EExceptionReferencementInvalide& e) {
                AjouterResultatAErreurFmt(
                    Creer<TErreur>(Formater(u"IDENT = %d : %s", table.IdentDeNumero(numero), e.Message())), erreur,
                    RS_ReferencesInvalides);
                if (AOptions.Options.Contient(OV_ArreterPremiereErreur))
                    return erreur;
            }
        }
    }
    return erreur;
}
