#include "print/PrintPageAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/naming/Rename.h"
#include "Asset/source/ExifAsset.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/output/PostImageFilter.h"
#include "Pipe/sources/RowRenderer.h"
#include "batch/work/ProxyVersionAsset.h"
#include "cameras/readers/CameraReader.h"
#include "color/profiles/ICCManager.h"
#include "core/settings/Globals.h"
#include "core/values/BError.h"
#include "core/values/ShownTexts.h"
#include "images/output/ImageOutputAsset.h"
#include "options/keys/Options.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"

#include <QCoreApplication>

static constexpr int coarsestMip = 4;

PrintPageAsset::PrintPageAsset(const PageFormat &format, const QList<PageCell> &cells, const QList<PrintItem> &photos)
    : Asset({}, s_heavyAllocator), m_format(format), m_photos(photos)
{
    for (const PageCell &cell : cells)
        if (cell.image < photos.size())
            m_cells.emplace_back().cell = cell;
}

PrintPageAsset::~PrintPageAsset() = default;

const PrintItem *PrintPageAsset::unreadable() const { return m_currentPhoto; }

/// Converts a part of the upright photo to the picture before its rotation. `turns`: quarter turns anticlockwise.
static QRectF beforeTurns(QRectF part, int turns)
{
    for (int i = 0; i < turns; ++i)
        part = {1 - part.bottom(), part.left(), part.height(), part.width()};
    return part;
}

/// Converts a part of a picture to whole pixels.
static QRect pixelsOf(const QRectF &part, QSize picture)
{
    const QPoint first(qRound(part.left() * picture.width()), qRound(part.top() * picture.height()));
    const QPoint end(qRound(part.right() * picture.width()), qRound(part.bottom() * picture.height()));
    return QRect(first, QSize(std::max(1, end.x() - first.x()), std::max(1, end.y() - first.y()))) & QRect({}, picture);
}

void PrintPageAsset::prepare(Cell &cell, AutoUser &user)
{
    const PrintItem &photo = m_photos[cell.cell.image];
    m_currentPhoto = &photo;
    if (!cell.version) {
        const AssetPtr<VersionAsset> version(AssetManager::instance()->getAsset(photo.versionId));
        if (!version)
            throw BError(QStringLiteral("%1 isn't in its catalog any more").arg(photo.name), BError::NoInput);
        version->need(user);
        version->settingsAsset()->need(user);
        cell.version = new ProxyVersionAsset(version, m_format.presets);
    }
    const AssetPtr<ProxyVersionAsset> version = cell.version;
    version->pushSettings(user);
    const AssetPtr<TileStack> full = version->tileStack(0);
    if (!full || full->size().isEmpty())
        throw BError(QStringLiteral("No pictures of %1").arg(photo.name), BError::NoCameraReader);
    const std::shared_ptr<const Settings> settings = version->settingsAsset()->settings();
    const OptionList &options = *settings->mainLayer()->options;
    const int turns = options.get(Options::autorotate) & 3;
    const QSize upright = turns % 2 ? full->size().transposed() : full->size();
    const Placement placement = m_format.place(upright, cell.cell);
    const QRectF part = beforeTurns(placement.part, turns);
    const int allTurns = (turns + placement.turned) & 3;

    // Uses the coarsest mip level that has enough pixels
    const QSizeF paper = placement.target.size() / 25.4 * m_format.dpi, wanted = allTurns % 2 ? paper.transposed() : paper;
    int mip = coarsestMip;
    while (mip > 0 && full->size().width() * part.width() / (1 << mip) < wanted.width())
        --mip;
    const AssetPtr<TileStack> source = version->tileStack(mip);
    const QRect pixels = pixelsOf(part, source->size());
    auto *const wishes = new PostImageExtraPipeSettings;
    wishes->crop = pixels.size() == source->size() ? QRect() : pixels;
    wishes->scale = wanted.width() / pixels.width();
    if (options.get(Options::colormode) != 0)
        wishes->inputProfile = ICCManager::linearProfile;
    wishes->outputProfile = m_format.profile;

    const AssetPtr<ImageOutputAsset> output(new ImageOutputAsset);
    output->rotation = allTurns;
    output->setImage(AssetPtr<TileStack>(new TileStack(*PostPipe::instance(), wishes, AssetPtr<PipeVersion>(BaseAssetPtr(version)), mip, true)));
    AssetPtr<RowRenderer> decoder = RowRenderer::of(*source);
    if (!decoder)
        decoder = RowRenderer::of(*full);
    cell.decoder = decoder;
    cell.target = placement.target;
    cell.output = output;
}

QString printCaption(VersionAsset &version, const QString &format, AutoUser &user)
{
    const AssetPtr<ExifAsset> exif = version.imageMaster()->exifAsset();
    exif->need(user);
    const std::shared_ptr<const Settings> settings = version.settingsAsset()->settings();
    const Rename::Photo named{version.filePathName(), *exif->exifList(), *settings->mainLayer()->options, version.name(), {}, false};
    return Rename::Session(*globals->renamer, true)->tokenize(named, format);
}

TMReturnStatus PrintPageAsset::run()
{
    if (!ICCManager::instance()->getProfile(m_format.profile)) {
        m_currentPhoto = nullptr;
        return endRun(this, BError::NoIccTransform);
    }
    AutoUser user;
    try {
        for (; m_done < m_cells.size(); ++m_done) {
            Cell &cell = m_cells[m_done];
            if (!cell.output)
                prepare(cell, user);
            if (cell.decoder)
                user.use(cell.decoder);
            cell.output->need(user);
            if (!cell.cell.caption.isEmpty())
                m_page.captions.append({cell.cell.caption, printCaption(*cell.version, m_format.contact.caption, user)});
            if (const std::shared_ptr<const CameraReader> file = cell.version->cameraReader(); file && file->isDamaged())
                m_damaged += labelled(cell.version->filePathName(), QCoreApplication::translate("ImageItem", "The file is damaged: a part of the picture is missing."));
            m_page.pictures.append({cell.target, cell.output->picture()});
            cell = {};
        }
    } catch (const BError &error) {
        error.printMessage();
        return endRun(this, error.type());
    }
    m_page.textSize = m_format.contact.textSize;
    m_valid = true;
    return endRun(this);
}
