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

const Companions::Folder &Companions::list(const QString &path)
{
    if (const auto known = m_folders.constFind(path); known != m_folders.cend())
        return *known;
    Folder &folder = m_folders[path];
    // List the folder instead of trying each spelling: on some disks, ".thm" and ".THM" are the same file.
    for (const QFileInfo &file : QDir(path).entryInfoList(QDir::Files | QDir::Hidden)) {
        if (isImageFileName(file.fileName()))
            folder.photos.insert(file.completeBaseName(), file.filePath());
        else if (isCompanion(file.fileName()) || isImageFileName(file.completeBaseName()))
            folder.companions.insert(file.completeBaseName(), file.filePath());
        if (!file.fileName().startsWith(u'.'))
            folder.names.emplace_back(file.fileName().toCaseFolded(), file.absoluteFilePath());
    }
    std::ranges::sort(folder.names);
    return folder;
}

QStringList Companions::namesakes(const QFileInfo &photo)
{
    const auto &names = list(photo.path()).names;
    const QString start = photo.completeBaseName().toCaseFolded() + u'.', name = photo.fileName().toCaseFolded();
    QStringList found;
    if (!name.startsWith(start) && photo.exists()) // the photo has no extension
        found += photo.absoluteFilePath();
    for (auto file = std::ranges::lower_bound(names, start, {}, &std::pair<QString, QString>::first); file != names.end() && file->first.startsWith(start); ++file)
        found += file->second;
    return found;
}

QList<Companion> Companions::of(const QFileInfo &photo)
{
    const Folder &folder = list(photo.path());
    QList<Companion> companions;
    for (const bool wholeName : {true, false}) {
        const QString start = wholeName ? photo.fileName() : photo.completeBaseName();
        for (const QString &path : folder.companions.values(start))
            companions += {path, QFileInfo(path).fileName().mid(start.size()), wholeName};
    }
    const auto isOwnSidecar = [](const Companion &one) { return one.followsWholeName && one.ending.compare(u".xmp", Qt::CaseInsensitive) == 0; };
    if (const QString sidecar = photo.filePath() + QLatin1String(".xmp"); std::ranges::none_of(companions, isOwnSidecar) && QFileInfo::exists(sidecar))
        companions += {sidecar, QStringLiteral(".xmp"), true}; // written since the folder was listed
    return companions;
}

bool Companions::areSharedBy(const QFileInfo &photo, const QSet<QString> &leaving)
{
    return std::ranges::any_of(list(photo.path()).photos.values(photo.completeBaseName()),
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
            if (isCompanion(companion.path) && (companion.followsWholeName || !areShared))
                found += companion.path;
    }
    return found - known;
}
