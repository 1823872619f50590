#pragma once

#include "CLManager/CLKernelCall.h"
#include "CLManager/CLManager.h"

class BImage;
class CImage;

/// Steps of a pipe that the OpenCL device does for a tile: its picture goes there, one kernel after the other makes a new one
/// of it, and what is wanted comes back. The picture that went there is never changed, so the processor can always take over.
class CLBatch : public std::enable_shared_from_this<CLBatch>
{
public:
    struct Step
    {
        int number;                     ///< in the pipe
        std::shared_ptr<BImage> result; ///< if the picture after it is wanted
        std::vector<std::pair<CLKernelCall, cl::Kernel>> kernels;
    };

    /// Of one plane or more, with 16 bits a sample.
    CLBatch(CLManager &device, std::shared_ptr<const BImage> picture);
    ~CLBatch();

    /// False, and nothing is added, if the device can't run one of the kernels.
    bool add(int step, const std::vector<CLKernelCall> &calls, bool isWanted);
    /// What the last step makes is wanted, whether that was known before or not.
    void wantLast();
    /// Until the batch is done, each call parks the task, which then calls again. False if the processor has to do it instead.
    bool run(TmTask *task);

    const std::vector<Step> &steps() const { return m_steps; }

private:
    enum State { Prepared, Running, Complete, Failed };

    cl::Event enqueue(const cl::CommandQueue &queue);

    CLManager &m_device;
    const std::shared_ptr<const BImage> m_source;
    std::vector<Step> m_steps;
    int m_channels = 0, m_pad = 0; // of the picture that the last step makes
    std::vector<std::unique_ptr<CImage>> m_pictures; // all of them, as kernels read them until the end
    std::atomic<State> m_state = Prepared;
};
