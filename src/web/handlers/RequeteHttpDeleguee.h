#pragma once
// A consultation whose whole answer is written by one operation of a helper.
#include "web/functions/FonctionHttp.h"

template <auto ARemplir>
class TRequeteHttpDeleguee : public TRequeteHttpConsultation {
public:
    using TRequeteHttpConsultation::TRequeteHttpConsultation;

    void RemplirReponse(const TParametresHttpConsultation& AParametres, TNoeudXml AReponse) override {
        (UtilitaireDe(ARemplir).*ARemplir)(AParametres, AReponse);
    }

private:
    template <class T, class Operation>
    T& UtilitaireDe(Operation T::*) const {
        return Utilitaire<T>();
    }
};
