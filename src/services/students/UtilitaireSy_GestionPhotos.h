#pragma once
// The photos of students for whoever shows or changes them: pictures, where the services know files. It asks the program's
// own planning, wherever its files are.
#include "platform/images/Utilitaire_GestionPhotos.h"

// But for the deletion, none raises: a failure reads as no photo, or as false.
struct TGestionnairePhotos {
    static std::optional<TImageJpeg> GetPhotoEleveNumero(Cardinal ANumeroEleve);
    static TableauCardinal GetElevesAvecPhoto(std::span<const Cardinal> ANumerosEleves);

    // The first replaces the picture of a photo that the student has; the second, from a file that the user chose, is also
    // how one gets a photo.
    static bool SetPhotoEleveNumero(Cardinal ANumeroEleve, const TImageJpeg& APhoto);
    static bool SetPhotoEleveNumero(Cardinal ANumeroEleve, const Chaine& ANomFichier, bool ARedimensionner);

    static bool SupprimerPhotos(std::span<const Cardinal> ANumerosPhotos);
};
