#pragma once

#include "Commands/settings/CatalogSettingsStep.h"

#include <functional>

/// The values that many photos store for the same edit: see PhotoEdits. Photos that store the same values are grouped.
///
///     StoredEdits stored;
///     if (stored.find(photos, edit)) {
///         const OptionList common = stored.takeCommon();   // the options that all photos store
///         for (const SettingsChange::Own &own : stored.own) // those that only some photos store
class StoredEdits
{
public:
    StoredEdits() = default;
    /// For a step that can be cancelled.
    explicit StoredEdits(const std::atomic<bool> &isCancelled) : m_isCancelled(&isCancelled) {}

    /// Determines the values from the photos' catalogs, and loads only few photos. Returns false if a catalog can't be
    /// read, or if the step is cancelled. `source`: the photo from which a pasted edit was copied.
    bool find(const QList<DbID> &photos, const OptionList &edit, const CopiedPhoto &source = {});
    void add(const DbID &photo, const OptionList &options);
    /// Removes the options that all photos store from `own`, and returns them.
    OptionList takeCommon();

    /// The colour ranges that the edited photo had before. Other photos then get only those ranges that the edit has
    /// changed. Empty for pastes, which replace all ranges.
    std::optional<QString> colorsBefore;

    std::vector<SettingsChange::Own> own;
    QList<DbID> rendered; ///< those of the photos that are finished pictures

private:
    bool find(DbIndex catalog, const QList<quint64> &photos, const OptionList &edit, const CopiedPhoto &source);
    void add(const QList<DbID> &photos, const QString &key, const std::function<OptionList()> &options);

    const std::atomic<bool> *const m_isCancelled = nullptr;
    QHash<QString, size_t> m_places;
};
