#pragma once

#include <atomic>
#include <cstdint>
#include <memory>
#include <mutex>
#include <span>
#include <string>
#include <vector>

namespace rawdecoder {

using Bytes = std::span<const std::uint8_t>;

/// The bytes of one raw file, from a path or from memory that the caller keeps alive.
///
/// A file is read piece by piece as its bytes are first asked for, so looking at the head of a large file costs little,
/// and a card that is pulled out gives missing bytes instead of the signal that a mapped file would give. What was
/// handed out stays valid and unchanged as long as the source lives. Any number of threads may ask.
class ByteSource
{
public:
    /// Throws RawError(OpenFailed). The path is UTF-8, of any length.
    static std::shared_ptr<const ByteSource> openFile(const std::string &path);
    static std::shared_ptr<const ByteSource> fromMemory(Bytes bytes, std::string name = {});

    ~ByteSource();
    ByteSource(const ByteSource &) = delete;
    ByteSource &operator=(const ByteSource &) = delete;

    std::uint64_t size() const { return m_size; }
    /// Empty for memory without a name.
    const std::string &path() const { return m_path; }

    /// The bytes from offset on, at most length of them: fewer, or none, where the file ends earlier.
    /// Ask for all that several threads will need before they start; each then finds it loaded.
    Bytes bytes(std::uint64_t offset, std::uint64_t length = UINT64_MAX) const;

private:
    ByteSource() = default;
    bool load(std::size_t firstPiece, std::size_t endPiece) const;

    std::string m_path;
    std::uint64_t m_size = 0;
    const std::uint8_t *m_data = nullptr;
    std::uint8_t *m_reserved = nullptr;
    int m_file = -1;
    mutable std::mutex m_loading;
    mutable std::unique_ptr<std::atomic<bool>[]> m_loaded;
};

}
