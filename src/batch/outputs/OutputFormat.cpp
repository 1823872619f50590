#include "batch/outputs/OutputFormat.h"

#include "batch/outputs/QueueEntries.h"

// --- Files

static constexpr std::initializer_list<const char *> typeNames{"", "file", "gallery", "copy"};

static QString groupOf(int number) { return QStringLiteral("output%1").arg(number); }

std::unique_ptr<OutputFormat> OutputFormat::make(Type type)
{
    switch (type) {
    case File:
        return std::make_unique<FileOutputFormat>();
    case Gallery:
        return std::make_unique<GalleryOutputFormat>();
    case Copy:
        return std::make_unique<CopyOutputFormat>();
    }
    return nullptr;
}

bool OutputFormat::readAll(BSettings &file, OutputFormats &outputs)
{
    outputs.clear();
    for (int number = 1; !file.entryList(groupOf(number)).isEmpty(); ++number) {
        QueueEntries entries(file, groupOf(number), QueueEntries::Read);
        int type = 0;
        entries.choice("type", type, typeNames);
        std::unique_ptr<OutputFormat> output = make(Type(type));
        if (!output)
            return false;
        output->store(entries);
        outputs.push_back(std::move(output));
    }
    return true;
}

void OutputFormat::writeAll(BSettings &file, const OutputFormats &outputs)
{
    // Remove all old outputs, as surplus ones would be read again next time
    for (int number = 1; !file.entryList(groupOf(number)).isEmpty(); ++number)
        for (const QString &key : file.entryList(groupOf(number)))
            file.removeEntry(groupOf(number) + u'/' + key);
    int number = 0;
    for (const std::unique_ptr<OutputFormat> &output : outputs) {
        QueueEntries entries(file, groupOf(++number), QueueEntries::Write);
        int type = output->getType();
        entries.choice("type", type, typeNames);
        output->store(entries);
    }
}

OutputFormats OutputFormat::copyOf(const OutputFormats &outputs)
{
    OutputFormats copies;
    for (const std::unique_ptr<OutputFormat> &output : outputs)
        copies.push_back(output->clone());
    return copies;
}

// --- Values

void OutputFormat::store(QueueEntries &entries)
{
    entries.flag("enabled", enabled);
    entries.text("rename", rename);
    entries.text("subdir", subdir);
    entries.flag("askForJob", askForJob);
    entries.flag("allowoverwrite", allowOverwrite);
    entries.list("presets", presets);
}

void FileOutputFormat::store(QueueEntries &entries)
{
    OutputFormat::store(entries);
    if (entries.isReading())
        quality = 100; // for files that don't contain the quality
    entries.choice("fileformat", fileFormat, {"jpeg", "tif8", "tif16", "png8", "png16"});
    entries.number("quality", quality, 1, 100);
    entries.number("newscalemode", scaleMode, DoNotResize, ResizeLongShort);
    entries.number("width1", width1, -1, 30000);
    entries.number("height1", height1, -1, 30000);
    entries.flag("dontenlarge", dontEnlarge);
    entries.number("mipQuality", mipQuality, 0, 1);
    entries.number("dpi", embed.dpi, 1, 20000);
    entries.text("outputProfileName", outputProfileName);
    entries.text("outputProfilePath", embed.profilePath);
    entries.flag("m_embedProfile", embed.profile);
    entries.flag("m_embedExif", embed.exif);
    entries.flag("m_embedXMP", embed.xmp);
    entries.flag("m_embedIPTC", embed.iptc);
    entries.flag("m_embedCopyright", embed.copyright);
    if (entries.isReading() || !embed.programName) // only false in jobs for an external editor
        entries.flag("m_embedProgramName", embed.programName);
    entries.flag("m_outputSharpOn", outputSharpOn);
    entries.number("outputSharpenAmt", outputSharpenAmt, 0, 1000);
    entries.number("outputSharpRad", outputSharpRad, 0.0, 100.0);
    entries.number("outputSharpThresh", outputSharpThresh, 0, 255);
    entries.flag("openexternal", openExternal);
    entries.text("externalviewer", externalViewer);
    entries.text("externalviewerArgs", externalViewerArgs);
}

void GalleryOutputFormat::store(QueueEntries &entries)
{
    FileOutputFormat::store(entries);
    fileFormat = Jpeg; // the one format that all browsers show
    for (const auto &[key, side] : {std::pair("thumbWidth", &thumbWidth), std::pair("thumbHeight", &thumbHeight),
                                    std::pair("previewWidth", &previewWidth), std::pair("previewHeight", &previewHeight)})
        entries.number(key, *side, 16, 4000);
    entries.choice("gallerystyle", galleryStyle, {"columns", "row", "grid"});
    entries.text("galleryTitle", galleryTitle);
    entries.text("galleryHeading", galleryHeading);
    entries.flag("galleryOutputMetaData", galleryOutputMetaData);
    entries.text("galleryMetaDataSet", galleryMetaDataSet);
    entries.flag("showThumbNames", showThumbNames);
}

void CopyOutputFormat::store(QueueEntries &entries)
{
    OutputFormat::store(entries);
    entries.flag("removeoriginal", removeOriginal);
    entries.flag("importaftercopy", importAfterCopy);
    QString settings = entries.isReading() ? QString() : importSettings.toString();
    entries.text("importSettings", settings);
    if (entries.isReading() && !settings.isEmpty())
        importSettings.fromString(settings);
    entries.flag("promptforlibrary", promptForLibrary);
}

void CopyOutputFormat::importInto(const QUuid &catalog, const QString &name)
{
    importSettings.libraryUuid = catalog.toString();
    importSettings.libraryID = 1;
    importSettings.libraryLoc = name;
}

// --- File names

/// True if the template ends with this token, in any letter case, and with or without a sign for the letter case.
static bool endsInToken(const QString &text, const QString &token, QString *sign = nullptr)
{
    for (const QString &before : {QString(), QStringLiteral(">"), QStringLiteral("<")})
        if (text.endsWith(u'[' + before + token + u']', Qt::CaseInsensitive)) {
            if (sign)
                *sign = before;
            return true;
        }
    return false;
}

/// Makes sure that a template ends with the token `right`. Replaces the token `wrong` at its end.
static QString withExtension(const QString &text, const QString &right, const QString &wrong)
{
    QString sign;
    if (endsInToken(text, right))
        return text;
    if (endsInToken(text, wrong, &sign))
        return text.chopped(2 + sign.size() + wrong.size()) + u'[' + sign + right + u']';
    return text + u'[' + right + u']';
}

QString FileOutputFormat::fileTemplate() const
{
    return rename.isEmpty() ? QStringLiteral("[vname][ext]") : withExtension(rename, QStringLiteral("ext"), QStringLiteral("oext"));
}

QString CopyOutputFormat::fileTemplate() const
{
    if (rename.isEmpty())
        return QStringLiteral("[ofullname]");
    return endsInToken(rename, QStringLiteral("ofullname")) ? rename : withExtension(rename, QStringLiteral("oext"), QStringLiteral("ext"));
}

QString FileOutputFormat::extension() const
{
    return fileFormat == Jpeg ? QStringLiteral(".jpg") : fileFormat <= Tiff16 ? QStringLiteral(".tif") : QStringLiteral(".png");
}

double FileOutputFormat::scaleFor(QSize picture, bool turned) const
{
    if (scaleMode == DoNotResize || picture.isEmpty())
        return 1;
    const bool isOneSideFree = width1 < 1 || height1 < 1;
    if (scaleMode == ResizeWidthHeight ? turned : isOneSideFree && picture.height() > picture.width())
        picture.transpose();
    double scale = dontEnlarge || (width1 < 1 && height1 < 1) ? 1 : 1e9;
    if (width1 > 0)
        scale = std::min(scale, double(width1) / picture.width());
    if (height1 > 0)
        scale = std::min(scale, double(height1) / picture.height());
    return scale;
}
