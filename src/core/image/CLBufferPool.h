#pragma once

class CLBuffer;

/// Where the memory of an OpenCL buffer is. Host memory stays mapped, so that the processor can write to it.
enum class CLBufferLocation { Host = 0, Device = 1 };

/// The functions for OpenCL buffers that the image code needs. The OpenCL manager implements this class, and sets
/// `instance` while OpenCL is in use. Without it, there are no CImage objects, and the image pool uses ordinary memory.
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
