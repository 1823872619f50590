#pragma once

#include <QStringList>

/// Adds "./" to file names on the command line that look like switches. Call it before the application object is
/// created, which reads Qt's own switches, one of which loads plug-ins. If a user passes "*" in a folder from another
/// person, a file name in it could otherwise act as a switch.
void tellFilesFromSwitches(int argc, char **argv);

/// The command line: two switches, and the files to open.
class ProgramArguments
{
public:
    explicit ProgramArguments(const QStringList &arguments);

    /// True if the list of catalogs and the cache are to be created again.
    bool isNuke() const { return m_nuke; }
    /// True if the program has restarted itself. The previous process may still be shutting down.
    bool isRestart() const { return m_restart; }
    /// All files and folders on the command line, including files that the program can't open.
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

    /// The existing photos, saved queues and plug-ins, as absolute paths.
    QStringList filenamesList() const { return m_files; }
    /// True if an argument is neither a switch, nor a folder, nor the name of a file that the program can open.
    bool hasUnsupportedFile() const { return m_unsupportedFile; }
};
