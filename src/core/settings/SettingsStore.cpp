#include "core/settings/SettingsStore.h"

#include "core/files/SafeFile.h"

#include <QCoreApplication>
#include <QDir>
#include <QEvent>
#include <QLockFile>
#include <QSettings>
#include <QTemporaryDir>

#include <optional>

static const QString programGroup = QStringLiteral("GlintmarkProv2");

static bool put(const QString &path, const QByteArray &text)
{
    QFile file(path);
    return file.open(QIODevice::WriteOnly) && file.write(text) == text.size() && file.flush();
}

/// Returns the text that QSettings writes after these changes, using a private temporary file. Returns nothing if there
/// is no room for that file.
static std::optional<QByteArray> changedText(const QByteArray &before, const QMap<QString, QVariant> &changes)
{
    const QTemporaryDir folder;
    const QString made = folder.filePath(QStringLiteral("made")), copy = folder.filePath(QStringLiteral("copy"));
    if (!put(made, before))
        return std::nullopt;
    QSettings store(made, QSettings::IniFormat);
    store.beginGroup(programGroup);
    for (auto change = changes.cbegin(); change != changes.cend(); ++change) {
        if (change->isValid())
            store.setValue(change.key(), *change);
        else
            store.remove(change.key());
    }
    store.endGroup();
    store.sync();
    QFile file(made);
    if (store.status() == QSettings::AccessError || !file.open(QIODevice::ReadOnly))
        return std::nullopt;
    const QByteArray text = file.readAll();
    // QSettings reports no error if a full disk has truncated the file.
    const bool isWhole = (text.isEmpty() || text.endsWith('\n')) && put(copy, text) && QSettings(copy, QSettings::IniFormat).allKeys() == store.allKeys();
    return isWhole ? std::optional(text) : std::nullopt;
}

/// Changes the file. If this returns false, the file is unchanged.
static bool changeStore(const QString &path, const QMap<QString, QVariant> &changes)
{
    QLockFile lock(path + QLatin1String(".lock")); // a second process may be storing values, too
    QFile before(path);
    if (!QDir().mkpath(QFileInfo(path).path()) || !lock.lock() || (before.exists() && !before.open(QIODevice::ReadOnly)))
        return false;
    const std::optional<QByteArray> text = changedText(before.isOpen() ? before.readAll() : QByteArray(), changes);
    return text && before.error() == QFile::NoError && SafeFile::writeSettings(path, *text);
}

static QString withoutSpareSlashes(const QString &key)
{
    return key.split(u'/', Qt::SkipEmptyParts).join(u'/');
}

/// Returns the key itself and all keys below it that the map contains.
template<class Values> static QStringList keysFrom(const Values &values, const QString &key)
{
    QStringList keys;
    const QString group = key + u'/';
    for (auto at = values.lowerBound(key); at != values.end() && at.key().startsWith(key); ++at)
        if (key.isEmpty() || at.key() == key || at.key().startsWith(group))
            keys += at.key();
    return keys;
}

SettingsStore::SettingsStore() : m_file(QSettings().fileName())
{
    m_writer.setMaxThreadCount(1);
    // QSettings caches files by their names, so it reads a copy. If the disk is full, there may be none.
    const QTemporaryDir folder;
    const QString copy = folder.filePath(QStringLiteral("copy"));
    const bool isCopied = QFile::copy(m_file, copy) && QFileInfo(copy).size() == QFileInfo(m_file).size();
    QSettings store(isCopied ? copy : m_file, QSettings::IniFormat);
    store.beginGroup(programGroup);
    for (const QString &key : store.allKeys())
        m_values.insert(key, store.value(key));
}

SettingsStore::~SettingsStore()
{
    m_writer.waitForDone();
    write();
}

QVariant SettingsStore::value(const QString &key, const QVariant &otherwise) const
{
    const std::lock_guard guard(m_lock);
    return m_values.value(withoutSpareSlashes(key), otherwise);
}

void SettingsStore::setValue(const QString &key, const QVariant &value)
{
    if (!value.isValid())
        return remove(key);
    const std::lock_guard guard(m_lock);
    change(withoutSpareSlashes(key), value);
}

bool SettingsStore::contains(const QString &key) const
{
    const std::lock_guard guard(m_lock);
    return !keysFrom(m_values, withoutSpareSlashes(key)).isEmpty();
}

void SettingsStore::remove(const QString &key)
{
    const std::lock_guard guard(m_lock);
    for (const QString &held : keysFrom(m_values, withoutSpareSlashes(key)))
        change(held, {});
}

QStringList SettingsStore::allKeys() const
{
    const std::lock_guard guard(m_lock);
    return m_values.keys();
}

// Lists have the format of arrays in QSettings: "key/size", "key/1/name".

QList<QVariantMap> SettingsStore::list(const QString &key) const
{
    const std::lock_guard guard(m_lock);
    const QString group = withoutSpareSlashes(key) + u'/';
    QList<QVariantMap> items;
    for (int count = m_values.value(group + QLatin1String("size")).toInt(), item = 1; item <= count; ++item) {
        const QString itemGroup = group + QString::number(item) + u'/';
        QVariantMap values;
        for (const QString &held : keysFrom(m_values, itemGroup.chopped(1)))
            values.insert(held.mid(itemGroup.size()), m_values.value(held));
        if (values.isEmpty()) // the file may claim more items than it has
            break;
        items += values;
    }
    return items;
}

void SettingsStore::setList(const QString &key, const QList<QVariantMap> &items)
{
    const QString group = withoutSpareSlashes(key) + u'/';
    const std::lock_guard guard(m_lock);
    for (const QString &held : keysFrom(m_values, group.chopped(1)))
        change(held, {});
    change(group + QLatin1String("size"), int(items.size()));
    for (qsizetype item = 0; item < items.size(); ++item)
        for (auto value = items[item].begin(); value != items[item].end(); ++value)
            change(group + QString::number(item + 1) + u'/' + value.key(), value.value());
}

void SettingsStore::change(const QString &key, const QVariant &value)
{
    if (value.isValid())
        m_values.insert(key, value);
    else
        m_values.remove(key);
    m_unwritten.insert(key, value);
    // Write later, so that all changes of one click are written together.
    if (!std::exchange(m_isWriteScheduled, true))
        QCoreApplication::postEvent(this, new QEvent(QEvent::UpdateRequest));
}

bool SettingsStore::event(QEvent *event)
{
    if (event->type() != QEvent::UpdateRequest)
        return QObject::event(event);
    m_writer.start([this] { write(); });
    return true;
}

void SettingsStore::sync()
{
    write();
}

void SettingsStore::write()
{
    const std::lock_guard oneWriter(m_writing);
    Values changes;
    {
        const std::lock_guard guard(m_lock);
        m_isWriteScheduled = false;
        changes = std::exchange(m_unwritten, {});
    }
    if (changes.isEmpty())
        return;
    if (changeStore(m_file, changes))
        return;
    const std::lock_guard guard(m_lock);
    changes.insert(std::exchange(m_unwritten, {})); // newer values replace older ones
    m_unwritten = changes;
}
