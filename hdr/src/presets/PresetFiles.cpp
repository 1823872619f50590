/*
 * Lists the preset files of the program and the user, and makes paths for new ones. Names and
 * files correspond through the suffix, which userPath() adds and name() removes.
 */
#include "presets/PresetFiles.h"

#include "base/HDRException.h"
#include "base/ProgramFolder.h"

#include <QFileInfo>
#include <QStandardPaths>

QString PresetFile::name() const
{
    // Removes only the last suffix, so "Night 1.5.hdrParams" gives "Night 1.5".
    return QFileInfo(path).completeBaseName();
}

QList<PresetFile> PresetFile::all()
{
    QList<PresetFile> files;
    const auto add = [&files](const QDir &folder, bool isUsers) {
        // Hidden files count too, as userPath() accepts a name that begins with a dot.
        for (const QFileInfo &file : folder.entryInfoList({QStringLiteral("*.hdrParams")}, QDir::Files | QDir::Hidden, QDir::Name | QDir::IgnoreCase))
            files.append({file.absoluteFilePath(), isUsers});
    };
    add(programFolder().filePath(QStringLiteral("DAXVProvidePreset")), false);
    add(userFolder(), true);
    return files;
}

QString PresetFile::userFolder()
{
    return QStandardPaths::writableLocation(QStandardPaths::DocumentsLocation) + QStringLiteral("/Tamex/Glintmark HDR/1.0/HDR/UserSaved");
}

QString PresetFile::userPath(const QString &name)
{
    if (name.trimmed().isEmpty() || name.contains(QLatin1Char('/')))
        throw InvalidArgumentException(QStringLiteral("no name for a preset"));
    QDir().mkpath(userFolder());
    return userFolder() + QLatin1Char('/') + name + QStringLiteral(".hdrParams");
}
