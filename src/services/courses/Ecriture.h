#pragma once
// Short forms for changes of several tables of the program's planning.
#include "rules/RequetesXi.h"

template <class X>
using ArticleDe = decltype(X::Courant.Contenu);

// Checked: Changer<TXiCours>(cours, [](TypeCours& A) { A.Duree = 4; }).
template <class X, class F>
void Changer(Cardinal ANumero, F AChangement) {
    ArticleDe<X> article = XiSy<X>().GetArticleOuErreur(ANumero);
    AChangement(article);
    XiSy<X>().Modifier(ANumero, article);
}

template <class X>
void SupprimerArticles(const TableauCardinal& ANumeros) {
    for (Cardinal numero : ANumeros)
        XiSy<X>().Supprimer(numero);
}

// Lets the articles name another one in that field. Those that it has already, by the unique index, go.
template <class X>
void Rattacher(const TableauCardinal& ANumeros, Cardinal ArticleDe<X>::*AChamp, Cardinal ANouveau,
               typename X::Index X::*AUnicite = nullptr) {
    X& table = XiSy<X>();
    for (Cardinal numero : ANumeros) {
        ArticleDe<X> article = table.GetArticleOuErreur(numero);
        article.*AChamp = ANouveau;
        if (AUnicite && (table.*AUnicite).Chercher(article))
            table.Supprimer(numero);
        else
            table.Modifier(numero, article);
    }
}

// The same with copies.
template <class X>
void Copier(const TableauCardinal& ANumeros, Cardinal ArticleDe<X>::*AChamp, Cardinal ANouveau) {
    for (Cardinal numero : ANumeros) {
        ArticleDe<X> article = XiSy<X>().GetArticleOuErreur(numero);
        article.*AChamp = ANouveau;
        XiSy<X>().Creer(article);
    }
}
