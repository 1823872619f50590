#pragma once

#include <QStringList>

/// The arguments of the program: a mode, photos, and a language.
///
///     Glintmark HDR [-h | -a | -b] [photo...] [-lang code]
struct StartArguments
{
    enum Mode {
        MergeMode, ///< merges a bracket, page by page
        SingleRawMode, ///< derives several exposures from one raw file instead of a bracket
        BatchMode, ///< merges many brackets unattended
    };

    /// The first argument is the path of the program.
    explicit StartArguments(const QStringList &arguments);

    Mode mode = MergeMode;
    QStringList files; ///< absolute paths; missing files are reported to the user later
    QString language; ///< two lower-case letters; by default the system's language
};
