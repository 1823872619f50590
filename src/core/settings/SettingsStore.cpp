#include "core/settings/SettingsStore.h"

#include "core/application/GuiThread.h"

#include <QEvent>
#include <QFileDevice>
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

SettingsStore::SettingsStore() : QSettings(QSettings().fileName(), storeFormat()) {}

SettingsStore::~SettingsStore() { m_writer.waitForDone(); }

bool SettingsStore::event(QEvent *event)
{
    if (event->type() != QEvent::UpdateRequest)
        return QSettings::event(event);
    m_writer.start([this, file = fileName()] {
        // Stores of one file share what isn't written yet; and a lock, so that who asks for a value meanwhile still waits
        QSettings(file, storeFormat()).sync();
        onGuiThread(this, [this] {
            QEvent written(QEvent::UpdateRequest); // with nothing left to do, but for what has changed meanwhile
            QSettings::event(&written);
        });
    });
    return true;
}
