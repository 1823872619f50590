#pragma once

#include "core/values/BString.h"

#include <QList>
#include <QPair>

/// Turns the folder paths that a catalog stores into those of this machine, and back.
///
/// What lies in the catalog's own folder is stored with "__CATALOG_ROOT__" in its place. What lies on a drive that is
/// mounted elsewhere on another machine is stored with a name for that drive. Only whole folder names match.
class CatalogPaths
{
public:
    /// The stored name and the folder that it stands for here.
    using Remappings = QList<QPair<QString, QString>>;

    CatalogPaths() = default;
    CatalogPaths(const QString &folder, Remappings remappings);

    BString expand(const BString &stored) const;
    /// May leave two slashes behind a name; they count as one.
    BString compress(const BString &path) const;
    /// All that expand() may turn into this path, what compress() says first: movable folders may lead into one that was known before.
    QStringList storedPaths(const BString &path) const;

private:
    QString m_folder; // without a slash at its end
    Remappings m_remappings;
};
