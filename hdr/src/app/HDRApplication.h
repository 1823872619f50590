#pragma once

#include "app/StartArguments.h"

#include <memory>
#include <vector>

class NavigateItem;

/// Runs Glintmark HDR from start-up to exit and returns the exit code of the process. There is an application object already;
/// the first argument is the program.
int runGlintmarkHDR(const QStringList &given);

/// The pages of a mode, in the order in which the user meets them. Batch mode has none.
std::vector<std::unique_ptr<NavigateItem>> makePages(StartArguments::Mode mode);
