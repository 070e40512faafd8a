#pragma once
// The failures of the replicated base and of the transport. Each carries a result, usually a TErreur with the text:
//     throw EExceptionLectureFichier(Creer<TErreur>(RS_Canari));
#include "serialisation/results/Resultat.h"

// clang-format off
#define EXCEPTIONS_NET(M)                                                                                            \
    M(EExceptionNet, EResultat)                                    /* an operation fails in general */               \
    M(EExceptionAbandonUtilisateur, EExceptionNet)                 /* the user gave up a long operation */           \
    M(EExceptionDeserializationNetDonnee, EExceptionNet)           /* a data item can't be read back… */             \
    M(EExceptionSerializationNetDonnee, EExceptionNet)             /* … or written */                                \
    M(EExceptionLectureStream, EExceptionNet)                                                                        \
    M(EExceptionLectureFichier, EExceptionNet)                                                                       \
    M(EExceptionFormatFichierInconnu, EExceptionNet)                                                                 \
    M(EExceptionFichierManquant, EExceptionNet)                                                                      \
    M(EExceptionLectureCommandesSurConversion, EExceptionNet)      /* commands met while reading a converted base */ \
    M(EExceptionEcritureFichier, EExceptionNet)                                                                      \
    M(EExceptionEcritureFichierPhysique, EExceptionEcritureFichier) /* the disk refused */                           \
    M(EExceptionEcritureCommande, EExceptionNet)                                                                     \
    M(EExceptionSerialisationArticle, EExceptionNet)                                                                 \
    M(EExceptionDeserialisationArticle, EExceptionNet)                                                               \
    M(EExceptionVerrouillageFichier, EExceptionNet)                                                                  \
    M(EExceptionControlePostLecture, EExceptionNet)                                                                  \
    M(EExceptionArretServeurNecessaire, EExceptionNet)             /* the server can't go on safely */
// clang-format on

#define DECLARER_EXCEPTION_NET(E, Base) EXCEPTION_SERIALISABLE(E, Base);
EXCEPTIONS_NET(DECLARER_EXCEPTION_NET)
#undef DECLARER_EXCEPTION_NET

enum TypeCauseAbandonLecture : Byte {
    PasDErreur,
    DateModifiee,
    VersionUlterieure,
    VersionTropAncienne,
    BaseNonConsultable,
    ResterSilencieux,  // the reader gives up without a message
    ErreurInconnue,
    CommandeSurConversion
};

// The reading of a base or an order was given up. The cause stays in the process.
class EExceptionAbandonLecture : public EExceptionNet {
    CLASSE_EXCEPTION_SERIALISABLE(EExceptionAbandonLecture, EExceptionNet)
    explicit EExceptionAbandonLecture(TypeCauseAbandonLecture ACause = PasDErreur, Ref<IResultat> AErreur = nullptr)
        : EExceptionNet(std::move(AErreur)), Cause(ACause) {}

    // Who reads a base tells the cause in words of its own: a message, and a title for it.
    using EExceptionNet::ChangerMessage;

    TypeCauseAbandonLecture Cause;
    Chaine Titre;
};
