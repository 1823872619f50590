#include "Commands/presets/PresetCommands.h"

#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "core/files/MoveFile.h"
#include "core/files/Trash.h"
#include "settings/edits/Light.h"
#include "settings/presets/CPresetsController.h"
#include "settings/store/SettingsAsset.h"

#include <QFileInfo>

// --- Presets for photos

ApplyPresetCmd::ApplyPresetCmd(const QList<DbID> &photos, const Settings &change, const QString &preset)
    : SharedEditCommand(tr("Apply Preset: ") + preset, photos, change), m_news(withCount(tr("Applied Preset: ") + preset, photos.size()))
{
}

void ApplyPresetCmd::tell(bool forward)
{
    SharedEditCommand::tell(forward);
    if (const QString news = std::exchange(m_news, {}); !news.isEmpty())
        Commander::the()->showMessage(news, 1.0, false);
}

/// Returns the part of a preset that a local layer can use.
static Settings presetForLayer(const Settings &preset, const SettingsLayer &layer, const OptionList &photo)
{
    SettingsLayer changed(*preset.mainLayer()->options, layer.id, layer.position);
    changed.keepsEnabled = true;
    for (int slot = 0; slot < OptionList::s_table->count(); ++slot)
        if (const OptionDefinition &option = *OptionList::s_table->definition(slot); !changed.options->layered(option.id, option.owner))
            changed.options->clear(option.id, option.owner);
    Light::store(*changed.options, photo, true); // as raw files store it; SharedEditCommand adapts it to other photos
    Settings change;
    change.addLayer(changed);
    return change;
}

void CPresetsController::postSettingsChange(CPresetsItem *preset, const QList<DbID> &photos)
{
    const Settings *const held = preset ? preset->settings() : nullptr;
    if (!held || photos.isEmpty())
        return;
    Settings change(*held);
    change.curLayer = -1;
    const AssetPtr<VersionAsset> hot = Commander::the()->hotness();
    if (hot && photos == QList{hot->dbId()}) {
        const std::shared_ptr<const Settings> edited = hot->settingsAsset()->settings();
        const SettingsLayer *const layer = edited ? edited->adjustedLayer() : nullptr;
        if (layer && ChosenPhoto::refusesEdits(*layer))
            return;
        if (layer && layer->id != SettingsLayer::mainID)
            change = presetForLayer(*held, *layer, *edited->mainLayer()->options);
    }
    Commander::the()->push(new ApplyPresetCmd(photos, change, preset->displayName()));
}

// --- The files of presets

CPresetsMoveCmd::CPresetsMoveCmd(const QString &folder, const QStringList &files)
    : BCommand(files.size() < 2 ? tr("move preset") : tr("move presets"))
{
    QStringList destinations;
    for (const QString &path : files) {
        const QFileInfo file(path);
        const QString destination = folder + u'/' + file.fileName();
        if (!file.isFile() || file.suffix().compare(QLatin1String("xmp"), Qt::CaseInsensitive) != 0 || QFileInfo::exists(destination)
            || destinations.contains(destination))
            return;
        destinations << destination;
    }
    if (QFileInfo(folder).isDir()) {
        m_sources = files;
        m_destinations = destinations;
    }
}

static bool moveAll(const QStringList &from, const QStringList &to)
{
    for (qsizetype done = 0; done < from.size(); ++done) {
        if (moveFile(from[done], to[done]))
            continue;
        while (--done >= 0)
            moveFile(to[done], from[done]);
        return false;
    }
    return true;
}

bool CPresetsMoveCmd::write(bool forward) { return forward ? moveAll(m_sources, m_destinations) : moveAll(m_destinations, m_sources); }

void CPresetsMoveCmd::tell(bool forward)
{
    forward ? CPresetsController::followFiles(m_sources, m_destinations) : CPresetsController::followFiles(m_destinations, m_sources);
}

bool CPresetsController::movePresets(CPresetsItem *folder, const QStringList &files)
{
    auto step = std::make_unique<CPresetsMoveCmd>(folder->path(), files);
    if (!folder->isFolder || !step->isValid())
        return false;
    setItemExpanded(folder, true);
    return Commander::the()->push(step.release());
}

CPresetRemoveCmd::CPresetRemoveCmd(const QStringList &paths)
    : BCommand(paths.size() < 2 ? tr("remove preset") : tr("remove presets")), m_paths(paths)
{
}

bool CPresetRemoveCmd::write(bool forward)
{
    if (!forward)
        return zoltri::removeFromTrash(m_paths, m_trashed);
    if (zoltri::moveToTrash(m_paths, m_trashed))
        return true;
    for (qsizetype i = 0; i < m_paths.size(); ++i)
        if (!m_trashed[i].isEmpty())
            zoltri::removeFromTrash({m_paths[i]}, {m_trashed[i]});
    return false;
}

void CPresetRemoveCmd::tell(bool) { CPresetsController::reloadShown(); }

void CPresetsController::remove(const QList<CPresetsItem *> &items)
{
    QStringList paths;
    for (const CPresetsItem *const item : items)
        if (item->parent && !items.contains(item->parent)) // otherwise it is removed with its folder
            paths << item->filePath();
    if (!paths.isEmpty())
        Commander::the()->push(new CPresetRemoveCmd(paths));
}
