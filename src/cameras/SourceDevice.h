#pragma once

#include "rawdecoder/source/ByteSource.h"

#include <QIODevice>

/// A QIODevice that reads from the raw decoder's source of a file, so that both share the open file and its data.
class SourceDevice : public QIODevice
{
public:
    explicit SourceDevice(std::shared_ptr<const rawdecoder::ByteSource> source) : m_source(std::move(source))
    {
        open(QIODevice::ReadOnly | QIODevice::Unbuffered);
    }

    qint64 size() const override { return qint64(m_source->size()); }
    bool seek(qint64 position) override
    {
        m_position = position;
        return QIODevice::seek(position);
    }

protected:
    qint64 readData(char *to, qint64 most) override
    {
        const rawdecoder::Bytes bytes = m_source->bytes(quint64(m_position), quint64(most));
        std::copy(bytes.begin(), bytes.end(), to);
        m_position += qint64(bytes.size());
        return qint64(bytes.size());
    }
    qint64 writeData(const char *, qint64) override { return -1; }

private:
    const std::shared_ptr<const rawdecoder::ByteSource> m_source;
    qint64 m_position = 0;
};
