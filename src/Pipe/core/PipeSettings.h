#pragma once

#include "core/values/BString.h"

#include <QSize>

#include <memory>

class CameraReader;
class PipeVersion;
class PluginPipeSettingsImpl;

/// The size of tiles, without padding, and their padding on each side. Set once at start-up.
struct TileSize
{
    static int s_width;
    static int s_height;
    static int s_pad;
};

/// Inputs that only some pipes need.
class ExtraPipeSettings
{
public:
    virtual ~ExtraPipeSettings() = default;
};

/// For stacks of the preview pipe, which show a stored thumbnail or preview.
class SimpleJpegExtraPipeSettings : public ExtraPipeSettings
{
public:
    QSize jpegSize{-1, -1};
};

/// What a tile stack tells its filters about itself. Lives as long as the stack, and never changes.
class PipeSettings
{
public:
    enum FileType { PlainJpeg = 0, PlainTiff = 1, CameraRaw = 2, OtherSource = 3 };

    /// Takes over `extra`. `camera` is the stored name of the master's reader.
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
    /// Of the version's master, set up; null without a version, or where nobody reads the file.
    const std::shared_ptr<const CameraReader> cameraReader;
    const FileType fileType;
    const std::unique_ptr<ExtraPipeSettings> extra;

    /// `extra` if it is of that kind, else null.
    template<class Kind> const Kind *extraAs() const { return dynamic_cast<const Kind *>(extra.get()); }

    /// The view for plug-ins; made on first use by the plug-in host.
    PluginPipeSettingsImpl *proxy() const;

private:
    mutable std::shared_ptr<PluginPipeSettingsImpl> m_proxy;
};
