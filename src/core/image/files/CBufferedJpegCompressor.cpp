#include "core/image/files/CBufferedJpegCompressor.h"

#include <QDataStream>
#include <QDebug>
#include <QFile>

#include <cstdlib>
#include <cstring>

#include <jerror.h>

CBufferedJpegCompressor::~CBufferedJpegCompressor()
{
    CBufferedJpegCompressor::destroy();
}

bool CBufferedJpegCompressor::init(jpeg_compress_struct *cinfo)
{
    destroy();
    m_destination = {};
    m_destination.manager.init_destination = jpeg_init_dest;
    m_destination.manager.empty_output_buffer = jpeg_empty_buffer;
    m_destination.manager.term_destination = jpeg_term_dest;
    m_destination.owner = this;
    cinfo->dest = &m_destination.manager;
    return true;
}

void CBufferedJpegCompressor::destroy()
{
    for (const auto &block : m_blocks)
        std::free(block.first);
    m_blocks.clear();
}

bool CBufferedJpegCompressor::addBlock()
{
    auto *block = static_cast<unsigned char *>(std::malloc(blockSize));
    if (!block)
        return false;
    m_blocks.append({block, blockSize});
    m_destination.manager.next_output_byte = block;
    m_destination.manager.free_in_buffer = blockSize;
    return true;
}

void CBufferedJpegCompressor::jpeg_init_dest(jpeg_compress_struct *cinfo)
{
    if (!reinterpret_cast<Destination *>(cinfo->dest)->owner->addBlock())
        ERREXIT1(cinfo, JERR_OUT_OF_MEMORY, 0);
}

boolean CBufferedJpegCompressor::jpeg_empty_buffer(jpeg_compress_struct *cinfo)
{
    return reinterpret_cast<Destination *>(cinfo->dest)->owner->addBlock();
}

void CBufferedJpegCompressor::jpeg_term_dest(jpeg_compress_struct *cinfo)
{
    const auto *destination = reinterpret_cast<Destination *>(cinfo->dest);
    destination->owner->m_blocks.last().second = blockSize - unsigned(destination->manager.free_in_buffer);
}

int CBufferedJpegCompressor::size() const
{
    int sum = 0;
    for (const auto &block : m_blocks)
        sum += int(block.second);
    return sum;
}

int CBufferedJpegCompressor::serializeData(unsigned char *target) const
{
    for (const auto &[block, used] : m_blocks) {
        memcpy(target, block, used);
        target += used;
    }
    return int(m_blocks.size());
}

template<typename Write>
qint64 CBufferedJpegCompressor::writeBlocks(Write write) const
{
    qint64 sum = 0;
    for (const auto &[block, used] : m_blocks) {
        const qint64 written = write(reinterpret_cast<const char *>(block), used);
        sum += std::max<qint64>(written, 0);
        if (written != used) {
            qDebug() << "CBufferedJpegCompressor::writeOutput: write error, bytes written = " << written
                     << ", should have written: " << used;
            break;
        }
    }
    return sum;
}

qint64 CBufferedJpegCompressor::writeOutput(QFile &file) const
{
    return writeBlocks([&](const char *data, unsigned int length) { return file.write(data, length); });
}

qint64 CBufferedJpegCompressor::writeOutput(QDataStream &stream) const
{
    return writeBlocks([&](const char *data, unsigned int length) { return stream.writeRawData(data, int(length)); });
}
