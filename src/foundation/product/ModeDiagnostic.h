#pragma once

// While it is on, the texts of refusals add what only a developer understands: the index and the table concerned.
inline constinit bool ModeDiagnostic = false;
