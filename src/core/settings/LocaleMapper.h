#pragma once

#include <QHash>
#include <QString>

/// Translates the names of the files in a folder, such as presets and copy sets. The folder's "locale.txt" has a group
/// for the folder and for the base name of each file, with a name for each language.
class LocaleMapper
{
public:
    LocaleMapper(QString folder, QString extension);

    /// Returns the name in the current language, or `name` itself if there is none.
    QString translate(QString name) const;

private:
    QString m_folder;
    QString m_extension;
    QHash<QString, QHash<QString, QString>> m_names;

public:
    // --- Neither program uses what follows

    /// Writes a "locale.txt" to be filled in, if the folder has files with this extension.
    static void createDefaultFile(QString folder, QString extension);
};
