#pragma once

#include <memory>

class FramelessDialog;

/// Runs Glintmark Pro from start-up to exit and returns the exit code of the process.
int ourmain(int argc, char **argv);

/// All windows, and the work behind them. The catalogs are there by then.
std::unique_ptr<FramelessDialog> openMainWindow();
