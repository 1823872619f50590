#pragma once

#include "core/values/DbID.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/model/Settings.h"

#include <QMap>
#include <QSet>
#include <QStringList>

#include <atomic>
#include <optional>

class StepQuery;

/// What a step does to the settings of many photos.
struct SettingsChange
{
    std::optional<Settings> settings;
    QStringList clearNames; ///< options that get their defaults first
    QString text;           ///< the step's name

    /// What some photos get beside it, in their main layers.
    struct Own
    {
        QList<DbID> photos;
        OptionList options;
    };
    std::vector<Own> own;

    /// Whether a photo looks different afterwards.
    bool changesPictures() const;
};

/// The part of a step that lies in one catalog: one revision in the histories of all photos that it changes. The rows of the
/// history say what each option was and what it became, so that one replay does the step, takes it back and does it again. Each
/// time is one transaction.
class CatalogSettingsStep
{
public:
    CatalogSettingsStep(DbIndex catalog, const QList<quint64> &versions, const SettingsChange &change);

    /// On a worker, with NewSettingsTable::s_rwLock held for writing. False, with nothing changed, when the catalog can't be
    /// written. Does nothing if it is done, or undone, already.
    bool write(bool forward, const std::atomic<bool> &isCancelled);
    /// Then on the GUI thread: photos in memory follow, and all hear of it.
    void tell();

private:
    struct Photo
    {
        quint64 version, settings, master;
        qint64 stepBefore; ///< where its history stood
    };
    /// The rows of the step's history that are the same for several photos.
    struct Change
    {
        QList<NewSettingsItem> rows;
        bool forward; ///< whether the photos get the new values
        QList<quint64> versions;
    };
    /// The same news for several photos.
    struct News
    {
        Settings change;
        QList<DbID> versions;
    };

    void selectPhotos(StepQuery &query, bool forward) const;
    void recordAnew(StepQuery &query, bool forward, const QList<quint64> &photos) const;
    void record(StepQuery &query);
    void recordOptions(StepQuery &query);
    void recordValues(StepQuery &query, const OptionList &options, const char *photos, const QVariantList &photoValues = {}) const;
    void recordElements(StepQuery &query, const OptionList &options) const;
    QList<quint64> photosOf(const SettingsChange::Own &own) const;
    void recordLayers(StepQuery &query);
    void noteSame(StepQuery &query);
    void readPhotos(StepQuery &query);
    void readChanges(StepQuery &query);
    void replay(StepQuery &query, bool forward);
    void writeOptions(StepQuery &query) const;
    void writeColumns(StepQuery &query, bool forward);
    void switchBranches(StepQuery &query, bool forward);
    void fileMetadata(StepQuery &query, const QString &path, const QStringList &names);
    void makeNews();
    void queueFiles() const;

    const DbIndex m_catalog;
    const QList<quint64> m_versions;
    const SettingsChange &m_change;

    bool m_isDone = false;
    qint64 m_revision = -1;
    QList<NewSettingsItem> m_given; ///< what the user gives to all photos, also to those that have it, unless it is as in a new photo
    std::vector<Photo> m_photos; ///< that the step has changed
    std::vector<Photo> m_same;   ///< that had it all
    QMap<quint64, QString> m_datesBefore; ///< by which photos were sorted that had no capture date
    QMap<qint64, QSet<quint64>> m_replaced; ///< later steps, which photos had taken back: revisions, with the photos' settings
    QMap<qint64, QSet<quint64>> m_branch;   ///< what these have replaced in turn: this step, and later ones
    std::vector<Change> m_changes; ///< while they are written
    QSet<QString> m_names;         ///< of the options of the main layer in them
    std::vector<News> m_news;
    QSet<QString> m_nodes; ///< of the metadata tree, under which photos have been filed
};
