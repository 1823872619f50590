#pragma once

#include "tasks/io/IoAsset.h"

class OutputAsset;

/// Writes the encoded result of an output asset to its file.
class OutputWriterAsset : public IoAsset
{
public:
    explicit OutputWriterAsset(const AssetPtr<OutputAsset> &output);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;

private:
    std::atomic<bool> m_valid{false};
};
