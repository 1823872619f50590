#pragma once

#include "Asset/import/BatchResults.h"
#include "Asset/import/ImportSettings.h"

#include <QDirIterator>
#include <QSet>

#include <memory>

class QFileInfo;

/// Lists the photos of a folder for an import, some at a time, so that others can work in between.
class ImportAssetScanner
{
public:
    struct LeftOut
    {
        QString file;
        QString reason;
    };

    /// `catalog` is the catalog's own folder. Where it lies in the folder to be listed, it is passed over.
    ImportAssetScanner(const ImportSettings &settings, const QString &folder, const QString &catalog);

    /// The next paths, up to about so many.
    QStringList next(int limit);
    bool atEnd() const { return !m_files && m_folders.isEmpty() && !m_results.hasKept(); }
    /// Folders that can't be read and files of unknown kinds: whoever empties the card afterwards must know of them.
    QList<LeftOut> passedOver() const { return m_passedOver; }
    /// Photos and folders whose names Qt can't read, as old disks have them: it passes over them in silence.
    QList<LeftOut> unnamed() const { return m_unnamed; }
    /// A folder couldn't be read to its end, as after a card was pulled out. Not so those that the user mustn't read.
    bool hasFailed() const { return m_hasFailed; }

    /// Whether a file is a photo that may be imported, by its name and the user's preferences.
    static bool legalFile(const QFileInfo &file);

private:
    bool accepts(const QFileInfo &file);
    void checkFolder(const QString &folder);

    const QStringList m_patterns;
    const bool m_recurse;
    const QString m_catalog;
    BatchResults m_results;
    QStringList m_folders; ///< to be listed
    std::unique_ptr<QDirIterator> m_files;
    QSet<QString> m_acceptedExtensions;
    QList<LeftOut> m_passedOver, m_unnamed;
    bool m_hasFailed = false;
};
