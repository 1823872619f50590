#pragma once

/// Runs Glintmark Pro from start-up to exit and returns the exit code of the process.
int runGlintmarkPro(int argc, char **argv);
