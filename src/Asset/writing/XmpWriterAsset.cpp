#include "Asset/writing/XmpWriterAsset.h"

#include "Asset/import/PhotoOfFile.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/FileMoves.h"
#include "core/values/BError.h"
#include "core/xmp/XmpPacket.h"
#include "metadata/ExifList.h"
#include "options/xmp/StandardMetadata.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/scheduler/TMMangler.h"

XmpWriterAsset::XmpWriterAsset(const DbID &master, bool ownFormat)
    : IoAsset({}, s_heavyAllocator), m_master(master), m_ownFormat(ownFormat)
{
}

TMReturnStatus XmpWriterAsset::run()
{
    AutoUser user;
    const AssetPtr<ImageMasterAsset> master(AssetManager::instance()->getAsset(m_master));
    if (!master) { // removed since it was queued
        qDebug() << "XmpWriterAsset::run() - unable to get image master asset" << m_master;
        return endRun(this);
    }
    master->need(user);
    try {
        if (!(m_ownFormat ? writeOwn(*master, user) : writeStandard(*master, user)))
            return endRun(this, 1);
    } catch (const BError &error) {
        error.printMessage();
        return endRun(this, error.type());
    }
    m_valid = true;
    touch();
    return endRun(this);
}

bool XmpWriterAsset::writeOwn(ImageMasterAsset &master, AutoUser &user)
{
    // Load everything here, where need() can suspend the run
    for (const DbID &id : master.versions()) {
        if (const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id)) {
            version->need(user);
            version->settingsAsset()->need(user);
        }
    }
    for (;;) {
        const QString photo = master.filePathName();
        if (master.updateSidecar())
            return true;
        // On disks where a file can't have two names, a photo is renamed before the catalog stores its new name
        const bool isLeaving = FileMoves::areUnderWay() && !hasItsFile(CatalogTables::instance().masterFileTable.getItem(m_master), photo);
        if (!isLeaving && master.filePathName() == photo)
            return false;
        TMMangler::instance()->lendSlot(FileMoves::waitForAll);
    }
}

/// Returns the options that the user has ever changed in these settings.
static QStringList editedOptions(const DbID &settings)
{
    QStringList names;
    BSqlQuery query(settings.db, false);
    query.exec(QStringLiteral("SELECT DISTINCT name FROM History WHERE settingsID = ? AND layer = 0"), {settings.id});
    while (query.next())
        names << query.text(0);
    return names;
}

bool XmpWriterAsset::writeStandard(ImageMasterAsset &master, AutoUser &user)
{
    const AssetPtr<ExifAsset> exif = master.exifAsset();
    exif->need(user);
    ContainerChildItem entry;
    entry.hid = master.masterVersionHID();
    if (!CatalogTables::instance().containerTable.getItemByHid(entry) || !entry.childID.isValid()) {
        qDebug() << "XmpWriterAsset::run() - unable to get item with HID" << entry.hid << "It might have been removed.";
        return true;
    }
    const AssetPtr<VersionAsset> version(AssetManager::instance()->getAsset(entry.childID));
    if (!version)
        return false;
    version->need(user);
    const AssetPtr<SettingsAsset> settings = version->settingsAsset();
    settings->need(user);

    const std::shared_lock writing(SidecarFiles::s_writing);
    if (isReplaced(CatalogTables::instance().masterFileTable.getItem(master.dbId()), master.filePathName()))
        return false;
    const QStringList edited = editedOptions(settings->dbId());
    const QString standard = SidecarFiles::standard(master.filePathName()), there = SidecarFiles::existing(standard);
    const QString path = there.isEmpty() ? standard : there;
    try {
        SidecarFiles::change(path, [&](const QByteArray &old, const QDateTime &) {
            const XmpPacket::Turn turn;
            registerXMP();
            XmpPacket packet = old.isEmpty() ? XmpPacket() : XmpPacket(old);
            exif->exifList()->encodeStandardXMP(packet);
            if (const SettingsLayer *main = settings->settings()->mainLayer(); main && main->options) {
                clearStandardXMP(*main->options, packet, edited);
                encodeStandardXMP(*main->options, packet);
            }
            QByteArray content = packet.serialize();
            if (QString::fromUtf8(content).size() % 2) // some readers expect an even number of characters
                content += ' ';
            return content;
        });
        return true;
    } catch (const std::runtime_error &error) {
        qWarning().noquote() << "Unable to write XMP" << path << error.what();
        return false;
    }
}
