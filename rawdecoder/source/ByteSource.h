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

/// The bytes of a raw file, read from a path or from memory that the caller keeps alive.
///
/// Parts of a file are read when they are first requested, so reading only the head of a large file is fast. If the
/// card is removed, bytes are missing, whereas a memory-mapped file would crash the program. Returned bytes stay valid
/// and unchanged as long as the source exists. Thread-safe.
class ByteSource
{
public:
    /// Throws RawError(OpenFailed). The path is UTF-8 and may have any length.
    static std::shared_ptr<const ByteSource> openFile(const std::string &path);
    static std::shared_ptr<const ByteSource> fromMemory(Bytes bytes, std::string name = {});

    ~ByteSource();
    ByteSource(const ByteSource &) = delete;
    ByteSource &operator=(const ByteSource &) = delete;

    std::uint64_t size() const { return m_size; }
    /// Empty for memory.
    const std::string &path() const { return m_path; }

    /// Returns at most `length` bytes from `offset` on. Fewer, or none, if the file ends before. Request all data that
    /// several threads need before they start, so that it is loaded only once.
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
