/*
 * Writes a tile stack to a file by setting up a JPEG or TIFF output asset and having that
 * produced. The stack and the format have to be set before run(), which drops the stack and the
 * output at its end, so that another run needs a new setImage().
 */
#include "spare/pictures/CDebugImageOutAsset.h"

#include "Pipe/core/TileStack.h"
#include "images/output/JpegOutputAsset.h"
#include "images/output/TiffOutputAsset.h"
#include "tasks/assets/EndRun.h"

CDebugImageOutAsset::CDebugImageOutAsset(const BaseAssetPtr &parent) : Asset(parent, s_allocator)
{
    m_format.fileFormat = FileOutputFormat::Tiff8;
    m_format.rename = QStringLiteral("DebugImage");
}

CDebugImageOutAsset::~CDebugImageOutAsset() = default;

AssetPtr<OutputAsset> CDebugImageOutAsset::makeOutput() const
{
    AssetPtr<OutputAsset> output;
    if (m_format.fileFormat == FileOutputFormat::Jpeg) {
        auto *const jpeg = new JpegOutputAsset;
        jpeg->quality = m_format.quality;
        output = jpeg;
    } else if (m_format.fileFormat == FileOutputFormat::Tiff8 || m_format.fileFormat == FileOutputFormat::Tiff16) {
        output = new TiffOutputAsset;
        output->sixteenBit = m_format.fileFormat == FileOutputFormat::Tiff16;
    } else {
        // Other formats give a null output; run() then writes nothing and ends with m_valid false.
        return output;
    }
    // Both TIFF depths share the ending, so the default name becomes DebugImage.tiff.
    output->fileName = m_format.rename + (m_format.fileFormat == FileOutputFormat::Jpeg ? QLatin1String(".jpg") : QLatin1String(".tiff"));
    output->allowOverwrite = m_format.allowOverwrite;
    output->setImage(AssetPtr<TileStack>(m_image));
    return output;
}

TMReturnStatus CDebugImageOutAsset::run()
{
    if (!m_image) {
        qWarning("CDebugImageOutAsset::run() - image is NULL.");
        return endRun(this, 1);
    }
    if (!m_output)
        m_output = makeOutput();
    if (m_output) {
        AutoUser user;
        m_output->need(user);
    }
    // m_valid changes under the lock that is then passed to endRun().
    std::unique_lock list(*waitList());
    m_valid = bool(m_output);
    m_output.clear();
    m_image.clear();
    return endRun(list);
}
