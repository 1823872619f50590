#pragma once

#include "tasks/io/IoAsset.h"
#include "tasks/strips/TBufferedPointer.h"

#include <QByteArray>

/// An asset whose product is the raw content of a file. Its run fills the buffer and says so.
class IoDataAsset : public IoAsset
{
public:
    using IoAsset::IoAsset;

    bool valid() override
    {
        std::lock_guard lock(*dataLock());
        return m_valid;
    }
    /// Empty until the asset is valid. Hold a use of it.
    TBufferedPointer<unsigned char> data() const
    {
        std::lock_guard lock(*dataLock());
        return m_data;
    }
    /// The same in one piece.
    QByteArray bytes() const
    {
        const TBufferedPointer<unsigned char> buffer = data();
        QByteArray bytes(qsizetype(buffer.count), Qt::Uninitialized);
        buffer.copyTo(reinterpret_cast<unsigned char *>(bytes.data()), buffer.count);
        return bytes;
    }

protected:
    /// Makes the asset valid.
    void setBytes(const QByteArray &bytes)
    {
        TBufferedPointer<unsigned char> buffer;
        buffer.allocate(quint64(bytes.size()), -1);
        const char *from = bytes.constData();
        for (buffer.seek(0); buffer.remaining > 0; buffer += buffer.remaining, from = bytes.constData() + buffer.index())
            std::copy_n(from, buffer.remaining, buffer.current());
        buffer.seek(0);
        std::lock_guard lock(*dataLock());
        m_data = buffer;
        m_valid = true;
    }

    TBufferedPointer<unsigned char> m_data;
    bool m_valid = false; // under the data lock
};
