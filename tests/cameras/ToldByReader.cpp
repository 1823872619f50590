/*
 * Builds one line of text from what a camera reader reports about a photo. The factory picks the
 * reader, whose fields are filled from the EXIF data before they are read. Facts then collect in a
 * list, with values that equal the usual ones left out. Raw files can also be decoded, in which
 * case levelsOf() condenses the samples to a few rounded averages. The reader's problem text comes
 * last, so that it covers the earlier steps too.
 */
#include "ToldByReader.h"

#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "core/values/BError.h"
#include "metadata/ExifList.h"

#include <QImage>
#include <QStringList>

#include <array>
#include <cmath>

/// Formats a number with three decimals, because the last digits of a float depend on the processor.
static QString number(double value)
{
    // Adding 0.0 turns a negative zero into a plain one: -0.0002 rounds to -0.0, which would
    // otherwise print as "-0".
    return QString::number(std::round(value * 1000) / 1000 + 0.0);
}

static QString sizeText(QSize size)
{
    return QString("%1 x %2").arg(size.width()).arg(size.height());
}

/// Returns the mean sample of each colour in the left and in the right half of the picture.
static QString levelsOf(const CameraReader &reader)
{
    TBufferedPointer<unsigned char> bytes;
    TBufferedPointer<unsigned short> samples;
    int bits = 0;
    if (!reader.extractRawData(bytes))
        return "no data";
    // An exception from the decoder becomes part of the text, so the facts gathered by the caller
    // are still reported.
    try {
        if (!reader.decompressRawData(samples, bytes, &bits, nullptr))
            return "no samples";
    } catch (const BError &error) {
        return QString("no samples: ") + error.what();
    }
    const bool isMosaic = reader.dataFormat == CameraReader::Mosaic;
    const QRect picture = reader.imageRect;
    // Indexed by half (0 is left) and then by colour. There is room for four colour indices
    // because a mosaic may tell more than three apart.
    std::array<std::array<double, 4>, 2> sums{}, counts{};
    // For large pictures, some pairs of rows are sufficient.
    for (int y = 0; y < picture.height(); y += y % 2 == 1 && picture.height() > 1000 ? 7 : 1) {
        for (int channel = 0; channel < (isMosaic ? 1 : 3); ++channel) {
            for (int x = 0; x < picture.width(); ++x) {
                // Without a mosaic, each picture row is stored as three rows of samples, one per
                // colour. With a top margin of 2, y = 1 and channel 2 lead to stored row 3 * 3 + 2
                // = 11. The 64-bit factors keep the products from overflowing an int.
                const quint64 row = quint64(picture.top() + y) * quint64(isMosaic ? 1 : 3) + quint64(channel);
                samples.seek(row * quint64(reader.rawWidth) + quint64(picture.left() + x));
                // The colour is asked for by the position within the picture, while the seek above
                // adds the margins. In a picture 5 wide, columns 0 to 2 count as left and 3 and 4
                // as right.
                const size_t color = size_t(isMosaic ? reader.getRawRGB(y, x) : channel), half = 2 * x >= picture.width();
                sums[half][color] += *samples.current();
                ++counts[half][color];
            }
        }
    }
    QStringList levels;
    for (size_t half = 0; half < 2; ++half) {
        for (size_t color = 0; color < 4; ++color) {
            // Colours without samples are skipped, which also avoids a division by zero. Index 3
            // stays empty for data without a mosaic.
            if (counts[half][color] > 0)
                levels += QString::number(std::lround(sums[half][color] / counts[half][color]));
        }
    }
    return QString("%1 bits with levels %2").arg(bits).arg(levels.join(' ')) + (reader.isDamaged() ? ", damaged" : "");
}

QString toldByReader(const QString &file, bool decodes)
{
    const auto reader = CameraReaderFactory::createCameraReader(file);
    if (!reader)
        return "no reader";
    const auto exif = reader->readExif();
    QStringList facts;
    // The text argument is evaluated even if the fact is then dropped, so it must be valid to
    // compute in either case.
    const auto add = [&](const QString &name, bool isUnusual, const QString &text) {
        if (isUnusual)
            facts += name + ' ' + text;
    };
    if (exif) {
        reader->setupFromExif(exif.get());
        const QRect picture = reader->imageRect;
        const QSize whole(reader->rawWidth, reader->rawHeight);
        // The position and the full size appear only if the picture is smaller than the stored
        // area, as in "6000 x 4000 at 12 8 of 6024 x 4020".
        facts += sizeText(picture.size()) + (picture == QRect({0, 0}, whole) ? QString() : QString(" at %1 %2 of ").arg(picture.left()).arg(picture.top()) + sizeText(whole));
        const QSize stated(exif->getInt("TIFFTAG_IMAGEWIDTH"), exif->getInt("TIFFTAG_IMAGELENGTH"));
        add("as metadata", stated != picture.size(), sizeText(stated));
        facts += QStringList{reader->make(), reader->model(), reader->software()}.join(" | ");
        // The usual name is derived from make and model: "Foo" and "Bar 2" give "foo_bar_2". Only
        // a different one is mentioned.
        add("called", reader->noiseName() != (reader->make() + '_' + reader->model()).toLower().replace(' ', '_'), reader->noiseName());
        add("turned", reader->orientation != 1, QString::number(reader->orientation));
        add("ISO", reader->iso != 100, QString::number(reader->iso));
        add("depth", true, QString::number(reader->bitDepth()));
        add("pixels", reader->pixelScaleX != 1 || reader->pixelScaleY != 1, number(reader->pixelScaleX) + " : " + number(reader->pixelScaleY));
        add("profile", !reader->profileName().isEmpty(), reader->profileName());
        add("else", !reader->defaultProfile().isEmpty(), reader->defaultProfile());
        add("XMP of", !reader->xmpPacket.isEmpty(), QString::number(reader->xmpPacket.size()));
        if (reader->isRAW()) {
            const char *const formats[] = {"mosaic", "all colours", "finished"};
            // The format serves as an index, so the order of these words must match the values of
            // dataFormat.
            facts += formats[reader->dataFormat];
            add("red at", reader->cfaGrX >= 0, QString("%1 %2").arg(reader->cfaGrX).arg(reader->cfaGrY));
            add("noise", reader->demosaicThreshold != 85, QString::number(reader->demosaicThreshold));
            add("light", true, QString("%1 K %2").arg(reader->temperature).arg(reader->tint));
            float red, green, blue;
            reader->getWB(red, green, blue, 8);
            add("balance", true, QStringList{number(red), number(green), number(blue)}.join(' '));
            // Overwrites the three variables, which is fine because the text for the first balance
            // has already been built.
            reader->getWB(red, green, blue, 0);
            add("in lamplight", true, QStringList{number(red), number(green), number(blue)}.join(' '));
            add("tones", reader->toneCurve() != 10 || reader->exposureBias() != 0.3, QString("%1 %2").arg(reader->toneCurve()).arg(reader->exposureBias()));
            const tag_dngcamerainfo &dng = reader->dngInfo;
            QStringList matrix;
            for (const float value : dng.colorMatrix1.values)
                matrix += number(value);
            // Each later arg() fills the lowest number still open, so the calls must stay in the
            // order of %4 to %9. The pattern's bytes are written in hex: 0, 1, 1, 2 become
            // 00010102.
            add("as DNG", !dng.uniqueCameraModel.isEmpty(), QString("%1 of %2, %3 for %4, white %5, turned %6, pattern %7 x %8 %9")
                .arg(dng.uniqueCameraModel, dng.dateTime, matrix.join(' ')).arg(dng.calibrationIlluminant1).arg(dng.whiteLevel).arg(dng.orientation)
                .arg(dng.cfaRepeatColumns).arg(dng.cfaRepeatRows).arg(QString::fromLatin1(dng.cfaPattern.toHex())));
        }
        QByteArray thumbnail, preview;
        const bool hasThumbnail = reader->extractJpegThumb(thumbnail), hasPreview = reader->extractJpegPreview(preview);
        add("thumbnail", hasThumbnail, sizeText(QImage::fromData(thumbnail).size()));
        add("preview", hasPreview, sizeText(QImage::fromData(preview).size()));
        if (decodes && reader->isRAW() && reader->problem().isEmpty())
            facts += levelsOf(*reader);
    }
    // Asked again after the decoding, and also if there was no EXIF data, in which case this is
    // the only fact.
    add("problem:", !reader->problem().isEmpty(), reader->problem());
    return reader->qualName() + ": " + facts.join(", ");
}
