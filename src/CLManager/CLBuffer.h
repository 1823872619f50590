#pragma once

#include "CLManager/OpenCL.h"
#include "core/image/CLBufferPool.h"

/// Memory from the OpenCL manager's pool.
class CLBuffer
{
public:
    cl::Buffer memory;
    CLBufferLocation location;
    unsigned int size;
    char *hostPointer = nullptr; ///< only for host memory, which stays mapped
};
