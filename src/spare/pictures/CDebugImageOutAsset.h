#pragma once

#include "batch/outputs/OutputFormat.h"
#include "tasks/assets/Asset.h"

class OutputAsset;

/// Writes the picture of a tile stack to a file, for whoever wants to look into the pipeline: a JPEG or a TIFF, called as the
/// format's template says.
///
///     const AssetPtr<CDebugImageOutAsset> file(new CDebugImageOutAsset);
///     file->setImage(stack);
///     file->need(user);
class CDebugImageOutAsset : public Asset
{
public:
    explicit CDebugImageOutAsset(const BaseAssetPtr &parent = {});
    ~CDebugImageOutAsset() override;

    virtual void setImage(const BaseAssetPtr &stack) { m_image = stack; }
    virtual void setOutputFormat(const FileOutputFormat &format) { m_format = format; }

    bool valid() override { return m_valid; }
    /// Formats other than JPEG and TIFF make nothing.
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("DebugImage"); }

private:
    AssetPtr<OutputAsset> makeOutput() const;

    BaseAssetPtr m_image;
    std::atomic<bool> m_valid{false};
    AssetPtr<OutputAsset> m_output;
    FileOutputFormat m_format;
};
