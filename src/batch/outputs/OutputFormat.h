#pragma once

#include "Asset/import/ImportSettings.h"
#include "images/output/EmbeddedInfo.h"

#include <QSize>
#include <QStringList>
#include <QUuid>

#include <memory>
#include <vector>

class BSettings;
class OutputFormat;
class QueueEntries;

/// Which outputs are made of a version. Copies are made once a photo, through the version that stands for the file, whichever versions are sent.
enum class MadeOutputs { All, OnlyCopies, NoCopies };

/// In the order in which they are made, but for those that move the photo: these come last.
using OutputFormats = std::vector<std::unique_ptr<OutputFormat>>;

/// What a batch queue makes of each photo: one file of some kind. Nothing but values, which stand in the queue's file under
/// the names that store() gives them.
class OutputFormat
{
public:
    enum Type { File = 1, Gallery = 2, Copy = 3 };

    virtual ~OutputFormat() = default;

    virtual Type getType() const = 0;
    virtual std::unique_ptr<OutputFormat> clone() const = 0;
    virtual void store(QueueEntries &entries);

    /// "[vname]" for a rendered file if there is no template; and an end that gives the file its right extension.
    virtual QString fileTemplate() const = 0;
    /// Afterwards its file is gone from where it was.
    virtual bool movesPhoto() const { return false; }

    bool enabled = true;
    QString rename;             ///< template of the file's name
    QString subdir;             ///< template of a folder below the queue's; may be empty
    bool askForJob = false;     ///< every time photos are sent
    bool allowOverwrite = false; ///< else a free name is taken
    QStringList presets;        ///< files below the user's folder, without ".xmp"; all apply, in this order

    static std::unique_ptr<OutputFormat> make(Type type);

    /// [output1], [output2] and so on. False when a type isn't known: then a later program has written the file.
    static bool readAll(BSettings &file, OutputFormats &outputs);
    static void writeAll(BSettings &file, const OutputFormats &outputs);
    static OutputFormats copyOf(const OutputFormats &outputs);

protected:
    OutputFormat() = default;
    OutputFormat(const OutputFormat &) = default;
    OutputFormat &operator=(const OutputFormat &) = default;
};

/// A picture.
class FileOutputFormat : public OutputFormat
{
public:
    enum FileFormat { Jpeg, Tiff8, Tiff16, Png8, Png16 };
    enum ScaleMode { DoNotResize, ResizeWidthHeight, ResizeLongShort };

    Type getType() const override { return File; }
    std::unique_ptr<OutputFormat> clone() const override { return std::make_unique<FileOutputFormat>(*this); }
    void store(QueueEntries &entries) override;
    QString fileTemplate() const override;

    /// ".jpg", ".tif" or ".png".
    QString extension() const;
    /// Of a picture that size, which `turned` shows lying on its side. Never 0 or less.
    double scaleFor(QSize picture, bool turned) const;

    int fileFormat = Jpeg;
    int quality = 85;
    int scaleMode = DoNotResize;
    int width1 = -1, height1 = -1; ///< below 1 that side is free
    bool dontEnlarge = true;
    int mipQuality = 0; ///< 1: proof, made from a picture of half the size
    QString outputProfileName = QStringLiteral("sRGB");
    EmbeddedInfo embed{.dpi = 150, .profilePath = QStringLiteral("srgb.icm"), .profile = true, .exif = true, .xmp = true, .iptc = true};
    bool outputSharpOn = false;
    int outputSharpenAmt = 100;
    double outputSharpRad = 0.8;
    int outputSharpThresh = 0;
    bool openExternal = false; ///< each file, once it is written
    QString externalViewer;
    QString externalViewerArgs = QStringLiteral("%1");
};

/// A picture with its page in a web gallery.
class GalleryOutputFormat : public FileOutputFormat
{
public:
    enum Style { Columns, Row, Grid };

    Type getType() const override { return Gallery; }
    std::unique_ptr<OutputFormat> clone() const override { return std::make_unique<GalleryOutputFormat>(*this); }
    void store(QueueEntries &entries) override;

    int thumbWidth = 64, thumbHeight = 64;
    int previewWidth = 320, previewHeight = 240;
    int galleryStyle = Columns;
    QString galleryTitle, galleryHeading; ///< templates
    bool galleryOutputMetaData = true;
    QString galleryMetaDataSet;
    bool showThumbNames = false;
};

/// The photo's own file, with what belongs to it.
class CopyOutputFormat : public OutputFormat
{
public:
    Type getType() const override { return Copy; }
    std::unique_ptr<OutputFormat> clone() const override { return std::make_unique<CopyOutputFormat>(*this); }
    void store(QueueEntries &entries) override;
    QString fileTemplate() const override;
    bool movesPhoto() const override { return removeOriginal; }

    bool removeOriginal = false; ///< the photo is moved
    bool importAfterCopy = false;
    ImportSettings importSettings; ///< into which catalog
    bool promptForLibrary = false; ///< every time

    /// Has copies imported into the root of that catalog.
    void importInto(const QUuid &catalog, const QString &name);
};
