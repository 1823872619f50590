#pragma once

#include <QString>

/// Brings the data files that the program ships into the user's folder, at every start: new ones, the user's own lists
/// when they are missing, and newer versions of what the user left alone. A file that the user changed is never touched.
void createDefaultFiles();

/// The same for one folder; `force` installs all of it.
void copyFiles(QString source, QString destination, bool force);
