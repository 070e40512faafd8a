#pragma once
// Plain XML lists of the teachers, diplomas, students and rooms, which a browser shows through a style sheet. Each entry
// carries the address of its direct timetable. They ignore what is published: the routes give them to the server's machine only.
// Written in UTF-8 at once, since a university has tens of thousands of students.
#include "web/functions/ConteneurHttp.h"

class TUtilitaireHttpAccesDirect : public TConteneurHttp {
public:
    using TConteneurHttp::TConteneurHttp;

    // 0 diplomas, 1 students, 2 teachers, 3 rooms, 4 diplomas that lead to their students, 5 an empty document. Any other
    // number gives nothing.
    Octets ListeRequeteDirecte(Cardinal ANumero) const;
    // An empty list when no diploma has that identifier.
    Octets ListeEtudiantsDuDiplome(const Chaine& AIdentifiant) const;

private:
    void AjouterEnseignants(Octets& ADocument) const;
    void AjouterDiplomes(Octets& ADocument, VueChaine AGenreUrl) const;
    void AjouterSalles(Octets& ADocument) const;
    void AjouterEtudiants(Octets& ADocument, const TableauCardinal& AEleves) const;
};
