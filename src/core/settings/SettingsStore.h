#pragma once

#include <QMap>
#include <QObject>
#include <QThreadPool>
#include <QVariant>

#include <mutex>

/// The values that preferences, windows and dialogs keep between runs. They are read at the start and held in memory,
/// so that reading a value never waits for the disk. A thread writes the changes. Thread-safe.
///
/// The file has the format of QSettings. It is only replaced by a complete new file: if the disk is full, the old one
/// stays, and the missing values are written with the next change. Keys are paths below the program's group in the
/// file: "Preferences/General/Language".
class SettingsStore : public QObject
{
public:
    SettingsStore();
    ~SettingsStore() override;

    QVariant value(const QString &key, const QVariant &otherwise = {}) const;
    void setValue(const QString &key, const QVariant &value);
    /// Also true for a group that contains values.
    bool contains(const QString &key) const;
    /// Removes the value of the key and all keys below it. An empty key removes everything.
    void remove(const QString &key);
    QStringList allKeys() const;

    /// A list whose items each have several named values.
    QList<QVariantMap> list(const QString &key) const;
    void setList(const QString &key, const QList<QVariantMap> &items);

    /// Blocks until all changes are on the disk, for values that must survive a crash. Otherwise they are written soon.
    void sync();
    QString fileName() const { return m_file; }

protected:
    bool event(QEvent *event) override;

private:
    using Values = QMap<QString, QVariant>;

    void change(const QString &key, const QVariant &value);
    void write();

    const QString m_file;
    mutable std::mutex m_lock; ///< locked for short moments only
    Values m_values;
    Values m_unwritten; ///< an invalid value means that the key was removed
    bool m_isWriteScheduled = false;
    std::mutex m_writing;
    QThreadPool m_writer;
};
