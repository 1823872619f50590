#include "CLManager/CLBatch.h"

#include "CLManager/CLBuffer.h"
#include "core/image/BImage.h"
#include "core/image/CImage.h"

#include <QDebug>

namespace {

/// The memory layout of a picture, which is the same on the device as in a BImage. Common.cl has the same structure.
struct Layout
{
    Layout(const BImage &tile, int channels, int pad)
        : width(tile.width + 2 * pad)
        , height(tile.height + 2 * pad)
        , row((width * 2 + BImage::align - 1) / BImage::align * BImage::align / 2)
        , plane(row * height)
        , channels(channels)
    {
    }

    cl_int width, height, row, plane, channels;
};

size_t roundedUp(int size, size_t to) { return (size_t(size) + to - 1) / to * to; }

// All work groups have the same size, as another one would need another compilation
constexpr size_t groupWidth = 32, groupHeight = 4;

}

CLBatch::CLBatch(CLManager &device, std::shared_ptr<const BImage> picture) : m_device(device), m_source(std::move(picture)) {}
CLBatch::~CLBatch() = default;

bool CLBatch::add(int step, const std::vector<CLKernelCall> &calls, bool isWanted)
{
    Step added{step, nullptr, {}};
    for (const CLKernelCall &call : calls) {
        const cl::Kernel kernel = m_device.kernel(call.kernel);
        if (!kernel())
            return false;
        added.kernels.emplace_back(call, kernel);
    }
    if (calls.empty())
        return false;
    if (m_steps.empty())
        m_pad = m_source->pad;
    m_channels = calls.back().channels;
    for (const CLKernelCall &call : calls)
        m_pad = call.pad < 0 ? m_pad : call.pad;
    m_steps.push_back(std::move(added));
    if (isWanted)
        wantLast();
    return true;
}

void CLBatch::wantLast()
{
    if (!m_steps.back().result)
        m_steps.back().result = std::make_shared<BImage>(1, m_source->width, m_source->height, m_channels, 2, true, m_pad);
}

bool CLBatch::run(TmTask *task)
{
    if (m_state == Prepared) {
        CommandQueue *const queue = m_device.tryAquireQueue(task);
        if (!queue)
            return false;
        cl::Event last;
        try {
            last = enqueue(queue->queue);
        } catch (const std::exception &error) {
            // If the device is only out of memory, it is used again for later batches
            const auto *const failure = dynamic_cast<const cl::Error *>(&error);
            clFinish(queue->queue());
            m_device.releaseQueue(queue, task);
            if (failure && failure->err() != CL_MEM_OBJECT_ALLOCATION_FAILURE)
                CLManager::clFatal(failure->err(), failure->what());
            return false;
        }
        m_state = Running;
        m_device.releaseAndBlock(queue, last, task, [self = shared_from_this()](int status) {
            self->m_pictures.clear();
            self->m_state = status == CL_COMPLETE ? Complete : Failed;
            if (status != CL_COMPLETE)
                CLManager::clFatal(status, "A task has failed");
        });
    }
    return m_state == Complete;
}

/// Each command waits for the previous one, so that the last event reports any failure.
cl::Event CLBatch::enqueue(const cl::CommandQueue &queue)
{
    std::vector<cl::Event> last(1);
    Layout from(*m_source, m_source->channels, m_source->pad);
    const auto newPicture = [this](const Layout &layout) {
        return m_pictures.emplace_back(std::make_unique<CImage>(layout.row, layout.height, layout.channels, 2, true, CLBufferLocation::Device))
            ->buffer->memory;
    };
    cl::Buffer picture = newPicture(from);
    queue.enqueueWriteBuffer(picture, CL_FALSE, 0, size_t(from.plane) * size_t(from.channels) * 2, m_source->data8, nullptr, &last[0]);
    for (Step &step : m_steps) {
        for (auto &[call, kernel] : step.kernels) {
            const Layout to(*m_source, call.channels, call.pad < 0 ? (from.width - m_source->width) / 2 : call.pad);
            const cl::Buffer made = newPicture(to);
            cl_uint at = 0;
            kernel.setArg(at++, made);
            kernel.setArg(at++, to);
            kernel.setArg(at++, picture);
            kernel.setArg(at++, from);
            for (const CLKernelCall::Argument &argument : call.arguments) {
                std::visit(
                    [&, &kernel = kernel](const auto &value) {
                        if constexpr (std::is_same_v<std::decay_t<decltype(value)>, CLTable>)
                            kernel.setArg(at++, m_device.table(value));
                        else
                            kernel.setArg(at++, sizeof value, &value);
                    },
                    argument);
            }
            cl::Event done;
            queue.enqueueNDRangeKernel(kernel, {}, {roundedUp(to.width, groupWidth), roundedUp(to.height, groupHeight)},
                                       {groupWidth, groupHeight}, &last, &done);
            last[0] = done;
            picture = made;
            from = to;
        }
        if (step.result) {
            cl::Event done;
            queue.enqueueReadBuffer(picture, CL_FALSE, 0, size_t(from.plane) * size_t(from.channels) * 2, step.result->data8, &last, &done);
            last[0] = done;
        }
    }
    return last[0];
}
