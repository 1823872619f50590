#include "catalog/connections/CatalogPaths.h"

#include <climits>

static const QString catalogRootMarker = QStringLiteral("__CATALOG_ROOT__");

static QString withoutLastSlash(const QString &path)
{
    return path.endsWith(u'/') ? path.chopped(1) : path;
}

/// True if `part`, which is at `position` in the path, consists of whole folder names.
static bool standsAt(const QString &path, qsizetype position, const QString &part)
{
    const qsizetype end = position + part.size();
    return (position == 0 || part.startsWith(u'/') || path.at(position - 1) == u'/')
        && (end == path.size() || path.at(end) == u'/');
}

static bool beginsWith(const QString &path, const QString &part)
{
    return path.startsWith(part) && standsAt(path, 0, part);
}

static QString replaceWholeNames(const QString &path, const QString &part, const QString &by)
{
    if (part.isEmpty())
        return path;
    QString result;
    qsizetype done = 0;
    for (qsizetype at = path.indexOf(part); at >= 0; at = path.indexOf(part, at + 1)) {
        if (at < done || !standsAt(path, at, part))
            continue;
        result.append(QStringView(path).mid(done, at - done)).append(by);
        done = at + part.size();
        if (result.size() > PATH_MAX) // longer than any path, and the next replacement might double it again
            return {};
    }
    return result.append(QStringView(path).mid(done));
}

CatalogPaths::CatalogPaths(const QString &folder, Remappings remappings)
    : m_folder(withoutLastSlash(folder)), m_remappings(std::move(remappings))
{
    for (auto &remapping : m_remappings)
        remapping.second = withoutLastSlash(remapping.second);
    // Longer folders first, as they may be inside others.
    std::ranges::stable_sort(m_remappings, std::ranges::greater(), [](const auto &remapping) { return remapping.second.size(); });
}

BString CatalogPaths::expand(const BString &stored) const
{
    QString path = stored;
    if (beginsWith(path, catalogRootMarker))
        path.replace(0, catalogRootMarker.size(), m_folder);
    for (const auto &[name, folder] : m_remappings)
        path = replaceWholeNames(path, name, folder);
    return path;
}

BString CatalogPaths::compress(const BString &given) const
{
    QString path = given;
    if (!m_folder.isEmpty() && beginsWith(path, m_folder))
        path.replace(0, m_folder.size(), catalogRootMarker + u'/');
    for (const auto &[name, folder] : m_remappings) {
        if (!folder.isEmpty() && beginsWith(path, folder))
            path.replace(0, folder.size(), name + u'/');
        else
            path = replaceWholeNames(path, folder, u'/' + name + u'/');
    }
    return path;
}

QStringList CatalogPaths::storedPaths(const BString &path) const
{
    QStringList stored{withoutLastSlash(compress(path).replace(QLatin1String("//"), QLatin1String("/")))};
    for (const auto &[name, folder] : m_remappings)
        if (!folder.isEmpty() && beginsWith(path, folder))
            stored += name + path.mid(folder.size());
    stored += path;
    stored.removeDuplicates();
    return stored;
}
