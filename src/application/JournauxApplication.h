#pragma once

// Opens the journals of notable events, with the categories that the product's programs write to.
void CreerJournauxApplication();
