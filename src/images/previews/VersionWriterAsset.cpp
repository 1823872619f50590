#include "images/previews/VersionWriterAsset.h"

#include "Asset/container/PathAsset.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/output/PostImageFilter.h"
#include "Pipe/sources/RowRenderer.h"
#include "cameras/ReducedJpeg.h"
#include "catalog/tables/CatalogTables.h"
#include "color/profiles/ICCManager.h"
#include "core/files/DiskRoom.h"
#include "core/files/SafeFile.h"
#include "core/values/BError.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"

#include <QFileInfo>

static constexpr int previewQuality = 80, thumbQuality = 75;
static constexpr int thumbSide = 512;

VersionWriterAsset::Pictures::Pictures() { quality = previewQuality; }

bool VersionWriterAsset::Pictures::cleanupOutput()
{
    if (!JpegOutputAsset::cleanupOutput())
        return false;
    thumb = reducedJpeg(data(), thumbSide, thumbSide + 1, thumbQuality);
    return !thumb.isEmpty();
}

VersionWriterAsset::VersionWriterAsset(VersionAsset *version) : IoAsset(BaseAssetPtr(version), s_heavyAllocator) {}

AssetPtr<VersionAsset> VersionWriterAsset::version() const { return AssetPtr<VersionAsset>(parentAsset()); }

bool VersionWriterAsset::valid() { return !m_again && !parentAsset()->isDirty(); }

void VersionWriterAsset::setPicturesMade(const std::function<void()> &made)
{
    std::lock_guard lock(*dataLock());
    m_made = made;
}

int VersionWriterAsset::mipFor(int width)
{
    constexpr int leastWidth = 512;
    return width >> 2 >= leastWidth ? 2 : width >> 1 >= leastWidth ? 1 : 0;
}

void VersionWriterAsset::dequeued()
{
    m_pictures.clear();
    m_source.clear();
    m_decoder.clear();
    m_entry.reset();
    IoAsset::dequeued();
}

void VersionWriterAsset::render()
{
    const AssetPtr<VersionAsset> version = this->version();
    const AssetPtr<TileStack> full = version->tileStack(0);
    const int mip = full ? mipFor(full->size().width()) : 0;
    const AssetPtr<TileStack> source = version->tileStack(mip);
    if (!source)
        throw BError(QStringLiteral("No pictures of %1").arg(version->name()), BError::NoCameraReader);
    m_again = false;
    m_source = source;
    m_revision = source->revision();
    m_decoder = RowRenderer::of(*source);
    if (!m_decoder)
        m_decoder = RowRenderer::of(*full);
    auto *extra = new PostImageExtraPipeSettings;
    extra->inputProfile = ICCManager::linearProfile;
    extra->outputProfile = ICCManager::workingSpace(0);
    const AssetPtr<TileStack> picture(new TileStack(*PostPipe::instance(), extra, AssetPtr<PipeVersion>(BaseAssetPtr(version)), mip, true));
    m_pictures = new Pictures;
    m_pictures->setImage(picture);
}

/// True if neither the settings nor the photo itself have changed since the pictures were made.
bool VersionWriterAsset::showsSettings() const
{
    return m_source->revision() == m_revision && version()->tileStack(m_source->pipeSettings.mip) == m_source.get();
}

/// False if the file is another photo with the same name, as on another disk. Its pictures would stay in the catalog.
bool VersionWriterAsset::hasItsPhoto() const
{
    const AssetPtr<ImageMasterAsset> master = version()->imageMaster();
    return hasItsFile(CatalogTables::instance().masterFileTable.getItem(master->dbId()), master->filePathName());
}

bool VersionWriterAsset::maySucceedLater() const { return m_hasNoRoom || !hasItsPhoto(); }

TMReturnStatus VersionWriterAsset::endWithoutRoom()
{
    m_hasNoRoom = true;
    return endRun(this, 1);
}

TMReturnStatus VersionWriterAsset::run()
{
    m_hasNoRoom = false;
    AutoUser user;
    const AssetPtr<VersionAsset> version = this->version();
    version->need(user);
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    master->need(user);
    if (!master->fileExists() || !hasItsPhoto())
        return endRun(this, 1);
    version->settingsAsset()->need(user);
    const AssetPtr<PathAsset> folder = VersionAsset::folderOf(version->getPreviewContainerID());
    if (!folder)
        return endRun(this, 1);
    if (isNearlyFull(folder->folder()))
        return endWithoutRoom();
    try {
        if (!m_pictures)
            render();
    } catch (const BError &error) {
        error.printMessage();
        return endRun(this, error.type());
    }
    if (m_decoder) // otherwise it would start again for each stripe while many photos are processed
        user.use(m_decoder);
    m_pictures->need(user);
    if (!m_entry && !showsSettings()) {
        m_pictures.clear();
        return {TMReturnStatus::Requeue};
    }
    if (!m_entry) {
        m_entry = addToBatch(version->getPreviewFileName(folder));
        if (!m_entry)
            return endWithoutRoom();
        tellMade();
    }
    m_entry->batch->need(user);
    if (!m_entry->isStored)
        return endWithoutRoom();
    version->invalidateThumb(VersionAsset::ThumbStored);
    // An edit first changes the tile stacks, and then marks the version as dirty. So clear the mark before checking the
    // stacks: this misses no edit.
    version->setDirty(false);
    if (!showsSettings())
        version->setDirty(true);
    version->notePicturesDue();
    touch();
    return endRun(this);
}

void VersionWriterAsset::tellMade()
{
    std::function<void()> made;
    {
        std::lock_guard lock(*dataLock());
        std::swap(made, m_made);
    }
    if (made)
        made();
}

/// Passes the pictures to the batch that stores them.
std::shared_ptr<PictureBatch::Entry> VersionWriterAsset::addToBatch(const QString &previewFile)
{
    SafeFile::removeLeftovers(QFileInfo(previewFile).path());
    auto file = std::make_unique<SafeFile>(previewFile);
    if (file->open() && m_pictures->writeOutput(*file))
        return PictureBatch::add(version(), m_pictures->thumb, std::move(file));
    qWarning().noquote() << "The preview" << previewFile << "can't be written:" << file->problem();
    return nullptr;
}
