#pragma once

#include "ui/shortcuts/Hotkeys.h"

#include <QAbstractTableModel>
#include <QMap>
#include <QPointer>

class QAction;

/// The shortcuts of the program's actions, as a table for the user and as a file. Each row is identified by the
/// action's name, which is the same in every language.
///
///     ShortcutSettingsModel::instance().addAction(action, "My Command", action->text());
class ShortcutSettingsModel : public QAbstractTableModel
{
    Q_OBJECT

public:
    enum Column { ActionColumn, ShortcutColumn, columns };

    /// Creates an empty model.
    explicit ShortcutSettingsModel(QObject *parent = nullptr);
    /// Creates a copy to be edited. It doesn't change the actions.
    ShortcutSettingsModel(const ShortcutSettingsModel &other);

    /// The current shortcuts. Exists as long as the desk, which has the actions.
    static ShortcutSettingsModel &instance();
    /// The copy that is being edited in the preferences, else the current shortcuts.
    static ShortcutSettingsModel &edited() { return s_edited ? *s_edited : instance(); }
    void beginEditing() { s_edited = this; }

    /// Adds an action with its shortcut. If the name exists already, the action gets that row and its shortcut.
    void addAction(QAction *action, const QString &name, const QString &displayName = {});
    QAction *getAction(const QString &name) const;
    /// Returns false if there is no such name. Doesn't check for conflicts.
    bool setKeyforAction(const QString &name, const QKeySequence &key);
    /// Returns the name of the row that has the shortcut. Empty if there is none.
    QString keyInUse(const QKeySequence &key) const;

    /// Removes a shortcut from its owner. A copy only notes this, and copyFrom() does it later.
    void takeKey(const Hotkeys::Owner &owner, const QKeySequence &key);
    /// Removes the model's shortcuts from all other owners, such as folders. Needed after many have changed at once.
    void takeAllKeys();
    bool hasTaken(const Hotkeys::Owner &owner, const QKeySequence &key) const { return m_keysToTake.contains(std::pair(owner, key)); }
    /// Copies the shortcuts of the rows that both models have, and applies them to the actions.
    void copyFrom(const ShortcutSettingsModel &other);
    /// Restores the default shortcuts.
    void resetToDefaults();

    /// Returns false and tells the user if the file can't be written.
    bool writeKeys(const QString &path = userFile()) const;
    /// Changes nothing if the file is missing or damaged.
    void readKeys(const QString &path = userFile());
    static QString userFile();

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_rows.size()); }
    int columnCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : columns; }
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    /// Changes a shortcut. If it is in use, asks the user, and returns false if it stays there.
    bool setData(const QModelIndex &index, const QVariant &value, int role = Qt::EditRole) override;

private:
    struct Row
    {
        QString name, displayName;
        QKeySequence key, defaultKey;
        QPointer<QAction> action;
    };

    qsizetype find(const QString &name) const;
    void setKey(qsizetype row, const QKeySequence &key);

    QList<Row> m_rows;
    static inline QPointer<ShortcutSettingsModel> s_edited;

    QList<std::pair<Hotkeys::Owner, QKeySequence>> m_keysToTake;
    QMap<QString, QString> m_others; ///< stored shortcuts of actions that don't exist in this run

public:
    // --- Neither program uses what follows

    void clearKey(const QModelIndex &index) { setData(index, QKeySequence()); }
};
