#include "settings/store/SettingsAsset.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "core/values/BError.h"
#include "options/texts/BModulator.h"
#include "settings/store/EditedVersion.h"
#include "settings/store/NotifySettingsChanged.h"
#include "settings/store/SettingsTables.h"
#include "tasks/assets/EndRun.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/SettingsRequestor.h"

SettingsAsset::SettingsAsset(const BaseAssetPtr &version, DbID settings)
    : RowAsset(version, s_allocator), m_settings(std::make_shared<Settings>())
{
    setDbId(settings);
    m_tableItem.id = settings;
    m_tableItem.currentHistory = -1;
}

SettingsAsset::~SettingsAsset() = default;

EditedVersion *SettingsAsset::editedVersion() const
{
    return dynamic_cast<EditedVersion *>(parentAsset().get());
}

std::shared_ptr<const Settings> SettingsAsset::settings() const
{
    std::lock_guard lock(m_publishing);
    return m_settings;
}

/// Returns a date from the catalog in milliseconds since 1970. 0 if the date is empty.
static qint64 timeOf(const BString &date)
{
    const QDateTime time = BModulator().toQDateTime(date);
    return time.isValid() ? time.toMSecsSinceEpoch() : 0;
}

void SettingsAsset::publish(std::shared_ptr<const Settings> settings)
{
    std::lock_guard lock(m_publishing);
    m_settings.swap(settings);
}

BString SettingsAsset::modifiedDate() const
{
    std::lock_guard lock(*dataLock());
    return m_tableItem.modifiedDate;
}

void EditedVersion::convertOldRegions(Settings &settings)
{
    const SettingsLayer *main = settings.mainLayer();
    if (std::exchange(settings.respectsTransform, true) || !main || !main->options || settings.layersByID.size() < 2 || !main->options->contains(Options::rotateangle)
        || main->options->get(Options::rotateangle) == 0)
        return;
    const QTransform transform = rotationUndone(settings);
    for (auto &[id, layer] : settings.layersByID) {
        if (id == SettingsLayer::mainID || id == SettingsLayer::healID)
            continue;
        for (auto &[regionID, region] : layer.regionsByID)
            ownItem(region)->applyTransform(transform);
    }
}

TMReturnStatus SettingsAsset::run()
{
    if (m_loaded)
        return endRun(this, 0);
    if (!dbId().isValid()) {
        qDebug("SettingsAsset::run() - table item has bad ID");
        return endRun(this, 1);
    }
    SettingsTableItem item;
    item.id = dbId();
    item.currentHistory = -1;
    QMultiMap<int, NewSettingsItem> rows;
    // Locked until the end: a thread that writes rows and then calls invalidate() must wait until these are published.
    const std::shared_lock rowsLock(NewSettingsTable::s_rwLock);
    CatalogTables::instance().settingsTable.getItem(item);
    if (!SettingsTables::instance().newSettings.getItems(rows, dbId()))
        return endRun(this, 1);
    QList<HistoryRecordPtr> history;
    if (!readHistory(history))
        return endRun(this, 1);
    const auto current = std::ranges::find(history, item.currentHistory, [](const HistoryRecordPtr &step) { return step->revision; });
    auto loaded = std::make_shared<Settings>();
    loaded->fromSettingsItems(rows, dbId(), true, true);
    if (EditedVersion *version = editedVersion())
        version->convertOldRegions(*loaded);
    const EditTimes changed(item.changed.section(u'|', 1));
    EditTimes known(item.times);
    const bool hasLost = !known.isEmpty() && known.forgetLost(EditTimes::valuesOf(*loaded), changed);
    if (hasLost) {
        qWarning("The catalog has lost values of the settings %llu:%llu", dbId().db, dbId().id);
        item.times = known.text();
    }
    const qint64 lastEdit = timeOf(item.changed.isEmpty() ? item.modifiedDate : BString(item.changed.section(u'|', 0, 0)));
    // Merge the times of these steps first, so that further edits count as later even if the clock was set back.
    if (!changed.isEmpty()) {
        EditTimes noted(item.times);
        if (item.times.isEmpty()) { // the original values first, as an undo may restore them
            Settings before(*loaded);
            for (auto step = current == history.end() ? history.begin() : current + 1; step != history.begin();)
                before.update((*--step)->undo(), true);
            noted.update(EditTimes::valuesOf(before), {}, lastEdit, true);
        }
        noted.update(EditTimes::valuesOf(*loaded), changed, lastEdit, true);
        item.times = noted.text();
    }

    std::unique_lock list(*waitList());
    {
        std::lock_guard lock(*dataLock());
        m_tableItem = item;
        m_historyIndex = current == history.end() ? -1 : int(current - history.begin());
        m_history = std::move(history);
        m_changed = {};
        m_lastEdit = lastEdit;
        m_hasLost = hasLost;
        publish(std::move(loaded));
        m_loaded = true;
    }
    // An edit has the sidecar read before it is written, so an empty edit restores the lost values.
    if (hasLost)
        onGuiThread(AssetHub::instance(), [self = AssetPtr<SettingsAsset>(this)] {
            const Settings nothing = Settings::withMainLayer();
            self->changeSettings(&nothing);
        });
    touch();
    return endRun(list);
}

bool SettingsAsset::invalidate()
{
    std::lock_guard list(*waitList());
    std::lock_guard lock(*dataLock());
    if (isDirty())
        return false;
    m_loaded = false;
    return true;
}

void SettingsAsset::showStoredChange(const Settings &change)
{
    std::lock_guard lock(*dataLock());
    auto changed = std::make_shared<Settings>(*settings());
    changed->update(&change, true);
    publish(std::move(changed));
}

/// Returns the change without layers of which only the name or the selected region differs. The picture is the same.
static Settings visiblePart(const Settings &change, const Settings &before, const Settings &after)
{
    Settings visible = change;
    std::erase_if(visible.layersByID, [&](const auto &entry) {
        const auto &[id, layer] = entry;
        const SettingsLayer *const was = before.layersByID.byID(id), *const is = after.layersByID.byID(id);
        return was && is && !layer.options && !layer.removedOptions && layer.regionsByID.empty() && layer.delRegions.isEmpty()
            && was->position == is->position && was->enabled() == is->enabled();
    });
    return visible;
}

bool SettingsAsset::changeSettings(const Settings *change, bool takesBack)
{
    const AssetPtr<SettingsAsset> self(this);
    NotifySettingsChanged::deliverWaiting();
    NotifySettingsChanged(self, *change, NotifySettingsChanged::Before).run();
    const std::shared_ptr<const Settings> before = settings();
    QMultiMap<int, NewSettingsItem> rows;
    change->toSettingsItems(rows, dbId(), false, &*before);
    {
        std::lock_guard lock(*dataLock());
        if (m_tableItem.times.isEmpty())
            setTimes(times()); // of the original values, as an undo may restore them
        auto changed = std::make_shared<Settings>(*before);
        changed->update(change, true);
        publish(std::move(changed));
        m_changed.add(rows.values(), (takesBack ? -1 : 1) * QDateTime::currentMSecsSinceEpoch());
        // Store the removal of a layer or region before a new one gets the same number.
        if (std::ranges::any_of(rows, [](const NewSettingsItem &row) { return row.value.isEmpty() && (row.name == layerIDRow || row.name.startsWith(regionRow)); }))
            setTimes(times());
        setDirty(true);
    }
    sendAssetChanged();
    AssetHub::instance()->send(new NotifySettingsChanged(self, *change, NotifySettingsChanged::Applied));
    EditedVersion *version = editedVersion();
    if (!version)
        return false;
    SettingsRequestor::instance()->addVersion(parentAsset(), self);
    return version->settingsChanged(visiblePart(*change, *before, *settings()));
}

HistoryRecordPtr SettingsAsset::edit(const Settings &change, const QString &name, bool takesBack)
{
    const HistoryRecordPtr step = makeNewSettingsHistoryRecord(change, name);
    addHistory(step);
    changeSettings(&change, takesBack);
    return step;
}

EditTimes SettingsAsset::times() const
{
    std::lock_guard lock(*dataLock());
    EditTimes times(m_tableItem.times);
    times.update(EditTimes::valuesOf(*settings()), m_changed, m_lastEdit, true);
    return times;
}

void SettingsAsset::setTimes(const EditTimes &times)
{
    std::lock_guard lock(*dataLock());
    m_changed = {};
    if (const QString text = times.text(); std::exchange(m_tableItem.times, text) != text)
        setDirty(true);
}

namespace {
class NotifyUnwritten : public AssetNotification
{
public:
    void run() override
    {
        UserPrompt::instance().warn(QObject::tr("Settings not saved"),
                                      QObject::tr("The latest changes to a photo could not be saved in its catalog. Glintmark keeps them and will "
                                                  "try again."));
    }
};
}

bool SettingsAsset::write(std::shared_ptr<const Settings> *stored, EditTimes *times)
{
    struct Step
    {
        HistoryRecordPtr record;
        QString name;
        QMultiMap<int, NewSettingsItem> rows;
    };
    QList<Step> steps;
    std::shared_ptr<const Settings> current;
    SettingsTableItem item;
    QMap<qint64, bool> hidden;
    {
        std::lock_guard lock(*dataLock());
        current = settings();
        if (stored)
            *stored = current;
        if (times)
            *times = this->times();
        if (!isDirty())
            return true;
        m_tableItem.times = (times ? *times : this->times()).text();
        // Stored even if the edits lead back to the values in the sidecar, as other computers have to know of them.
        const QString edits = std::exchange(m_changed, {}).text();
        for (const HistoryRecordPtr &record : m_history) {
            if (!record->unsaved)
                continue;
            steps.append({record, record->name, record->rows()});
            record->unsaved = false;
            record->closed = true;
        }
        m_tableItem.currentHistory = historyRevision();
        m_tableItem.modifiedDate = BModulator().toSQLDate(QDateTime::currentDateTimeUtc());
        item = m_tableItem;
        item.changed = edits.isEmpty() ? edits : item.modifiedDate + u'|' + edits;
        hidden.swap(m_hiddenSteps);
        setDirty(false);
    }

    SettingsTables &tables = SettingsTables::instance();
    const DiskErrorCatcher diskErrors;
    const auto store = [&] {
        QMultiMap<int, NewSettingsItem> rows;
        current->toSettingsItems(rows, dbId(), true, nullptr);
        bool stored = tables.newSettings.addOrUpdate(rows, dbId().db, NewSettingsTable::ReplaceAll);
        for (Step &step : steps) {
            for (NewSettingsItem &row : step.rows)
                row.revision = step.record->revision;
            stored = stored && tables.revisions.writeRevision(dbId().db, step.name, step.record->revision) >= 0
                && tables.history.addHistory(step.rows, dbId());
        }
        for (const bool hide : {true, false})
            stored = stored && tables.history.setStepsRemoved(dbId(), hidden.keys(hide), hide);
        return stored && CatalogTables::instance().settingsTable.updateSettings(item);
    };
    const auto keepWaiting = [&] {
        std::lock_guard lock(*dataLock());
        for (const Step &step : steps)
            step.record->unsaved = true;
        hidden.insert(m_hiddenSteps); // if a step has two flags, the later one is kept
        m_hiddenSteps = hidden;
        setDirty(true);
    };
    try {
        if (BSqlQuery(dbId().db, true).inTransaction(store)) {
            m_toldOfFailure = false;
            return true;
        }
        if (!diskErrors.any() && !m_toldOfFailure.exchange(true)) {
            qWarning("The settings of %llu:%llu could not be written", dbId().db, dbId().id);
            AssetHub::instance()->send(new NotifyUnwritten);
        }
    } catch (const BError &error) {
        error.printMessage();
    } catch (...) {
        keepWaiting();
        throw;
    }
    keepWaiting();
    diskErrors.tellUser();
    return false;
}

bool SettingsAsset::readHistory(QList<HistoryRecordPtr> &history) const
{
    const SettingsTables &tables = SettingsTables::instance();
    QMultiMap<qint64, NewSettingsItem> rows;
    QMap<qint64, QString> names;
    if (!tables.history.getHistory(rows, dbId()))
        return false;
    const QList<qint64> revisions = rows.uniqueKeys();
    if (!revisions.isEmpty() && !tables.revisions.revisionNames(names, revisions, dbId().db))
        return false;
    for (const qint64 revision : revisions) {
        QMultiMap<int, NewSettingsItem> stepRows;
        for (const NewSettingsItem &row : rows.values(revision))
            stepRows.insert(row.layer, row);
        history.append(std::make_shared<SettingsHistoryRecord>(stepRows, names.value(revision), revision));
    }
    return true;
}

const QList<HistoryRecordPtr> &SettingsAsset::history()
{
    std::lock_guard lock(*dataLock());
    return m_history;
}

int SettingsAsset::historyIndex()
{
    std::lock_guard lock(*dataLock());
    return m_historyIndex;
}

qint64 SettingsAsset::historyRevision()
{
    const HistoryRecordPtr step = currentHistoryRecord();
    return step ? step->revision : -1;
}

void SettingsAsset::setHistoryIndex(int index)
{
    std::lock_guard lock(*dataLock());
    m_historyIndex = qBound(-1, index, int(m_history.size()) - 1);
    setDirty(true);
}

bool SettingsAsset::undo()
{
    const HistoryRecordPtr step = currentHistoryRecord();
    const Settings *change = step ? step->undo() : nullptr;
    if (!change)
        return false;
    // First, because only changeSettings() has the new index written if another thread writes the settings in between.
    setHistoryIndex(historyIndex() - 1);
    changeSettings(change, true);
    return true;
}

bool SettingsAsset::redo()
{
    const HistoryRecordPtr step = historyAt(historyIndex() + 1);
    const Settings *change = step ? step->redo() : nullptr;
    if (!change)
        return false;
    setHistoryIndex(historyIndex() + 1);
    changeSettings(change);
    return true;
}

bool SettingsAsset::canMerge(const Settings &change)
{
    std::lock_guard lock(*dataLock());
    const HistoryRecordPtr step = currentHistoryRecord();
    // Changes of lists such as keywords add up: the last one alone wouldn't redo the step.
    return step && !step->closed && step->redo()->similar(&change) && change.multiMetaTypes().isEmpty();
}

bool SettingsAsset::merge(const Settings &change, const QString &name)
{
    std::lock_guard lock(*dataLock());
    if (!canMerge(change))
        return false;
    const HistoryRecordPtr step = currentHistoryRecord();
    step->merge(dbId(), *settings(), change);
    step->name = name;
    step->unsaved = true;
    return true;
}

HistoryRecordPtr SettingsAsset::makeNewSettingsHistoryRecord(const Settings &change, const QString &name)
{
    return std::make_shared<SettingsHistoryRecord>(dbId(), *settings(), change, name);
}

void SettingsAsset::hideSteps(const QList<HistoryRecordPtr> &records, bool hide)
{
    for (const HistoryRecordPtr &record : records)
        m_hiddenSteps[record->revision] = hide;
    if (!records.isEmpty())
        setDirty(true);
}

void SettingsAsset::addHistory(const HistoryRecordPtr &record)
{
    std::lock_guard lock(*dataLock());
    pruneHistory();
    m_history.append(record);
    m_historyIndex = int(m_history.size()) - 1;
}

void SettingsAsset::closeCurrentHistory()
{
    std::lock_guard lock(*dataLock());
    if (const HistoryRecordPtr step = currentHistoryRecord())
        step->closed = true;
}

QList<HistoryRecordPtr> SettingsAsset::pruneHistory()
{
    std::lock_guard lock(*dataLock());
    const QList<HistoryRecordPtr> pruned = history().mid(historyIndex() + 1);
    m_history.resize(m_historyIndex + 1);
    hideSteps(pruned, true);
    return pruned;
}

void SettingsAsset::restoreHistory(const QList<HistoryRecordPtr> &records)
{
    std::lock_guard lock(*dataLock());
    m_history += records;
    hideSteps(records, false);
}
