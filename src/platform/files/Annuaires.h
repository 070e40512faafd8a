#pragma once
// Names in folders, found whatever the case of their letters.
//
// The system itself finds a name only as it is written, and to read a large folder takes milliseconds. Yet people and robots
// ask a web server for missing files all day long, and the server may write thousands of files side by side. So a folder is
// read once; from then on the system tells what changes in it.
#include "platform/Types.h"

// The name as the folder has it, or as it is given when there is none. The folder is a native path. From any thread.
std::string NomReel(const std::string& ADossier, const std::string& ANom);
