#pragma once

#include <QHash>
#include <QString>

/// Shows the files of a folder (presets, copy sets) under names in the user's language. The folder's "locale.txt" says
/// which: a group for the folder and for each file's base name, with a name for each language.
class LocaleMapper
{
public:
    LocaleMapper(QString folder, QString extension);

    /// The name to show in the current language; the name itself when there is no other.
    QString translate(QString name) const;

private:
    QString m_folder;
    QString m_extension;
    QHash<QString, QHash<QString, QString>> m_names;

public:
    // --- Neither program uses what follows

    /// Writes a "locale.txt" to be filled in, if the folder has any file of the extension.
    static void createDefaultFile(QString folder, QString extension);
};
