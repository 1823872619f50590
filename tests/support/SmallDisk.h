#pragma once

#include <QDir>
#include <QFile>

#include <sys/mount.h>

/// A disk of a few megabytes, mounted over a folder. This needs privileges: skip the test if it isn't mounted.
class SmallDisk
{
public:
    SmallDisk(const QString &folder, int megabytes, const char *device = "/dev/none") : m_folder(folder)
    {
        QDir().mkpath(folder);
        m_isMounted = ::mount(device, QFile::encodeName(folder).constData(), "tmpfs", 0, qPrintable(QString("size=%1m").arg(megabytes))) == 0;
    }
    ~SmallDisk()
    {
        if (m_isMounted)
            ::umount2(QFile::encodeName(m_folder).constData(), MNT_DETACH);
    }
    Q_DISABLE_COPY_MOVE(SmallDisk)

    bool isMounted() const { return m_isMounted; }
    void fill(qint64 bytesLeft = 0)
    {
        QFile filler(m_folder + "/filler");
        if (!filler.open(QIODevice::WriteOnly | QIODevice::Unbuffered))
            return;
        const QByteArray page(4096, 'x');
        while (filler.write(page) == page.size()) {
        }
        filler.resize(filler.size() - bytesLeft);
    }
    /// Limits the number of files, including the folder itself.
    bool allowFiles(int files)
    {
        return ::mount("none", QFile::encodeName(m_folder).constData(), "tmpfs", MS_REMOUNT, qPrintable(QString("nr_inodes=%1").arg(files))) == 0;
    }
    void setReadOnly(bool isReadOnly)
    {
        ::mount("none", QFile::encodeName(m_folder).constData(), "tmpfs", MS_REMOUNT | MS_RDONLY * isReadOnly, "");
    }
    void makeRoom() { QFile::remove(m_folder + "/filler"); }

private:
    const QString m_folder;
    bool m_isMounted;
};
