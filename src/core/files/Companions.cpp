#include "core/files/Companions.h"

#include "core/files/ImageFormats.h"

#include <QDir>
#include <QFileInfo>

QString Companion::nameBeside(const QString &photo) const
{
    return (followsWholeName ? photo : QFileInfo(photo).completeBaseName()) + ending;
}

bool Companions::isCompanion(const QString &fileName)
{
    static const QStringList kinds{QStringLiteral(".XMP"), QStringLiteral(".ZOL"), QStringLiteral(".THM"), QStringLiteral(".WAV")};
    return kinds.contains(upperExtension(fileName));
}

void Companions::list(const QString &folder)
{
    if (folder == m_folder)
        return;
    m_folder = folder;
    m_files.clear();
    m_photos.clear();
    m_names.clear();
    // The folder says how the endings are written: ".thm" and ".THM" may be one file
    for (const QFileInfo &file : QDir(folder).entryInfoList(QDir::Files | QDir::Hidden)) {
        if (isCompanion(file.fileName()))
            m_files.insert(file.completeBaseName(), file.filePath());
        else if (isImageFileName(file.fileName()))
            m_photos.insert(file.completeBaseName(), file.filePath());
        if (!file.fileName().startsWith(u'.'))
            m_names.emplace_back(file.fileName().toCaseFolded(), file.absoluteFilePath());
    }
    std::ranges::sort(m_names);
}

QStringList Companions::namesakes(const QFileInfo &photo)
{
    list(photo.path());
    const QString start = photo.completeBaseName().toCaseFolded() + u'.', name = photo.fileName().toCaseFolded();
    QStringList found;
    if (!name.startsWith(start) && photo.exists()) // the photo has no extension
        found += photo.absoluteFilePath();
    for (auto file = std::ranges::lower_bound(m_names, start, {}, &std::pair<QString, QString>::first); file != m_names.end() && file->first.startsWith(start); ++file)
        found += file->second;
    return found;
}

QList<Companion> Companions::of(const QFileInfo &photo)
{
    list(photo.path());
    QList<Companion> companions;
    for (const bool wholeName : {true, false}) {
        const QString start = wholeName ? photo.fileName() : photo.completeBaseName();
        for (const QString &path : m_files.values(start))
            companions += {path, QFileInfo(path).fileName().mid(start.size()), wholeName};
    }
    const auto isOwnSidecar = [](const Companion &one) { return one.followsWholeName && one.ending.compare(u".xmp", Qt::CaseInsensitive) == 0; };
    if (const QString sidecar = photo.filePath() + QLatin1String(".xmp"); std::ranges::none_of(companions, isOwnSidecar) && QFileInfo::exists(sidecar))
        companions += {sidecar, QStringLiteral(".xmp"), true}; // written since the folder was listed
    return companions;
}

bool Companions::areSharedBy(const QFileInfo &photo, const QSet<QString> &leaving)
{
    list(photo.path());
    return std::ranges::any_of(m_photos.values(photo.completeBaseName()),
                               [&](const QString &other) { return other != photo.filePath() && !leaving.contains(other) && QFileInfo::exists(other); });
}

QSet<QString> Companions::ofAll(const QStringList &leaving)
{
    const QSet<QString> known(leaving.begin(), leaving.end());
    QSet<QString> found;
    Companions beside;
    for (const QString &file : leaving) {
        const QFileInfo photo(file);
        const QList<Companion> companions = isImageFileName(file) ? beside.of(photo) : QList<Companion>();
        const bool areShared = !companions.isEmpty() && beside.areSharedBy(photo, known);
        for (const Companion &companion : companions)
            if (companion.followsWholeName || !areShared)
                found += companion.path;
    }
    return found - known;
}
