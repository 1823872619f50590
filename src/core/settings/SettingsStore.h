#pragma once

#include <QMap>
#include <QObject>
#include <QThreadPool>
#include <QVariant>

#include <mutex>

/// What preferences, windows and dialogs remember from run to run. It is read at the start and held in memory, so that nobody who
/// asks for a value waits for the disk; a thread of its own writes what changes. Any thread may use it.
///
/// The file has the form of a QSettings, and is replaced only by a whole one: on a full disk the old one stays, and what it lacks is
/// written with the next change. Keys are paths below the program's group in the file: "Preferences/General/Language".
class SettingsStore : public QObject
{
public:
    SettingsStore();
    ~SettingsStore() override;

    QVariant value(const QString &key, const QVariant &otherwise = {}) const;
    void setValue(const QString &key, const QVariant &value);
    /// Also true of a group that holds something.
    bool contains(const QString &key) const;
    /// Removes the key's value and all keys below it; an empty key stands for everything.
    void remove(const QString &key);
    QStringList allKeys() const;

    /// A list, each item of which has values under names of their own.
    QList<QVariantMap> list(const QString &key) const;
    void setList(const QString &key, const QList<QVariantMap> &items);

    /// Changes go to the disk by themselves. This waits until they are there, for what must outlive a crash.
    void sync();
    QString fileName() const { return m_file; }

protected:
    bool event(QEvent *event) override;

private:
    using Values = QMap<QString, QVariant>;

    void change(const QString &key, const QVariant &value);
    void write();

    const QString m_file;
    mutable std::mutex m_lock; ///< held for moments only
    Values m_values;
    Values m_unwritten; ///< invalid: removed
    bool m_isToldToWrite = false;
    std::mutex m_writing;
    QThreadPool m_writer;
};
