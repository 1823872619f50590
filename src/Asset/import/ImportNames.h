#pragma once

#include "Asset/import/ImportSettings.h"
#include "Asset/import/ShotNames.h"
#include "Asset/naming/Rename.h"

#include <QJsonObject>
#include <QUuid>

struct PhotoContent;

/// Creates the names of an import's photos and folders from its templates, one batch at a time.
///
/// A counter never returns the same number again. So numbered names are stored before anything is copied. If the import
/// is interrupted, it then finds its copies by the same names, and leaves no gap.
class ImportNames
{
public:
    struct Names
    {
        QString folder; ///< each is empty without a template
        QString file;
    };
    struct Photo
    {
        QString file;
        const PhotoContent *content;
    };

    ImportNames(const ImportSettings &settings, const QUuid &job);

    bool hasTemplates() const { return !m_templates.folder.isEmpty() || !m_templates.file.isEmpty(); }
    /// Returns the names for the next batch. All batches but the last have to be in the catalog already.
    QList<Names> next(const QList<Photo> &photos);
    /// Deletes the stored names. Called when the import has ended.
    void forget() const;

private:
    Names make(const Photo &photo);
    void writeDown(const QJsonObject &batch);

    Names m_templates;
    ShotNames m_shots;
    Rename::Shots m_last; ///< the shot that was named last, as its JPEG may be the next photo
    const QString m_jobName;
    const QString m_notes;
    // Folder and file name, by the original's path
    QJsonObject m_fromEarlierRuns;
    QJsonObject m_lastBatch;
};
