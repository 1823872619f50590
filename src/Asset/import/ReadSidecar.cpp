// Reads the versions in a photo's own sidecar into a catalog.
#include "Asset/import/NewVersions.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/Shot.h"
#include "Asset/source/ExifAsset.h"
#include "catalog/tables/CatalogTables.h"
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "settings/edits/PhotoEdits.h"
#include "settings/presets/PresetFile.h"
#include "settings/store/SettingsTables.h"

#include <QFileInfo>

bool ImageMasterAsset::readLayerZeroSettings(const QFileInfo &file, Settings *settings)
{
    const std::optional<MasterSidecar> sidecar = MasterSidecar::of(file.absoluteFilePath());
    const std::optional<MasterSidecar::Version> first = sidecar ? sidecar->version(0) : std::nullopt;
    if (first) {
        *settings = first->settings;
        settings->respectsTransform = first->settings.respectsTransform;
    }
    return first.has_value();
}

void ImageMasterAsset::setImport(const BString &keywords, const QStringList &presets, const QByteArray &unwritten)
{
    std::lock_guard lock(*dataLock());
    m_importKeywords = keywords;
    m_importPresets = presets;
    m_unwrittenSidecar = unwritten;
}

/// Completes the lens in the sidecar's options from the file, or that of the file from the options, unless they only name the
/// lens that the program guesses for the correction.
static void completeLens(ExifAsset &source, OptionList &options)
{
    OptionList guessed;
    if (lensDB) {
        lensDB->getSettingsFromEXIF(*source.exifList(), guessed, true);
        lensDB->getSettingsFromEXIF(*source.exifList(), options, false);
    }
    const QString known = options.get(Options::lens);
    const auto fileTells = [&](const ExifField<QString> &field) { return !source.exifList()->get(field).isEmpty(); };
    if (known != guessed.get(Options::lens) && !fileTells(ExifFields::lens) && !fileTells(ExifFields::lensOfPacket)) {
        auto completed = std::make_shared<ExifList>(*source.exifList());
        completed->set(ExifFields::lens, known);
        source.setExifList(std::move(completed));
    }
}

/// Completes a version from a sidecar with the metadata of the file.
static void completeVersion(Settings &settings, ExifAsset &source)
{
    SettingsLayer *const main = settings.mainLayer();
    if (!main || !main->options)
        return;
    const OptionList inSidecar = *main->options;
    if (source.exifList()) {
        main->options->copyMetaData(source.exifList().get());
        completeLens(source, *main->options);
    }
    // Lists stay as they are in the sidecar, as the user may have removed some of their values there
    for (const Option<QString> &list : {Options::keywordlist, Options::SupplementalCategory})
        if (const std::optional<QString> all = inSidecar.held(list))
            main->options->set(list, *all);
}

/// Adds the keywords and presets of the import to a version.
static void changeByImport(Settings &settings, const MasterTableItem &photo, const QString &keywords, const QStringList &presets)
{
    if (SettingsLayer *const main = settings.mainLayer(); main && main->options)
        NewVersions::appendKeywords(*main->options, keywords);
    for (const Settings &preset : readPresets(presets))
        PhotoEdits::apply(preset, settings, photo);
}

/// Stores when the values were changed. `isToBeWritten`: the sidecar lacks some of them.
static bool noteTimes(const DbID &version, const EditTimes &times, bool isToBeWritten)
{
    const DbID settings = CatalogTables::instance().versionTable.getSettingID(version);
    return CatalogTables::instance().settingsTable.setTimes(settings, times.text())
        && (!isToBeWritten || SettingsTables::instance().history.setImported(settings));
}

DbID ImageMasterAsset::read(const QFileInfo &file, const DbID &container, const QString &name)
{
    if (!versions().isEmpty())
        return {};
    QString keywords;
    QStringList presets;
    QByteArray unwritten;
    {
        std::lock_guard lock(*dataLock());
        keywords = std::exchange(m_importKeywords, {});
        presets = std::exchange(m_importPresets, {});
        unwritten = std::exchange(m_unwrittenSidecar, {});
    }
    const std::shared_ptr<const ExifList> exif = exifAsset()->exifList();
    const std::optional<MasterSidecar> written = MasterSidecar::of(file.absoluteFilePath(), exif ? nameOf(shotOf(*exif)) : QString());
    const std::optional<MasterSidecar> latest = unwritten.isEmpty() ? std::nullopt : std::optional(MasterSidecar(unwritten));
    const MasterSidecar *const sidecar = latest ? &*latest : written ? &*written
                                                                     : nullptr;
    if (!sidecar)
        return {};
    std::map<int, MasterSidecar::Version> found;
    for (int item = 0; item < sidecar->count(); ++item) {
        if (std::optional<MasterSidecar::Version> version = sidecar->version(item))
            found.emplace(item, std::move(*version));
    }

    CatalogTables &tables = CatalogTables::instance();
    const DbIndex catalog = container.db;
    ContainerItem holder; // the folder, or a new stack for several versions
    holder.id = container;
    DbID result;
    for (auto &[item, version] : found) {
        Settings &settings = version.settings;
        EditTimes times = version.times(MasterFileTable::readXmpDate(file.absoluteFilePath()));
        completeVersion(settings, *exifAsset());
        EditTimes::Values inSidecar = EditTimes::valuesOf(settings);
        times.update(inSidecar, {}, 0, false);
        if (latest) {
            const std::optional<MasterSidecar::Version> known = written ? written->version(item) : std::nullopt;
            Settings before = known ? known->settings : Settings::withMainLayer();
            completeVersion(before, *exifAsset());
            inSidecar = EditTimes::valuesOf(before);
        }
        changeByImport(settings, this->item(), keywords, std::exchange(presets, {}));
        const EditTimes::Values imported = EditTimes::valuesOf(settings);
        times.update(imported, {}, QDateTime::currentMSecsSinceEpoch(), true);
        QString versionName = item == 0 ? file.fileName() : version.name;
        if (!name.isEmpty())
            versionName = item == 0 ? name : QStringLiteral("%1_v%2").arg(QFileInfo(name).completeBaseName()).arg(item + 1);
        const DbID id = addVersion(versionName, settings, NewVersions::sortDate(settings));
        if (!id.isValid()) {
            qWarning().noquote() << "Failed to add version from XMP" << file.absoluteFilePath();
            continue;
        }
        if (!noteTimes(id, times, imported != inSidecar))
            return {};
        if (found.size() > 1 && !result.isValid()) {
            holder = {};
            holder.open = true;
            holder.parentID = container;
            if (!tables.containerInfoTable.addItem(holder, IDTable::Container, catalog))
                return {};
            result = holder.id;
        } else if (found.size() == 1) {
            result = id;
        }
        ContainerChildItem entry;
        entry.childID = id;
        entry.master = dbId();
        entry.name = versionName;
        entry.type = ContainerChildItem::Version;
        if (!tables.containerTable.addChildItem(holder, entry, true))
            return {};
        if (!masterVersionHID().isValid())
            changeItem([&entry](MasterTableItem &row) { row.masterVersionHID = entry.hid; });
    }
    return result;
}
