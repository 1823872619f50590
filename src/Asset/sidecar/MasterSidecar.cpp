#include "Asset/sidecar/MasterSidecar.h"

#include "Asset/sidecar/Shot.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "core/files/FileUtils.h"
#include "options/xmp/XmpNamespaces.h"

#include <QDebug>
#include <QFile>

static const char *const fileUri = XmpNamespaces::masterSidecar.uri;
static constexpr const char *writer = "zoltri", *writerVersion = "2008.1", *mainLayer = "0";

static QByteArray itemPath(int item) { return "versions[" + QByteArray::number(item + 1) + "]"; }
static QByteArray fieldPath(int item, const char *field) { return itemPath(item) + "/dmfversion:" + field; }

static XmpPacket parsed(const QByteArray &content)
{
    // Files look like this if they have lost a block, or aren't complete yet. The XMP toolkit would read the zeros as
    // spaces, and the values would count as removed. UTF-16 may have two zeros in a row
    if (content.contains(QByteArrayView("\0\0\0", 3)))
        throw XmpError("The file has holes", 0);
    const XmpPacket::Turn turn;
    registerXMP();
    return content.isEmpty() ? XmpPacket() : XmpPacket(content);
}

MasterSidecar::MasterSidecar(const QByteArray &content, const QString &shot) : m_packet(parsed(content))
{
    if (isOfAnother(shot))
        throw XmpError("It belongs to another photo", 0);
}

bool MasterSidecar::isOfAnother(const QString &shot) const { return areTwoPhotos(m_packet.get(fileUri, "shot").value_or(QString()), shot); }

std::optional<MasterSidecar> MasterSidecar::of(const QString &master, const QString &shot)
{
    QFile file(SidecarFiles::existing(SidecarFiles::own(master)));
    if (file.fileName().isEmpty() || !openWholeFile(file))
        return std::nullopt;
    try {
        return MasterSidecar(file.readAll(), shot);
    } catch (const XmpError &error) {
        qWarning().noquote() << "The sidecar can't be read:" << file.fileName() << error.what();
        return std::nullopt;
    }
}

int MasterSidecar::itemsPresent() const { return m_packet.count(fileUri, "versions"); }

int MasterSidecar::count() const
{
    const int stated = m_packet.get(fileUri, "versionCount").value_or(QString()).toInt();
    return std::clamp(stated, 0, itemsPresent());
}

bool MasterSidecar::canRead(int item) const
{
    return m_packet.get(fileUri, fieldPath(item, "software")) == QLatin1String(writer)
        && m_packet.get(fileUri, fieldPath(item, "softwareVersion")) == QLatin1String(writerVersion)
        && Settings::canRead(m_packet.get(fileUri, fieldPath(item, "settings/zset:settingsVersion")).value_or(QString()).toInt())
        // Otherwise, the version is damaged
        && m_packet.get(fileUri, fieldPath(item, "settings/zset:layers[1]/zlay:layerId")) == QLatin1String(mainLayer);
}

std::optional<MasterSidecar::Version> MasterSidecar::version(int item) const
try {
    const XmpPacket::Turn turn;
    if (!canRead(item))
        return std::nullopt;
    Version version;
    version.name = m_packet.get(fileUri, fieldPath(item, "versionName")).value_or(QString());
    version.edits = m_packet.get(fileUri, fieldPath(item, "edits")).value_or(QString());
    if (!version.settings.importXMP(m_packet, fieldPath(item, "settings/"), fileUri))
        return std::nullopt;
    return version;
} catch (const XmpError &error) { // valid XMP, but without a version at this place
    qWarning() << "A version in a sidecar can't be read:" << item << error.what();
    return std::nullopt;
}

EditTimes MasterSidecar::Version::times(const QDateTime &file) const
{
    EditTimes times(edits);
    times.update(EditTimes::valuesOf(settings), {}, file.toMSecsSinceEpoch(), !edits.isEmpty());
    return times;
}

bool MasterSidecar::wouldLoseVersions(int written) const
try {
    const XmpPacket::Turn turn;
    const int present = itemsPresent();
    if (present > 0 && count() == 0 && m_packet.get(fileUri, "versionCount") != QLatin1String("0"))
        return true; // the number is missing, so no version was ever read
    // Later items are left over, and never read
    for (int item = 0; item < std::min(present, std::max(written, count())); ++item) {
        if (m_packet.children(fileUri, itemPath(item)).empty())
            continue; // a version that was removed before the file was written
        if (!canRead(item))
            return true;
    }
    return false;
} catch (const XmpError &) {
    return true;
}

void MasterSidecar::clear()
{
    for (const char *const property : {"versions", "versionCount"})
        m_packet.remove(fileUri, property);
}

void MasterSidecar::setCount(int count) { m_packet.set(fileUri, "versionCount", QString::number(count)); }

void MasterSidecar::setVersion(int item, const QString &name, const Settings &settings)
{
    const XmpPacket::Turn turn;
    for (int present = itemsPresent(); present <= item; ++present)
        m_packet.appendStruct(fileUri, "versions", XmpPacket::Sequence);
    m_packet.set(fileUri, fieldPath(item, "software"), QLatin1String(writer));
    m_packet.set(fileUri, fieldPath(item, "softwareVersion"), QLatin1String(writerVersion));
    m_packet.set(fileUri, fieldPath(item, "versionName"), name);

    // Keep the data of plug-ins that aren't loaded now
    CarriedByLayer carried;
    const QByteArray tree = fieldPath(item, "settings");
    if (m_packet.form(fileUri, tree) == XmpPacket::Struct)
        Settings().importXMP(m_packet, tree + '/', fileUri, &carried);
    else
        m_packet.remove(fileUri, tree);
    m_packet.remove(fileUri, tree + "/zset:layers");
    settings.exportXMP(m_packet, tree + '/', fileUri, carried);
}

void MasterSidecar::setEdits(int item, const QString &edits) { m_packet.set(fileUri, fieldPath(item, "edits"), edits); }

void MasterSidecar::setShot(const QString &name) { m_packet.set(fileUri, "shot", name); }

QByteArray MasterSidecar::serialize() const { return m_packet.serialize(); }
