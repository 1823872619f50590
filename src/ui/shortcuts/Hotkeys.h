#pragma once

#include <QKeySequence>
#include <QString>

#include <functional>

class ShortcutSettingsModel;

/// Finds the owners of shortcuts. Besides actions, the user can give shortcuts to folders, queues and the like. No two
/// of these may share a shortcut.
namespace Hotkeys {

/// A kind of owner, such as folders. Each owner has a unique name.
struct Kind
{
    QString name; ///< such as "Folder"
    std::function<QString(const QKeySequence &)> ownerOf;                  ///< empty if there is none
    std::function<void(const QString &owner, const QKeySequence &)> setKey; ///< an empty one removes it
    bool isEditedInPreferences = false; ///< if so, both functions use the copies that are being edited there
};
/// Replaces the kind with the same name.
void addKind(const Kind &kind);

struct Owner
{
    QString kind; ///< empty for an action
    QString name;
    explicit operator bool() const { return !name.isEmpty(); }
    bool isAction() const { return kind.isEmpty(); }
    bool operator==(const Owner &) const = default;
};
/// Returns the owner of a shortcut. `model`: the shortcuts that are being edited in the preferences, which are searched
/// instead of the current ones.
Owner hotkeyInUse(const QKeySequence &key, const ShortcutSettingsModel *model = nullptr);
bool isEditedInPreferences(const QString &kind);
/// Does nothing if the owner has another shortcut by now.
void takeKey(const Owner &owner, const QKeySequence &key);
void setHotkeyForQueue(const QString &kind, const QString &name, const QKeySequence &key);

}
