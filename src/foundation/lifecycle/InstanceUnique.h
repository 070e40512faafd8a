#pragma once

// Keeps the program's folder for this process until it ends, or raises an Exception when another process has it. The lock is the
// kernel's: nothing is left to clean up after a process that was killed.
void VerifierInstanceUnique();
