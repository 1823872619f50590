#include "images/previews/JpegSource.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/sources/JpegRenderer.h"
#include "tasks/assets/EndRun.h"

JpegSource::JpegSource(VersionAsset *version, Allocator *allocator, int side) : Asset(BaseAssetPtr(version), allocator), m_side(side) {}

AssetPtr<VersionAsset> JpegSource::version() const { return AssetPtr<VersionAsset>(parentAsset()); }

/// Parks the run until the JPEG is loaded. Returns false if it can't be loaded.
bool JpegSource::isThere(const AssetPtr<IoDataAsset> &jpeg, AutoUser &user)
{
    user.use(jpeg);
    if (blockedOn() == jpeg.get() && wakeError() && wakeError() != TaskError::Outdated)
        return false;
    TMWaitList *const list = jpeg->waitRedispatch();
    if (!jpeg->valid())
        throw TMReturnStatus(TMReturnStatus::Parked, list);
    list->unlock();
    return true;
}

TMReturnStatus JpegSource::run()
{
    AutoUser user;
    const AssetPtr<VersionAsset> version = this->version();
    version->need(user);
    version->imageMaster()->need(user);

    Choice choice;
    choice.kind = wantsLive() ? Live : None;
    const Candidates candidates = choice.kind == None ? this->candidates() : Candidates();
    for (; choice.kind == None && m_failed < int(candidates.size()); ++m_failed) {
        const Kind kind = candidates[m_failed].first;
        const AssetPtr<IoDataAsset> jpeg(candidates[m_failed].second);
        if (!isThere(jpeg, user))
            continue;
        const QSize size = JpegRenderer::readSize(jpeg);
        int reduction = 1;
        while (reduction < 8 && std::max(size.width(), size.height()) / reduction > 2 * m_side)
            reduction *= 2;
        if (size.isValid())
            choice = {kind, jpeg, reduction > 1 ? JpegRenderer::readSize(jpeg, reduction) : size, reduction};
    }
    m_failed = 0;

    std::unique_lock list(*waitList());
    if (std::exchange(m_resetPending, false)) {
        return {TMReturnStatus::Requeue};
    }
    m_choice = choice;
    m_valid = true;
    return endRun(list);
}

JpegSource::Choice JpegSource::choice() const
{
    std::lock_guard list(*waitList());
    return m_choice;
}

void JpegSource::reset()
{
    std::lock_guard list(*waitList());
    resetLocked();
}

void JpegSource::resetLocked()
{
    m_resetPending = isQueued();
    m_valid = false;
    m_choice = {};
}

AssetPtr<TileStack> JpegSource::tileStack() const
{
    const Choice choice = this->choice();
    if (!choice.jpeg)
        return nullptr;
    auto *extra = new SimpleJpegExtraPipeSettings;
    extra->jpegSize = choice.size;
    SimpleJpegPipe &pipe = *SimpleJpegPipe::instance();
    AssetPtr<TileStack> stack(new TileStack(pipe, extra, {}, 0, true));
    stack->addChildAsset(QStringLiteral("JpegRenderer"),
                         BaseAssetPtr(new JpegRenderer(stack, pipe.stepOf(QStringLiteral("JpegSrc")), choice.jpeg, choice.reduction)));
    stack->setWorkingSpace(choice.workingSpace());
    return stack;
}
