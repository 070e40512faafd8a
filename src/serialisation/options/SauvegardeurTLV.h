#pragma once
// A tree of properties as a binary document, in which each value has a tag, a length and its bytes. Documents lie in
// the middle of other streams, so nothing is read beyond their end.
//
//     document   "TLVtlv", Integer count, entries
//     entry      Integer length, name in UTF-8, Byte TypeTypeProp, then a document for a tree, else Integer length, value
#include "platform/files/Flux.h"
#include "serialisation/options/SauvegardeurProprietes.h"

CLASSE_EXCEPTION(EExceptionSauvegardeurTLV, EExceptionSauvegardeur);

class TSauvegardeurTLV : public TSauvegardeur {
public:
    // It works from the stream's position.
    explicit TSauvegardeurTLV(TFlux& AStream) : FStream(AStream) {}

    // Answers how many entries had an unknown tag; one whose length doesn't fit its kind is dropped without a word.
    // Raises EExceptionSauvegardeurTLV, or EReadError at the end of the stream; what was read before stays in the tree.
    Integer Lire(TProprietes& AProps) override { return LireDocument(AProps, 1); }
    void Ecrire(const TProprietes& AProps) override;
    void Rewind() override { FStream.DefinirPosition(0); }

    static Integer LireTLV(TProprietes& AProps, TFlux& AStream) { return TSauvegardeurTLV(AStream).Lire(AProps); }
    static void EcrireTLV(const TProprietes& AProps, TFlux& AStream) { TSauvegardeurTLV(AStream).Ecrire(AProps); }
    static Integer MettreAJourTLV(TProprietes& APropsRef, TFlux& AStream, TProprietes* APropsInconnues = nullptr) {
        return TSauvegardeurTLV(AStream).MettreAJour(APropsRef, APropsInconnues);
    }

private:
    Integer LireDocument(TProprietes& AProps, std::size_t ANiveau);
    Integer LireEntree(TProprietes& AProps, std::size_t ANiveau);
    Octets LireOctets(Integer ANombre);
    Integer LireInteger();

    void EcrireValeur(const TypeValeurProp& AValeur);
    void EcrireAvecTaille(VueOctets AOctets);

    TFlux& FStream;
};
