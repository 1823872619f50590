#include "images/profiling/ProfileImageAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/core/TileStack.h"
#include "cameras/readers/CameraReader.h"
#include "color/Vuzuduza.h"
#include "core/image/BImage.h"
#include "core/settings/Globals.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"

#include <QDateTime>
#include <QDir>

static constexpr int s_cannotSave = 1;

ProfileImageAsset::ProfileImageAsset(const AssetPtr<VersionAsset> &version, const QString &folder)
    : Asset({}, s_allocator), m_version(version), m_folder(folder.isEmpty() || !QFileInfo(folder).isDir() ? ProfileImageAsset::folder() : folder)
{
}

ProfileImageAsset::~ProfileImageAsset() { dropTiles(); }

QString ProfileImageAsset::folder() { return globals->userHome + QLatin1String("/Profile Images"); }

QString ProfileImageAsset::nameWithTimestamp(const CameraReader *reader)
{
    if (!reader || reader->noiseName().isEmpty())
        return {};
    return QString(reader->noiseName()).replace(u'/', u'_') + QDateTime::currentDateTime().toString(QStringLiteral(".yyyy-MM-dd.hh.mm.ss"));
}

void ProfileImageAsset::dropTiles()
{
    for (const AssetPtr<StackTile> &tile : std::as_const(m_tiles))
        tile->removeDependent(this);
    m_tiles.clear();
}

TMReturnStatus ProfileImageAsset::run()
{
    AutoUser user;
    m_version->need(user);
    const AssetPtr<ImageMasterAsset> master = m_version->imageMaster();
    master->need(user);
    master->cameraReaderAsset()->need(user);
    m_version->settingsAsset()->need(user);
    const AssetPtr<TileStack> stack = m_version->tileStack(0);
    const int step = stack ? stack->pipeline().stepOf(QStringLiteral("Equalizer")) : -1;
    if (step < 0)
        return endRun(this, s_cannotSave);
    if (m_tiles.isEmpty()) {
        m_tiles = stack->tilesIn(QRect(QPoint(), stack->stepSize(step)), step);
        for (const AssetPtr<StackTile> &tile : std::as_const(m_tiles)) {
            tile->addDependent(this, 0);
            tile->validate();
        }
    }
    try {
        for (const AssetPtr<StackTile> &tile : std::as_const(m_tiles))
            tile->need(user);
    } catch (const TMReturnStatus &status) {
        if (status.status == TMReturnStatus::Done)
            dropTiles();
        throw;
    }
    const bool isSaved = save(*stack, step);
    dropTiles();
    std::unique_lock list(*waitList());
    m_valid = isSaved;
    return endRun(list, isSaved ? 0 : s_cannotSave);
}

bool ProfileImageAsset::save(TileStack &stack, int step)
{
    const QString name = nameWithTimestamp(m_version->cameraReader().get());
    if (name.isEmpty() || !QDir().mkpath(m_folder))
        return false;
    const QSize size = stack.stepSize(step);
    BImage picture(1, size.width(), size.height(), 3, 2, true, 0);
    for (const AssetPtr<StackTile> &tile : std::as_const(m_tiles)) {
        const std::shared_ptr<BImage> image = tile->image();
        if (!image)
            return false;
        const QSize active = tile->activeSize();
        for (int c = 0; c < 3; ++c) {
            for (int y = 0; y < active.height(); ++y) {
                const quint16 *const from = image->origin16 + c * (image->planeBytes / 2) + y * qsizetype(image->rowBytes / 2);
                std::copy_n(from, active.width(),
                            picture.origin16 + c * (picture.planeBytes / 2) + (tile->y + y) * qsizetype(picture.rowBytes / 2) + tile->x);
            }
        }
    }
    Vuzuduza::applyExposure(&picture, 2); // from 14 to 16 bits
    m_path = QDir(m_folder).absoluteFilePath(name + QLatin1String(".tiff"));
    return picture.saveTiff(m_path);
}
