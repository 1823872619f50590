#pragma once

#include <QList>
#include <QString>

/// A preset file of the adjustments page. all() returns the program's presets first, then the user's.
struct PresetFile
{
    QString path;
    bool isUsers = false;

    QString name() const;

    static QList<PresetFile> all();
    static QString userFolder();
    /// Returns the path for a new preset, and creates the folder. Throws InvalidArgumentException for an invalid name.
    static QString userPath(const QString &name);
};
