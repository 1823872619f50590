// The computation of a tile: StackTile::run() and its parts.

#include "CLManager/CLBatch.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/core/TileWork.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"
#include "settings/model/Settings.h"
#include "tasks/assets/EndRun.h"
#include "tasks/scheduler/TMMangler.h"

static constexpr int s_filterFailed = 8088;

static thread_local const TileRun *t_run = nullptr;

TileRun::TileRun(const StackTile *tile, const TileStack *stack, std::shared_ptr<const StackPlan> plan)
    : tile(tile), stack(stack), plan(std::move(plan)), m_outer(std::exchange(t_run, this)), m_parameters(this->plan->parameters.get())
{
}
TileRun::~TileRun() { t_run = m_outer; }
const TileRun *TileRun::current() { return t_run; }

TMReturnStatus StackTile::run()
{
    try {
        return compute();
    } catch (const TMReturnStatus &status) {
        if (status.status != TMReturnStatus::Done)
            throw; // m_work keeps the state for the next run
        int error = 0;
        if (status.list) {
            error = status.list->error();
            status.list->unlock();
        }
        return finish(error ? error : s_filterFailed);
    } catch (const BError &error) {
        qDebug("%s", qPrintable(error.errorMessage()));
        return finish(error.type() == BError::StaleTileList ? int(TaskError::Outdated) : s_filterFailed);
    } catch (...) {
        dropWork();
        throw;
    }
}

TMReturnStatus StackTile::compute()
{
    const int inputError = wakeError();
    if (inputError && inputError != TaskError::Outdated)
        return finish(inputError);

    if (!m_work) {
        const std::shared_ptr<const StackPlan> plan = m_stack->currentPlan();
        m_work = std::make_unique<TileWork>(plan);
        m_work->workingSpace = m_stack->workingSpace();
        m_work->alphaImages.resize(plan->settings->layersByID.nextPosition() + 1);
    }
    if (valid())
        return finish(0); // another run has filled the tile while it was queued
    const StackPlan &plan = *m_work->plan;
    const TileRun run(this, m_stack, m_work->plan);

    if (plan.tooLarge || (m_stack->version() && !plan.settings->mainLayer()))
        return finish(s_filterFailed);
    if (plan.activeSize(m_stack->pipeSettings.tileSize, col, row, step).isEmpty()) {
        // A crop has left this cell outside the picture, so no renderer would ever fill it.
        imageOfFormat(3, 2, m_stack->pipeSettings.tilePad)->clear(0, 0, 0);
        return finish(0);
    }

    int error = 0;
    if (isOver(error))
        return finish(error);
    if (m_work->state == TileWork::SearchBack)
        searchBack();
    for (; m_work->step <= step; ++m_work->step) {
        if (!plan.steps[m_work->step].runs)
            continue;
        if (isOver(error))
            return finish(error);
        if (!runOnDevice())
            runStep();
    }
    return finish(0);
}

/// True if the run can end: the tile is no longer needed, its settings have changed, or a renderer has delivered it.
bool StackTile::isOver(int &error) const
{
    const std::lock_guard grid(m_stack->gridMutex);
    if (m_delivered)
        error = *m_delivered;
    else if (m_stack->m_plan->steps[step].changed > m_work->plan->revision)
        error = TaskError::Outdated;
    else if (priority() < 0)
        error = TaskError::Unwanted;
    else
        return false;
    return true;
}

/// Finds the first step to run, and waits for all that is needed from there on. The run allocates pixels only
/// afterwards, so that waiting tiles use no memory.
void StackTile::searchBack()
{
    const StackPlan &plan = *m_work->plan;
    AssetPtr<StackTile> kept;
    std::shared_ptr<BImage> picture;
    int first = step;
    for (;; --first) {
        if (plan.steps[first].kept && first != step) {
            kept = m_stack->getCachedBuffer(first, col, row);
            if (kept && kept->valid() && (picture = kept->image()))
                break;
        }
        if (plan.steps[first].readsOthers)
            break;
        if (first == 0)
            throw BError(QStringLiteral("The pipeline has no source"), BError::NoInput);
    }
    if (picture)
        ++first;

    const PipeSettings &pipe = m_stack->pipeSettings;
    for (int at = first; at <= step; ++at) {
        if (!plan.steps[at].runs)
            continue;
        if (!m_work->inputs.contains(at)) {
            m_work->inputs[at].assets = m_stack->pipeline().filter(at)->prerequisites(*plan.settings, pipe, *this);
            startInputs(at);
        }
    }
    for (int at = first; at <= step; ++at)
        awaitInputs(at);

    if (picture) {
        m_stack->pipeline().filter(first - 1)->tileTouched(*plan.settings, pipe, *kept);
        m_work->pictures.image = std::move(picture);
        m_work->pictures.shared = true;
        m_work->properties = kept->properties();
        kept->touch();
    }
    m_work->step = first;
    m_work->state = TileWork::RunForward;
}

void StackTile::runStep()
{
    const int at = m_work->step;
    const StackPlan::Step &about = m_work->plan->steps[at];
    const ProcessingSettings &settings = *m_work->plan->settings;
    PipeFilter *filter = m_stack->pipeline().filter(at);
    awaitInputs(at); // filters may have added some since searchBack()

    TilePictures &pictures = m_work->pictures;
    if (about.readsOthers) {
        if (pictures.shared)
            setImage(nullptr, true);
    } else if (!filter->changes(*this)) {
        return finishStep();
    } else if (pictures.shared) {
        setImage(BImage::createCopy(pictures.image.get()), true);
    }
    filter->run(settings, m_stack->pipeSettings, *this);
    finishStep();
}

/// Called when the picture of a step is complete. Publishes it in the cached tile of that step.
void StackTile::finishStep()
{
    const int at = m_work->step;
    const StackPlan::Step &about = m_work->plan->steps[at];
    TilePictures &pictures = m_work->pictures;
    m_stack->pipeline().filter(at)->tileTouched(*m_work->plan->settings, m_stack->pipeSettings, *this);
    releaseInputs(at);
    pictures.mainLayer.reset();
    if (!about.kept || about.tempBuffer || at == step || !pictures.image)
        return;
    if (const AssetPtr<StackTile> kept = m_stack->getCachedBuffer(at, col, row)) {
        kept->setCachedRevision(pictures.image, m_work->plan->revision, m_work->workingSpace, m_work->properties);
        pictures.shared = true;
    }
}

// --- On an OpenCL device

/// Returns a batch of this step and those after it that the device can run. Null if it can't run this one.
std::shared_ptr<CLBatch> StackTile::batchForDevice() const
{
    CLManager *const device = CLManager::inUse();
    const int first = m_work->step;
    if (!device || !m_work->pictures.image || !device->beginsWith(first) || m_work->deviceAttempts >= device->queueGrabLimit())
        return nullptr;
    const StackPlan &plan = *m_work->plan;
    const auto batch = std::make_shared<CLBatch>(*device, m_work->pictures.image);
    // Changes the current step, because filters read the prerequisites of that step.
    for (int &at = m_work->step; at <= step && device->goesOnWith(at); ++at) {
        if (!plan.steps[at].runs)
            continue;
        if (plan.steps[at].readsOthers
            || !batch->add(at, m_stack->pipeline().filter(at)->kernels(*plan.settings, m_stack->pipeSettings, *this), plan.steps[at].kept))
            break;
    }
    m_work->step = first;
    if (batch->steps().empty())
        return nullptr;
    batch->wantLast();
    return batch;
}

/// Runs steps on the OpenCL device. Returns false if the processor has to run the next step.
bool StackTile::runOnDevice()
{
    std::shared_ptr<CLBatch> &batch = m_work->batch;
    if (!batch) {
        batch = batchForDevice();
        if (!batch)
            return false;
        ++m_work->deviceAttempts;
        m_work->mayWaitForDevice = true;
    }
    if (!batch->run(this)) {
        batch.reset();
        m_work->deviceAttempts += 1000; // don't try again in this run
        return false;
    }
    for (const CLBatch::Step &done : batch->steps()) {
        m_work->step = done.number;
        if (done.result) {
            m_work->pictures.image = done.result;
            m_work->pictures.shared = false;
        }
        finishStep();
    }
    batch.reset();
    return true;
}

// --- Inputs

QList<BaseAssetPtr> StackTile::prerequisites() const
{
    const auto found = work().inputs.find(work().step);
    return found == work().inputs.end() ? QList<BaseAssetPtr>() : found->second.assets;
}

void StackTile::addLatePrerequisite(const BaseAssetPtr &asset)
{
    work().inputs[work().step].assets.append(asset);
    startInputs(work().step);
}

void StackTile::startInputs(int at)
{
    TileWork::Inputs &inputs = m_work->inputs[at];
    for (; inputs.started < inputs.assets.size(); ++inputs.started) {
        const BaseAssetPtr &asset = inputs.assets[inputs.started];
        if (!asset)
            throw BError(QStringLiteral("A prerequisite is missing"), BError::StaleTileList);
        // Before the asset starts, because its run would end if no other asset depends on it.
        asset->addDependent(this, -1);
        inputs.uses.use(asset);
        asset->validate();
    }
}

void StackTile::awaitInputs(int at)
{
    const auto found = m_work->inputs.find(at);
    if (found == m_work->inputs.end())
        return;
    TileWork::Inputs &inputs = found->second;
    for (; inputs.ready < inputs.assets.size(); ++inputs.ready) {
        const BaseAssetPtr &asset = inputs.assets[inputs.ready];
        std::unique_lock list(*asset->waitList());
        if (asset->valid())
            continue;
        asset->waitRedispatchLocked();
        throw TMReturnStatus(TMReturnStatus::Parked, list.release());
    }
}

void StackTile::releaseInputs(int at)
{
    const auto found = m_work->inputs.find(at);
    if (found == m_work->inputs.end())
        return;
    TileWork::Inputs &inputs = found->second;
    for (qsizetype i = 0; i < inputs.started; ++i)
        inputs.assets[i]->removeDependent(this);
    inputs.uses.clear();
    inputs.assets.clear();
    inputs.started = inputs.ready = 0;
}

void StackTile::dropWork()
{
    if (!m_work)
        return;
    if (m_work->mayWaitForDevice)
        CLManager::leaveWaiters(this);
    for (const auto &[at, inputs] : m_work->inputs)
        releaseInputs(at);
    m_work.reset();
}

/// Ends the run. Publishes its picture only if the settings haven't changed since. Returns the wait list locked, so
/// that all this is a single step for the waiters.
TMReturnStatus StackTile::finish(int error)
{
    std::shared_ptr<BImage> picture;
    std::shared_ptr<const TileMasks> masks;
    QMap<QString, QVariant> properties;
    int revision = 0, workingSpace = -1;
    if (m_work) {
        picture = std::move(m_work->pictures.image);
        masks = std::move(m_work->masks);
        properties = m_work->properties;
        revision = m_work->plan->revision;
        workingSpace = m_work->workingSpace;
        dropWork();
    }

    std::unique_lock list(*waitList());
    if (error == TaskError::Unwanted && priority() >= 0)
        return TMReturnStatus(TMReturnStatus::Requeue); // the tile was requested again meanwhile: start over
    {
        const std::lock_guard grid(m_stack->gridMutex);
        const int changed = m_stack->m_plan->steps[step].changed;
        if (m_delivered) {
            error = *std::exchange(m_delivered, std::nullopt);
        } else if (revision < changed) {
            error = TaskError::Outdated;
        } else if (!error && picture) {
            m_image.swap(picture);
            m_masks.swap(masks);
            m_revision = revision;
            m_workingSpace = workingSpace;
            m_properties = properties;
        }
    }
    if (!error)
        touch();
    return endRun(list, error);
}
