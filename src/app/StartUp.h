#pragma once

/// Runs Glintmark Pro from start-up to exit and returns the exit code of the process.
int ourmain(int argc, char **argv);
