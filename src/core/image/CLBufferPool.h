#pragma once

class CLBuffer;

/// Where the memory of an OpenCL buffer lives. Host memory stays mapped, so that the processor can fill it.
enum class CLBufferLocation { Host = 0, Device = 1 };

/// The OpenCL buffers as the image code needs them. The OpenCL manager implements this and sets `instance` when
/// OpenCL is in use; without it there are no `CImage`s, and the image pool takes ordinary memory.
class CLBufferPool
{
public:
    static inline CLBufferPool *instance = nullptr;

    virtual ~CLBufferPool() = default;
    virtual CLBuffer *getBuffer(CLBufferLocation location, unsigned int size) = 0;
    virtual void freeBuffer(CLBuffer *buffer) = 0;
    virtual CLBufferLocation location(const CLBuffer *buffer) const = 0;
    virtual char *hostPointer(const CLBuffer *buffer) const = 0;
};
