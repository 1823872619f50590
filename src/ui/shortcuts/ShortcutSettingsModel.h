#pragma once

#include "ui/shortcuts/Hotkeys.h"

#include <QAbstractTableModel>
#include <QMap>
#include <QPointer>

class QAction;

/// The keys of the program's actions, as a table that the user can change, and as a file. Its rows are known by the actions' names,
/// which are the same in every language.
///
///     ShortcutSettingsModel::instance().addAction(action, "My Command", action->text());
class ShortcutSettingsModel : public QAbstractTableModel
{
    Q_OBJECT

public:
    enum Column { ActionColumn, ShortcutColumn, columns };

    /// Empty.
    explicit ShortcutSettingsModel(QObject *parent = nullptr);
    /// The same rows, to be edited: the actions hear of nothing.
    ShortcutSettingsModel(const ShortcutSettingsModel &other);

    /// The keys in force. It lives as long as the desk, whose actions it holds.
    static ShortcutSettingsModel &instance();
    /// The copy that the user edits in the preferences, or those in force.
    static ShortcutSettingsModel &edited() { return s_edited ? *s_edited : instance(); }
    void beginEditing() { s_edited = this; }

    /// With the key that the action has. If there is such a name already, the action takes its place and its key.
    void addAction(QAction *action, const QString &name, const QString &displayName = {});
    QAction *getAction(const QString &name) const;
    /// False if there is no such name. Asks nobody.
    bool setKeyforAction(const QString &name, const QKeySequence &key);
    /// The name of the row that has the key, or nothing.
    QString keyInUse(const QKeySequence &key) const;

    /// A copy notes what it takes a key from; that loses it when the copy comes into force.
    void takeKey(const Hotkeys::Owner &owner, const QKeySequence &key);
    /// From whatever else has one of its keys, such as a folder: after many have changed at once.
    void takeAllKeys();
    bool hasTaken(const Hotkeys::Owner &owner, const QKeySequence &key) const { return m_taken.contains(std::pair(owner, key)); }
    /// The keys of the rows that both have. The actions get them at once.
    void copyFrom(const ShortcutSettingsModel &other);
    /// The keys that the program comes with.
    void resetToDefaults();

    /// False if the file can't be written; the user is told.
    bool writeKeys(const QString &path = userFile()) const;
    /// Without a file, or with a damaged one, all stay as they are.
    void readKeys(const QString &path = userFile());
    static QString userFile();

    int rowCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : int(m_rows.size()); }
    int columnCount(const QModelIndex &parent = {}) const override { return parent.isValid() ? 0 : columns; }
    QVariant data(const QModelIndex &index, int role = Qt::DisplayRole) const override;
    QVariant headerData(int section, Qt::Orientation orientation, int role) const override;
    Qt::ItemFlags flags(const QModelIndex &index) const override;
    /// Of the shortcut. If something else has it, the user is asked; false if he keeps it there.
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

    QList<std::pair<Hotkeys::Owner, QKeySequence>> m_taken;
    QMap<QString, QString> m_others; ///< in the user's file, for actions that there aren't now

public:
    // --- Neither program uses what follows

    void clearKey(const QModelIndex &index) { setData(index, QKeySequence()); }
};
