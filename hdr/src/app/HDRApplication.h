#pragma once

#include "app/StartArguments.h"

#include <memory>
#include <vector>

class NavigateItem;

/// Runs Glintmark HDR from start-up to exit, and returns the exit code of the process. Requires an application object.
/// The first argument is the path of the program.
int runGlintmarkHDR(const QStringList &given);

/// Returns the pages of a mode in their order. Batch mode has none.
std::vector<std::unique_ptr<NavigateItem>> makePages(StartArguments::Mode mode);
