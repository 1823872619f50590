#pragma once

#include <cstddef>
#include <mutex>
#include <optional>

#include <sys/types.h>

/// One file for all pixels that the program has no memory for. It has no name, so it goes with the program, however that
/// ends; blocks that are given back become holes.
class ScratchFile
{
public:
    static ScratchFile &instance();
    ~ScratchFile();

    /// Where the block lies; nothing when it can't be written whole.
    std::optional<off_t> write(const unsigned char *data, std::size_t size);
    /// False when the file doesn't give it back.
    bool read(off_t position, unsigned char *data, std::size_t size) const;
    void release(off_t position, std::size_t size);

private:
    ScratchFile();

    int m_file = -1;
    std::mutex m_mutex;
    off_t m_end = 0;
};
