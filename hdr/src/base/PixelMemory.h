#pragma once

#include <cstddef>
#include <memory>

/// Allocates uninitialized memory for pixels. Large buffers use huge pages, because the first access to new memory
/// takes several times longer than filling it, and huge pages avoid that. Throws OutOfMemoryException.
std::shared_ptr<unsigned char> allocatePixels(std::size_t bytes);
/// Like allocatePixels(), but sets all bytes to 0.
std::shared_ptr<unsigned char> allocateZeros(std::size_t bytes);
