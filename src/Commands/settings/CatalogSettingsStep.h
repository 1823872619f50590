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

/// The changes that a step makes to the settings of many photos.
struct SettingsChange
{
    std::optional<Settings> settings;
    QStringList clearNames; ///< options that are first reset to their defaults
    QString text;           ///< the step's name

    /// Options that only some photos get, in their main layers.
    struct Own
    {
        QList<DbID> photos;
        OptionList options;
    };
    std::vector<Own> own;

    /// True if the change affects how photos look.
    bool changesPictures() const;
};

/// The part of a step in one catalog. It is one revision in the histories of all photos that it changes. The rows of
/// the history store the old and the new value of each option. Replaying these rows makes, undoes and repeats the step,
/// in one transaction each time.
class CatalogSettingsStep
{
public:
    CatalogSettingsStep(DbIndex catalog, const QList<quint64> &versions, const SettingsChange &change);

    /// Makes or undoes the step, unless that is already done. Call it on a worker, with NewSettingsTable::s_rwLock
    /// locked for writing. Returns false and changes nothing if the catalog can't be written, or if the step is
    /// cancelled.
    bool write(bool forward, const std::atomic<bool> &isCancelled);
    /// Updates photos in memory and notifies all views. Call it on the GUI thread after write().
    void tell();

private:
    struct Photo
    {
        quint64 version, settings, master;
        qint64 stepBefore; ///< the current revision of its history before the step
    };
    /// Rows of the step's history that are the same for several photos.
    struct Change
    {
        QList<NewSettingsItem> rows;
        bool forward; ///< the photos get the new values, otherwise the old ones
        QList<quint64> versions;
    };
    /// A notification about a change that is the same for several photos.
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
    void storeTimesOfUnchanged(StepQuery &query);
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
    /// Values that the step gives to all photos, even if they have them already. Without default values.
    QList<NewSettingsItem> m_given;
    std::vector<Photo> m_photos; ///< photos that the step has changed
    std::vector<Photo> m_same;   ///< photos that already had all of its values
    QMap<quint64, QString> m_datesBefore; ///< the dates by which photos without a capture date were sorted
    /// Undone steps of the photos that this step replaces: revisions, with the photos' settings.
    QMap<qint64, QSet<quint64>> m_replaced;
    /// This step and later ones, which are hidden while m_replaced is visible again.
    QMap<qint64, QSet<quint64>> m_branch;
    std::vector<Change> m_changes; ///< only while the step is written
    QSet<QString> m_names;         ///< of the main layer's options in m_changes
    std::vector<News> m_news;
    QSet<QString> m_nodes; ///< the nodes of the metadata tree in which photos were filed
};
