/*
 * Encodes small rasters as lossless JPEG and reads them back with three decoders: one that puts
 * slices side by side, one for whole pictures and the row-wise jhead. stream() is the counterpart
 * of the decoders and must follow the same rules for prediction and codes. At the end, a shortened
 * stream and a decoder without a reader show how failures are reported.
 */
#include "spare/raw/LosslessJpegDecoders.h"

#include "cameras/readers/CameraReader.h"
#include "core/values/BError.h"
#include "support/TestMain.h"
#include "tasks/TaskRoom.h"
#include "tasks/WorkAsset.h"

/// Streams of samples as differences from the left neighbour: a code of 4 bits for the length, then the difference.
class LosslessJpegDecodersTest : public QObject
{
    Q_OBJECT

    struct Raster : CameraReader
    {
        // The decoders need a reader for the size of the raster, so nothing else is filled in.
        Raster() : CameraReader("")
        {
            rawWidth = 6;
            rawHeight = 3;
        }
        bool learn(ExifList &) override { return false; }
        qint64 metadataPosition(QIODevice &) const override { return -1; }
    };

    static QByteArray stream(int rows, int columns, const QList<int> &samples)
    {
        QByteArray bytes("\xFF\xD8\xFF\xC4\0\x22\0\0\0\0\x0F\0\0\0\0\0\0\0\0\0\0\0\0", 23);
        // The lengths 0 to 14 stand in order, so the 4-bit code of a length is the length itself.
        // The loop over the samples relies on that.
        for (char length = 0; length < 15; ++length)
            bytes += length;
        bytes += QByteArray("\xFF\xC3\0\x0B\x0E\0", 6) + char(rows) + '\0' + char(columns) + QByteArray("\x01\x01\x11\0", 4);
        bytes += QByteArray("\xFF\xDA\0\x08\x01\x01\0\x01\0\0", 10);
        QString bits;
        for (int i = 0; i < samples.size(); ++i) {
            // The first sample is predicted as half of the 14-bit range, the first of a later row
            // by the one above it, and others by their left neighbour.
            const int before = i == 0 ? 1 << 13 : i % columns ? samples[i - 1] : samples[i - columns];
            const int difference = samples[i] - before, size = difference ? int(std::bit_width(unsigned(std::abs(difference)))) : 0;
            bits += QString::number(size, 2).rightJustified(4, '0');
            // Negative differences are stored with 2^size - 1 added, so they begin with a 0 bit.
            // Sample 1 at the start gives 1 - 8192 = -8191, size 13, and thus 13 zeros.
            if (size)
                bits += QString::number(difference > 0 ? difference : difference + (1 << size) - 1, 2).rightJustified(size, '0');
        }
        // Fills the last byte with ones. If the bits end at a full byte, a whole byte of ones
        // follows.
        for (bits += QString(8 - bits.size() % 8, '1'); !bits.isEmpty(); bits.remove(0, 8)) {
            bytes += char(bits.left(8).toInt(nullptr, 2));
            // A 0xFF in the data needs a zero after it, or it would be read as a marker. The
            // samples below end in such a byte: 106 bits, the last two set, and six ones of
            // filling.
            if (bytes.back() == '\xFF')
                bytes += '\0';
        }
        return bytes + "\xFF\xD9";
    }

private slots:
    void slicesStandBesideEachOther()
    {
        const TaskRoom room;
        const AssetPtr<WorkAsset> task(new WorkAsset);
        QList<int> samples;
        for (int i = 1; i <= 18; ++i)
            samples += i;
        const QByteArray bytes = stream(3, 6, samples);
        TBufferedPointer<unsigned char> in;
        in.allocate(quint64(bytes.size()), int(bytes.size()));
        std::copy(bytes.begin(), bytes.end(), in.current());

        Raster reader;
        LosslessJpegDecoder sliced(&reader);
        // One slice of 4 columns, then a last one of 2. The samples 1 to 12 fill the first from
        // top to bottom, 13 to 18 the second, so the upper row reads 1, 2, 3, 4, 13, 14.
        sliced.cr2Slices = {1, 4, 2};
        CLosslessJpegDngDecoder whole(&reader);
        const auto decoded = [&](auto decode) {
            TBufferedPointer<unsigned short> out;
            out.allocate(18, 6);
            const bool isGood = decode(out);
            out.seek(0);
            return isGood ? QList<int>(out.current(), out.current() + 18) : QList<int>();
        };
        QCOMPARE(decoded([&](auto &out) { return sliced.decode(out, in, task.get()); }),
                 QList<int>({1, 2, 3, 4, 13, 14, 5, 6, 7, 8, 15, 16, 9, 10, 11, 12, 17, 18}));
        QCOMPARE(decoded([&](auto &out) { return whole.decode(out, in, task.get(), nullptr); }), samples);
        QCOMPARE(sliced.header.precision, 14);

        jhead rows;
        // Nothing rewinds the input between the decoders, so each has to find the start of the
        // stream itself.
        QVERIFY(rows.init(in) && rows.rows == 3 && rows.columns == 6);
        for (int row = 0; row < 3; ++row) {
            const quint16 *const decodedRow = rows.decodeRow(row);
            QCOMPARE(QList<int>(decodedRow, decodedRow + 6), samples.mid(6 * row, 6));
        }
        // Cuts off the end marker and part of the samples. The header is still whole, so init
        // succeeds, but the 7 bytes left hold 56 bits, and the first two rows need 74.
        in.count -= 10;
        QVERIFY(rows.init(in));
        QVERIFY_THROWS_EXCEPTION(BError, (rows.decodeRow(0), rows.decodeRow(1), rows.decodeRow(2)));
        QVERIFY(!LosslessJpegDecoder(nullptr).decode(*std::make_unique<TBufferedPointer<unsigned short>>(), in, task.get()));
    }
};

GLINTMARK_TEST(LosslessJpegDecodersTest)
#include "LosslessJpegDecodersTest.moc"
