#pragma once

#include <QString>

/// Copies the data files that come with the program to the user's folder, at every start: new files, missing lists of
/// the user, and newer versions of files that the user hasn't changed. Never replaces a file that the user has changed.
void createDefaultFiles();

/// Does the same for one folder. `force` installs all its files.
void copyFiles(QString source, QString destination, bool force);
