#pragma once

// "-MettreAJour 10.0.5.4": for servers without a window, and for root where the service may not write its own program. False when
// the command line has no such verb. Raises when it fails.
bool TraiterVerbeMiseAJour();
