/*
 * Checks how printing options, targets and page lists keep their values through writing, reading
 * and limits. Options travel through a TProprietes tree: Lier writes or reads them according to
 * its second argument, and reading changes just what the tree holds. A whole report goes further,
 * through XML text and back.
 */
#include "printing/OptionsImpression.h"

#include "Fenetres.h"
#include "platform/text/Texte.h"
#include "printing/CibleRapport.h"
#include "printing/CibleRapportImprimante.h"
#include "printing/ImprimableNoms.h"
#include "printing/Rapport.h"
#include "printing/RepartiteurBloc.h"
#include "serialisation/options/SauvegardeurXML.h"

TEST(OptionsImpression, WhatATreeLacksStaysAsItIs) {
    TOptionsRapport options;
    // The default of 236 pixels is 1 cm at 600 to the inch (600 / 2.54 = 236.2). Setting one side
    // leaves the other three alone.
    options.MargesPage.SetEnPixels(&TMarges::Gauche, 40);
    EXPECT_EQ(options.MargesPage.EnPixels(), QMargins(40, 236, 236, 236));
    TProprietes proprietes;
    // 2.54 cm make one inch, hence the 600 pixels expected below. Gauche isn't in the tree, so it
    // keeps its 40.
    proprietes.Ajouter(u"Page.Marges.Haut", Extended(2.54));  // always in centimetres
    options.Lier(proprietes, sLire);
    EXPECT_EQ(options.MargesPage.EnPixels(), QMargins(40, 600, 236, 236));
    EXPECT_EQ(options.Orientation, poLandscape);

    options.Pied = {u"un", u"deux"};
    options.PolicePied.TailleSouhaitee = 11;
    TProprietes ecrites;
    options.Lier(ecrites, sEcrire);
    TOptionsRapport relues;
    relues.Lier(ecrites, sLire);
    EXPECT_EQ(relues.Pied, options.Pied);
    EXPECT_EQ(relues.PolicePied.TailleSouhaitee, 11);
    EXPECT_EQ(relues.MargesPage.EnPixels(), options.MargesPage.EnPixels());

    TOptionsImprimable imprimable;
    EXPECT_EQ(imprimable.MiniMargeTexteEnPixels(), 6);  // of 9
    imprimable.MargesTexte = {};
    EXPECT_EQ(imprimable.MiniMargeTexteEnPixels(), 1);
}

TEST(OptionsImpression, SizesOfPages) {
    TOptionsCiblePDF options;
    // A4 in tenths of a millimetre, then at 96 pixels to the inch (210 / 25.4 * 96 = 794), then at
    // 600 (210 / 25.4 * 600 = 4961), with its sides swapped.
    EXPECT_EQ(options.RenduImage.TailleDocumentMM(), QSize(2100, 2970));
    EXPECT_EQ(options.RenduImage.TailleDocumentPixel(), QSize(794, 1123));
    EXPECT_EQ(options.RenduImage.TaillePage(poLandscape), QSize(7016, 4961));

    // What an older file holds, in a tree of its own, may make no page.
    TProprietes proprietes;
    proprietes.Ajouter(u"ImageHTML.FormatDocument", Integer(impPersonnalise));
    proprietes.Ajouter(u"ImageHTML.TailleDocumentPersonnaliseX", 0);
    proprietes.Ajouter(u"ImageHTML.TailleDocumentPersonnaliseY", 5000);
    options.Lier(proprietes, sLire);
    // Width 0 is raised to 300 and height 5000 lowered to 3000. TaillePage scales them by 600 / 96
    // = 6.25, and doesn't swap the sides of a custom format when the page lies across.
    EXPECT_EQ(options.RenduImage.TailleDocumentPixel(), QSize(300, 3000));
    EXPECT_EQ(options.RenduImage.TaillePage(poLandscape), QSize(1875, 18750));

    TOptionsCiblePDF source;
    source.Repertoire = u"/tmp";
    source.PDFModifiable = true;
    options.Assign(source);
    EXPECT_EQ(options.Repertoire, u"/tmp");
    EXPECT_FALSE(options.PDFModifiable);
}

TEST(OptionsImpression, EachTargetKeepsItsOwn) {
    TRapport rapport;
    TListeCibleRapport cibles;
    cibles.AjouterCible(std::make_unique<TCibleRapportImprimante>(rapport), impCibleImprimante);
    cibles.AjouterCible(std::make_unique<TCibleRapportEcran>(rapport, std::make_unique<TOptionsCiblePDF>()),
                        impCiblePDF);
    EXPECT_FALSE(cibles.GetCibleRapport(impCibleAucune));
    TProprietes proprietes;
    cibles.GetCibleRapport(impCiblePDF)->Options().UnDocumentParRessource = true;
    cibles.EcrireOptions(proprietes);
    EXPECT_EQ(proprietes.NbProprietes(), 2);
    EXPECT_TRUE(proprietes.Get(u"OptionsCiblePDF.UnDocumentParRessource", false));

    // With its branch gone, the PDF target finds nothing to read and keeps true, while the printer
    // target takes the value added for it.
    proprietes.Supprimer(u"OptionsCiblePDF");
    proprietes.Affecter(u"OptionsCibleImprimante.NoirEtBlanc", true);
    cibles.LireOptions(proprietes);
    EXPECT_TRUE(cibles.GetCibleRapport(impCiblePDF)->Options().UnDocumentParRessource);
    EXPECT_TRUE(
        static_cast<TOptionsCibleImprimante&>(cibles.GetCibleRapport(impCibleImprimante)->Options()).NoirEtBlanc);
}

TEST(OptionsImpression, TheCopiesOfASheet) {
    TRepartiteurBloc repartiteur;
    // The count is rounded up to one that fills a grid: 7 takes 8 cells (4 x 2), 5 takes 6 (2 x
    // 3), and 50, just over 49, takes 64.
    EXPECT_EQ(repartiteur.RepartirBlocs(7, poLandscape), QSize(4, 2));
    EXPECT_EQ(repartiteur.RepartirBlocs(5, poPortrait), QSize(2, 3));
    EXPECT_EQ(repartiteur.RepartirBlocs(50, poPortrait), QSize(8, 8));
    // Nothing to lay out, or more than 64, falls back to a single cell.
    for (Integer nombre : {0, 1, 65})
        EXPECT_EQ(repartiteur.RepartirBlocs(nombre, poPortrait), QSize(1, 1));
    EXPECT_EQ(repartiteur.NbExactsPourRepartirBlocs(),
              (std::vector<Integer>{1, 2, 3, 4, 6, 8, 9, 10, 12, 15, 16, 18, 20, 25, 36, 49, 64}));
}

TEST(OptionsImpression, PagesByDocument) {
    TListeDocuments documents;
    documents.SetPremierePage(3);
    EXPECT_EQ(documents.NumeroPremierePage(), 0);
    for (Integer page : {1, 2, 4})
        EXPECT_TRUE(documents.AjouterPage(u" TD ", page));
    EXPECT_TRUE(documents.AjouterPage(u"  ", 3));
    EXPECT_FALSE(documents.AjouterPage(u"Autre", 4));
    ASSERT_EQ(documents.Items().size(), 2u);
    EXPECT_EQ(documents.Items()[0].Nom, u"TD");
    EXPECT_EQ(documents.Items()[1].Nom, u"DocumentSansNom");
    // Page 4 is third among the pages 1, 2 and 4 of TD, but fourth in the whole list. A page that
    // no document has ranks 0.
    EXPECT_EQ(documents.RangPage(4, true), 3);
    EXPECT_EQ(documents.RangPage(4, false), 4);
    EXPECT_EQ(documents.RangPage(5, false), 0);

    EXPECT_TRUE(documents.AjouterPage(u"Bilan", 5, u"b"));
    // The third argument orders the documents: A goes ahead of b though it was added later, and
    // both follow the two that gave none.
    EXPECT_TRUE(documents.AjouterPage(u"Accueil", 6, u"A"));
    EXPECT_EQ(documents.Items()[2].Nom, u"Accueil");
    TDocument tout;
    for (const TDocument& document : documents.Items())
        tout.Add(document);
    EXPECT_EQ(tout.Nom, u"TD");
    EXPECT_EQ(tout.Pages, documents.DocumentUnique().Pages);

    documents.SetPremierePage(4);
    // A last page before the first pulls the first back with it, from 4 to 2; one beyond the end
    // stops at 6.
    documents.SetDernierePage(2);
    EXPECT_EQ(documents.NumeroPremierePage(), 2);
    documents.SetDernierePage(99);
    EXPECT_EQ(documents.NumeroDernierePage(), 6);
}

// Through the files in which options are kept.
TEST(OptionsImpression, AReportIsReadBackAsItWas) {
    auto rapport = [] {
        auto cree = std::make_unique<TRapport>();
        cree->AjouterImprimable(std::make_unique<TImprimableNoms>(TableauChaine{u"A"}));
        return cree;
    };
    auto avant = rapport(), apres = rapport();
    avant->Options.Pied = {u"Faculté <d'été>", u"", u"2ᵉ ligne"};
    // Given in inches but written in centimetres, so the comparison is made in pixels.
    avant->Options.MargesPage = {{impInch}, 0.1, 0.2, 0.3, 0.4};
    avant->Options.Orientation = poPortrait;
    TProprietes proprietes;
    avant->EcrireOptions(proprietes);

    TDocumentXml document;
    TSauvegardeurXML::EcrireXML(proprietes, document.Noeud().AjouterElement(u"Options"));
    TDocumentXml relu;
    relu.Lire(OctetsDe(document.EnXml()), BlancsXml::Garder);
    TProprietes relues;
    EXPECT_EQ(TSauvegardeurXML::LireXML(relues, relu.Racine()), 0);
    apres->LireOptions(relues);
    EXPECT_EQ(apres->Options.Pied, avant->Options.Pied);
    EXPECT_EQ(apres->Options.MargesPage.EnPixels(), avant->Options.MargesPage.EnPixels());
    EXPECT_EQ(apres->Options.Orientation, poPortrait);
}
