#pragma once

#include "Asset/import/ImportSettings.h"
#include "Asset/import/ShotNames.h"
#include "Asset/naming/Rename.h"

#include <QJsonObject>
#include <QUuid>

struct PhotoContent;

/// Names the photos of an import and their folders by its templates, a batch at a time.
///
/// A counter never gives the same number again. So numbered names are written down before anything is copied: an import that was
/// cut off finds its copies under the same names, and leaves no gap.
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
    /// All but the last batch must be in the catalog by now.
    QList<Names> next(const QList<Photo> &photos);
    /// The import has ended.
    void forget() const;

private:
    Names make(const Photo &photo);
    void writeDown(const QJsonObject &batch);

    Names m_templates;
    ShotNames m_shots;
    Rename::Shots m_last; ///< the shot that was named last: its JPEG may be the next photo
    const QString m_jobName;
    const QString m_notes;
    // Folder and file, by the original's path
    QJsonObject m_fromEarlierRuns;
    QJsonObject m_lastBatch;
};
