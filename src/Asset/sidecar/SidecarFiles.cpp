#include "Asset/sidecar/SidecarFiles.h"

#include "core/files/FreeName.h"
#include "core/files/SafeFile.h"

#include <QFileInfo>

std::function<void(const QString &)> SidecarFiles::s_beforeSave, SidecarFiles::s_afterSave;

QString SidecarFiles::own(const QString &master) { return master + QLatin1String(".xmp"); }

QString SidecarFiles::standard(const QString &master)
{
    const QFileInfo file(master);
    return file.path() + (file.path().endsWith(u'/') ? QLatin1String("") : QLatin1String("/")) + file.completeBaseName() + QLatin1String(".xmp");
}

QString SidecarFiles::existing(const QString &sidecar)
{
    for (const QString &path : {sidecar, QString(sidecar.chopped(3) + QLatin1String("XMP"))})
        if (QFileInfo::exists(path))
            return path;
    return {};
}

bool SidecarFiles::save(const QString &sidecar, const QByteArray &content, QString *problem)
{
    QFile old(sidecar);
    if (old.open(QIODevice::ReadOnly) && old.size() == content.size() && old.readAll() == content)
        return true;
    old.close();
    // The new file takes its place by name, which the old one's protection wouldn't hinder
    constexpr auto anybodyWrites = QFile::WriteOwner | QFile::WriteGroup | QFile::WriteOther;
    if (old.exists() && !old.permissions().testAnyFlags(anybodyWrites)) {
        if (problem)
            *problem = QObject::tr("The file is write-protected.");
        return false;
    }
    if (s_beforeSave)
        s_beforeSave(sidecar);
    const bool saved = SafeFile::write(sidecar, content, problem);
    if (s_afterSave)
        s_afterSave(sidecar);
    return saved;
}

QString SidecarFiles::keepOld(const QString &sidecar)
{
    QFile old(sidecar);
    if (!old.open(QIODevice::ReadOnly))
        return {};
    const QString copy = uniqueName(sidecar + QLatin1String(".old"));
    return SafeFile::write(copy, old.readAll()) ? copy : QString();
}
