#pragma once

#include "core/values/BString.h"

#include <QSize>

#include <memory>

class CameraReader;
class PipeVersion;
class PluginPipeSettingsImpl;

/// The size of tiles without padding, and the padding on each side. Set once at start-up.
struct TileSize
{
    static int s_width;
    static int s_height;
    static int s_pad;
};

/// Additional inputs for certain pipelines.
class ExtraPipeSettings
{
public:
    virtual ~ExtraPipeSettings() = default;
};

/// For stacks of the preview pipeline, which show a stored thumbnail or preview.
class SimpleJpegExtraPipeSettings : public ExtraPipeSettings
{
public:
    QSize jpegSize{-1, -1};
};

/// The properties of a tile stack that its filters can read. Exists as long as the stack, and never changes.
class PipeSettings
{
public:
    enum FileType { PlainJpeg = 0, PlainTiff = 1, CameraRaw = 2, OtherSource = 3 };

    /// Takes ownership of `extra`. `camera` is the stored name of the master's reader.
    PipeSettings(int mip, bool crop, QSize tileSize, int tilePad, PipeVersion *version, const BString &camera,
                 ExtraPipeSettings *extra);
    ~PipeSettings();
    PipeSettings(const PipeSettings &) = delete;
    PipeSettings &operator=(const PipeSettings &) = delete;

    const int mip;        ///< the picture is scaled by 1 / 2^mip
    const bool crop;      ///< false: the whole picture is shown, as the crop tool does
    const QSize tileSize; ///< without padding
    const int tilePad;
    PipeVersion *const version; ///< null in stacks that only show a stored JPEG
    /// The reader of the version's master, ready for use. Null without a version, or if no reader supports the file.
    const std::shared_ptr<const CameraReader> cameraReader;
    const FileType fileType;
    const std::unique_ptr<ExtraPipeSettings> extra;

    /// Returns `extra` if it has this class, else null.
    template<class Kind> const Kind *extraAs() const { return dynamic_cast<const Kind *>(extra.get()); }

    /// The view for plug-ins. The plug-in host creates it on first use.
    PluginPipeSettingsImpl *proxy() const;

private:
    mutable std::shared_ptr<PluginPipeSettingsImpl> m_proxy;
};
