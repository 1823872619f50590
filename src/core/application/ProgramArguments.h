#pragma once

#include <QStringList>

/// Called before the application object is made, which reads switches of Qt's: one of them loads plug-ins. Who opens all files of somebody
/// else's folder with "*" may name a file that is called like a switch. "./" before its name makes it a file again.
void tellFilesFromSwitches(int argc, char **argv);

/// The command line: two switches, and the files to open.
class ProgramArguments
{
public:
    explicit ProgramArguments(const QStringList &arguments);

    /// The list of catalogs and the cache are to be made anew.
    bool isNuke() const { return m_nuke; }
    /// The program was started by its predecessor, which may still be ending.
    bool isRestart() const { return m_restart; }
    /// All files that were named, also those that nobody can open.
    QStringList namedFiles() const { return m_named; }
    QStringList programArguments() const { return m_arguments; }

private:
    QStringList m_arguments;
    QStringList m_files;
    QStringList m_named;
    bool m_nuke = false;
    bool m_restart = false;
    bool m_unsupportedFile = false;

public:
    // --- Neither program uses what follows

    /// Photographs, saved queues and plug-ins that exist, as absolute paths.
    QStringList filenamesList() const { return m_files; }
    /// Some argument was neither a switch nor the name of a folder, or of a file that the program opens.
    bool hasUnsupportedFile() const { return m_unsupportedFile; }
};
