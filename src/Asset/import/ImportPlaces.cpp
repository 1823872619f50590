#include "Asset/import/ImportPlaces.h"

#include "Asset/naming/Rename.h"
#include "core/files/FileUtils.h"
#include "options/texts/BModulator.h"

#include <QDir>

ImportPlaces::ImportPlaces(const ImportSettings &settings, const QString &source, const Target &target)
    : m_settings(settings), m_source(QDir::cleanPath(source)), m_target(target)
{
}

/// Returns the path below a folder: "/a/b/c" below "/a" is "/b/c".
static QString pathBelow(const QString &path, const QString &folder)
{
    const QString above = folder.endsWith(u'/') ? folder.chopped(1) : folder;
    return path == folder ? QString() : path.startsWith(above + u'/') ? path.mid(above.size()) : path;
}

/// Returns a valid folder name from the result of a template, which may contain a photo's title.
static QString safeFolder(const QString &name)
{
    QStringList levels = QString(BModulator().quoteForDirectoryName(name)).split(u'/');
    for (QString &level : levels)
        level = Rename::safeName(level);
    return levels.join(u'/');
}

ImportPlaces::Place ImportPlaces::placeOf(const QString &photo, const QString &folderName, const QString &fileName) const
{
    const QFileInfo file(photo);
    const QString folder = file.absolutePath();
    const bool staysInPlace = m_settings.moveCopy == ImportSettings::AddInPlace;
    Place place;
    place.name = file.fileName();
    place.isReference = m_target.isCache || staysInPlace;

    QString below; // relative to the target
    if (m_target.isCache)
        below = m_settings.queueType != ImportSettings::Previews ? pathBelow(folder, m_source) : QString();
    else if (staysInPlace)
        below = makeTmpDBPath(folder);
    else if (!folderName.isEmpty())
        below = safeFolder(folderName);
    else
        below = pathBelow(folder, QFileInfo(m_source).path()); // begins with the source folder's name

    place.folder = m_target.folder;
    if (m_settings.organize == ImportSettings::OneFolder && !staysInPlace)
        below = m_target.isRoot ? QStringLiteral("Flat Import") : QString();
    if (!below.isEmpty())
        place.folder = QDir::cleanPath(place.folder + u'/' + below);

    // If a template results in nothing before the dot, the file would be hidden
    if (const QString name = BModulator().quoteForFileName(fileName); !name.isEmpty() && !name.startsWith(u'.') && !place.isReference) {
        place.name = Rename::safeName(name);
        if (const QString extension = u'.' + file.suffix(); !place.name.endsWith(extension, Qt::CaseInsensitive))
            place.name += extension;
    }
    return place;
}
