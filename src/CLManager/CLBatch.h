#pragma once

#include "CLManager/CLKernelCall.h"
#include "CLManager/CLManager.h"

class BImage;
class CImage;

/// Runs steps of a pipe on the OpenCL device for one tile. The tile's picture is copied to the device, each kernel
/// makes a new picture of the last one, and the requested results are copied back. The original picture never changes,
/// so that the processor can do the steps instead at any time.
class CLBatch : public std::enable_shared_from_this<CLBatch>
{
public:
    struct Step
    {
        int number;                     ///< index in the pipe
        std::shared_ptr<BImage> result; ///< null unless the picture after this step is needed
        std::vector<std::pair<CLKernelCall, cl::Kernel>> kernels;
    };

    /// `picture`: has one or more planes, with 16 bits per sample.
    CLBatch(CLManager &device, std::shared_ptr<const BImage> picture);
    ~CLBatch();

    /// Adds a step. Returns false and adds nothing if the device can't run one of its kernels.
    bool add(int step, const std::vector<CLKernelCall> &calls, bool isWanted);
    /// Requests the result of the last step, if it wasn't requested already.
    void wantLast();
    /// Runs the steps. Suspends the task until the batch is done, after which the task calls this function again.
    /// Returns false if the processor has to do the steps instead.
    bool run(TmTask *task);

    const std::vector<Step> &steps() const { return m_steps; }

private:
    enum State { Prepared, Running, Complete, Failed };

    cl::Event enqueue(const cl::CommandQueue &queue);

    CLManager &m_device;
    const std::shared_ptr<const BImage> m_source;
    std::vector<Step> m_steps;
    int m_channels = 0, m_pad = 0; // of the last step's picture
    std::vector<std::unique_ptr<CImage>> m_pictures; // all of them, as kernels read them until the batch is done
    std::atomic<State> m_state = Prepared;
};
