#pragma once

#include "core/tiff/TiffWriter.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"

#include <QSize>

class OutputAsset;
struct EmbeddedInfo;

/// The metadata of an output file: those of the master, with the user's changes and the file's own size. JPEG, TIFF and
/// PNG files embed the same.
struct OutputMetadata
{
    enum Format { Jpeg, Tiff }; ///< PNG files have the data of TIFF files

    /// The assets in `output` must be valid or null.
    OutputMetadata(const OutputAsset &output, QSize size, Format format);

    std::optional<OptionList> options; ///< of the version
    std::optional<ExifList> fields;    ///< of the master

    // Empty if nothing is to be embedded
    TiffWriter directory;  ///< resolution, camera, copyright, and EXIF and GPS directories
    QByteArray profile;
    QByteArray xmp;
    QByteArray iptc;       ///< in the format of ExifList::encodeIPTC()

private:
    void fillDirectory(const EmbeddedInfo &embed, QSize size, Format format, const QString &hiddenName);
    QByteArray makeXmp() const;
};
