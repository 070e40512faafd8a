/*
 * Carries the change of an article as an operation number, then a binary stream embedded in that
 * of the command. Writing serialises the article into a formatter in memory and hands over its
 * stream. Reading keeps the stream in FADecoder and clears FArticle, and Article() decodes it at
 * the first request. The two LireFormat methods read layouts where the article stands directly in
 * the command, and so decode it at once.
 */
#include "netbase/forms/CommandeModificationArticle.h"

#include "serialisation/formatters/BinaryFormatter.h"

REALISER_CLASSE(TCommandeModificationArticle)
ALIAS_COMMANDE(TCommandeModificationArticle, u"MA")

namespace {

// Over a memory stream of its own.
std::unique_ptr<TBinaryFormatter> FormatterInterne(const IFormatter& AExterne) {
    // The encoding and the context are those of the outer formatter, so that the article is coded
    // on the same terms as the command around it.
    auto formatter = CreerUnique<TBinaryFormatter>(std::make_unique<TFluxMemoire>(), AExterne.GetEncoding());
    formatter->SetContexte(AExterne.GetContexte());
    return formatter;
}

IBinaryFormatter& Binaire(IFormatter& AFormatter) {
    auto* binaire = dynamic_cast<IBinaryFormatter*>(&AFormatter);
    // Only a binary formatter can embed a stream; with another kind the command can be neither
    // written nor read this way.
    if (!binaire)
        ErreurInterface();
    return *binaire;
}

}  // namespace

TCommandeModificationArticle::TCommandeModificationArticle() = default;

TCommandeModificationArticle::TCommandeModificationArticle(TNetXi& ATable, TypeOperationArticle AOperation,
                                                           Cardinal ANumero)
    : TCommandeModification(&ATable),
      FOperation(AOperation),
      FArticle(Creer<TArticleNetXiSerialise>(&ATable, ANumero)) {}

TCommandeModificationArticle::~TCommandeModificationArticle() = default;

TArticleNetXiSerialise& TCommandeModificationArticle::Article() {
    if (!FArticle) {
        // A decoding that failed has left the stream partly read, so each attempt starts from its
        // beginning. Without a decoder, Decoder(nullptr) makes an article whose ident is 0.
        if (FADecoder)
            FADecoder->GetStream().DefinirPosition(0);
        Decoder(FADecoder.get());
    }
    return *FArticle;
}

void TCommandeModificationArticle::Preparer() {
    try {
        Article();
    } catch (const std::exception&) {
        // The article is decoded again when it is asked for.
    }
}

void TCommandeModificationArticle::Decoder(IFormatter* AFormatter) {
    auto* table = dynamic_cast<TNetXi*>(&Donnee());
    if (!table)
        ErreurConversion();
    // Read into a local first: when Deserialiser raises, FArticle stays as it was, and no
    // half-read article is kept.
    Ref<TArticleNetXiSerialise> article = Creer<TArticleNetXiSerialise>(table);
    if (AFormatter)
        article->Deserialiser(*AFormatter, TFSComplet);
    FArticle = std::move(article);
}

void TCommandeModificationArticle::EcrireChangement(IFormatter& AFormatter) {
    std::unique_ptr<TBinaryFormatter> interne = FormatterInterne(AFormatter);
    // Before the operation is written, because Article() may still have to decode, and can raise.
    Article().Serialiser(*interne, TFSComplet);
    AFormatter.WriteInteger(FOperation);
    Binaire(AFormatter).WriteStream(interne->GetStream());
}

void TCommandeModificationArticle::LireOperation(IFormatter& AFormatter) {
    Integer operation = 0;
    AFormatter.ReadInteger(operation);
    FOperation = TypeOperationArticle(operation);
}

void TCommandeModificationArticle::LireChangement(IFormatter& AFormatter) {
    LireOperation(AFormatter);
    // An article from an earlier reading has to go, or Article() would return it instead of
    // decoding the new stream.
    FArticle = nullptr;
    FADecoder = FormatterInterne(AFormatter);
    Binaire(AFormatter).ReadStream(FADecoder->GetStream());
}

void TCommandeModificationArticle::EcrireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeModification::EcrireRequete(AFormatter, AFormat);
    EcrireChangement(AFormatter);
}

void TCommandeModificationArticle::LireRequete(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeModification::LireRequete(AFormatter, AFormat);
    LireChangement(AFormatter);
}

void TCommandeModificationArticle::EcrireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeModification::EcrireFichierCommandes(AFormatter, AFormat);
    EcrireChangement(AFormatter);
}

void TCommandeModificationArticle::LireFichierCommandes(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeModification::LireFichierCommandes(AFormatter, AFormat);
    LireChangement(AFormatter);
}

void TCommandeModificationArticle::LireFormatPlusFormat(IFormatter& AFormatter, const TFormatSerialisation& AFormat) {
    TCommandeModification::LireFormatPlusFormat(AFormatter, AFormat);
    LireOperation(AFormatter);
    // The article follows the operation in the outer stream itself and has to be consumed now, for
    // what comes after it to be read in step. A record that can't be read therefore fails this
    // reading, not a later request.
    Decoder(&AFormatter);
}

void TCommandeModificationArticle::LireFormatAvantArticleNetXiSerialise(IFormatter& AFormatter,
                                                                        const TFormatSerialisation& AFormat) {
    TCommandeModification::LireFormatAvantArticleNetXiSerialise(AFormatter, AFormat);
    LireOperation(AFormatter);
    Decoder(&AFormatter);
}
