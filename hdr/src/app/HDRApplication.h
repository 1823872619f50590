#pragma once

/// Runs Glintmark HDR from start-up to exit and returns the exit code of the process.
int runGlintmarkHDR(int argc, char **argv);
