/*
 * Keeps a list of the kinds of shortcut owners and asks them in order who holds a key. Each kind
 * brings one function to look up an owner and one to set a key, and all access to its shortcuts
 * goes through these. Actions have no kind and are searched last, in a ShortcutSettingsModel.
 */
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
        const Owner owner{kind.name, kind.ownerOf(key)};
        // An owner is passed over if the model reports that its key has been taken, and the search
        // goes on.
        if (owner && !(model && model->hasTaken(owner, key)))
            return owner;
    }
    // The empty kind stands for an action. If no action has the key either, the name is empty and
    // the result converts to false.
    return {{}, (model ? *model : ShortcutSettingsModel::instance()).keyInUse(key)};
}

bool Hotkeys::isEditedInPreferences(const QString &kind)
{
    return std::ranges::any_of(std::as_const(hotkeyKinds()), [&](const Kind &known) { return known.name == kind && known.isEditedInPreferences; });
}

void Hotkeys::takeKey(const Owner &owner, const QKeySequence &key)
{
    for (const Kind &known : std::as_const(hotkeyKinds())) {
        if (known.name == owner.kind && known.ownerOf(key) == owner.name)
            known.setKey(owner.name, {});
    }
}

void Hotkeys::setHotkeyForQueue(const QString &kind, const QString &name, const QKeySequence &key)
{
    for (const Kind &known : std::as_const(hotkeyKinds())) {
        if (known.name.compare(kind, Qt::CaseInsensitive) == 0)
            known.setKey(name, key);
    }
}
