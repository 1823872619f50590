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
    /// Empty until the asset is valid. Hold a use of it.
    TBufferedPointer<unsigned char> data() const
    {
        std::lock_guard lock(*dataLock());
        return m_data;
    }

protected:
    TBufferedPointer<unsigned char> m_data;
    bool m_valid = false; // under the data lock
};
