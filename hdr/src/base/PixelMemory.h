#pragma once

#include <cstddef>
#include <memory>

/// Memory for pixels, its content not set. Large buffers take large pages: touching new memory for the first time costs
/// several times more than filling it, and large pages save that. Throws OutOfMemoryException.
std::shared_ptr<unsigned char> allocatePixels(std::size_t bytes);
/// The same, all zero.
std::shared_ptr<unsigned char> allocateZeros(std::size_t bytes);
