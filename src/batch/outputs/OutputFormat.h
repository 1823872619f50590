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

/// Which outputs are created from a version. Copies are made once for each photo, through its own version.
enum class MadeOutputs { All, OnlyCopies, NoCopies };

/// In the order in which they are created, except that those which move the photo come last.
using OutputFormats = std::vector<std::unique_ptr<OutputFormat>>;

/// An output of a batch queue: a type of file that it creates from each photo. Contains only values, which store()
/// reads from the queue's file, or writes to it.
class OutputFormat
{
public:
    enum Type { File = 1, Gallery = 2, Copy = 3 };

    virtual ~OutputFormat() = default;

    virtual Type getType() const = 0;
    virtual std::unique_ptr<OutputFormat> clone() const = 0;
    virtual void store(QueueEntries &entries);

    /// Returns the template of the file name, with the right extension. The default for rendered files is "[vname]".
    virtual QString fileTemplate() const = 0;
    /// True if the photo's file is moved instead of copied.
    virtual bool movesPhoto() const { return false; }

    bool enabled = true;
    QString rename;             ///< template of the file name
    QString subdir;             ///< template of a folder below that of the queue; may be empty
    bool askForJob = true;      ///< each time that photos are sent, as they may be another client's
    bool allowOverwrite = false; ///< otherwise, a free name is used
    QStringList presets;        ///< files in the user's folder, without ".xmp"; all are applied, in this order

    static std::unique_ptr<OutputFormat> make(Type type);

    /// Reads the groups [output1], [output2] and so on. Returns false if a type is unknown, as in newer files.
    static bool readAll(BSettings &file, OutputFormats &outputs);
    static void writeAll(BSettings &file, const OutputFormats &outputs);
    static OutputFormats copyOf(const OutputFormats &outputs);

protected:
    OutputFormat() = default;
    OutputFormat(const OutputFormat &) = default;
    OutputFormat &operator=(const OutputFormat &) = default;
};

/// A rendered picture.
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
    /// Returns the scale for a picture of this size. `turned`: it is shown rotated by 90 degrees. Always positive.
    double scaleFor(QSize picture, bool turned) const;

    int fileFormat = Jpeg;
    int quality = 85;
    int scaleMode = DoNotResize;
    int width1 = -1, height1 = -1; ///< no limit if less than 1
    bool dontEnlarge = true;
    int mipQuality = 0; ///< 1: proof, rendered at half the size
    QString outputProfileName = QStringLiteral("sRGB");
    EmbeddedInfo embed{.dpi = 150, .profilePath = QStringLiteral("srgb.icm"), .profile = true, .exif = true, .xmp = true, .iptc = true};
    bool outputSharpOn = false;
    int outputSharpenAmt = 100;
    double outputSharpRad = 0.8;
    int outputSharpThresh = 0;
    bool openExternal = false; ///< opens each file after it was written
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

/// A copy of the photo's own file and its companions.
class CopyOutputFormat : public OutputFormat
{
public:
    Type getType() const override { return Copy; }
    std::unique_ptr<OutputFormat> clone() const override { return std::make_unique<CopyOutputFormat>(*this); }
    void store(QueueEntries &entries) override;
    QString fileTemplate() const override;
    bool movesPhoto() const override { return removeOriginal; }

    bool removeOriginal = false; ///< moves the photo
    bool importAfterCopy = false;
    ImportSettings importSettings; ///< contains the catalog for the copies
    bool promptForLibrary = false; ///< asks for the catalog each time

    /// Sets the catalog whose root the copies are imported into.
    void importInto(const QUuid &catalog, const QString &name);
};
