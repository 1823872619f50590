#pragma once

#include "tasks/io/IoAsset.h"
#include "tasks/strips/TBufferedPointer.h"

#include <QByteArray>

/// An asset that provides the raw content of a file. Its run fills `m_data` and sets `m_valid`, or calls setBytes().
class IoDataAsset : public IoAsset
{
public:
    using IoAsset::IoAsset;

    bool valid() override
    {
        std::lock_guard lock(*dataLock());
        return m_valid;
    }
    /// Returns the content; empty until the asset is valid. Keep the asset in use, with an AutoUser, meanwhile.
    TBufferedPointer<unsigned char> data() const
    {
        std::lock_guard lock(*dataLock());
        return m_data;
    }
    /// Returns the content in one piece.
    QByteArray bytes() const
    {
        const TBufferedPointer<unsigned char> buffer = data();
        QByteArray bytes(qsizetype(buffer.count), Qt::Uninitialized);
        buffer.copyTo(reinterpret_cast<unsigned char *>(bytes.data()), buffer.count);
        return bytes;
    }

protected:
    /// Stores the content and makes the asset valid.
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
    bool m_valid = false; // guarded by the data lock
};
