#pragma once

#include <QStringList>

/// What the program is started with: a mode, photos, and a language.
///
///     Glintmark HDR [-h | -a | -b] [photo...] [-lang code]
struct StartArguments
{
    enum Mode {
        MergeMode, ///< a bracket, page by page
        SingleRawMode, ///< exposures of one raw file instead of a bracket
        BatchMode, ///< many brackets unattended
    };

    /// The program's own name comes first, as everywhere.
    explicit StartArguments(const QStringList &arguments);

    Mode mode = MergeMode;
    QStringList files; ///< as absolute paths; the user is told later which of them don't exist
    QString language; ///< two lower-case letters; the system's language when none is named
};
