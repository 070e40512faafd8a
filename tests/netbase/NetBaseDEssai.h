/*
 * Gives the tests a complete small base and the means to feed it, read it and make it fail. The
 * fixture's list asks Instanciateur for a pair, a BaseXi with the objects and a NetBase that reads
 * and writes them, and NetTable moves each article between the two through a container. Bloc,
 * Donnee and Debut build files byte by byte, which Recevoir loads from a stream and Ouvrir from
 * disk. Markers such as the text "local" and the hooks of Instanciateur let a test cause an error
 * at a chosen moment.
 */
#pragma once
// The smallest replicated base: titles, whose layout changed with version 9, a table of countries since version 10, and one
// parameter block. The fixture has a folder of its own, a journal that it can read, and the bytes of files written by hand.
#include "Dossier.h"
#include "foundation/product/InformationApplicationSy.h"
#include "foundation/tracing/I_JournalEvenements.h"
#include "netbase/engine/ErreursNetBase.h"
#include "netbase/engine/NetBaseTrans.h"
#include "netbase/engine/NetDonneeParametresBase.h"
#include "netbase/engine/NetXi.h"
#include "netbase/engine/ResultatBase.h"
#include "netbase/file/FichierNetBase.h"
#include "netbase/file/SupFormatters.h"
#include "netbase/forms/PlanningStocke.h"
#include "netbase/lifecycle/InstanciateurBase.h"
#include "netbase/lifecycle/ListeNetBases.h"
#include "objects/parameters/ParametresSy_Temps.h"
#include "objects/tables/establishment/TableSy_Civilite.h"
#include "objects/tables/establishment/TableSy_Pays.h"
#include "serialisation/journals/JournalEvenements.h"

extern const ClasseXi Classe_TXiCivilite, Classe_TXiPays;

// A component in the registry, for the time of a test.
template <class I>
struct Publiee {
    // The destructor removes whatever stands under I::Id, so two of these for one interface must
    // not overlap.
    explicit Publiee(const Ref<I>& AComposant) {
        TSingletonDictionnaireExtensions::Objet().AjouterExtension(I::Id, AComposant);
    }
    ~Publiee() { TSingletonDictionnaireExtensions::Objet().SupprimerExtension(I::Id); }
};

struct JournalDEssai : TJournaux {
    JournalDEssai() : TJournaux({}) {}
    // Keeps only the information and the detail of each entry, on lines of their own, for Contient
    // to search.
    void Ecrire(VueChaine, VueChaine, VueChaine AInfos, VueChaine ADetail, Cardinal) override {
        Texte += EnUtf8(AInfos) + "\n" + EnUtf8(ADetail) + "\n";
    }
    bool Contient(std::string_view AExtrait) const { return Texte.find(AExtrait) != std::string::npos; }
    std::string Texte;
};

// All its texts, one a line.
inline std::string Textes(const Ref<IResultat>& AResultat) {
    // A null result gives an empty text, and the loop below then runs over an empty list.
    std::string textes = AResultat ? EnUtf8(AResultat->Libelle()) : "";
    for (const Ref<IResultat>& resultat : AResultat ? AResultat->GetTousLesResultats() : std::vector<Ref<IResultat>>())
        textes += "\n" + EnUtf8(resultat->Libelle());
    return textes;
}

// Those of the result or of the exception that an operation ends with.
inline std::string Echec(const std::function<void()>& AOperation) {
    // EResultat comes first because it carries a whole result, with texts that what() alone
    // wouldn't give. Other kinds of exception pass through to the test.
    try {
        AOperation();
    } catch (const EResultat& e) {
        return Textes(e.GetResultat());
    } catch (const Exception& e) {
        return e.what();
    }
    return "no failure";
}

// IsSubstring wants the extract first, so the arguments are swapped; a failure prints both texts.
#define EXPECT_CONTIENT(Texte, Extrait) EXPECT_PRED_FORMAT2(testing::IsSubstring, Extrait, Texte)

namespace petite {

struct BaseXi : TBaseXi {
    using TBaseXi::TBaseXi;
    void CreerParametres() override { AjouterParametres(std::make_unique<TParametresTemps>()); }
    void CreerTables() override {
        AjouterTable(Classe_TXiCivilite);
        AjouterTable(Classe_TXiPays);
    }
};

// An ident and a text. The text "local" can't be written; "douteux" is read with an error, "perdu" is left out.
template <class T, Chaine T::*Champ>
struct NetTable : TNetXi {
    // The form in which an article is stored, between the file and the record. The casts below
    // rely on CreerConteneur making this very type.
    struct Stocke : TConteneurArticle {
        Cardinal Ident = 0;
        Chaine Texte;
    };
    using TNetXi::TNetXi;

    Chaine NomDeLaClasse() const override { return u"TNetEssai"; }
    std::unique_ptr<TConteneurArticle> CreerConteneur() const override { return std::make_unique<Stocke>(); }
    Integer TailleEnregistrement() const override { return 8; }
    // The change of layout with version 9: from then on a check value stands before each article,
    // so bytes written by hand for an older version must leave it out.
    bool AvecCanariArticle() const override { return NetBase().GetVersion().VersionMajeure() >= 9; }
    void LireArticle(IFormatter& AFormatter, TConteneurArticle& AConteneur) override {
        // The order must be the same as in EcrireArticle, as nothing in the bytes tells the fields
        // apart.
        AFormatter.ReadCardinal(static_cast<Stocke&>(AConteneur).Ident);
        AFormatter.ReadString(static_cast<Stocke&>(AConteneur).Texte);
    }
    void EcrireArticle(IFormatter& AFormatter, const TConteneurArticle& AConteneur) override {
        AFormatter.WriteCardinal(static_cast<const Stocke&>(AConteneur).Ident);
        AFormatter.WriteString(static_cast<const Stocke&>(AConteneur).Texte);
    }
    Ref<IResultat> DeserialiserEnregistrement(const TConteneurArticle& AConteneur, void* ARecord,
                                              TypeOperationArticle) override;
    Ref<IResultat> SerialiserEnregistrement(const void* ARecord, TConteneurArticle& AConteneur, Cardinal) override {
        const T& article = *static_cast<const T*>(ARecord);
        // Thrown before the container is touched, so nothing of the refused article is left in it.
        if (article.*Champ == u"local")
            throw EExceptionSerialisationArticle(Creer<TErreur>(u"Article local"));
        static_cast<Stocke&>(AConteneur).Ident = article.Ident;
        static_cast<Stocke&>(AConteneur).Texte = article.*Champ;
        return nullptr;
    }
    void AvantOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero, const void*) override {
        // Keeps a trace in the order of the calls, such as "avant1:4 apres1:4 ", where 1 is the
        // operation's value and 4 the article's number.
        Operations += "avant" + std::to_string(AOperation) + ":" + std::to_string(ANumero) + " ";
    }
    void ApresOperationArticle(TypeOperationArticle AOperation, Cardinal ANumero) override {
        Operations += "apres" + std::to_string(AOperation) + ":" + std::to_string(ANumero) + " ";
    }

    std::string Operations;
};
using NetCivilite = NetTable<TypeCivilite, &TypeCivilite::Nom>;

template <class T, Chaine T::*Champ>
Ref<IResultat> NetTable<T, Champ>::DeserialiserEnregistrement(const TConteneurArticle& AConteneur, void* ARecord,
                                                              TypeOperationArticle) {
    const Stocke& stocke = static_cast<const Stocke&>(AConteneur);
    // The record is filled before the text is examined, so a doubtful article still has its values
    // when the error is returned.
    static_cast<T*>(ARecord)->Ident = stocke.Ident;
    static_cast<T*>(ARecord)->*Champ = stocke.Texte;
    if (stocke.Texte == u"perdu")
        return Creer<TErreurAbandonLectureArticle>(u"Perdu");
    return stocke.Texte == u"douteux" ? Creer<TErreur>(u"Douteux") : nullptr;
}

struct NetTemps : TNetParametresBase {
    // The code TPS is the key by which Fichier finds this block again; both must change together.
    explicit NetTemps(TNetBase& ABase)
        : TNetParametresBase(ABase, &ABase.BaseXi().Parametres<TParametresTemps>(), u"TPS") {}
    // The cast holds because the constructor passes a TParametresTemps and nothing else.
    TParametresTemps& Temps() const { return static_cast<TParametresTemps&>(*GetParametres()); }
    void LireEntete(IBinaryFormatter& AFormatter) override {
        // The common part comes first, then the number of places; EcrireEntete keeps the same
        // order. In the bytes of Debut, 24 is what ReadInteger finds after TPS.
        TNetParametresBase::LireEntete(AFormatter);
        Integer places = 0;
        AFormatter.ReadInteger(places);
        Temps().PlacesParJour = places;
    }
    void EcrireEntete(IBinaryFormatter& AFormatter) override {
        TNetParametresBase::EcrireEntete(AFormatter);
        AFormatter.WriteInteger(Temps().PlacesParJour);
    }
};

struct Fichier : TFichierNetBase {
    explicit Fichier(TNetBase& ABase) : TFichierNetBase(ABase, u".syv") {}
    // Looks the block up at each call, through the base, so it works only once InstancierNetTables
    // has added it.
    TNetParametresBase& Temps() const {
        TNetDonneeParametresBase* blocs = TNetDonneeParametresBase::De(GetNetBase());
        if (!blocs)
            ErreurAccesNul();
        return *blocs->GetParametre(u"TPS");
    }
    Ref<IResultat> LireParametres(IBinaryFormatter& AFormatter) override {
        // The comma runs the reading first and then returns null, meaning no error; a failure
        // shows as an exception.
        return Temps().LireEntete(AFormatter), nullptr;
    }
    Ref<IResultat> EcrireParametres(IBinaryFormatter& AFormatter) override {
        return Temps().EcrireEntete(AFormatter), nullptr;
    }
};

struct NetBase : TNetBaseTrans {
    using TNetBaseTrans::TNetBaseTrans;
    void InstancierNetTables() override {
        // The parameter block is added first, then the tables, which is also the order of the data
        // in the files built below. PAYS carries 10.0.0, the version that brought it.
        auto blocs = CreerUnique<TNetDonneeParametresBase>(*this);
        blocs->AjouterParametres(CreerUnique<NetTemps>(*this));
        AjouterParametresBase(std::move(blocs));
        CreerNetTable(ClasseNet<NetCivilite>, Table<TXiCivilite>, {}, u"CIVILITE");
        CreerNetTable(ClasseNet<NetTable<TypePays, &TypePays::Nom>>, Table<TXiPays>, {{10, 0, 0}}, u"PAYS");
    }
    std::unique_ptr<TNetBase> CreerMemeClasse(const TypeCreationNetBase& ACreation) const override {
        return CreerUnique<NetBase>(ACreation);
    }
    Integer VerifierVersion(const TypeIdentificationFichier& AFichier, Ref<IResultat>& AErreur) override {
        Integer verdict = TNetBaseTrans::VerifierVersion(AFichier, AErreur);
        // Only a verdict of 0 for a file with this code is turned into 1; other verdicts from the
        // parent class pass unchanged.
        return verdict == 0 && AFichier.Code == CI_VersionLue ? 1 : verdict;
    }
};

struct Instanciateur : TCustomInstanciateurBase {
    TypeCoupleBaseXiNetBase Instancier(Integer ANumero) override {
        // The NetBase keeps a plain pointer to the BaseXi, so the BaseXi is made first and both
        // are handed over as a pair.
        auto baseXi = CreerUnique<BaseXi>(ANumero);
        auto netBase =
            CreerUnique<NetBase>(TypeCreationNetBase{.Numero = ANumero, .Instanciateur = this, .BaseXi = baseXi.get()});
        if (ApresInstanciation)
            ApresInstanciation(*netBase);
        return {std::move(baseXi), std::move(netBase)};
    }
    Ref<IInterlocuteur> GetInterlocuteur() const override { return nullptr; }
    TListeNetFormatterClass CreerListeFormatters() override { return TListeNetFormatterClassSy(); }
    std::unique_ptr<TFichierNetBase> CreerFichierParametres(TNetBase& ABase) override {
        return std::make_unique<Fichier>(ABase);
    }
    void Publier(TNetBase& ABase) override {
        // The hook runs after the real publication, so a test can act, or throw, when the base is
        // already visible.
        TCustomInstanciateurBase::Publier(ABase);
        if (PendantPublication)
            PendantPublication();
    }

    // Both hooks are optional: they are tested before use, and an empty one changes nothing.
    std::function<void(TNetBase&)> ApresInstanciation;
    std::function<void()> PendantPublication;
};

constexpr Cardinal Canari = 0x69547241;
// 38 characters with the braces, which is the length given to CourteAnsi in Debut.
constexpr const char* Identite = "{62BE2A43-0F1D-4E0B-9C6B-2A5D1C0E7F11}";

inline OctetsStockes Bloc(const OctetsStockes& AEntete, const Octets& AContenu) {
    // The length stands between the header and the content, so it always fits the content given,
    // even one made wrong on purpose.
    return OctetsStockes(AEntete, Integer(AContenu.size()), AContenu);
}
inline OctetsStockes Donnee(const char* ANom, const Octets& AContenu, const char* AClasse = "TNetEssai") {
    return Bloc(OctetsStockes("DATA", ANom, AClasse), AContenu);
}
// The headers, the parameters with 24 places a day, and "PARAMBASE".
inline OctetsStockes Debut(Integer ANombreDonnees, std::array<Cardinal, 4> AVersion = {10, 0, 5, 3}) {
    // ANombreDonnees counts PARAMBASE as well, which this function already writes: a file with
    // CIVILITE and PAYS needs 3.
    return OctetsStockes(Word(2120), Byte(1), Byte(1), CourteAnsi("SYLVARO", 255), AVersion, ANombreDonnees,
                         CourteAnsi(Identite, 38), Byte(0), Bloc(OctetsStockes("PARAM"), OctetsStockes("TPS", 24)),
                         Donnee("PARAMBASE", {}, "TNetDonneeParametresBase"));
}
inline OctetsStockes FichierDeDeuxTitres() {
    // Each title has its check value, its ident and its text: 3 is "M." and 7 is "Mme", as
    // ListeTitres shows them. PAYS is there without any article.
    return OctetsStockes(Debut(3), Donnee("CIVILITE", OctetsStockes(9, 2, Canari, 3, "M.", Canari, 7, "Mme")),
                         Donnee("PAYS", OctetsStockes(0, 0)));
}

class Essai : public testing::Test {
protected:
    Essai() { Liste.InstanciateurBase = Fabrique; }

    // Builds the stream as a sender would, with the name, the size and the bytes of the file, then
    // prepares a base from it and installs it as number 0.
    TNetBase& Recevoir(const Octets& AFichier, const char* ANom = "D:\\Bases\\Lycee.syv") {
        TFluxMemoire flux(OctetsStockes(ANom, Integer(AFichier.size()), AFichier));
        return Liste.Installer(0, Liste.PreparerDepuisFlux(0, flux));
    }
    TNetBase& Ouvrir(const Octets& AFichier) {
        // Overwrites the file each time, so a test can open several versions one after the other
        // under the same name.
        RemplacerFichier(u"\\Bases\\Lycee.syv", AFichier);
        Liste.Instancier(0).OuvrirBase(u"\\Bases\\Lycee.syv");
        return Base();
    }
    Octets Ecrire() {
        TFluxMemoire flux;
        Base().EcrireFlux(CreerUnique<TBinaryFormatter>(flux).get());
        // Drops the first four bytes, the size of an Integer like the length that Recevoir puts
        // before a file, and returns the rest.
        return Octets(flux.Contenu().begin() + 4, flux.Contenu().end());
    }

    // A base of another class makes the cast throw. The reference is worth using only while the
    // list keeps this base, so it should be asked for again after a new one is installed.
    NetBase& Base() const { return dynamic_cast<NetBase&>(*Liste.GetNetBase(0)); }
    TXiCivilite& Titres() const { return Base().BaseXi().Xi<TXiCivilite>(); }
    // The cast isn't checked: it relies on InstancierNetTables having created CIVILITE with
    // NetCivilite.
    NetCivilite& NetTitres() const { return static_cast<NetCivilite&>(*Base().GetNetTableParNom(u"CIVILITE")); }
    TParametresTemps& Temps() const { return Base().BaseXi().Parametres<TParametresTemps>(); }
    Cardinal AjouterTitre(Chaine ANom) const {
        TypeCivilite titre{.Nom = std::move(ANom)};
        return Titres().Creer(titre);
    }
    // "3=M. 7=Mme "
    std::string ListeTitres() const {
        std::string liste;
        // Goes by ident, not by article number, so the text stays the same whatever the order of
        // insertion.
        for (Cardinal numero : Titres().NumerosDansLOrdreDesIdents())
            liste +=
                std::to_string(Titres().IdentDeNumero(numero)) + "=" + EnUtf8(Titres().GetArticle(numero)->Nom) + " ";
        return liste;
    }

    // The order of these members matters: Liste, being last, is destroyed first, while the
    // factory, the journal, the application and the folder it may use are still there.
    DossierDEssai Dossier;
    Publiee<IInformationApplication> Application{
        Creer<TInformationApplicationSy>(u"DIREVIRI", GenreApplication::PublicationWeb)};
    // Kept under its own type as well as published below, so that a test can read what the base
    // wrote to it.
    Ref<JournalDEssai> Journal = Creer<JournalDEssai>();
    Publiee<IJournauxEvenements> JournalPublie{Journal};
    Ref<Instanciateur> Fabrique = Creer<Instanciateur>();
    TListeNetBases Liste;
};

}  // namespace petite
