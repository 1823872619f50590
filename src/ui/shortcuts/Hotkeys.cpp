#include "ui/shortcuts/Hotkeys.h"

#include "ui/shortcuts/ShortcutSettingsModel.h"

static QList<Hotkeys::Kind> &hotkeyKinds()
{
    static QList<Hotkeys::Kind> kinds;
    return kinds;
}

void Hotkeys::addKind(const Kind &kind)
{
    hotkeyKinds().removeIf([&](const Kind &other) { return other.name == kind.name; });
    hotkeyKinds().append(kind);
}

Hotkeys::Owner Hotkeys::hotkeyInUse(const QKeySequence &key, const ShortcutSettingsModel *model)
{
    if (key.isEmpty())
        return {};
    for (const Kind &kind : std::as_const(hotkeyKinds())) {
        if (const QString name = kind.ownerOf(key); !name.isEmpty())
            return {kind.name, name};
    }
    return {{}, (model ? *model : ShortcutSettingsModel::the()).keyInUse(key)};
}

void Hotkeys::setHotkeyForQueue(const QString &kind, const QString &name, const QKeySequence &key)
{
    for (const Kind &known : std::as_const(hotkeyKinds())) {
        if (known.name.compare(kind, Qt::CaseInsensitive) == 0)
            known.setKey(name, key);
    }
}
