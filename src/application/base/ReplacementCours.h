#pragma once
// A planning that is read with another time grid has all its courses unplaced. They are put back one after the other, each
// where the new grid has it, unless one that came before now takes its resources there: that one fails.
class TNetBase;

// The base is the program's planning, on which the rules work.
void ReplacerCours(TNetBase& ANetBase);
