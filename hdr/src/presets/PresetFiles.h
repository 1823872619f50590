#pragma once

#include <QList>
#include <QString>

/// The presets of the adjustments page, as files: those that come with the program, then the user's.
struct PresetFile
{
    QString path;
    bool isUsers = false;

    QString name() const;

    static QList<PresetFile> all();
    static QString userFolder();
    /// Where to save one; makes the folder. Throws an InvalidArgumentException for a name that can't be a file's.
    static QString userPath(const QString &name);
};
