#pragma once

#include "app/StartArguments.h"

#include <memory>
#include <vector>

class NavigateItem;

/// Runs Glintmark HDR from start-up to exit and returns the exit code of the process.
int runGlintmarkHDR(int argc, char **argv);

/// The pages of a mode, in the order in which the user meets them. Batch mode has none.
std::vector<std::unique_ptr<NavigateItem>> makePages(StartArguments::Mode mode);
