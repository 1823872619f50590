#pragma once

#include "core/tiff/TiffWriter.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"

#include <QSize>

class OutputAsset;
struct EmbeddedInfo;

/// What an output file says about its picture: the master's metadata, with what the user says and the file's own size. JPEG,
/// TIFF and PNG files embed the same.
struct OutputMetadata
{
    enum Format { Jpeg, Tiff }; ///< PNG files say what TIFFs do

    /// The output's assets are valid, or null.
    OutputMetadata(const OutputAsset &output, QSize size, Format format);

    std::optional<OptionList> options; ///< of the version
    std::optional<ExifList> fields;    ///< of the master

    // Empty where nothing is to be embedded
    TiffWriter directory;  ///< resolution, camera, copyright, and EXIF and GPS directories
    QByteArray profile;
    QByteArray xmp;
    QByteArray iptc;       ///< as ExifList::encodeIPTC() gives it

private:
    void fillDirectory(const EmbeddedInfo &embed, QSize size, Format format, const QString &hiddenName);
    QByteArray makeXmp() const;
};
