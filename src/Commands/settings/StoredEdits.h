#pragma once

#include "Commands/settings/CatalogSettingsStep.h"

#include <functional>

/// What many photos store of an edit: see PhotoEdits. Those that store the same are together.
///
///     StoredEdits stored;
///     if (stored.find(photos, edit)) {
///         const OptionList common = stored.takeCommon();   // what all store
///         for (const SettingsChange::Own &own : stored.own) // and what only some do
class StoredEdits
{
public:
    StoredEdits() = default;
    /// For a step that can be cancelled.
    explicit StoredEdits(const std::atomic<bool> &isCancelled) : m_isCancelled(&isCancelled) {}

    /// By what their catalogs know, having few of them loaded. False if one can't be read, or if the step is cancelled. Pastes name the photo that
    /// they come from.
    bool find(const QList<DbID> &photos, const OptionList &edit, const CopiedPhoto &source = {});
    void add(const DbID &photo, const OptionList &options);
    /// Takes it out of the photos' own.
    OptionList takeCommon();

    /// The ranges of colours that the edited photo had: others take over only those that the edit has changed there. Pastes replace all.
    std::optional<QString> colorsBefore;

    std::vector<SettingsChange::Own> own;
    QList<DbID> rendered; ///< finished pictures among them

private:
    bool find(DbIndex catalog, const QList<quint64> &photos, const OptionList &edit, const CopiedPhoto &source);
    void add(const QList<DbID> &photos, const QString &key, const std::function<OptionList()> &options);

    const std::atomic<bool> *const m_isCancelled = nullptr;
    QHash<QString, size_t> m_places;
};
