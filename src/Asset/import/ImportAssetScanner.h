#pragma once

#include "Asset/import/BatchResults.h"
#include "Asset/import/ImportSettings.h"

#include <QDir>
#include <QRegularExpression>
#include <QSet>

/// Lists the photos of a folder for an import, a few at a time, so that other tasks can run in between.
class ImportAssetScanner
{
public:
    struct LeftOut
    {
        QString file;
        QString reason;
    };

    /// `catalog`: the catalog's own folder, which is skipped if it is inside the listed one.
    ImportAssetScanner(const ImportSettings &settings, const QString &folder, const QString &catalog);

    /// Returns the next paths, about `limit` at most.
    QStringList next(int limit);
    bool atEnd() const { return m_files.isEmpty() && m_folders.isEmpty() && !m_results.hasKept(); }
    /// Files of unknown types. The user has to know of them before he empties the card.
    QList<LeftOut> passedOver() const { return m_passedOver; }
    /// Folders that can't be read, and photos and folders with names that Qt can't decode, as on old disks.
    QList<LeftOut> unlisted() const { return m_unlisted; }
    /// True if a folder couldn't be read completely, as on a removed card. Not for folders without read permission.
    bool hasFailed() const { return m_hasFailed; }

    /// True if a file is a photo that can be imported, by its name and the user's preferences.
    static bool legalFile(const QFileInfo &file);

private:
    void list(const QString &folder);
    bool accepts(const QFileInfo &file);

    const bool m_recurse;
    const QString m_catalog;
    BatchResults m_results;
    QStringList m_folders; ///< to be listed
    QDir m_folder;         ///< whose files come next
    QStringList m_files;
    QList<QRegularExpression> m_patterns;
    QSet<QString> m_acceptedExtensions;
    QList<LeftOut> m_passedOver, m_unlisted;
    bool m_hasFailed = false;
};
