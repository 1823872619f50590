#include "images/view/ViewImage.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "core/settings/Preferences.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/requestors/GuiRequestor.h"
#include "tasks/scheduler/Priorities.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/TMResource.h"

#include <QTimer>

static constexpr qsizetype s_framesKept = 12;
static constexpr int s_anyQuality = 99;

static bool isPreview(const ViewFrame &frame) { return frame.list->spec.mip == ViewFrameSpec::previewMip; }

ViewImage::ViewImage() : budget(2.0 * ResourceManager::cpu()->maxConcurrent()) { setBasePriority(Priority::OtherViews); }

ViewImage::~ViewImage() = default;

void ViewImage::delayedDelete()
{
    for (const AssetPtr<ViewFrame> &frame : std::exchange(m_frames, {}))
        removeAsset(frame);
    deleteLater();
}

void ViewImage::setVersion(const AssetPtr<VersionAsset> &version)
{
    if (m_version)
        removeAsset(m_version->settingsAsset());
    settingsUpdated();
    m_version = version;
    m_rect = {};
    m_error = 0;
    if (!version)
        return;
    addAsset(version->settingsAsset(), 0);
    if (!version->imageMaster()->fileExists())
        m_error = ViewFrame::NoSource;
}

void ViewImage::setAltImage(const AssetPtr<TileStack> &stack) { m_altImage = stack; }

// --- Requests

AssetPtr<ViewFrame> ViewImage::askFor(const QRect &rect, double zoom)
{
    m_rect = rect;
    m_zoom = zoom;
    return assignFrame(rect, zoom, s_anyQuality);
}

bool ViewImage::prepareFrame(const QRect &rect, double zoom)
{
    const AssetPtr<ViewFrame> frame = askFor(rect, zoom);
    startAsset(frame);
    return frame->valid();
}

AssetPtr<ViewFrame> ViewImage::readyFrame(const QRect &rect, double zoom)
{
    const AssetPtr<ViewFrame> frame = askFor(rect, zoom);
    startAsset(frame);
    return frame->valid() ? m_returnedFrame = frame : nullptr;
}

AssetPtr<ViewFrame> ViewImage::blockOnFrame(const QRect &rect, double zoom)
{
    const AssetPtr<ViewFrame> frame = m_returnedFrame = askFor(rect, zoom);
    AutoUser user;
    GuiRequestor::instance()->blockGui(frame, user);
    return frame;
}

void ViewImage::settingsUpdated()
{
    for (const AssetPtr<ViewFrame> &frame : std::exchange(m_frames, {}))
        removeAsset(frame);
    m_returnedFrame = nullptr;
}

void ViewImage::updateLastFrame()
{
    settingsUpdated();
    if (m_version && !m_rect.isEmpty())
        prepareFrame(m_rect, m_zoom);
}

void ViewImage::setAnimationMode(bool on)
{
    if (std::exchange(m_animating, on) && !on)
        refineSoon();
}

bool ViewImage::isAskedFor(const ViewFrame &frame) const
{
    return frame.list->spec.zoom == m_zoom && frame.isCompatibleWith(m_rect);
}

// --- Choice of the level

/// True while a computed picture is in progress: until it is available, the preview is used for all requests.
bool ViewImage::mustUsePreview() const
{
    return m_altImage && std::ranges::any_of(m_frames, [](const AssetPtr<ViewFrame> &frame) { return !isPreview(*frame) && frame->isQueued(); });
}

AssetPtr<ViewFrame> ViewImage::assignFrame(const QRect &rect, double zoom, int worstQuality)
{
    const int coarsest = Preferences::current()->doOnlyShowHighQualityPreviews ? 2 : 3;
    // The coarsest level whose pixels aren't larger than those of the screen
    const int ideal = std::clamp(int(std::log2(1 / zoom)), 0, coarsest);

    const bool previewWillDo = m_altImage && ideal + worstQuality > ViewFrameSpec::previewMip;
    if (!previewWillDo)
        worstQuality = wantsFullQuality || zoom >= 2 ? 0 : std::min(worstQuality, 1);
    const double affordable = previewWillDo || m_animating ? 0 : budget;

    QList<int> levels;
    if (!m_error && !mustUsePreview())
        for (int mip = m_animating ? 0 : ideal; mip <= coarsest; ++mip)
            levels.append(mip);
    if (levels.isEmpty() || previewWillDo)
        levels.append(ViewFrameSpec::previewMip);

    for (const int mip : std::as_const(levels)) {
        const int quality = mip - ideal;
        const std::shared_ptr<ViewTileList> list = findList({mip, quality, orientation & 3, zoom});
        const auto known = std::ranges::find_if(m_frames, [&](const AssetPtr<ViewFrame> &frame) { return frame->list == list && frame->isCompatibleWith(rect); });
        if (known != m_frames.end() && (*known)->valid())
            return use(*known);
        if (mip == levels.last() || quality == worstQuality || ViewFrame::cost(rect, *list) <= affordable)
            return use(known != m_frames.end() ? *known : AssetPtr<ViewFrame>(new ViewFrame(list, rect)));
    }
    Q_UNREACHABLE();
}

std::shared_ptr<ViewTileList> ViewImage::findList(const ViewFrameSpec &spec) const
{
    const bool stored = spec.mip == ViewFrameSpec::previewMip && !uncropped;
    const AssetPtr<TileStack> source = stored ? m_altImage : m_version->tileStack(spec.mip, !uncropped);
    for (const AssetPtr<ViewFrame> &frame : m_frames) {
        const ViewTileList &list = *frame->list;
        if (list.spec == spec && list.placement.source == source && !(source && list.placement.isOutdated()))
            return frame->list;
    }
    const AssetPtr<TileStack> whole = m_version->tileStack(0, !uncropped);
    const QSize size = whole ? whole->size() : m_version->mipSize(0);
    const QSize onScreen(std::max(1, int(size.width() * spec.zoom)), std::max(1, int(size.height() * spec.zoom)));
    return std::make_shared<ViewTileList>(spec, source, onScreen);
}

/// Makes a frame the latest one.
AssetPtr<ViewFrame> ViewImage::use(AssetPtr<ViewFrame> frame)
{
    m_frames.removeOne(frame);
    m_frames.prepend(frame);
    addAsset(frame, 0);
    // Work for parts of the picture that the user has left would only delay this frame.
    for (const AssetPtr<ViewFrame> &other : QList(m_frames))
        if (other != frame && !other->valid() && !isAskedFor(*other))
            forget(other);
    while (m_frames.size() > s_framesKept)
        forget(m_frames.last());
    for (const AssetPtr<ViewFrame> &kept : std::as_const(m_frames))
        kept->list->dropUnused();
    return frame;
}

void ViewImage::forget(const AssetPtr<ViewFrame> &frame)
{
    const AssetPtr<ViewFrame> gone = frame; // a copy, as `frame` may refer to an entry of the list
    m_frames.removeOne(gone);
    removeAsset(gone);
}

// --- Better pictures

void ViewImage::assetComplete(const BaseAssetPtr &asset, int error)
{
    const AssetPtr<ViewFrame> frame(asset);
    if (!frame || !m_frames.contains(frame))
        return;
    if (error == TaskError::Outdated || error == TaskError::Unwanted) { // not a failure: request it again
        forget(frame);
        if (isAskedFor(*frame))
            prepareFrame(m_rect, m_zoom);
        return;
    }
    if (!isPreview(*frame)) {
        m_error = error;
        if (!error)
            m_altImage = nullptr;
    }
    if (!isAskedFor(*frame))
        return;
    wantsFullQuality = isPreview(*frame);
    if (frame != m_returnedFrame && !(error && isPreview(*frame)))
        emit betterFrameAvailable();
    refineSoon();
}

void ViewImage::refineSoon()
{
    QTimer::singleShot(1, this, &ViewImage::refine); // let the view paint first
}

void ViewImage::refine()
{
    if (m_animating || hold || m_error || !m_version || mustUsePreview())
        return;
    AssetPtr<ViewFrame> best;
    for (const AssetPtr<ViewFrame> &frame : std::as_const(m_frames))
        if (frame->valid() && isAskedFor(*frame) && (!best || frame->list->spec.quality < best->list->spec.quality))
            best = frame;
    if (!best)
        return;
    if (const int quality = best->list->spec.quality; quality > 0)
        startAsset(assignFrame(m_rect, m_zoom, quality - 1));
    else if (quality == 0)
        best->startBorder();
}
