#pragma once

#include "tasks/assets/IoAsset.h"
#include "tasks/strips/TBufferedPointer.h"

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

protected:
    TBufferedPointer<unsigned char> m_data;
    bool m_valid = false; // under the data lock
};
