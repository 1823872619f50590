#pragma once

#include <QDateTime>
#include <QString>
#include <QStringList>

#include <memory>

class BSettingsPrivate;

/// A small text file with groups and entries: batch queues, print queues and page layouts. Create it on the stack, set
/// the file with setFilename(), open a group, and read or write entries. The destructor writes the file if anything has
/// changed.
///
/// A key is "key" in the open group, "key" in the group "General" if no group is open, or "group/key". Not thread-safe.
/// A file that can't be read is never replaced.
class BSettings
{
public:
    enum Format { Native, Ini };
    enum System { Unix, Windows, Mac };
    enum Scope { User, Global };

    BSettings();
    explicit BSettings(Format format);
    ~BSettings();
    BSettings(const BSettings &) = delete;
    BSettings &operator=(const BSettings &) = delete;

    void setFilename(const QString &path);
    /// Writes the changes. If that fails, they stay pending, and the old file is unchanged.
    bool sync();

    void beginGroup(const QString &group);
    void endGroup();
    QString group() const;

    /// `ok` receives whether the entry was found and could be converted.
    QString readEntry(const QString &key, const QString &def = QString(), bool *ok = nullptr);
    int readNumEntry(const QString &key, int def = 0, bool *ok = nullptr);
    double readDoubleEntry(const QString &key, double def = 0, bool *ok = nullptr);
    bool readBoolEntry(const QString &key, bool def = false, bool *ok = nullptr);
    QStringList readListEntry(const QString &key, const QChar &separator, bool *ok = nullptr);

    bool writeEntry(const QString &key, const QString &value);
    bool writeEntry(const QString &key, const char *value);
    bool writeEntry(const QString &key, int value);
    bool writeEntry(const QString &key, double value);
    bool writeEntry(const QString &key, bool value);
    bool writeEntry(const QString &key, const QStringList &value);
    bool writeEntry(const QString &key, const QStringList &value, const QChar &separator);
    bool removeEntry(const QString &key);

    QStringList entryList(const QString &key) const;

private:
    std::unique_ptr<BSettingsPrivate> d;

public:
    // --- Neither program uses what follows

    void resetGroup();
    QStringList subkeyList(const QString &key) const;

    void insertSearchPath(System kind, const QString &path);
    void removeSearchPath(System kind, const QString &path);
    void setPath(const QString &domain, const QString &product, Scope scope = Global);
    QDateTime lastModificationTime(const QString &key);
    QStringList readListEntry(const QString &key, bool *ok = nullptr);
};
