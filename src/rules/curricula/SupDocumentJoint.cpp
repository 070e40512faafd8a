/*
 * Answers questions about attached documents by going from a document's number to that of its
 * external file, and makes up successive names for the copy of a file. The document methods keep
 * no state and ask the tables at each call. A TNomCopie counts its tries instead, so one object
 * serves for one copy: each call gives the next name, until the maximum number of tries is
 * reached.
 */
#include "rules/curricula/SupDocumentJoint.h"

#include "foundation/text/ChainesUtiles.h"
#include "objects/tables/documents/TableCP_FichierExterne.h"
#include "objects/tables/documents/TableSy_DocumentJoint.h"
#include "platform/text/Format.h"
#include "platform/text/Texte.h"

TEXTE_TRADUISIBLE(SupDocumentJoint, Copie, u"Copie");

namespace {

constexpr Cardinal GenreDesDocuments = 1;

Cardinal FichierDe(Cardinal ADocument) {
    return XiSy<TXiDocumentJoint>().GetArticleOuErreur(ADocument).NumeroFichierExterne;
}

}  // namespace

TableauCardinal TDocumentJoint::ListeDocumentsJointsDeRessource(Cardinal ANumeroRessource) {
    return XiSy<TXiDocumentJoint>().DocumentsDeLaRessource(ANumeroRessource);
}

// The path is worked out from the teacher and the name, so this needs no document number and
// doesn't raise through FichierDe.
bool TDocumentJoint::IlYAUnDocumentJointDeProfesseurEtNom(Cardinal ANumeroProfesseur, const Chaine& ANomDocumentJoint) {
    Chaine chemin = XiSy<TXiDocumentJoint>().CheminRelatifDocument(ANumeroProfesseur, ANomDocumentJoint);
    return XiSy<TXiFichierExterne>().FichierExiste(GenreDesDocuments, chemin);
}

Chaine TDocumentJoint::StrNomDocument(Cardinal ANumero) {
    return XiSy<TXiFichierExterne>().CheminRelatifAffiche(FichierDe(ANumero));
}

Chaine TDocumentJoint::StrDocumentsJointsRessourceNumero(Cardinal ANumeroRessource) {
    TableauChaine noms;
    for (Cardinal document : ListeDocumentsJointsDeRessource(ANumeroRessource))
        noms.push_back(StrNomDocument(document));
    return JoindreChaines(u", ", noms);
}

Chaine TDocumentJoint::CheminRelatifDocument(Cardinal ANumero, bool AAvecRepertoireGenre) {
    return XiSy<TXiFichierExterne>().CheminFichier(FichierDe(ANumero), AAvecRepertoireGenre);
}

Int64 TDocumentJoint::TailleFichier(Cardinal ANumero) {
    return XiSy<TXiFichierExterne>().TailleFichier(FichierDe(ANumero));
}

Integer TDocumentJoint::RangDocumentJoint(Cardinal ANumero) {
    return XiSy<TXiFichierExterne>().RangDuFichier(FichierDe(ANumero));
}

TNomCopie::TNomCopie(Chaine ANomOrigine, Integer ATailleMaxi, Integer ANombreMaxEssai, bool AUniquementNumero)
    : FNomOrigine(std::move(ANomOrigine)),
      FChaineCopie(AUniquementNumero ? Chaine() : u" - " + RS_Copie.Texte() + u' '),
      FTailleMaxi(ATailleMaxi),
      FNombreMaxEssai(ANombreMaxEssai) {}

Chaine TNomCopie::ProchainNomDestination() {
    // Counted before the test below, so that a call that gives an empty name also brings the
    // maximum nearer.
    ++FEssai;
    if (FNomOrigine.empty() || FTailleMaxi < std::ssize(FChaineCopie) + 4)
        return {};
    Chaine suffixe = FChaineCopie;
    if (FEssai > 1 || suffixe.empty())
        suffixe += Formater(u" (%d)", FEssai);
    // The suffix is kept whole and the name gives way: with a limit of 20, "Programme annuel"
    // becomes "Programme a - Copie", then "Program - Copie  (2)". Stopping at 0 matters because a
    // negative length, cast to std::size_t, would keep the whole name.
    Integer reste = std::max(FTailleMaxi - Integer(suffixe.size()), 0);
    return Chaine(SansBlancs(FNomOrigine.substr(0, std::size_t(reste)) + suffixe));
}
