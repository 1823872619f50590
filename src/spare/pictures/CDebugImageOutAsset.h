#pragma once

#include "batch/outputs/OutputFormat.h"
#include "tasks/assets/Asset.h"

class OutputAsset;

/// Writes the picture of a tile stack to a file, for debugging the pipeline: a JPEG or a TIFF, named by the template.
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
    /// Writes nothing for formats other than JPEG and TIFF.
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("DebugImage"); }

private:
    AssetPtr<OutputAsset> makeOutput() const;

    BaseAssetPtr m_image;
    std::atomic<bool> m_valid{false};
    AssetPtr<OutputAsset> m_output;
    FileOutputFormat m_format;
};
