#include "core/settings/SettingsStore.h"

#include <QCoreApplication>
#include <QEvent>
#include <QFileDevice>
#include <QSettings>
#include <QTemporaryDir>

namespace {

/// Qt's own format, made and read in a file that nobody else sees.
class ScratchStore
{
public:
    bool load(const QByteArray &text)
    {
        QFile file(path());
        return file.open(QIODevice::WriteOnly) && file.write(text) == text.size() && file.flush();
    }
    QByteArray text() const
    {
        QFile file(path());
        return file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
    }
    /// False if Qt complains; then the map has what it understood.
    bool values(QSettings::SettingsMap &values) const
    {
        const QSettings store(path(), QSettings::IniFormat);
        for (const QString &key : store.allKeys())
            values.insert(key, store.value(key));
        return store.status() == QSettings::NoError;
    }
    bool setValues(const QSettings::SettingsMap &values)
    {
        QSettings store(path(), QSettings::IniFormat);
        for (auto value = values.cbegin(); value != values.cend(); ++value)
            store.setValue(value.key(), value.value());
        store.sync();
        return store.status() == QSettings::NoError;
    }

private:
    QString path() const { return m_folder.filePath(QStringLiteral("store.ini")); }

    QTemporaryDir m_folder;
};

bool readStore(QIODevice &device, QSettings::SettingsMap &values)
{
    ScratchStore scratch;
    return scratch.load(device.readAll()) && (scratch.values(values) || !values.isEmpty());
}

bool writeStore(QIODevice &device, const QSettings::SettingsMap &values)
{
    ScratchStore scratch;
    if (!scratch.setValues(values))
        return false;
    const QByteArray text = scratch.text();
    // Qt reports no error for what a full disk has cut
    ScratchStore check;
    QSettings::SettingsMap read;
    if (!check.load(text) || !check.values(read) || read.size() != values.size())
        return false;
    auto *const file = qobject_cast<QFileDevice *>(&device);
    return device.write(text) == text.size() && (!file || file->flush());
}

QSettings::Format storeFormat()
{
    static const QSettings::Format format = QSettings::registerFormat(QStringLiteral("conf"), readStore, writeStore);
    return format;
}

}

static const QString programGroup = QStringLiteral("GlintmarkProv2");

static QString withoutSpareSlashes(const QString &key)
{
    return key.split(u'/', Qt::SkipEmptyParts).join(u'/');
}

/// Of a sorted map, those of the key itself and of all below it.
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
    QSettings file(m_file, storeFormat());
    file.beginGroup(programGroup);
    for (const QString &key : file.allKeys())
        m_values.insert(key, file.value(key));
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

// Lists have the form of QSettings' arrays: "key/size", "key/1/name".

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
        if (values.isEmpty()) // the file may say anything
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
    if (!std::exchange(m_isToldToWrite, true))
        QCoreApplication::postEvent(this, new QEvent(QEvent::UpdateRequest)); // what one click changes is written at once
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
        m_isToldToWrite = false;
        changes = std::exchange(m_unwritten, {});
    }
    if (changes.isEmpty())
        return;
    QSettings file(m_file, storeFormat());
    file.beginGroup(programGroup);
    for (auto change = changes.cbegin(); change != changes.cend(); ++change) {
        if (change->isValid())
            file.setValue(change.key(), *change);
        else
            file.remove(change.key());
    }
    file.sync();
    if (file.status() != QSettings::AccessError)
        return;
    const std::lock_guard guard(m_lock);
    changes.insert(std::exchange(m_unwritten, {})); // the newer ones hold
    m_unwritten = changes;
}
