#pragma once
// A tree of properties as the children of an XML element, which options files hold:
//
//     <Proprietes nom="reseau"><Cardinal nom="TaillePaquetsFlux" val="64"/></Proprietes>
#include "platform/text/Xml.h"
#include "serialisation/options/SauvegardeurProprietes.h"

CLASSE_EXCEPTION(EExceptionSauvegardeurXML, EExceptionSauvegardeur);

class TSauvegardeurXML : public TSauvegardeur {
public:
    explicit TSauvegardeurXML(TNoeudXml ANode) : FNode(ANode) {}

    // Stops at the first element that is no value, with EExceptionSauvegardeurXML or EConvertError, or that comes twice, with
    // EListError; what it read before stays in the tree.
    Integer Lire(TProprietes& AProps) override;
    void Ecrire(const TProprietes& AProps) override;
    void Rewind() override {}

    static Integer LireXML(TProprietes& AProps, TNoeudXml ANode) { return TSauvegardeurXML(ANode).Lire(AProps); }
    static void EcrireXML(const TProprietes& AProps, TNoeudXml ANode) { TSauvegardeurXML(ANode).Ecrire(AProps); }
    static Integer MettreAJourXML(TProprietes& APropsRef, TNoeudXml ANode, TProprietes* APropsInconnues = nullptr) {
        return TSauvegardeurXML(ANode).MettreAJour(APropsRef, APropsInconnues);
    }

private:
    TNoeudXml FNode;
};
