#pragma once

#include <memory>

class FramelessDialog;

/// Runs Glintmark Pro from start-up to exit and returns the exit code of the process.
int ourmain(int argc, char **argv);

/// Opens all windows, and starts the work in the background. The catalogs have to be open.
std::unique_ptr<FramelessDialog> openMainWindow();
