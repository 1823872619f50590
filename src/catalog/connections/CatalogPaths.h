#pragma once

#include "core/values/BString.h"

#include <QList>
#include <QPair>

/// Converts the folder paths that a catalog stores to those on this computer, and back.
///
/// In stored paths, "__CATALOG_ROOT__" replaces the catalog's own folder. A name replaces each movable folder, such as
/// a drive that other computers mount elsewhere. Only whole folder names are replaced.
class CatalogPaths
{
public:
    /// The stored name of each movable folder, and its path on this computer.
    using Remappings = QList<QPair<QString, QString>>;

    CatalogPaths() = default;
    CatalogPaths(const QString &folder, Remappings remappings);

    BString expand(const BString &stored) const;
    /// The result may have two slashes behind a name, which count as one.
    BString compress(const BString &path) const;
    /// Returns all stored paths that expand() may convert to this one, beginning with that of compress(). There may be
    /// several, because a movable folder can lead into a folder that the catalog already had.
    QStringList storedPaths(const BString &path) const;

private:
    QString m_folder; // without a trailing slash
    Remappings m_remappings;
};
