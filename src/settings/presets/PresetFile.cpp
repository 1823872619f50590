#include "settings/presets/PresetFile.h"

#include "core/legacy/LegacyFiles.h"
#include "core/settings/Globals.h"
#include "settings/model/ChosenSettings.h"

#include <QDebug>

QString presetFile(const QString &name) { return globals->userHome + u'/' + name + QLatin1String(".xmp"); }

std::optional<Settings> readPreset(const QString &file)
{
    Settings preset;
    const bool isRead = zoltri::loadSettings(file, &preset) && Settings::canRead(preset.settingsVersion);
    removeRedeyes(preset);
    return isRead ? std::optional(std::move(preset)) : std::nullopt;
}

QList<Settings> readPresets(const QStringList &names)
{
    QList<Settings> presets;
    for (const QString &name : names) {
        if (const std::optional<Settings> preset = readPreset(presetFile(name)))
            presets += *preset;
        else
            qWarning().noquote() << "Can't find preset:" << name;
    }
    return presets;
}
