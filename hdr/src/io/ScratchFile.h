#pragma once

#include <cstddef>
#include <mutex>
#include <optional>

#include <sys/types.h>

/// The temporary file for pixels that are moved out of memory. It has no name, so the system deletes it when the
/// program ends, even after a crash. Released blocks become holes in the file.
class ScratchFile
{
public:
    static ScratchFile &instance();
    ~ScratchFile();

    /// Returns the position of the block, or nothing if it can't be written completely.
    std::optional<off_t> write(const unsigned char *data, std::size_t size);
    /// Returns false if the block can't be read completely.
    bool read(off_t position, unsigned char *data, std::size_t size) const;
    void release(off_t position, std::size_t size);

private:
    ScratchFile();

    int m_file = -1;
    std::mutex m_mutex;
    off_t m_end = 0;
};
