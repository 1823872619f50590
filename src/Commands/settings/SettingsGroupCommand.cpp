#include "Commands/settings/SettingsGroupCommand.h"

#include "Asset/import/SharedPhotos.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Commands/settings/StoredEdits.h"
#include "Commands/settings/ToolEdits.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "settings/edits/Light.h"
#include "settings/files/DefaultSettings.h"
#include "settings/store/SettingsTables.h"
#include "tasks/requestors/AssetHub.h"

#include <algorithm>

bool SettingsGroupCommand::write(bool forward)
{
    if (!m_isPlanned) {
        m_atHand = m_versions;
        m_atHand.removeIf([open = SharedPhotos::openCatalogs()](const DbID &photo) { return !open.contains(photo.db); });
        if (m_atHand.isEmpty())
            return false;
        {
            const std::unique_lock rows(NewSettingsTable::s_rwLock);
            if (!VersionAllocator::instance()->writeSettings(false, m_atHand))
                return false;
        }
        std::vector<Group> groups;
        if (!plan(groups))
            return false;
        for (const Group &group : groups)
            m_groups.push_back(std::make_unique<BulkSettingsChangedCmd>(group.versions, &group.change, group.text, group.clearNames, group.own));
        m_isPlanned = true;
    }
    size_t written = 0;
    for (const auto &group : m_groups) {
        if (isCancelled)
            break;
        written += group->write(forward, isCancelled);
        progress = progress + int(100 / m_groups.size());
    }
    if (!isCancelled)
        return written > 0 || m_groups.empty();
    // Groups that couldn't be reverted are still changed.
    return std::ranges::count_if(m_groups, [forward](const auto &group) { return !group->write(!forward); }) > 0;
}

void SettingsGroupCommand::tell(bool forward)
{
    for (const auto &group : m_groups)
        group->tell(forward);
    if (forward && m_atHand.size() < m_versions.size())
        BulkSettingsChangedCmd::tellOfUnchanged(text());
}

// --- Defaults

/// Copies the lens correction: all options of its tool.
static void copyLens(const OptionList &from, OptionList &to)
{
    for (const Option<QString> &name : {Options::profilemake, Options::profilemodel, Options::profilelens})
        to.set(name, from.get(name));
    for (const Option<double> &number : {Options::warpfocal, Options::warpa, Options::warpb, Options::warpc})
        to.set(number, from.get(number));
}

/// Calls `take` with the EXIF data of each photo that has any. Returns false if the user has cancelled the step.
static bool readShots(const QList<DbID> &photos, const std::atomic<bool> &isCancelled, const std::function<void(const DbID &photo, const ExifList &exif)> &take)
{
    for (const DbID &photo : photos) {
        if (isCancelled)
            return false;
        if (const std::shared_ptr<const ExifList> exif = ExifAsset::listOf(CatalogTables::instance().versionTable.getMasterID(photo)))
            take(photo, *exif);
    }
    return true;
}

/// Determines the lens corrections of photos by their EXIF data.
static bool findLenses(const QList<DbID> &photos, const OptionList &defaults, const std::atomic<bool> &isCancelled, StoredEdits &lenses)
{
    return readShots(photos, isCancelled, [&](const DbID &photo, const ExifList &exif) {
        OptionList options = defaults, lens(true);
        lensDB->getSettingsFromEXIF(exif, options, true);
        copyLens(options, lens);
        lenses.add(photo, lens);
    });
}

static void replaceAllAdjustments(Settings &change)
{
    if (!change.mainLayer())
        change = Settings::withMainLayer();
    change.mergeWithDefaults();
    OptionList &options = *change.mainLayer()->options;
    for (int slot = 0; slot < OptionList::s_table->count(); ++slot)
        if (const OptionDefinition &option = *OptionList::s_table->definition(slot); option.flags & OptionIsMetadata)
            options.clear(option.id, option.owner);
    options.set(Options::hasSettings, false);
    change.resetsAll = true;
}

bool SetToDefaultsCommand::findFiles(QMap<DbID, BString> &names) const { return defaultsNames(m_atHand, names); }
bool ReSetAllSettingsCommand::findFiles(QMap<DbID, BString> &names) const { return ResetAllSettingsNames(m_atHand, names); }

QString SetToDefaultsCommand::nameOf(const QString &file) const
{
    return tr("Apply default: ") + (file.isEmpty() ? QStringLiteral("Factory Defaults") : file);
}

bool SetToDefaultsCommand::plan(std::vector<Group> &groups)
{
    QMap<DbID, BString> names;
    if (!findFiles(names))
        return false;
    QMap<QString, QList<DbID>> byFile;
    for (const auto &[version, file] : names.asKeyValueRange())
        byFile[defaultsExists(file) ? QString(file) : QString()] += version;
    QStringList unreadable;
    for (const auto &[file, versions] : byFile.asKeyValueRange()) {
        Group group{versions, Settings(), nameOf(file)};
        if (!file.isEmpty() && loadDefaults(&group.change, file) != 0) {
            unreadable += file;
            continue;
        }
        replaceAllAdjustments(group.change);
        StoredEdits stored;
        // Photos store the same white balance in different ways.
        if (!stored.find(versions, Light::optionsOf(*group.change.mainLayer()->options)))
            return false;
        if (lensDB && !findLenses(versions, *group.change.mainLayer()->options, isCancelled, stored))
            return false;
        group.own = std::move(stored.own);
        groups.push_back(group);
    }
    if (!unreadable.isEmpty())
        onGuiThread(AssetHub::instance(), [title = text(), files = unreadable.join(QLatin1String(", "))] {
            UserPrompt::instance().warn(title, tr("These settings can't be read. The photos they are meant for are unchanged: %1").arg(files));
        });
    return !groups.empty();
}

bool ResetOptionsCommand::plan(std::vector<Group> &groups)
{
    QMap<DbID, BString> names;
    if (!ResetAllSettingsNames(m_atHand, names))
        return false;
    QMap<QString, QList<DbID>> byFile;
    for (const auto &[version, file] : names.asKeyValueRange())
        byFile[file] += version;
    for (const auto &[file, versions] : byFile.asKeyValueRange()) {
        const OptionList all = ToolEdits::defaults(file);
        Group group{versions, Settings::withMainLayer(), text()};
        OptionList &reset = *group.change.mainLayer()->options;
        for (const QString &name : m_options)
            if (const OptionDefinition *const option = ToolEdits::findOption(name))
                reset.copyOption(&all, option->id, option->owner);
        for (const OptionList &dependent : PhotoEdits::takePhotoDependent(reset)) {
            StoredEdits stored(isCancelled);
            if (!(lensDB && dependent.contains(Options::profilemake) ? findLenses(versions, all, isCancelled, stored) : stored.find(versions, dependent)))
                return false;
            group.own.insert(group.own.end(), stored.own.begin(), stored.own.end());
        }
        groups.push_back(group);
    }
    return !groups.empty();
}

bool RecognizeLensCommand::plan(std::vector<Group> &groups)
{
    StoredEdits lenses;
    const auto recognize = [&lenses](const DbID &photo, const ExifList &exif) {
        OptionList options;
        lensDB->getSettingsFromEXIF(exif, options, true);
        lenses.add(photo, options);
    };
    if (!readShots(m_atHand, isCancelled, recognize))
        return false;
    Group group{m_atHand, Settings::withMainLayer(), text()};
    for (const SettingsChange::Own &lens : lenses.own) {
        StoredEdits stored(isCancelled);
        if (!stored.find(lens.photos, lens.options))
            return false;
        group.own.insert(group.own.end(), stored.own.begin(), stored.own.end());
    }
    groups.push_back(group);
    return true;
}

// --- Initial settings

bool ApplyInitialSettingsCommand::plan(std::vector<Group> &groups)
{
    OptionList standard;
    for (int slot = 0; slot < OptionList::s_table->count(); ++slot) {
        const OptionDefinition &option = *OptionList::s_table->definition(slot);
        bool isFound = false;
        if (const QVariant value = OptionList().getValue(option.id, option.owner, isFound); !(option.flags & (OptionIsList | OptionIsMetadata)))
            standard.setValue(option.id, option.owner, value);
    }
    QMap<QString, size_t> places; // indexes of the groups, by their settings
    for (const DbID &id : m_atHand) {
        VersionTableItem version;
        version.id = id;
        QMultiMap<int, NewSettingsItem> rows;
        if (!CatalogTables::instance().versionTable.getItem(version) || !version.importSettingID.isValid()
            || !SettingsTables::instance().newSettings.getItems(rows, version.importSettingID))
            return false;
        Settings initial;
        initial.fromSettingsItems(rows, version.importSettingID, true, true);
        replaceAllAdjustments(initial);
        OptionList shot = Light::optionsOf(*initial.mainLayer()->options);
        copyLens(*initial.mainLayer()->options, shot);
        const OptionList crop = PhotoEdits::cropOf(*initial.mainLayer()->options); // restored without changes
        shot.update(&crop, false);
        // Without what belongs to the single photo, which keeps its own values, most photos share one group.
        initial.mainLayer()->options->copyImageSpecificData(&standard);
        rows.clear();
        initial.toSettingsItems(rows, {}, false, nullptr);
        QStringList texts;
        for (const NewSettingsItem &row : std::as_const(rows))
            texts += QStringLiteral("%1 %2 %3").arg(QString::number(row.layer), row.name, row.value);
        texts.sort();
        const auto place = places.find(texts.join(u'\n'));
        if (place != places.end()) {
            groups[*place].versions += id;
            groups[*place].own.push_back({{id}, shot});
            continue;
        }
        places.insert(texts.join(u'\n'), groups.size());
        groups.push_back({{id}, initial, text(), {}, {{{id}, shot}}});
    }
    return !groups.empty();
}

// --- Relative changes

bool IncrementalChangeCommand::plan(std::vector<Group> &groups)
{
    if (OptionList::s_table->idFromName(m_option, 0) < 0)
        return false;
    QMap<int, QList<DbID>> byValue;
    for (const DbID &version : m_atHand) {
        BSqlQuery query(version.db, false);
        if (!query.exec(QStringLiteral("SELECT N.value FROM Version V JOIN NewSettings N ON N.settingsID = V.settingID AND N.name = ? AND N.layer = 0 "
                                       "WHERE V.id = ? AND V.remove = 0 AND coalesce(N.remove, 0) = 0"),
                        {m_option, version.id}))
            return false;
        if (query.next())
            byValue[query.value(0).toInt()] += version;
    }
    for (const auto &[value, versions] : byValue.asKeyValueRange()) {
        const int wanted = value + m_step, turns = 4;
        Group group{versions, Settings::withMainLayer(), text()};
        group.change.mainLayer()->options->setInt(m_option, 0, m_option == Options::autorotate.name ? (wanted % turns + turns) % turns : wanted);
        groups.push_back(group);
    }
    return true;
}
