#pragma once
// The steps by which the composition sets the connection to the data server going, and takes it down.

class TFicheNetClient;

// The clients, and a peer for each channel. Raises for an identity that can't be read.
void CreerConnexion();
// The first attempt starts with the loop; from now on a signal stops the program in order.
void DemarrerConnexion();
// Closes the links.
void RetirerConnexion();

// Null outside those two.
TFicheNetClient* FicheNetClient();
