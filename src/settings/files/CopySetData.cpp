#include "settings/files/CopySetData.h"

#include "core/application/UserPrompt.h"
#include "settings/files/CopySetDataController.h"
#include "settings/model/ChosenSettings.h"

void CopySetData::copy(CopySetData *to) const
{
    to->name = name;
    to->displayName = displayName;
    to->shortcut = shortcut;
    to->modified = modified;
    to->layers = layers;
    to->settings = settings ? std::make_unique<Settings>(*settings) : nullptr;
}

void CopySetData::copyLayers(int choice)
{
    if (choice >= NoLayers && choice <= HealLayer)
        layers = CopyLayers(choice);
}

Settings CopySetData::copyFrom(const Settings &edited) const
{
    const SettingsLayer *const chosen = settings ? settings->mainLayer() : nullptr;
    Settings copied = copyChosen(edited, [chosen](const OptionDefinition &option) {
        return chosen && chosen->options && chosen->options->contains(option.id, option.owner);
    });
    for (const auto &[id, layer] : edited.layersByID) {
        const bool isChosen = layers == AllLayers || (layers == CurrentLayer && id == edited.curLayer)
            || (layers == HealLayer && id == SettingsLayer::healID);
        if (isChosen && id != SettingsLayer::mainID)
            copied.addLayer(layer);
    }
    return copied;
}

void CopySetData::registerShortcut(QShortcut *shortcut)
{
    delete m_registered;
    m_registered = shortcut;
    if (!shortcut)
        return;
    connect(shortcut, &QShortcut::activated, this, &CopySetData::trigger);
    connect(shortcut, &QShortcut::activatedAmbiguously, this, &CopySetData::triggerAmbiguous);
}

void CopySetData::trigger()
{
    // A copy, as a worker may use it while the user changes or deletes this object.
    const auto asItIsNow = std::make_shared<CopySetData>();
    copy(asItIsNow.get());
    CopySetHost *const host = CopySetHost::instance();
    if (host && host->copy([asItIsNow](const Settings &edited) { return asItIsNow->copyFrom(edited); }))
        UserPrompt::instance().showStatus(tr("Copy Set: %1").arg(displayName));
}

void CopySetData::triggerAmbiguous()
{
    qDebug() << "The shortcut" << shortcut.toString() << "for CopySet" << name << "is also assigned to something else." << name
             << "cannot be run until this is resolved.";
}
