#pragma once
// Plain XML lists of the teachers, diplomas, students and rooms, which a browser shows through a style sheet. Each entry
// carries the address of its direct timetable. They ignore what is published: the routes give them to the server's machine only.
#include "web/functions/ConteneurHttp.h"

class TUtilitaireHttpAccesDirect : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // 0 diplomas, 1 students, 2 teachers, 3 rooms, 4 diplomas that lead to their students, 5 an empty document. Any other
    // number gives an empty text.
    Chaine ListeRequeteDirecte(Cardinal ANumero) const;
    // An empty list when no diploma has that identifier.
    Chaine ListeEtudiantsDuDiplome(const Chaine& AIdentifiant) const;

private:
    Chaine EntreesEnseignants() const;
    Chaine EntreesDiplomes(VueChaine AGenreUrl) const;
    Chaine EntreesSalles() const;
    Chaine EntreesEtudiants(const TableauCardinal& AEleves) const;
};
