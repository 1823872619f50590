#pragma once

#include <QList>
#include <QPair>

#include <cstdio>

#include <jpeglib.h>

class QDataStream;
class QFile;

/// Stores the output of libjpeg in a list of blocks, so that its size needn't be known in advance.
class CBufferedJpegCompressor
{
public:
    static constexpr unsigned int blockSize = 0x40000;

    CBufferedJpegCompressor() = default;
    virtual ~CBufferedJpegCompressor();
    CBufferedJpegCompressor(const CBufferedJpegCompressor &) = delete;
    CBufferedJpegCompressor &operator=(const CBufferedJpegCompressor &) = delete;

    /// Sets this object as the destination of `cinfo`, and discards earlier output.
    virtual bool init(jpeg_compress_struct *cinfo);
    /// Return the number of bytes written. It is less than size() after an error, which ends the writing.
    virtual qint64 writeOutput(QFile &file) const;
    virtual qint64 writeOutput(QDataStream &stream) const;
    virtual int size() const;
    /// Copies all output to `target` and returns the number of blocks.
    virtual int serializeData(unsigned char *target) const;
    virtual void destroy();

private:
    struct Destination
    {
        jpeg_destination_mgr manager; // must be first, as libjpeg has a pointer to it
        CBufferedJpegCompressor *owner;
    };

    static void jpeg_init_dest(jpeg_compress_struct *cinfo);
    static boolean jpeg_empty_buffer(jpeg_compress_struct *cinfo);
    static void jpeg_term_dest(jpeg_compress_struct *cinfo);
    bool addBlock();
    template<typename Write> qint64 writeBlocks(Write write) const;

    QList<QPair<unsigned char *, unsigned int>> m_blocks; // with the number of bytes used
    Destination m_destination = {};
};
