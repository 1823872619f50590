/*
 * Compresses a picture, spreads the file over the strips of a TBufferedPointer and decodes it with
 * libjpeg through BufferedJpegDecompressor. The last row must equal the one from Qt's own decoding
 * of the same bytes. The same path then runs on half of the file and on an empty one, where
 * warnings or an error have to come back to the caller.
 */
#include "core/tools/JpegErrors.h"
#include "spare/raw/BufferedJpegDecompressor.h"
#include "support/TestMain.h"

#include <QBuffer>
#include <QImage>

class BufferedJpegDecompressorTest : public QObject
{
    Q_OBJECT

private slots:
    void decodesJpegFromStrips()
    {
        QImage noise(1200, 900, QImage::Format_RGB32); // needs more than one strip
        for (int y = 0; y < noise.height(); ++y) {
            for (int x = 0; x < noise.width(); ++x)
                noise.setPixel(x, y, QRgb(0xFF000000 | quint32(x * 2654435761u ^ y * 40503u * 977u)));
        }
        QByteArray jpeg;
        QBuffer device(&jpeg);
        QVERIFY(noise.save(&device, "JPG", 98));
        const auto lastRow = [](const QByteArray &file, int &warnings) {
            TBufferedPointer<unsigned char> data;
            data.allocate(quint64(file.size()), -1);
            // remaining counts the elements that follow the current index without a gap, so a step
            // of that size leads to the next strip, and 0 ends the loop.
            for (data.seek(0); data.remaining > 0; data += data.remaining)
                std::copy_n(file.constData() + data.index(), data.remaining, data.current());
            QByteArray row;
            BufferedJpegDecompressor source;
            JpegErrorManager errors;
            jpeg_decompress_struct decoder;
            decoder.err = jpeg_std_error(&errors.manager);
            errors.manager.error_exit = my_error_exit;
            // This turns off the printing but not the counting: num_warnings still grows.
            errors.manager.output_message = [](jpeg_common_struct *) {};
            if (!setjmp(errors.context)) {
                // Clears the struct except for a few fields such as err, so err has to be set
                // before this call and the source after it.
                jpeg_create_decompress(&decoder);
                source.init(&decoder, data);
                jpeg_read_header(&decoder, TRUE);
                jpeg_start_decompress(&decoder);
                row.resize(qsizetype(decoder.output_width) * 3);
                // The rows are written over each other in one buffer, which in the end holds the
                // last one.
                auto *target = reinterpret_cast<JSAMPROW>(row.data());
                while (decoder.output_scanline < decoder.output_height)
                    jpeg_read_scanlines(&decoder, &target, 1);
            }
            warnings = int(errors.manager.num_warnings);
            jpeg_destroy_decompress(&decoder);
            return row;
        };
        int warnings = 0;
        const QImage expected = QImage::fromData(jpeg).convertToFormat(QImage::Format_RGB888);
        QCOMPARE(lastRow(jpeg, warnings), QByteArray(reinterpret_cast<const char *>(expected.constScanLine(899)), 3600));
        QCOMPARE(warnings, 0);
        // The row gets its 3600 bytes after the start of decoding, so half a file must at least
        // come that far.
        QCOMPARE(lastRow(jpeg.left(jpeg.size() / 2), warnings).size(), 3600);
        QVERIFY(warnings > 0);
        // Without data, the error strikes before the row has a size.
        QVERIFY(lastRow({}, warnings).isEmpty());
    }
};
GLINTMARK_TEST(BufferedJpegDecompressorTest)
#include "BufferedJpegDecompressorTest.moc"
