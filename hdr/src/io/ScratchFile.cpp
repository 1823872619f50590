#include "io/ScratchFile.h"

#include <QDir>
#include <QStandardPaths>

#include <cerrno>
#include <cstdlib>

#include <fcntl.h>
#include <unistd.h>

namespace {

constexpr std::size_t page = 4096;

/// Rounds a size up to whole pages, because only these can become holes.
off_t pagesOf(std::size_t size)
{
    return off_t((size + page - 1) / page * page);
}

/// Repeats a transfer until all bytes are done, as the system may stop early.
template<class Transfer>
bool transferAll(std::size_t size, Transfer transfer)
{
    for (std::size_t done = 0; done < size;) {
        const ssize_t count = transfer(done, size - done);
        if (count > 0)
            done += std::size_t(count);
        else if (count == 0 || errno != EINTR)
            return false;
    }
    return true;
}

}

ScratchFile &ScratchFile::instance()
{
    static ScratchFile file;
    return file;
}

ScratchFile::ScratchFile()
{
    // The user's cache folder, because /tmp may be in memory.
    const QString folder = QStandardPaths::writableLocation(QStandardPaths::CacheLocation);
    QDir().mkpath(folder);
    QByteArray name = QFile::encodeName(folder + QStringLiteral("/pixels-XXXXXX"));
    m_file = ::mkostemp(name.data(), O_CLOEXEC);
    if (m_file >= 0)
        ::unlink(name.constData());
}

ScratchFile::~ScratchFile()
{
    if (m_file >= 0)
        ::close(m_file);
}

std::optional<off_t> ScratchFile::write(const unsigned char *data, std::size_t size)
{
    if (m_file < 0)
        return {};
    off_t position;
    {
        const std::lock_guard guard(m_mutex);
        position = m_end;
        m_end += pagesOf(size);
    }
    if (transferAll(size, [&](std::size_t done, std::size_t left) { return ::pwrite(m_file, data + done, left, position + off_t(done)); }))
        return position;
    release(position, size);
    return {};
}

bool ScratchFile::read(off_t position, unsigned char *data, std::size_t size) const
{
    return transferAll(size, [&](std::size_t done, std::size_t left) { return ::pread(m_file, data + done, left, position + off_t(done)); });
}

void ScratchFile::release(off_t position, std::size_t size)
{
    // If the file system doesn't support holes, the space is freed when the program ends.
    ::fallocate(m_file, FALLOC_FL_PUNCH_HOLE | FALLOC_FL_KEEP_SIZE, position, pagesOf(size));
}
