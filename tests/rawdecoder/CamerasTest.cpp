/*
 * Checks that raw files of many camera makers are identified correctly, without needing real
 * photos. The rows build files in memory, identifyBytes() turns the bytes into an Identity, and
 * told() writes that out as one line of facts. Three tests fill the columns "file" and "expected"
 * in their _data functions and share compare(); a fourth walks the decoder's camera tables and
 * compares long lists. Sheet lays out bytes at fixed positions, while makerFile(), bareNote() and
 * TiffWriter build TIFF structures around them. A changed table, rule or wording of told()
 * therefore shows up as differing text.
 */
#include "MakerFiles.h"
#include "RawWriter.h"
#include "Told.h"
#include "rawdecoder/cameras/CameraColours.h"
#include "rawdecoder/cameras/CameraFrames.h"
#include "rawdecoder/containers/NikonCipher.h"
#include "rawdecoder/source/SonyCipher.h"
#include "support/Shown.h"
#include "support/TestMain.h"

#include <QRegularExpression>

#include <bit>
#include <cstring>
#include <map>
#include <numeric>

using namespace rawdecoder;
using namespace MakerFiles;
using namespace std::string_view_literals;
using TestSupport::lines;

namespace {

/// A file with numbers and texts at given positions.
class Sheet
{
public:
    // The numbers of one sheet share the byte order chosen here, while texts are copied as they
    // are. The size is final, because no later call lets the sheet grow. It has to cover the last
    // position used, and some rows depend on it, since certain blocks are told apart by their
    // length.
    explicit Sheet(std::size_t size, bool bigEndian = false) : m_bytes(size), m_bigEndian(bigEndian) { }
    // Copies the characters without a terminator. Texts with zeros inside need the sv suffix,
    // since a plain literal would end at the first zero when it becomes a string_view. The text
    // has to end within the sheet.
    Sheet &put(std::size_t at, std::string_view text)
    {
        std::ranges::copy(text, m_bytes.begin() + std::ptrdiff_t(at));
        return *this;
    }
    // Writes the values one after another, each with its lowest `size` bytes. With size 2, 0x1234
    // becomes 12 34 in a big-endian sheet and 34 12 in a little-endian one; a value above 16 bits
    // loses its upper part. Positions beyond the end make at() throw std::out_of_range.
    Sheet &put(std::size_t at, const std::vector<std::uint32_t> &values, int size = 4)
    {
        for (const std::uint32_t value : values)
            for (int i = 0; i < size; ++i)
                m_bytes.at(at++) = std::uint8_t(value >> 8 * (m_bigEndian ? size - 1 - i : i));
        return *this;
    }
    // Stores the bit pattern of each number as a four-byte integer, so the byte order of the sheet
    // applies here too. 1.0f is 0x3f800000 and is written as 00 00 80 3f in a little-endian sheet.
    Sheet &floats(std::size_t at, const std::vector<float> &values)
    {
        for (std::size_t i = 0; i < values.size(); ++i)
            put(at + 4 * i, {std::bit_cast<std::uint32_t>(values[i])});
        return *this;
    }
    // Lets a chain of put() calls stand where a Data is wanted, as in row() or
    // TiffWriter::block(). It returns a copy, so the temporary sheet at the start of the chain may
    // vanish after the expression.
    operator Data() const { return m_bytes; }

private:
    Data m_bytes;
    bool m_bigEndian;
};

// Adds one case to the table of the current test. The two columns must have been declared before,
// in this order and with these types. QByteArray copies the bytes, so callers may pass
// temporaries, or change their data afterwards and add it again.
void row(const char *name, const Data &file, const char *expected)
{
    QTest::newRow(name) << QByteArray(reinterpret_cast<const char *>(file.data()), qsizetype(file.size())) << QString(expected);
}

/// Returns a maker note that begins with `head`, followed by a directory at
/// `directory`, which is also where offsets count from.
Data headedNote(std::string_view head, std::uint32_t directory, const std::vector<Field> &fields)
{
    // `directory` counts from the same origin as the offsets. A head of 12 bytes with directory 12
    // makes them count from the start of the note; the same length with 20 makes them count from 8
    // bytes earlier, where the file begins. A wrong number leaves the entries readable but sends
    // them to the wrong data.
    Data note(head.begin(), head.end());
    TiffWriter::append(note, bareNote(fields, directory));
    return note;
}

}

class CamerasTest : public QObject
{
    Q_OBJECT
    void compare()
    {
        // Shared body of the three table-driven tests. It isn't a slot, so QTest doesn't run it by
        // itself. The names must be those given to addColumn(). The whole line is compared, so a
        // fact too many fails just like one that is absent.
        QFETCH(QByteArray, file);
        QFETCH(QString, expected);
        QCOMPARE(told(identifyBytes({file.begin(), file.end()})), expected);
    }
private slots:
    // QTest runs the function with the suffix _data first and then calls placesPictures() once per
    // row. The rows go from maker to maker, followed by single fields, cameras that contradict
    // their files, and smaller pictures beside the raw one.
    void placesPictures_data()
    {
        QTest::addColumn<QByteArray>("file");
        QTest::addColumn<QString>("expected");
        // Adds a camera by name, frame size, bits per sample and TIFF compression. The expected
        // line gives the visible size, its left and top corner and, after "of", the raw size;
        // these latter parts drop out when the whole frame is visible. Then come mosaic, bits and
        // coding. A mosaic of rggb isn't mentioned, and neither is a start at 4096, where
        // makerFile() puts the picture.
        const auto size = [](std::string_view make, std::string_view model, int width, int height, int bits, int compression, const char *expected,
                             const std::vector<Field> &more = {}, std::int64_t bytes = 0) {
            const std::string name = std::string(make) + ' ' + std::string(model) + ' ' + std::to_string(width) + ' ' + std::to_string(bytes);
            row(name.c_str(), makerFile(make, model, width, height, bits, compression, {}, more, bytes), expected);
        };
        // Tests single TIFF fields on a plain frame of 640 x 480 with 12 bits, so a difference
        // from the usual "640 x 480, 12 packed" comes from the fields or the maker. The row is
        // named after the tags and, for fields of one or two bytes, also after the first byte.
        const auto field = [](const char *make, const std::vector<Field> &fields, const char *expected) {
            std::string name = make;
            for (const Field &field : fields)
                name += ' ' + std::to_string(field.tag) + (field.data.size() < 3 ? ' ' + std::to_string(field.data[0]) : std::string());
            row(name.c_str(), makerFile(make, "X", 640, 480, 12, 1, {}, fields), expected);
        };
        // 512 and 384 stand for 2 and 1.5 in units of 1/256. Rows that receive these two fields
        // expect "balance 2 1 1.5 0", apart from one model whose factors are scaled further to
        // 0.971537 and 1.21136.
        const std::vector<Field> balance = {shorts(17, {512}), shorts(18, {384})};
        // 15 bits mean a reduced picture, which has no mosaic but three samples per pixel. The
        // visible width is smaller than the raw one, so the last six columns, 3872 - 3866, are cut
        // off on the right.
        size("Canon", "Canon EOS 7D", 3872, 2592, 15, 6,
             "Canon EOS 7D: 3866 x 2592 at 0 0 of 3872 x 2592, no mosaic, 15 sRAW, samples 3, white 16383, XYZ 6844 1772, sRGB 1.92 -0.512, daylight 2.18486 0.935831 1.25684 0");
        size("Canon", "Canon EOS 50D", 2238, 3344, 15, 6,
             "Canon EOS 50D: 3344 x 2238 at 0 0 of 3344 x 3344, no mosaic, 15 sRAW, samples 3, white 16383, XYZ 4920 3178, sRGB 2.261 -0.498, daylight 2.15211 0.923892 1.09666 0");
        size("Canon", "Canon EOS 40D", 3344, 2238, 15, 6,
             "Canon EOS 40D: 3272 x 2238 at 0 0 of 3344 x 2238, no mosaic, 15 sRAW, samples 3, white 16383, XYZ 6071 2553, sRGB 1.782 -0.329, daylight 2.44424 0.930336 1.1638 0");
        size("Canon", "PowerShot 600", 880, 613, 10, 1, "Canon PowerShot 600: 854 x 613 at 0 0 of 896 x 613, e1e4e1e4, 10 Canon 600, colours 4");
        size("Canon", "PowerShot A5", 992, 776, 10, 1,
             "Canon PowerShot A5: 960 x 773 at 0 0 of 992 x 776, 1e4e1e4e, 10 packed, form 40, colours 4, aspect 1.08936, XYZ -4801 10164, sRGB -2.269 0.148, daylight 1.42104 1.13002 0.859079 0.999846");
        size("Canon", "PowerShot A50", 1320, 968, 10, 1,
             "Canon PowerShot A50: 1290 x 968 at 0 0 of 1320 x 968, 1b4e4b1e, 10 packed, form 40, colours 4, XYZ -4801 10164, sRGB -2.269 0.148, daylight 1.42104 1.13002 0.859079 0.999846");
        size("Canon", "PowerShot Pro70", 1552, 1024, 10, 1,
             "Canon PowerShot Pro70: 1552 x 1024, 1e4b4e1b, 10 packed, form 40, colours 4, XYZ -4155 9870, sRGB -0.662 0.229, daylight 1.32739 1.15711 0.846081 0.979721");
        size("Canon", "PowerShot G1", 2144, 1560, 10, 1,
             "Canon PowerShot G1: 2088 x 1550 at 4 8 of 2144 x 1560, b4b4b4b4, 10 lossless JPEG, masked 0 0 0 -25, colours 4, usual black 31, XYZ -4778 9908, sRGB -1.72 0.197, daylight 1.37165 1.23509 0.8596 0.983379");
        size("Canon", "EOS D2000C", 1728, 1152, 12, 1,
             "Canon EOS D2000C: 1728 x 1152, grbg, 12 packed, black 200, usual black 96, XYZ 24542 -605, sRGB 1.168 -0.038, daylight 1.14113 1.03837 1.77853 0");
        // The rule takes 4 columns and 3 rows away: 3900 - 4 = 3896 and 2613 - 3 = 2610. The same
        // differences appear for this model in knowsAllCameras(), where the frame is 4000 x 3000.
        size("NIKON CORPORATION", "NIKON D40X", 3900, 2613, 12, 34713,
             "Nikon D40X: 3896 x 2610 at 0 0 of 3900 x 2613, 12 Nikon, white 3880, XYZ 8819 1213, sRGB 1.566 -0.216, daylight 2.06304 0.935275 1.09305 0");
        size("NIKON CORPORATION", "NIKON D3", 4288, 2844, 14, 34713,
             "Nikon D3: 4284 x 2844 at 2 0 of 4288 x 2844, 14 Nikon, white 15892, XYZ 8139 2008, sRGB 1.669 -0.252, daylight 2.06487 0.93231 1.11239 0, balance 2 1 1.5 0", balance);
        size("NIKON CORPORATION", "NIKON D1", 2012, 1324, 12, 1,
             "Nikon D1: 2012 x 1324, 12 packed, XYZ 16772 3494, sRGB 1.528 -0.249, daylight 1.12562 0.941079 0.896457 0, balance 0.971537 1 1.21136 0", balance);
        size("NIKON CORPORATION", "NIKON D1X", 4028, 1324, 12, 1,
             "Nikon D1X: 4024 x 1324 at 0 0 of 4028 x 1324, 12 packed, aspect 0.5, XYZ 7702 3055, sRGB 1.491 -0.194, daylight 2.49136 0.941535 1.02187 0");
        // 304 * 16 = 4864 bytes per row hold 3040 pixels at 1.6 bytes each, so the picture is
        // taken as packed whatever the compression number says. The raw width is expected as 3040,
        // not as the stated 3034.
        size("NIKON CORPORATION", "NIKON D100", 3034, 2024, 12, 34713,
             "Nikon D100: 3037 x 2024 at 0 0 of 3040 x 2024, 12 packed, form 1, XYZ 5902 1455, sRGB 1.711 -0.252, daylight 2.61425 0.930754 1.39662 0", {}, 304 * 16 * 2024);
        // Compression 34713 is the maker's own coding, and without a particular amount of data it
        // is believed. The next two rows have the same number but 1.5 and 2 bytes per pixel, and
        // are read as packed data and as words.
        size("NIKON CORPORATION", "NIKON D2X", 3264, 2177, 12, 34713,
             "Nikon D2X: 3232 x 2177 at 0 0 of 3264 x 2177, 12 Nikon, white 3880, XYZ 10231 680, sRGB 1.55 -0.285, daylight 1.78932 0.92689 1.29788 0");
        size("NIKON CORPORATION", "NIKON D2Xs", 4320, 2868, 12, 34713,
             "Nikon D2Xs: 4312 x 2868 at 0 0 of 4320 x 2868, 12 packed, white 3880, XYZ 10231 680, sRGB 1.55 -0.285, daylight 1.78932 0.92689 1.29788 0", {}, 4320 * 2868 * 3 / 2);
        size("NIKON CORPORATION", "NIKON D200", 3904, 2616, 12, 34713,
             "Nikon D200: 3900 x 2616 at 1 0 of 3904 x 2616, 12 words, big-endian, form 4, white 3880, XYZ 8367 1550, sRGB 1.639 -0.265, daylight 2.05181 0.929379 1.12785 0", {}, 3904 * 2616 * 2);
        size("NIKON", "E5700", 2576, 1924, 12, 1,
             "Nikon E5700: 2576 x 1924, 12 packed, form 2, XYZ -5368 10021, sRGB 2.145 -0.874, daylight 1.1168 1.1659 0.862563 0");
        size("NIKON", "COOLPIX P7000", 3696, 2752, 12, 1,
             "Nikon COOLPIX P7000: 3696 x 2752, 12 packed, form 24, black 255, XYZ 11432 1380, sRGB 1.609 -0.45, daylight 1.67308 0.941226 1.82529 0, ISO 400", {shorts(23, {400})});
        size("NIKON", "COOLPIX P7800", 4032, 3024, 12, 1,
             "Nikon COOLPIX P7800: 4032 x 3024, 12 packed, usual black 200, white 4062, XYZ 10321 1545, sRGB 1.491 -0.381, daylight 2.05085 0.950739 1.39753 0");
        size("KONICA MINOLTA", "DiMAGE A200", 3280, 2460, 12, 1,
             "Minolta DiMAGE A200: 3280 x 2460, gbrg, 12 packed, white 3965, XYZ 8560 1324, sRGB 1.534 -0.337, daylight 2.18561 0.922353 1.1621 0");
        size("KONICA MINOLTA", "MAXXUM 7D", 3016, 2008, 12, 1,
             "Minolta MAXXUM 7D: 3016 x 2008, 12 packed, XYZ 10239 925, sRGB 1.537 -0.283, daylight 1.84122 0.929651 1.32895 0");
        size("Minolta", "DiMAGE G400", 2312, 1716, 16, 1,
             "Minolta DiMAGE G400: 2304 x 1716 at 0 0 of 2312 x 1716, grbg, 16 words, big-endian, from 4110, white 991");
        size("Minolta", "DiMAGE G500", 2612, 1960, 16, 1,
             "Minolta DiMAGE G500: 2607 x 1956 at 0 0 of 2624 x 1960, grbg, 16 words, big-endian, from 4110, white 991");
        size("Minolta", "DiMAGE G600", 2856, 2140, 16, 1,
             "Minolta DiMAGE G600: 2848 x 2136 at 0 0 of 2856 x 2140, grbg, 16 words, big-endian, from 4110, white 991");
        size("KONICA MINOLTA", "KD-510Z", 2624, 1960, 16, 1,
             "Minolta KD-510Z: 2607 x 1956 at 0 0 of 2624 x 1960, grbg, 16 words, big-endian, from 4110, white 991");
        size("Konica", "KD-400Z", 2336, 1716, 16, 1, "Konica KD-400Z: 2312 x 1712 at 0 0 of 2336 x 1716, 16 words, big-endian, white 991");
        size("Konica", "KD-510Z", 2620, 1960, 16, 1, "Konica KD-510Z: 2607 x 1956 at 0 0 of 2624 x 1960, grbg, 16 words, big-endian, from 4110, white 991");
        size("PENTAX", "PENTAX *ist D", 3040, 2024, 12, 1,
             "Pentax *ist D: 3040 x 2024, 12 words, usual black 128, XYZ 9651 1345, sRGB 1.643 -0.264, daylight 1.71841 0.927753 0.862601 0, faults -1");
        size("PENTAX", "PENTAX *ist DS", 3040, 2026, 12, 1,
             "Pentax *ist DS: 3040 x 2024 at 0 0 of 3040 x 2026, 12 packed, usual black 128, white 3950, XYZ 10371 1116, sRGB 1.645 -0.283, daylight 1.61001 0.92538 0.817644 0");
        size("PENTAX", "PENTAX K100D", 3936, 2624, 12, 1,
             "Pentax K100D: 3896 x 2616 at 0 0 of 3936 x 2624, 12 packed, usual black 127, white 3950, XYZ 11095 947, sRGB 1.53 -0.307, daylight 1.68158 0.923068 0.79244 0");
        size("PENTAX", "PENTAX K20D", 4864, 3136, 12, 1,
             "Pentax K20D: 4688 x 3124 at 0 0 of 4864 x 3136, bggr, 12 packed, XYZ 9427 3264, sRGB 1.628 -0.165, daylight 1.88647 0.955558 1.1122 0");
        size("PENTAX", "PENTAX K-x", 4352, 2868, 12, 1,
             "Pentax K-x: 4309 x 2868 at 0 0 of 4352 x 2868, bggr, 12 packed, usual black 41, XYZ 8843 1234, sRGB 1.667 -0.443, daylight 2.04607 0.928268 1.1222 0");
        size("PENTAX", "PENTAX K-5", 4992, 3284, 14, 65535,
             "Pentax K-5: 4950 x 3284 at 10 0 of 4992 x 3284, bggr, 14 Pentax, usual black 512, XYZ 8713 1543, sRGB 1.617 -0.519, daylight 2.15546 0.926686 1.30579 0");
        size("PENTAX", "PENTAX K-7", 4736, 3136, 14, 65535,
             "Pentax K-7: 4684 x 3122 at 0 2 of 4736 x 3136, bggr, 14 Pentax, white 16380, XYZ 9142 2898, sRGB 1.596 -0.175, daylight 1.99844 0.947144 0.983884 0");
        size("PENTAX", "PENTAX K-3", 6080, 4032, 14, 65535,
             "Pentax K-3: 6040 x 4032 at 4 0 of 6080 x 4032, 14 Pentax, usual black 1, white 15868, XYZ 7415 2157, sRGB 1.67 -0.468, daylight 2.37494 0.927732 1.22598 0");
        size("PENTAX", "PENTAX 645D", 7424, 5556, 14, 65535,
             "Pentax 645D: 7328 x 5502 at 48 29 of 7424 x 5556, grbg, 14 Pentax, white 15767, XYZ 9814 3836, sRGB 1.533 -0.242, daylight 1.98214 0.963611 1.2035 0");
        size("SAMSUNG", "NX100", 4704, 3132, 12, 32769,
             "Samsung NX100: 4688 x 3124 at 8 8 of 4704 x 3132, 12 packed, form 32, XYZ 10332 2647, sRGB 1.536 -0.221, daylight 1.88166 0.953683 0.958553 0");
        size("SAMSUNG", "NX300", 5568, 3714, 12, 32770,
             "Samsung NX300: 5536 x 3696 at 0 0 of 5568 x 3714, grbg, 12 Samsung, XYZ 7557 1777, sRGB 1.555 -0.334, daylight 2.59336 0.946619 1.47907 0, strips at 600", {longs(40976, {600})});
        size("SAMSUNG", "NX30", 5632, 3714 + 6, 12, 32772,
             "Samsung NX30: 5530 x 3694 at 44 2 of 5632 x 3720, 12 Samsung 2, form 80, XYZ 7557 1777, sRGB 1.555 -0.334, daylight 2.59336 0.946619 1.47907 0, strips at 600", {longs(40976, {600})});
        size("SAMSUNG", "NX3000", 5664, 3714 + 8, 14, 32770,
             "Samsung NX3000: 5544 x 3705 at 96 17 of 5664 x 3722, gbrg, 14 words, white 16380, XYZ 8060 1489, sRGB 1.496 -0.303, daylight 2.56467 0.94989 1.5195 0");
        // This model appears again further down with 3688 x 2790. Both frames show 2770 rows, but
        // start at row 8 here and at row 2 there, so the margins depend on the frame and not on
        // the name alone. The next model is tested in the same way.
        size("SAMSUNG", "EX1", 3728, 2800, 12, 32769,
             "Samsung EX1: 3676 x 2770 at 0 8 of 3728 x 2800, 12 packed, form 1, XYZ 8898 1381, sRGB 1.671 -0.433, daylight 2.05047 0.944364 1.7728 0");
        size("SAMSUNG", "WB2000", 3784, 2800, 12, 32769,
             "Samsung WB2000: 3718 x 2769 at 0 8 of 3784 x 2800, 12 packed, form 1, white 4000, XYZ 12093 1787, sRGB 1.757 -0.528, daylight 1.49715 0.955077 1.48187 0");
        size("SAMSUNG", "SAMSUNG WB550", 4016, 3008, 12, 32769, "Samsung WB550: 4016 x 3008, 12 packed, form 1");
        size("SAMSUNG", "EX2F", 4176, 3100, 12, 32769,
             "Samsung EX2F: 4070 x 3045 at 0 3 of 4176 x 3100, gbrg, 12 words, form 1, white 4000, XYZ 10648 1611, sRGB 1.507 -0.396, daylight 1.97051 0.955364 1.58573 0");
        size("Hasselblad", "H3D-39", 7262, 5456, 16, 7,
             "Hasselblad H3D-39: 7248 x 5444 at 7 4 of 7262 x 5456, grbg, 16 Hasselblad, white 31456, XYZ 3857 4481, sRGB 2.578 -0.268, daylight 2.45832 0.95199 1.21808 0");
        size("Hasselblad", "H4D-40", 7410, 5514, 16, 7, "Hasselblad H4D-40: 7328 x 5502 at 41 4 of 7410 x 5514, grbg, 16 Hasselblad");
        size("Hasselblad", "H4D-60", 9044, 6732, 16, 7,
             "Hasselblad H4D-60: 8964 x 6716 at 40 8 of 9044 x 6732, 16 Hasselblad, form 256, black 256, white 33025");
        size("Hasselblad", "CFV", 4090, 4096, 16, 7, "Hasselblad V96C: 4080 x 4090 at 3 6 of 4090 x 4096, grbg, 16 Hasselblad");
        size("Sinar", "Hy6", 4992, 6668, 16, 1, "Sinar Hy6: 4992 x 6668, 16 words, white 16383");
        size("Leaf", "Aptus 22", 4056, 5356, 16, 1,
             "Leaf Aptus 22: 4056 x 5356, 16 words, white 16191, XYZ 8236 5786, sRGB 2.199 -0.438, daylight 1.228 0.929862 1.16575 0");
        // This file names no model, so it is derived from the frame size; several of the following
        // rows do the same for other sizes. 16 x 16 is the size of a mosaic pattern larger than
        // the usual one.
        size("Leaf", {}, 2048, 2048, 16, 1, "Leaf CatchLight: 2016 x 2032 at 18 8 of 2048 x 2048, 16 x 16, 16 words, white 16383, RBTG");
        size("Leaf", {}, 2060, 3144, 16, 1,
             "Leaf Cantare: 2048 x 3072 at 6 32 of 2060 x 3144, bggr, 16 words, white 16383, balance 2 1 1.5 0", balance);
        // Without white balance fields this frame is taken for a picture without mosaic. The same
        // size is tested again below with them, and then a grbg mosaic is expected.
        size("Leaf", {}, 3144, 2060, 16, 1, "Leaf Cantare: 3072 x 2048 at 32 6 of 3144 x 2060, no mosaic, 16 words, white 16383");
        size("Leaf", {}, 2116, 3144, 16, 1, "Leaf Valeo 6: 2006 x 3084 at 55 30 of 2116 x 3144, gbrg, 16 words, white 16383");
        size("Leaf", {}, 3171, 2116, 16, 1, "Leaf Valeo 6: 3123 x 2068 at 24 24 of 3171 x 2116, bggr, 16 words, white 16383");
        // 1000 bytes are far too few for 3360 x 2504 pixels, and such an amount doesn't lead to a
        // compressed coding: 12-bit words are expected. In the rows below, 1 byte per pixel gives
        // the maker's own coding and 1.5 bytes give packed data.
        size("OLYMPUS", "E-300", 3360, 2504, 16, 1,
             "Olympus E-300: 3340 x 2504 at 0 0 of 3360 x 2504, 12 words, form 4, usual black 63, XYZ 7828 4518, sRGB 1.914 -0.309, daylight 1.88669 0.946774 1.1179 0", {}, 1000);
        size("OLYMPUS", "E-P5", 4640, 3472, 16, 1,
             "Olympus E-P5: 4640 x 3472, 12 Olympus, usual black 250, XYZ 8380 1427, sRGB 1.705 -0.525, daylight 2.15559 0.934705 1.48111 0", {}, 4640 * 3472);
        size("OLYMPUS", "E-330", 3360, 2504, 16, 1,
             "Olympus E-330: 3330 x 2504 at 0 0 of 3360 x 2504, 12 words, form 4, usual black 77, XYZ 8961 3035, sRGB 1.553 -0.258, daylight 2.05599 0.938371 1.01916 0", {}, 1000);
        size("OLYMPUS", "E-510", 3720, 2800, 12, 1,
             "Olympus E-510: 3720 x 2800, 12 packed, form 24, usual black 72, white 3500, XYZ 8785 2300, sRGB 1.545 -0.265, daylight 2.12944 0.93783 1.09696 0", {}, 3720 * 2800 * 3 / 2);
        size("OLYMPUS", "E-620", 4100, 3083, 16, 1,
             "Olympus E-620: 4096 x 3084 at 0 0 of 4100 x 3084, 12 words, form 4, usual black 64, XYZ 8453 2337, sRGB 1.568 -0.253, daylight 2.15179 0.940274 1.08508 0");
        size("OLYMPUS", "XZ-1", 4080, 3030, 12, 1,
             "Olympus XZ-1: 4056 x 3030 at 0 0 of 4080 x 3030, 12 packed, usual black 55, white 3972, XYZ 10901 1417, sRGB 1.497 -0.623, daylight 1.96209 0.941616 1.43393 0");
        size("SONY", "DSC-F828", 3360, 2460, 14, 1,
             "Sony DSC-F828: 3288 x 2460 at 5 0 of 3360 x 2460, 9c9c9c9c, 14 Sony, from 862144, masked 0 0 0 -17, colours 4, usual black 495, RGBE, XYZ 7924 2199, sRGB 1.637 -0.531, daylight 2.09404 0.917041 1.22245 1.2037");
        size("SONY", "DSC-V3", 3168, 2350, 14, 1, "Sony DSC-V3: 3109 x 2350 at 59 0 of 3168 x 2350, 14 Sony, from 787392, masked 0 9 0 0");
        size("SONY", "DSC-R1", 3984, 2608, 14, 1,
             "Sony DSC-R1: 3925 x 2608 at 0 0 of 3984 x 2608, 14 words, big-endian, usual black 512, XYZ 8512 2117, sRGB 1.597 -0.313, daylight 2.13052 0.927934 1.18228 0");
        // The number 32767 covers several codings, told apart by the amount of data: 1 byte per
        // pixel gives ARW 2, 7/4 bytes, which are 14 bits, give 14-bit words, and 3/2 bytes give
        // packed 12 bits. With 1000 bytes, which is none of these, plain ARW is expected.
        size("SONY", "SLT-A35", 4928, 3264, 12, 32767,
             "Sony SLT-A35: 4920 x 3264 at 0 0 of 4928 x 3264, 12 ARW 2, usual black 136, XYZ 5986 1404, sRGB 1.786 -0.573, daylight 2.76274 0.918638 1.19812 0", {}, 4928 * 3264);
        size("SONY", "NEX-7", 5504, 3664, 12, 32767,
             "Sony NEX-7: 5472 x 3664 at 0 0 of 5504 x 3664, 12 ARW 2, usual black 128, white 4075, XYZ 5491 1722, sRGB 1.899 -0.525, daylight 2.7535 0.922004 1.15122 0", {}, 5504 * 3664);
        size("SONY", "ILCE-5000", 5504, 3672, 14, 32767,
             "Sony ILCE-5000: 5496 x 3680 at 0 0 of 5504 x 3680, 14 ARW, usual black 512, white 16300, XYZ 5991 1425, sRGB 1.82 -0.537, daylight 2.6718 0.92153 1.24243 0", {}, 1000);
        size("SONY", "DSC-RX1", 6048, 4024, 14, 32767,
             "Sony DSC-RX1: 6018 x 4024 at 0 0 of 6048 x 4024, 14 words, usual black 520, XYZ 6344 1786, sRGB 1.807 -0.477, daylight 2.55448 0.928171 1.17992 0", {}, 6048 * 4024 * 7 / 4);
        size("SONY", "ILCE-7M2", 6048, 4024, 14, 1,
             "Sony ILCE-7M2: 6024 x 4024 at 0 0 of 6048 x 4024, 14 words, usual black 512, white 16300, XYZ 5271 2366, sRGB 2.012 -0.444, daylight 2.55098 0.924807 1.1456 0");
        size("SONY", "ILCE-7R", 7392, 4920, 14, 1,
             "Sony ILCE-7R: 7362 x 4920 at 0 0 of 7392 x 4920, 14 words, usual black 512, white 16300, XYZ 4913 2151, sRGB 2.121 -0.46, daylight 2.55842 0.921606 1.17855 0");
        size("SONY", "DSLR-A350", 4608, 3080, 12, 1,
             "Sony DSLR-A350: 4608 x 3076 at 0 0 of 4608 x 3080, 12 packed, XYZ 6038 746, sRGB 1.66 -0.26, daylight 2.7582 0.926856 1.28669 0");
        size("EASTMAN KODAK COMPANY", "KODAK EasyShare Z1015 IS Digital Camera", 3684, 2734, 12, 1,
             "Kodak EasyShare Z1015 IS: 3684 x 2734, 12 packed, from 86016, XYZ 11265 1523, sRGB 1.464 -0.455, daylight 1.87236 0.929067 1.55825 0");
        size("EASTMAN KODAK COMPANY", "DCS420", 1536, 1024, 8, 1, "Kodak DCS420: 1532 x 1024 at 2 0 of 1536 x 1024, grbg, 8 bytes");
        size("EASTMAN KODAK COMPANY", "DCS460A", 3072, 2048, 8, 1, "Kodak DCS460A: 3068 x 2048 at 2 0 of 3072 x 2048, no mosaic, 8 bytes, colours 1");
        // Field 262, the photometric interpretation of TIFF, chooses the variant of compression
        // 65000: 32803, a mosaic, gives the plain one, 2 stands for RGB and 6 for YCbCr, as the
        // next two rows show.
        size("EASTMAN KODAK COMPANY", "DCS660M", 3072, 2048, 12, 65000,
             "Kodak DCS660M: 3072 x 2048, no mosaic, 12 Kodak 65000, colours 1, black 214", {shorts(262, {32803})});
        size("EASTMAN KODAK COMPANY", "DCS760M", 3072, 2048, 12, 65000,
             "Kodak DCS760M: 3072 x 2048, no mosaic, 12 Kodak RGB, colours 1", {shorts(262, {2})});
        size("EASTMAN KODAK COMPANY", "DCS720X", 2048, 1536, 12, 65000,
             "Kodak DCS720X: 2048 x 1536, no mosaic, 12 Kodak YCbCr, MYCY", {shorts(262, {6})});
        size("EASTMAN KODAK COMPANY", "DCS315", 1536, 1024, 8, 262, "Kodak DCS315: 1536 x 1024, grbg, 8 Kodak 262");
        size("EASTMAN KODAK COMPANY", "DCS200", 1536, 1024, 8, 1,
             "Kodak DCS200: 1536 x 1024, grbg, 8 bytes, black 17, thumbnail 6144 0 of 192 x 128, kind 4 0");
        size("Kodak", "DC50", 800, 512, 8, 1,
             "Kodak DC50: 768 x 512 at 0 0 of 800 x 512, grbg, 8 RADC, from 19712, XYZ 21392 1427, sRGB 1.762 -0.337, daylight 0.906736 1.01575 0.952345 0");
        size("Kodak", "DC120", 900, 976, 8, 1, "Kodak DC120: 848 x 976 at 0 0 of 900 x 976, grbg, 8 DC120, aspect 1.53459");
        size("Kodak", "40", 900, 512, 8, 1,
             "Kodak DC40: 768 x 512 at 0 0 of 900 x 512, grbg, 8 RADC, from 1152, XYZ 21392 1427, sRGB 1.762 -0.337, daylight 0.906736 1.01575 0.952345 0");
        size("Canon", "PowerShot A5 Zoom", 992, 776, 10, 1,
             "Canon PowerShot A5 Zoom: 960 x 773 at 0 0 of 992 x 776, 1e4e1e4e, 10 packed, form 40, colours 4, aspect 1.08936, XYZ -4801 10164, sRGB -2.269 0.148, daylight 1.42104 1.13002 0.859079 0.999846");
        size("Canon", "PowerShot Pro90 IS", 2000, 1560, 10, 1, "Canon PowerShot Pro90 IS: 2000 x 1560, b4b4b4b4, 10 lossless JPEG, colours 4");
        // The width belongs to a known frame, but the height of 3000 doesn't. Nothing is cropped,
        // which shows that both sides have to match. The next row has 3062 rows and gets the
        // margins 96 and 17.
        size("Canon", "new", 4176, 3000, 12, 6, "Canon new: 4176 x 3000, 12 lossless JPEG");
        size("Canon", "EOS 100D", 4176, 3062, 14, 6,
             "Canon EOS 100D: 4072 x 3045 at 96 17 of 4176 x 3062, gbrg, 14 lossless JPEG, masked 0 0 0 -16, masked 0 0 0 -7, XYZ 6602 2039, sRGB 1.886 -0.453, daylight 2.26677 0.938615 1.28107 0");
        size("Canon", "EOS 5D", 4476, 2954, 12, 6,
             "Canon EOS 5D: 4386 x 2920 at 90 34 of 4476 x 2954, 12 lossless JPEG, usual black 127, white 3692, XYZ 6347 2131, sRGB 1.808 -0.298, daylight 2.22456 0.928662 1.16436 0, profile 21 2", {longs(50831, {7, 8})});
        size("NIKON", "COOLPIX P330", 4000, 3000, 10, 1,
             "Nikon COOLPIX P330: 4000 x 3000, 10 packed, form 24, usual black 50, white 1015, XYZ 10321 1545, sRGB 1.491 -0.381, daylight 2.05085 0.950739 1.39753 0");
        size("NIKON", "E2500", 1632, 1224, 12, 1, "Nikon E2500: 1632 x 1224, 12 packed, form 6, from 0", {longs(273, {0})});
        size("Hasselblad", "X1D", 8384, 6304, 16, 7,
             "Hasselblad X1D: 8384 x 6304, 16 Hasselblad, usual black 1028, XYZ 5002 2041, sRGB 2.238 -0.618, daylight 2.50186 0.913422 1.16797 0", {longs(29895, {64, 20}), longs(29896, {8272, 6200})});
        size("Sinar", "eMotion 75", 4992, 6668, 10, 1, "Sinar eMotion 75: 4992 x 6668, 10 words");
        size("Leaf", {}, 2048, 2048, 16, 1,
             "Leaf DCB2: 2006 x 2028 at 16 10 of 2022 x 2048, no mosaic, 16 Leaf, samples 3, white 16383", {shorts(277, {3}), shorts(322, {1024}), shorts(323, {512})});
        size("Panasonic", "DMC-G1", 4060, 3016, 12, 1,
             "Panasonic DMC-G1: 4060 x 3016, grbg, 12 packed, usual black 15, white 3986, XYZ 8199 3022, sRGB 1.575 -0.25, daylight 2.18433 0.939149 1.17006 0, zeros are dead 1", {shorts(9, {2})});
        size("Panasonic", "DMC-GH2", 3330, 2479, 12, 1,
             "Panasonic DMC-GH2: 3313 x 2483 at 9 0 of 3330 x 2483, bggr, 12 Panasonic, form 8200, usual black 15, white 3800, XYZ 7780 2390, sRGB 1.604 -0.557, daylight 2.43486 0.933765 1.39069 0, zeros are dead 1", {shorts(9, {3}), longs(280, {4096})});
        size("Panasonic", "DMC-FZ50", 3690, 2751, 12, 1,
             "Panasonic DMC-FZ50: 3682 x 2748 at 3 0 of 3690 x 2751, grbg, 12 packed, white 3986, XYZ 7906 2631, sRGB 1.569 -0.55, daylight 2.40466 0.914537 1.2624 0, zeros are dead 1", {shorts(9, {1})});
        size("LEICA CAMERA AG", "M8 Digital Camera", 3968, 2622, 16, 1, "Leica M8: 3968 x 2622, gbrg, 16 words, zeros are dead 1");
        size("SONY", "DSLR-A100", 3900, 2600, 12, 1,
             "Sony DSLR-A100: 3896 x 2596 at 0 0 of 3900 x 2600, grbg, 12 packed, big-endian, form 2, XYZ 9437 596, sRGB 1.622 -0.244, daylight 1.8812 0.932865 1.29207 0");
        size("SONY", "SLT-A58", 5504, 3680, 12, 32767,
             "Sony SLT-A58: 5496 x 3680 at 0 0 of 5504 x 3680, 12 packed, form 80, usual black 130, XYZ 5991 1425, sRGB 1.82 -0.537, daylight 2.6718 0.92153 1.24243 0", {}, 5504 * 3680 * 3 / 2);
        size("EASTMAN KODAK COMPANY", "DCS460 DIGITAL CAMERA", 3072, 2048, 8, 1, "Kodak DCS460: 3068 x 2048 at 2 0 of 3072 x 2048, grbg, 8 bytes");
        size("EASTMAN KODAK COMPANY", "NC2000E", 1280, 1024, 8, 1, "Kodak NC2000E: 1276 x 1024 at 2 0 of 1280 x 1024, grbg, 8 bytes");
        size("Kodak", "DC25", 512, 244, 8, 1,
             "Kodak DC25: 249 x 242 at 1 1 of 256 x 244, 8d8d8d8d, 8 bytes, from 15424, colours 4, aspect 1.29585, XYZ 0 0, sRGB 2.25 0.75, daylight 1 1.179 1.209 1.036");
        size("SAMSUNG", "EX1", 3688, 2790, 12, 32769,
             "Samsung EX1: 3682 x 2770 at 0 2 of 3688 x 2790, 12 packed, form 1, XYZ 8898 1381, sRGB 1.671 -0.433, daylight 2.05047 0.944364 1.7728 0");
        size("SAMSUNG", "WB2000", 3728, 2772, 12, 32769,
             "Samsung WB2000: 3718 x 2769 at 0 2 of 3728 x 2772, 12 packed, form 1, white 4000, XYZ 12093 1787, sRGB 1.757 -0.528, daylight 1.49715 0.955077 1.48187 0");
        size("RICOH", "GXR", 4000, 3000, 16, 1, "Ricoh GXR: 4000 x 3000, 12 packed, form 81", {}, 4000 * 3000 * 8 / 5);
        // Three samples per pixel and interpretation 2 describe a finished RGB picture, so no raw
        // frame is reported and just the name remains. A maker and model without further facts
        // mean the same in the rows below.
        size("Foo", "with three samples", 640, 480, 12, 1, "Foo with three samples", {shorts(262, {2}), shorts(277, {3})}, 640 * 480 * 3);
        size("Foo", "with a preview", 640, 480, 12, 1, "Foo with a preview: 640 x 480, 12 packed", {longs(46, {0xd8ff})});
        size("Foo", "packed", 640, 480, 12, 1, "Foo packed: 640 x 480, 12 packed, form 6", {shorts(262, {2})});
        size("Foo", "of an unknown coding", 640, 480, 12, 34000, "Foo of an unknown coding");
        // The curve of this camera lies in the file itself, as two-byte numbers from 5252. Entry
        // 100 is at 5252 + 2 * 100 = 5452, and the 200 written there returns as the first number
        // of "curve 200 4000".
        Data curved = makerFile("Kodak", "C330", 2048, 1536, 8, 1);
        curved.at(5252 + 2 * 100) = 200;
        row("C330", curved, "Kodak C330: 2048 x 1536, 8 bytes, curve 200 4000");
        field("Panasonic", {shorts(36, {500}), shorts(37, {256}), shorts(38, {300})},
             "Panasonic X: 640 x 480, gbrg, 12 packed, zeros are dead 1, balance 500 256 300 0");
        field("Panasonic", {TiffWriter::block(39, Sheet(60).put(12, {500, 256, 300}, 2))},
             "Panasonic X: 640 x 480, gbrg, 12 packed, zeros are dead 1, balance 500 256 300 0");
        // The factors are stored as green, red, blue, green and reported as red, green, blue,
        // second green: 256 500 300 257 becomes 500 256 300 257. The black levels are divided by
        // 4, which gives 128 129 130 131, and then the last two change places.
        field("SONY", {shorts(29443, {256, 500, 300, 257}), shorts(29456, {512, 516, 520, 524})},
             "Sony X: 640 x 480, 12 packed, blacks 128 129 131 130, balance 500 256 300 257");
        // Field 29459 comes in two orders. Equal numbers in the middle are the two greens, so 500
        // 1024 1024 300 is red, green, green, blue. In the next row 500 and 300 differ, and the
        // greens are the first and the last number.
        field("SONY", {shorts(29459, {500, 1024, 1024, 300})}, "Sony X: 640 x 480, 12 packed, balance 500 1024 300 1024");
        field("SONY", {shorts(29459, {256, 500, 300, 257})}, "Sony X: 640 x 480, 12 packed, balance 500 256 300 257");
        field("SONY", {shorts(28688, {200, 800, 1600, 3200})}, "Sony X: 640 x 480, 12 packed, curve 150 55550");
        size("Kodak", "X", 640, 480, 14, 1, "Kodak X: 640 x 480, grbg, 14 packed", {longs(64772, {0, 0, 0, 0, 500, 0, 0, 0, 0, 0, 0, 0, 77})});
        // These are divisors: the factor is 4096 over the number. 2048 gives 2 for red and 8192
        // gives 0.5 for blue, while the greens remain 1. A later row has a zero among them and
        // expects no balance.
        field("Leaf", {shorts(34306, {4096, 2048, 4096, 8192})}, "Leaf X: 640 x 480, 12 packed, balance 2 1 0.5 1");
        field("FUJIFILM", {longs(61454, {256, 500, 300}), longs(61450, {10, 11, 12, 13})},
             "Fujifilm X: 640 x 480, 12 packed, cells 2 2 10 13, balance 500 256 300 0");
        field("Hasselblad", {TiffWriter::text(50454, "Model X\nNeutral 1.5 1 1.25\n")}, "Hasselblad X: 640 x 480, 12 packed, balance 1.5 1 1.25 0");
        // A frame of 4096 columns with 3014 rows is cut to 4014 columns, while 3016 rows leave it
        // whole. Further down 4000 x 3014 isn't cut either, so neither side is enough by itself.
        size("Foo", "X", 4096, 3014, 12, 1, "Foo X: 4014 x 3014 at 0 0 of 4096 x 3014, 12 packed");
        size("Foo", "X", 4096, 3016, 12, 1, "Foo X: 4096 x 3016, 12 packed");
        // The black level 60 is kept as a pattern of one cell, and the two delta fields go into
        // the common level: the mean of 4 and 7 is 5.5, and with the 2 it is 7.5, reported as 8.
        field("Foo", {longs(50714, {60}), longs(50715, {4, 7}), longs(50716, {2})}, "Foo X: 640 x 480, 12 packed, black 8, cells 1 1 60 60");
        Data halfWhite = makerFile("Leaf", "X", 640, 480, 16, 7);
        std::ranges::copy(RawWriter::losslessJpeg(RawWriter::noisyMosaic(8, 2, 15), {15}), halfWhite.begin() + 4096);
        row("Leaf, 15 bits", halfWhite, "Leaf X: 640 x 480, 16 lossless JPEG, white 8191");
        // Field 305 names the program that wrote the file. Files saved by an editing program are
        // treated as developed pictures, not as raw data, so no frame is expected here or in the
        // next row.
        field("Foo", {TiffWriter::text(305, "Adobe Anything")}, "Foo X");
        field("Foo", {TiffWriter::text(305, "Digital Photo Professional")}, "Foo X");
        field("Foo", {TiffWriter::text(33405, "Second name"), TiffWriter::text(315, "Somebody"), TiffWriter::text(270, "Something"), longs(50831, {7, 8})},
             "Foo X: 640 x 480, 12 packed, profile 39 2, also \"Second name\", letters of a name 8, of \"Something\"");
        field("Foo", {TiffWriter::text(65026, "Third name"), shorts(23, {250}), longs(37393, {12}), TiffWriter::numbers(33434, TiffWriter::Rational, {1, 60}),
                      TiffWriter::numbers(33437, TiffWriter::Rational, {28, 10}), TiffWriter::numbers(37386, TiffWriter::Rational, {350, 10})},
                           "Foo X: 640 x 480, 12 packed, ISO 250, s 0.0166667, f 2.8, mm 35, number 12, also \"Third name\"");
        field("Foo", {longs(400, {1})}, "Sarnoff X: 640 x 480, 12 packed");
        field("Foo", {longs(34303, {1})}, "Leaf X: 640 x 480, 12 packed");
        field("", {longs(50458, {1})}, "Hasselblad X: 640 x 480, 12 packed");
        field("Foo", {longs(50714, {60}), longs(50830, {1, 2, 30, 4, 5, 6, 70, 8})},
             "Foo X: 640 x 480, 12 packed, masked 1 2 30 4, masked 5 6 70 8, cells 1 1 60 60");
        field("Foo", {TiffWriter::block(34307, Sheet(600).put(0, "MATRIX ").put(7, "4 1 2 1  1 5 2 2  0 1 3 4 "))},
             "Foo X: 640 x 480, 12 packed, colours 4, XYZ 0 0, sRGB 0.125 0.2");
        // Twelve fractions make three rows of four, each beginning with 0. Without these zeros the
        // matrix is 1.5 -0.4 -0.1, -0.2 1.3 -0.1, 0 -0.5 1.5, of which the line shows the first
        // and the sixth number.
        field("Foo", {TiffWriter::numbers(37400, TiffWriter::SRational, {0, 1, 15, 10, -4, 10, -1, 10, 0, 1, -2, 10, 13, 10, -1, 10, 0, 1, 0, 1, -5, 10, 15, 10})},
             "Foo X: 640 x 480, 12 packed, XYZ 0 0, sRGB 1.5 -0.1");
        // 3, 4 and 5 act like red, green and blue in a Bayer arrangement: this row is rggb, which
        // isn't mentioned, and 4 3 5 4 further down gives grbg. With a 1 among them, as in the
        // next row, four colours are reported.
        field("Foo", {TiffWriter::numbers(33422, TiffWriter::Byte, {3, 4, 4, 5})}, "Foo X: 640 x 480, 12 packed");
        field("Foo", {TiffWriter::numbers(33422, TiffWriter::Byte, {1, 4, 3, 5})}, "Foo X: 640 x 480, 1b1b1b1b, 12 packed, colours 4");
        field("Foo", {Field{46, TiffWriter::Undefined, 40, Data{0xff, 0xd8, 1, 2, 3, 4}}}, "Foo X: 640 x 480, 12 packed, thumbnail 8 40");
        // The field that makes a DNG of the file. The rows that contain it expect the coding "DNG"
        // instead of "packed".
        const Field version = TiffWriter::numbers(50706, TiffWriter::Byte, {1, 4, 0, 0});
        field("Foo", {version, shorts(262, {34892}), shorts(277, {3})}, "Foo X: 640 x 480, no mosaic, 12 DNG, samples 3");
        // The colour matrix is multiplied by the calibration and the analogue balance. The first
        // XYZ number is 0.8 * 1.1 * 2 = 1.76, written as 17600; the other, the middle of the last
        // row, is 0.1 * 0.1 * 1.5 = 0.015, written as 150. The balance is the inverse of the
        // neutral colour: 1/2 gives 2 and 3/5 gives 1.66667.
        field("Foo", {version, shorts(262, {32803}), TiffWriter::numbers(50721, TiffWriter::SRational, {8, 10, 1, 10, 0, 1, 0, 1, 9, 10, 1, 10, 1, 10, 0, 1, 5, 10}),
                      TiffWriter::numbers(50723, TiffWriter::SRational, {11, 10, 0, 1, 0, 1, 0, 1, 1, 1, 0, 1, 1, 10, 0, 1, 9, 10}),
                      TiffWriter::numbers(50727, TiffWriter::Rational, {2, 1, 1, 1, 3, 2}), TiffWriter::numbers(50728, TiffWriter::Rational, {1, 2, 1, 1, 3, 5}),
                      TiffWriter::numbers(50718, TiffWriter::Rational, {3, 2, 1, 1})},
                           "Foo X: 640 x 480, no mosaic, 12 DNG, colours 1, aspect 1.5, XYZ 17600 150, sRGB 3.6 -0.264, daylight 0.528317 0.991203 1.00778 0, balance 2 1 1.66667 0");
        size("NIKON CORPORATION", "NIKON D70", 640, 480, 12, 1,
             // The file's own colours take precedence.
             "Nikon D70: 640 x 480, no mosaic, 12 DNG, colours 1, XYZ 8000 0, sRGB 3.546 -0.23, daylight 1.1623 0.991203 1.56391 0",
             {version, shorts(262, {32803}), TiffWriter::numbers(50721, TiffWriter::SRational, {8, 10, 1, 10, 0, 1, 0, 1, 9, 10, 1, 10, 1, 10, 0, 1, 5, 10})});
        field("Foo", {shorts(50752, {2, 200, 240})}, "Foo X: 640 x 480, 12 packed, slices 2 200 240");
        // The pixels of this sensor lie on the diagonal, so the upright picture gets larger than
        // the frame: 640 / 2 = 320, 320 + 480 = 800 columns, and one row fewer, 799. The 320 is
        // also the number behind "diagonal".
        field("Foo", {shorts(50711, {2})}, "Foo X: 800 x 799 at 0 0 of 640 x 480, gbrg, 12 packed, diagonal 320 0");
        field("Foo", {shorts(322, {640}), shorts(323, {480}), longs(324, {5000}), longs(325, {9000})}, "Foo X: 640 x 480, 12 packed, from 5000");
        field("Foo", {shorts(322, {320}), shorts(323, {240}), longs(324, {5000, 5001, 5002, 5003, 5004})}, "Foo X: 640 x 480, 12 packed, from 5000");
        // Fractions with a zero denominator add nothing: neither an exposure time nor a matrix is
        // expected.
        field("Foo", {TiffWriter::numbers(33434, TiffWriter::Rational, {1, 0}), TiffWriter::numbers(37400, TiffWriter::SRational, {0, 1, 1, 0})},
             "Foo X: 640 x 480, 12 packed");
        field("Hasselblad", {TiffWriter::block(46275, Data(100)), TiffWriter::block(46274, Sheet(400).put(40, {7262, 5456, 3, 3, 5, 7}))},
             "Imacon Ixpress 39-Mp: 7244 x 5444 at 7 5 of 7262 x 5456, grbg, 12 words, from 19, white 65535, balance 0 0 0 0, thumbnail 4096 0 of 640 x 480, kind 2 0");
        size("PIXL", "PIXL", 2048, 1536, 12, 1, "PIXL PIXL: 2016 x 1532 at 32 4 of 2048 x 1536, 12 packed, curve 4421 65535");
        size("Casio", "N95", 2048, 1536, 12, 1, "Casio N95: 2048 x 1534 at 0 2 of 2048 x 1536, 12 packed");

        // Cameras whose files state something else than their rule
        const std::vector<Field> grbgCells = {shorts(33421, {2, 2}), TiffWriter::numbers(33422, TiffWriter::Byte, {1, 0, 2, 1})};
        size("Canon", "PowerShot A5", 960, 773, 12, 1, "Canon PowerShot A5: 960 x 773 at 0 0 of 992 x 773, 1e4e1e4e, 10 packed, form 40, colours 4, aspect 1.08936, XYZ -4801 10164, sRGB -2.269 0.148, daylight 1.42104 1.13002 0.859079 0.999846");
        size("Canon", "PowerShot A50", 1290, 968, 12, 1, "Canon PowerShot A50: 1290 x 968 at 0 0 of 1320 x 968, 1b4e4b1e, 10 packed, form 40, colours 4, XYZ -4801 10164, sRGB -2.269 0.148, daylight 1.42104 1.13002 0.859079 0.999846");
        size("Canon", "Canon EOS 1D", 4476, 2954, 15, 6, "Canon EOS 1D: 4476 x 2954, no mosaic, 15 sRAW, samples 3, white 16383");
        size("NIKON CORPORATION", "NIKON D200", 3904, 2616, 12, 34713, "Nikon D200: 3900 x 2616 at 1 0 of 3904 x 2616, 12 Nikon, white 3880, XYZ 8367 1550, sRGB 1.639 -0.265, daylight 2.05181 0.929379 1.12785 0", grbgCells);
        size("NIKON", "COOLPIX P6000", 4248, 3200, 12, 1, "Nikon COOLPIX P6000: 4248 x 3200, 12 packed, form 24, XYZ 9698 968, sRGB 1.528 -0.371, daylight 2.05956 0.935513 1.54123 0, ISO 400", {grbgCells[0], grbgCells[1], shorts(23, {400})});
        size("Konica", "KD-400Z", 2312, 1716, 12, 1, "Konica KD-400Z: 2312 x 1712 at 0 0 of 2336 x 1716, 12 words, big-endian, white 991");
        size("Minolta", "DiMAGE X", 2312, 1716, 10, 1, "Minolta DiMAGE X: 2312 x 1716, 10 words");
        size("KONICA MINOLTA", "DiMAGE A1", 2600, 1960, 16, 1, "Minolta DiMAGE A1: 2600 x 1960, 12 packed, white 3965, XYZ 9274 2720, sRGB 1.539 -0.224, daylight 2.00122 0.941114 1.03736 0");
        for (const auto &[model, expected] : {std::pair("ALPHA-7 DIGITAL", "Minolta ALPHA-7 DIGITAL: 3016 x 2008, 16 packed, white 4095, XYZ 10239 925, sRGB 1.537 -0.283, daylight 1.84122 0.929651 1.32895 0"), std::pair("DYNAX 7D", "Minolta DYNAX 7D: 3016 x 2008, 16 packed, white 4095, XYZ 10239 925, sRGB 1.537 -0.283, daylight 1.84122 0.929651 1.32895 0"), std::pair("MAXXUM 5D", "Minolta MAXXUM 5D: 3016 x 2008, 16 packed, white 4095, XYZ 10284 882, sRGB 1.513 -0.266, daylight 1.88356 0.932768 1.36467 0")})
            size("KONICA MINOLTA", model, 3016, 2008, 16, 1, expected);
        size("SAMSUNG", "VLUU WB5500 / WB550", 4016, 3008, 12, 32769, "Samsung WB550: 4016 x 3008, 12 packed, form 1");
        size("SAMSUNG", "EX2F", 4176, 3100, 12, 32769, "Samsung EX2F: 4070 x 3045 at 0 3 of 4176 x 3100, gbrg, 12 words, form 1, white 4000, XYZ 10648 1611, sRGB 1.507 -0.396, daylight 1.97051 0.955364 1.58573 0", {}, 4176 * 3100 * 2);
        size("SAMSUNG", "NX300", 5568, 3714, 12, 32770, "Samsung NX300: 5536 x 3696 at 0 0 of 5568 x 3714, grbg, 12 Samsung, XYZ 7557 1777, sRGB 1.555 -0.334, daylight 2.59336 0.946619 1.47907 0, strips at 600", {longs(40976, {600})}, 1000);
        size("Leaf", {}, 3144, 2060, 16, 1, "Leaf Cantare: 3072 x 2048 at 32 6 of 3144 x 2060, grbg, 16 words, white 16383, balance 2 1 1.5 0", balance);
        size("Leaf", "Valeo 11", 2060, 3144, 16, 1, "Leaf Valeo 11: 2048 x 3072 at 6 32 of 2060 x 3144, no mosaic, 16 words, white 16383, balance 2 1 1.5 0", balance);
        size("Panasonic", "X", 700, 480, 10, 1, "Panasonic X: 700 x 452 at 0 0 of 700 x 480, gbrg, 10 words, form 4, zeros are dead 1", {shorts(6, {440})});
        size("EASTMAN KODAK COMPANY", "EasyShare Z980", 3684, 2734, 16, 1, "Kodak EasyShare Z980: 3684 x 2734, 16 packed, from 86016, white 4095, XYZ 11313 2398, sRGB 1.612 -0.489, daylight 1.66812 0.939126 1.51797 0");
        size("EASTMAN KODAK COMPANY", "DCS760C", 3072, 2048, 12, 65000, "Kodak DCS760C: 3072 x 2048, no mosaic, 12 Kodak RGB, white 3500, XYZ 16623 274, sRGB 1.591 -0.063, daylight 1.2572 0.985621 1.77573 0", {shorts(262, {2})});
        size("EASTMAN KODAK COMPANY", "DCS720 FILE VERSION 3", 2048, 1536, 12, 65000, "Kodak DCS720: 2048 x 1536, no mosaic, 12 Kodak YCbCr", {shorts(262, {6})});
        size("Kodak", "SCIENCE DC25", 500, 240, 8, 1, "Kodak DC25: 249 x 242 at 1 1 of 256 x 244, 8d8d8d8d, 8 bytes, from 15424, colours 4, aspect 1.29585, XYZ 0 0, sRGB 2.25 0.75, daylight 1 1.179 1.209 1.036");
        size("Kodak", "SCIENCE DC50", 800, 512, 8, 1, "Kodak DC50: 768 x 512 at 0 0 of 800 x 512, grbg, 8 RADC, from 19712, XYZ 21392 1427, sRGB 1.762 -0.337, daylight 0.906736 1.01575 0.952345 0");
        size("Kodak", "SCIENCE DC120", 900, 976, 8, 1, "Kodak DC120: 848 x 976 at 0 0 of 900 x 976, grbg, 8 DC120, aspect 1.53459");
        size("Kodak", "DC120", 900, 976, 8, 7, "Kodak DC120: no Kodak's lossy JPEG");
        size("Rollei", "X", 1316, 1032, 12, 1, "Rollei X: 1316 x 1032, 12 packed");
        size("RICOH IMAGING COMPANY, LTD.  ", "PENTAX K-3  ", 6080, 4032, 14, 65535, "Pentax K-3: 6040 x 4032 at 4 0 of 6080 x 4032, 14 Pentax, usual black 1, white 15868, XYZ 7415 2157, sRGB 1.67 -0.468, daylight 2.37494 0.927732 1.22598 0");
        for (const auto &[model, width, height, expected] : {std::tuple("X", 3936, 2600, "Foo X: 3936 x 2600, 12 packed"), std::tuple("X", 4000, 2624, "Foo X: 4000 x 2624, 12 packed"), std::tuple("Y", 4000, 3014, "Foo Y: 4000 x 3014, 12 packed")})
            size("Foo", model, width, height, 12, 1, expected);
        size("Foo", "one and a half bytes", 640, 480, 12, 1, "Foo one and a half bytes: 640 x 480, 12 packed", {}, 640 * 480 * 3 / 2);
        size("Foo", "ordinary picture", 640, 480, 8, 1, "Foo ordinary picture");
        size("Foo", "X 16", 640, 480, 16, 1, "Sarnoff X 16: 640 x 480, 16 words, white 4095", {longs(400, {1})});
        field("Panasonic", {shorts(280, {1})}, "Panasonic X: 640 x 480, gbrg, 12 packed, zeros are dead 1");
        field("SONY", {shorts(28672, {3})}, "Sony X: 640 x 480, 12 packed");
        field("SONY", {shorts(29459, {500, 1024, 300, 1000})}, "Sony X: 640 x 480, 12 packed, balance 1024 500 300 1000");
        field("NIKON CORPORATION", {shorts(17, {512, 1}), longs(18, {384})}, "Nikon X: 640 x 480, 12 packed");
        field("Foo", {shorts(34306, {0, 4096, 4096, 4096})}, "Foo X: 640 x 480, 12 packed");
        field("Foo", {longs(50717, {5000})}, "Foo X: 640 x 480, 12 packed, white 5000");
        field("Foo", {shorts(291, {0, 10, 20, 400})}, "Foo X: 640 x 480, 12 packed, white 400, curve 400 400");
        field("Foo", {shorts(33421, {6, 2}), grbgCells[1]}, "Foo X: 640 x 480, grbg, 12 packed");
        field("Foo", {TiffWriter::numbers(33422, TiffWriter::Byte, {4, 3, 5, 4})}, "Foo X: 640 x 480, grbg, 12 packed");
        field("Foo", {TiffWriter::block(46279, Sheet(400).put(78, {70, 60, 3, 3, 5, 7}))}, "Foo X: 640 x 480, 12 packed");
        TiffWriter inner;
        field("Foo", {TiffWriter::block(50459, inner.finish(inner.directory({shorts(23, {320})})))}, "Foo X: 640 x 480, 12 packed, white 65535, ISO 320");
        field("", {version, shorts(262, {32803})}, "DNG X: 640 x 480, no mosaic, 12 DNG, colours 1");
        field("Foo", {version, shorts(262, {34892}), shorts(277, {3}), longs(50714, {60, 61, 62})}, "Foo X: 640 x 480, no mosaic, 12 DNG, samples 3, blacks 60 61 62 0");
        // The calibration by itself has the diagonal 1.1, 0.9 and 0.8, whose inverses are the
        // daylight factors 0.909091, 1.11111 and 1.25. An aspect of 100 isn't reported, whereas
        // 1.5 above is.
        field("Foo", {version, shorts(262, {32803}), TiffWriter::numbers(50723, TiffWriter::SRational, {11, 10, 0, 1, 0, 1, 0, 1, 9, 10, 0, 1, 0, 1, 0, 1, 8, 10}), TiffWriter::numbers(50718, TiffWriter::Rational, {100, 1, 1, 1})}, "Foo X: 640 x 480, no mosaic, 12 DNG, colours 1, daylight 0.909091 1.11111 1.25 0");

        // Smaller pictures beside the raw one
        for (const auto &[make, bits, compression, kind, expected] : {std::tuple("Foo", 8, 1, 2, "Foo X: 640 x 480, 12 packed, turned 5, thumbnail 5000 700 of 160 x 120, kind 1 0"), std::tuple("Imacon", 16, 1, 2, "Imacon X: 640 x 480, 12 packed, turned 5, thumbnail 5000 700 of 160 x 120, kind 2 0"), std::tuple("Kodak", 16, 1, 2, "Kodak X: 640 x 480, grbg, 12 packed, turned 5, thumbnail 5000 700 of 160 x 120, kind 0 37"),
                                                                      std::tuple("Kodak", 8, 65000, 6, "Kodak X: 640 x 480, grbg, 12 packed, turned 5, thumbnail 5000 700 of 160 x 120, kind 0 35"), std::tuple("Kodak", 8, 65000, 2, "Kodak X: 640 x 480, grbg, 12 packed, turned 5, thumbnail 5000 700 of 160 x 120, kind 0 34"), std::tuple("Foo", 8, 0, 2, "Foo X: 640 x 480, 12 packed, turned 5, thumbnail 5000 700 of 160 x 120, kind 4 0")}) {
            TiffWriter tiff;
            // The preview has to be written first, because the raw directory needs its position as
            // the link to the next directory. The raw directory has no orientation, so the turn
            // comes from the preview, where 8 becomes "turned 5". The kind in the expected line
            // depends on the maker and on the bits, compression and interpretation given here.
            const std::uint32_t preview = tiff.directory({longs(256, {160}), longs(257, {120}), shorts(258, {bits, bits, bits}), shorts(259, {compression}), shorts(262, {kind}),
                                                          longs(273, {5000}), shorts(274, {8}), longs(279, {700})});
            const std::uint32_t raw = tiff.directory({longs(256, {640}), longs(257, {480}), shorts(258, {12}), shorts(259, {1}), shorts(262, {32803}), TiffWriter::text(271, make),
                                                      TiffWriter::text(272, "X"), longs(273, {4096}), shorts(277, {1})}, preview);
            row((std::string("preview of ") + make + ' ' + std::to_string(bits) + ' ' + std::to_string(compression) + ' ' + std::to_string(kind)).c_str(), tiff.finish(raw, 8192), expected);
        }
        TiffWriter tiff;
        // The directory gives neither size nor bits, so they have to come from the JPEG at 1024.
        // {12, 2} stands for 12 bits and two samples. The 60000 bytes leave room for the JPEG that
        // is copied in.
        Data jpeg = tiff.finish(tiff.directory({TiffWriter::text(271, "Foo"), TiffWriter::text(272, "X"), longs(273, {1024})}), 60000);
        std::ranges::copy(RawWriter::losslessJpeg(RawWriter::noisyMosaic(80, 60, 12), {12, 2}), jpeg.begin() + 1024);
        row("a JPEG says the rest", jpeg, "Foo X: 80 x 60, 12 lossless JPEG, from 1024, samples 2");
        // Finds FF DA, the start of the scan. With two components the header has 2 bytes of
        // marker, 2 of length, 1 for the number of components, 4 for the components and 2 for the
        // predictor and the spectral end, so byte 11 holds the point transform. 12 - 2 = 10 bits
        // remain. The row above has already copied the unchanged file.
        const auto scan = std::ranges::search(jpeg, std::array<std::uint8_t, 2>{0xff, 0xda}).begin();
        scan[11] = 2; // the point transform removes the last two bits
        row("a JPEG of fewer bits", jpeg, "Foo X: 80 x 60, 10 lossless JPEG, from 1024, samples 2");
    }
    void placesPictures() { compare(); }

    /// Cameras that are recognised by name, number or frame size, with a line for each.
    void knowsAllCameras()
    {
        // The lines are collected in the order of the decoder's tables and of the lists below. An
        // entry that is inserted or moved there needs its expected line at the same place.
        QStringList found;
        // Shortens the line to the facts a section is about. section(": ", 1) removes the camera's
        // name, then the facts are split at the commas and filtered: with "^XYZ" just "XYZ 6844
        // 1772" is left. Otherwise unrelated facts would have to be repeated in these lists.
        const auto add = [&found](const QString &name, const Identity &id, const char *facts) {
            found << name + ": " + told(id).section(": ", 1).split(", ").filter(QRegularExpression(facts)).join(", ");
        };
        // Takes each size from the table that the decoder exports, so the expected lines show the
        // margins that belong to it. The pattern keeps sizes, masked areas and mosaics.
        for (const CanonFrame &frame : canon_frames)
            add("Canon", identifyBytes(makerFile("Canon", "X", frame.rawWidth, frame.rawHeight, 12, 6)), " x |^masked|^[bgr]{4}$");
        // Field 6 holds 32 rows fewer than the raw frame. Where no other margin intervenes, 12 are
        // added again, as in 1743 - 32 + 12 = 1723.
        for (const PanasonicFrame &frame : panasonic_frames)
            add("Panasonic", identifyBytes(makerFile("Panasonic", "X", frame.rawWidth, frame.rawHeight, 12, 1, {}, {shorts(6, {frame.rawHeight - 32}), shorts(9, {1})})), " x |^[bgr]{4}$");
        // These models get the same frame of 4000 x 3000, so that the lines show what each rule
        // takes away: 3996 x 2997 means 4 columns and 3 rows. The last model remains whole.
        for (const char *const model : {"D40", "D40X", "D50", "D60", "D70s", "D80", "D3000", "D3", "D3S", "D700", "D3100", "D5000", "D90", "D5100", "D7000", "COOLPIX A",
                                        "D3200", "D600", "D610", "D800E", "D4", "Df", "D200", "D2Hs", "D300S", "1 V1", "D7100"})
            add(QString("Nikon ") + model, identifyBytes(makerFile("NIKON CORPORATION", std::string("NIKON ") + model, 4000, 3000, 12, 34713)), " x ");
        // The highest bit is set in addition to the model's number. The line is named after the
        // number in hexadecimal, and the colours are chosen by it, since the model name "X" says
        // nothing.
        for (const CanonModel &model : canon_model_ids)
            add(QString("Canon %1").arg(model.id, 0, 16), identifyBytes(makerFile("Canon", "X", 640, 480, 12, 6, bareNote({longs(0x10, {0x80000000 + model.id})}))), "^XYZ");
        // The value of each word of the colour data is its position.
        for (const auto &[count, version] : {std::pair(582, 1), {653, 1}, {796, 1}, {702, 4}, {1227, 5}, {1250, 6}, {1251, 7}, {1337, 6}, {1338, 7}, {1346, 9}, {5120, -3}, {5120, -4}, {1273, 10},
                                             {1275, 10}, {1312, 10}, {1313, 10}, {1316, 10}, {1506, 11}, {1353, 14}, {1560, 12}, {1592, 15}, {1602, 13}, {1602, 16}, {1506, 10}}) {
            // The number of words and the version in the first word decide together where levels
            // and factors are, so some counts occur with two versions and some versions with
            // several counts. For the last two pairs just the balance is expected.
            std::vector<std::int64_t> words(std::size_t(count), 0);
            std::iota(words.begin(), words.end(), 0);
            // Must come after iota(), which would overwrite it with 0. The expected numbers are
            // positions: "balance 63 64 66 65" means that red, green, green and blue are the words
            // 63 to 66, with the last two exchanged in the report.
            words[0] = version;
            add(QString("Canon %1 %2").arg(count).arg(version), identifyBytes(makerFile("Canon", "X", 640, 480, 12, 6, bareNote({shorts(0x4001, words)}))), "^blacks|^white|^balance");
        }
        QCOMPARE(found, lines(R"(
            Canon: 1896 x 1416 at 0 0 of 1944 x 1416
            Canon: 2088 x 1550 at 4 8 of 2144 x 1560, masked 0 0 0 -25
            Canon: 2176 x 1448 at 48 6 of 2224 x 1456
            Canon: 2312 x 1720 at 12 6 of 2376 x 1728
            Canon: 2616 x 1960 at 12 6 of 2672 x 1968
            Canon: 3088 x 2056 at 64 12 of 3152 x 2068, masked 0 16 0 0
            Canon: 3112 x 2328 at 44 12 of 3160 x 2344
            Canon: 3288 x 2472 at 4 6 of 3344 x 2484
            Canon: 3474 x 2314 at 42 14 of 3516 x 2328
            Canon: 3522 x 2348 at 74 12 of 3596 x 2360
            Canon: 3684 x 2760 at 52 12 of 3744 x 2784
            Canon: 3908 x 2602 at 30 18 of 3944 x 2622
            Canon: 3906 x 2602 at 42 18 of 3948 x 2622
            Canon: 3908 x 2600 at 76 20 of 3984 x 2622, masked 0 14 0 0
            Canon: 4032 x 3024 at 48 12 of 4104 x 3048
            Canon: 4112 x 2176 at 4 2 of 4116 x 2178
            Canon: 3960 x 2760 at 192 12 of 4152 x 2772
            Canon: 4048 x 3048 at 104 11 of 4160 x 3124
            Canon: 4072 x 3045 at 96 17 of 4176 x 3062, gbrg, masked 0 0 0 -16, masked 0 0 0 -7
            Canon: 4072 x 3045 at 96 17 of 4192 x 3062, gbrg, masked 0 0 0 -16
            Canon: 4290 x 2856 at 22 18 of 4312 x 2876
            Canon: 4290 x 2856 at 62 18 of 4352 x 2874
            Canon: 4386 x 2920 at 90 34 of 4476 x 2954
            Canon: 4432 x 3326 at 12 10 of 4480 x 3348, gbrg, masked 0 0 0 -18
            Canon: 4400 x 3316 at 80 50 of 4480 x 3366
            Canon: 4404 x 3316 at 80 50 of 4496 x 3366
            Canon: 4770 x 3178 at 62 26 of 4832 x 3204
            Canon: 4770 x 3177 at 62 51 of 4832 x 3228
            Canon: 5010 x 3336 at 98 13 of 5108 x 3349
            Canon: 4916 x 3273 at 142 45 of 5120 x 3318
            Canon: 5208 x 3476 at 72 52 of 5280 x 3528
            Canon: 5202 x 3465 at 142 51 of 5344 x 3516
            Canon: 5218 x 3482 at 126 100 of 5344 x 3584
            Canon: 5202 x 3465 at 158 51 of 5360 x 3516
            Canon: 5496 x 3670 at 72 38 of 5568 x 3708
            Canon: 5640 x 3752 at 62 20 of 5712 x 3774
            Canon: 5634 x 3753 at 158 51 of 5792 x 3804
            Canon: 5796 x 3870 at 122 80 of 5920 x 3950
            Panasonic: 3124 x 1723 at 4 0 of 3130 x 1743
            Panasonic: 3124 x 2035 at 4 0 of 3130 x 2055
            Panasonic: 3124 x 2299 at 4 0 of 3130 x 2319
            Panasonic: 3128 x 2103 at 18 0 of 3170 x 2103
            Panasonic: 3128 x 2326 at 18 13 of 3170 x 2367, gbrg
            Panasonic: 3176 x 2347 at 0 0 of 3177 x 2367
            Panasonic: 3303 x 2438 at 0 0 of 3304 x 2458
            Panasonic: 3321 x 2443 at 9 0 of 3330 x 2463, grbg
            Panasonic: 3313 x 2463 at 9 0 of 3330 x 2479, grbg
            Panasonic: 3326 x 1899 at 15 0 of 3370 x 1899, grbg
            Panasonic: 3326 x 2235 at 15 0 of 3370 x 2235, grbg
            Panasonic: 3326 x 2470 at 15 10 of 3370 x 2511, grbg
            Panasonic: 3682 x 2728 at 3 0 of 3690 x 2751, grbg
            Panasonic: 3707 x 2731 at 0 0 of 3710 x 2751
            Panasonic: 3724 x 2428 at 0 0 of 3724 x 2450
            Panasonic: 3726 x 2486 at 17 0 of 3770 x 2487, grbg
            Panasonic: 3726 x 2760 at 17 15 of 3770 x 2799, bggr
            Panasonic: 3874 x 2150 at 6 0 of 3880 x 2170
            Panasonic: 4060 x 2996 at 0 0 of 4060 x 3018
            Panasonic: 4282 x 2370 at 3 0 of 4290 x 2391, grbg
            Panasonic: 4286 x 2400 at 17 15 of 4330 x 2439, bggr
            Panasonic: 4505 x 2938 at 0 0 of 4508 x 2962
            Panasonic: 4505 x 3304 at 0 0 of 4508 x 3330
            Nikon D40: 3999 x 3000 at 0 0 of 4000 x 3000
            Nikon D40X: 3996 x 2997 at 0 0 of 4000 x 3000
            Nikon D50: 3999 x 3000 at 0 0 of 4000 x 3000
            Nikon D60: 3996 x 2997 at 0 0 of 4000 x 3000
            Nikon D70s: 3999 x 3000 at 0 0 of 4000 x 3000
            Nikon D80: 3996 x 2997 at 0 0 of 4000 x 3000
            Nikon D3000: 3996 x 2997 at 0 0 of 4000 x 3000
            Nikon D3: 3996 x 3000 at 2 0 of 4000 x 3000
            Nikon D3S: 3996 x 3000 at 2 0 of 4000 x 3000
            Nikon D700: 3996 x 3000 at 2 0 of 4000 x 3000
            Nikon D3100: 3972 x 3000 at 6 0 of 4000 x 3000
            Nikon D5000: 3958 x 3000 at 0 0 of 4000 x 3000
            Nikon D90: 3958 x 3000 at 0 0 of 4000 x 3000
            Nikon D5100: 3956 x 3000 at 0 0 of 4000 x 3000
            Nikon D7000: 3956 x 3000 at 0 0 of 4000 x 3000
            Nikon COOLPIX A: 3956 x 3000 at 0 0 of 4000 x 3000
            Nikon D3200: 3954 x 3000 at 0 0 of 4000 x 3000
            Nikon D600: 3954 x 3000 at 0 0 of 4000 x 3000
            Nikon D610: 3954 x 3000 at 0 0 of 4000 x 3000
            Nikon D800E: 3954 x 3000 at 0 0 of 4000 x 3000
            Nikon D4: 3948 x 3000 at 2 0 of 4000 x 3000
            Nikon Df: 3948 x 3000 at 2 0 of 4000 x 3000
            Nikon D200: 3996 x 3000 at 1 0 of 4000 x 3000
            Nikon D2Hs: 3986 x 3000 at 6 0 of 4000 x 3000
            Nikon D300S: 3968 x 3000 at 0 0 of 4000 x 3000
            Nikon 1 V1: 4000 x 2998 at 0 0 of 4000 x 3000
            Nikon D7100: 4000 x 3000
            Canon 168: XYZ 8197 3178
            Canon 1: XYZ 6806 4236
            Canon 175: XYZ 6599 2234
            Canon 174: XYZ 6264 1919
            Canon 234: XYZ 6257 1904
            Canon 232: XYZ 6240 1938
            Canon 190: XYZ 6071 2553
            Canon 169: XYZ 6291 1858
            Canon 261: XYZ 4920 3178
            Canon 281: XYZ 6014 1824
            Canon 287: XYZ 6719 2129
            Canon 167: XYZ 3925 3945
            Canon 325: XYZ 7034 1994
            Canon 170: XYZ 8197 3178
            Canon 188: XYZ 6517 1771
            Canon 176: XYZ 5784 2681
            Canon 215: XYZ 5859 1887
            Canon 189: XYZ 6018 1719
            Canon 324: XYZ 6847 2488
            Canon 236: XYZ 7054 1414
            Canon 269: XYZ 6847 2488
            Canon 252: XYZ 4763 3276
            Canon 213: XYZ 6347 2131
            Canon 270: XYZ 6941 1540
            Canon 218: XYZ 4716 1937
            Canon 286: XYZ 6461 1944
            Canon 285: XYZ 6722 2162
            Canon 301: XYZ 6602 2039
            Canon 302: XYZ 7034 1994
            Canon 326: XYZ 6602 2039
            Canon 250: XYZ 6844 1772
            Canon 254: XYZ 6771 1437
            Canon 288: XYZ 6444 2016
            Canon 327: XYZ 6461 1944
            Canon 346: XYZ 6602 2039
            Canon 582 1: balance 25 26 28 27
            Canon 653 1: balance 34 35 37 36
            Canon 796 1: blacks 196 197 199 198, balance 63 64 66 65
            Canon 702 4: blacks 692 693 695 694, white 697, balance 63 64 66 65
            Canon 1227 5: blacks 692 693 695 694, white 697, balance 63 64 66 65
            Canon 1250 6: blacks 715 716 718 717, white 720, balance 63 64 66 65
            Canon 1251 7: blacks 715 716 718 717, white 720, balance 63 64 66 65
            Canon 1337 6: blacks 715 716 718 717, white 720, balance 63 64 66 65
            Canon 1338 7: blacks 715 716 718 717, white 720, balance 63 64 66 65
            Canon 1346 9: blacks 719 720 722 721, white 724, balance 63 64 66 65
            Canon 5120 -3: blacks 264 265 267 266, balance 71 72 74 73
            Canon 5120 -4: blacks 333 334 336 335, white 1386, balance 71 72 74 73
            Canon 1273 10: blacks 479 480 482 481, white 484, balance 63 64 66 65
            Canon 1275 10: blacks 479 480 482 481, white 484, balance 63 64 66 65
            Canon 1312 10: blacks 504 505 507 506, white 509, balance 63 64 66 65
            Canon 1313 10: blacks 504 505 507 506, white 509, balance 63 64 66 65
            Canon 1316 10: blacks 504 505 507 506, white 509, balance 63 64 66 65
            Canon 1506 11: blacks 728 729 731 730, white 733, balance 63 64 66 65
            Canon 1353 14: blacks 556 557 559 558, white 561, balance 63 64 66 65
            Canon 1560 12: blacks 778 779 781 780, white 783, balance 63 64 66 65
            Canon 1592 15: blacks 778 779 781 780, white 783, balance 63 64 66 65
            Canon 1602 13: blacks 778 779 781 780, white 783, balance 63 64 66 65
            Canon 1602 16: balance 63 64 66 65
            Canon 1506 10: balance 63 64 66 65
        )"));

        // Colours and levels of all other cameras, by maker. The checksums only detect changes.
        std::map<QString, std::pair<int, std::uint32_t>> makers;
        // Forms one checksum per maker over the whole colour table, which covers the cameras
        // without repeating their numbers here. The maker is the first word of the names.
        for (const CameraColours &camera : std::span(camera_colors, camera_colors_count)) {
            auto &[count, sum] = makers[QString(camera.names).section(' ', 0, 0)];
            ++count;
            // The steps of the FNV-1a hash, starting from 0: exclusive or, then multiplication by
            // the 32-bit prime, modulo 2^32. The result depends on the order, so moving a camera
            // among others of its maker changes it too.
            const auto take = [&sum = sum](int value) { sum = (sum ^ std::uint32_t(value)) * 16777619u; };
            std::for_each_n(camera.names, std::strlen(camera.names), take);
            take(camera.black), take(camera.white);
            std::ranges::for_each(camera.matrix, take);
        }
        found.clear();
        // The map is sorted by name, so the lines come out in that order whatever the order of the
        // table. The first number counts the cameras and the second is the checksum in
        // hexadecimal: a new camera changes the count, a corrected level just the checksum.
        for (const auto &[maker, sum] : makers)
            found << QString("%1 %2 %3").arg(maker).arg(sum.first).arg(sum.second, 0, 16);
        QCOMPARE(found, lines(R"(
            AgfaPhoto 1 8d4226d7
            Apple 1 7c2c1f60
            Canon 108 71948028
            Casio 1 e872c62
            Epson 3 f8450c9d
            Fujifilm 80 5fa0bea0
            GITUP 2 87461788
            Hasselblad 10 9ec5662f
            Kodak 14 a980e7d5
            Leaf 6 4bed339c
            Leica 14 e9bfddb5
            Mamiya 1 f4e67fe2
            Micron 1 f7334309
            Minolta 9 c3e07a71
            Nikon 96 357e288d
            Olympus 65 44a77fd8
            Panasonic 76 c1af62ea
            Paralenz 1 b29f8200
            Pentax 33 4e69ef1d
            Phase 7 b836d04d
            Samsung 22 dd01f7d4
            Sinar 2 c4598e9f
            Sjcam 1 8cd6218b
            Sony 95 9e2fdb5d
        )"));
    }

    void readsMakerNotes_data()
    {
        QTest::addColumn<QByteArray>("file");
        QTest::addColumn<QString>("expected");
        // The row carries the model's name, which in many rows also selects the rule to be tested.
        // The note lies at byte 8 of the file, so a position that counts from the note is reported
        // 8 higher.
        const auto note = [](std::string_view make, std::string_view model, const Data &note, const char *expected) {
            row(std::string(model).c_str(), makerFile(make, model, 640, 480, 12, 1, note), expected);
        };

        // Shooting data in words, and the selected white balance preset
        std::vector<std::int64_t> shot(27), presets(32);
        // Time and aperture are stored as logarithms: 224 / 32 = 7 gives 2^-7 = 0.0078125 s, and
        // 256 / 64 = 4 gives 2^4 = f 16. 192 leads to ISO 200. Word 7 selects the white balance
        // preset, and word 9 is the number 17 in the line.
        shot[2] = 192, shot[4] = 256, shot[5] = 224, shot[7] = 1, shot[9] = 17;
        // The values are 100 plus their position, so the balance 124 125 126 tells that words 24
        // to 26 were read.
        std::iota(presets.begin(), presets.end(), 100);
        note("Canon", "Canon shot", bareNote({shorts(4, shot), shorts(0xa4, presets), longs(0x10, {0x80000218})}),
             "Canon shot: 640 x 480, 12 packed, white 3900, XYZ 4716 1937, sRGB 2.068 -0.327, daylight 2.39138 0.929156 1.28925 0, balance 124 125 126 0, ISO 200, s 0.0078125, f 16, number 17, camera 2147484184");
        note("Canon", "Canon preset", bareNote({shorts(4, shot), Field{0x29, TiffWriter::Byte, 64, Sheet(64).put(40, {256, 500, 300, 257})}}),
             "Canon preset: 640 x 480, 12 packed, balance 500 256 300 257, ISO 200, s 0.0078125, f 16, number 17");
        std::vector<std::int64_t> colours(1312);
        // Word 0 is the version, 10. With 1312 words the factors are at 63 to 66, the black levels
        // at 504 to 507 (0x1f8 to 0x1fb) and the white level at 509 (0x1fd), as the list in
        // knowsAllCameras() says for this pair.
        colours[0] = 10, colours[63] = 2000, colours[64] = 1024, colours[65] = 1025, colours[66] = 1500;
        colours[0x1f8] = 511, colours[0x1f9] = 512, colours[0x1fa] = 513, colours[0x1fb] = 514, colours[0x1fd] = 3500;
        note("Canon", "Canon colours", bareNote({shorts(0x4001, colours)}),
             "Canon colours: 640 x 480, 12 packed, blacks 511 512 514 513, white 3500, balance 2000 1024 1500 1025");

        // 10 bytes of head are followed by a TIFF head of 8 bytes, from which the offsets count.
        // That is why the directory is at 8 although 18 bytes precede it in the note.
        const auto nikon = [](const std::vector<Field> &fields) { return headedNote("Nikon\0\2\0\0\0II*\0\x08\0\0\0"sv, 8, fields); };
        // The block starts with four digits for the version, which decides where the factors are
        // and in which order. `at` counts from the start of the block, and the words have two
        // bytes.
        const auto version = [](std::string_view version, std::size_t at, const std::vector<std::uint32_t> &words) {
            return TiffWriter::block(0x97, Sheet(400).put(0, version).put(at, words, 2));
        };
        note("NIKON CORPORATION", "NIKON ratios", nikon({shorts(2, {0, 800}), TiffWriter::numbers(0xc, TiffWriter::Rational, {2, 1, 3, 2, 1, 1, 1, 1})}),
             "Nikon ratios: 640 x 480, 12 packed, balance 2 1 1.5 0, ISO 800");
        // This row and the next two store the same factors in three orders: red, blue, green,
        // green at 72; red, green, green, blue at 10; and red, green, blue, green at 20. The
        // expected balance is the same.
        note("NIKON CORPORATION", "NIKON 100", nikon({version("0100", 72, {500, 300, 256, 257})}),
             "Nikon 100: 640 x 480, 12 packed, balance 500 256 300 257");
        note("NIKON CORPORATION", "NIKON 102", nikon({version("0102", 10, {500, 256, 257, 300})}),
             "Nikon 102: 640 x 480, 12 packed, balance 500 256 300 257");
        note("NIKON CORPORATION", "NIKON 103", nikon({version("0103", 20, {500, 256, 300, 257})}),
             "Nikon 103: 640 x 480, 12 packed, balance 500 256 300 257");
        for (const auto &[name, number, place, expected] : {std::tuple("NIKON 204", "0204", 284 + 6,
             "Nikon 204: 640 x 480, 12 packed, balance 500 256 300 257"), std::tuple("NIKON 205", "0205", 4 + 14,
                  "Nikon 205: 640 x 480, 12 packed, balance 500 256 300 257")}) {
            // The factors are at byte 6 of the scrambled stretch in one version and at byte 14 in
            // the other. The stretch starts at 284 or at 4 and has 324 bytes, so the block needs
            // 284 + 324. The version in the first four bytes stays readable, since it has to be
            // known before unscrambling.
            Data block = Sheet(284 + 324).put(0, number).put(std::size_t(place), {500, 256, 257, 300}, 2);
            // Applied to plain data the same function scrambles, because doing it twice restores
            // the bytes. The two numbers must agree with those in the fields 0x1d and 0xa7 of the
            // note, from which the stretch is unscrambled again.
            unscrambleNikon(std::span(block).subspan(place < 284 ? 4 : 284, 324), 1234567, 4321);
            note("NIKON CORPORATION", name, nikon({TiffWriter::text(0x1d, "1234567"), TiffWriter::block(0x97, block), longs(0xa7, {4321})}), expected);
        }
        note("NIKON", "E8800", nikon({TiffWriter::block(0x14, Sheet(2560, true).put(1248, {512, 384}, 2))}),
             "Nikon E8800: 640 x 480, 12 packed, form 2, XYZ 7971 1520, sRGB 1.53 -0.348, daylight 2.34299 0.919071 1.18556 0, balance 2 1 1.5 0");
        // The two greens are added and the others multiplied by 4: 512 + 513 = 1025, 500 * 4 =
        // 2000 and 300 * 4 = 1200. The next row has the same numbers at 1556, behind a longer
        // mark.
        note("NIKON", "COOLPIX P6000", nikon({TiffWriter::block(0x14, Sheet(100).put(0, "NRW ").put(56, {500, 512, 513, 300}))}),
             "Nikon COOLPIX P6000: 640 x 480, 12 packed, form 24, XYZ 9698 968, sRGB 1.528 -0.371, daylight 2.05956 0.935513 1.54123 0, balance 2000 1025 1200 0");
        note("NIKON", "COOLPIX P7000", nikon({TiffWriter::block(0x14, Sheet(1600).put(0, "NRW 0100").put(1556, {500, 512, 513, 300}))}),
             "Nikon COOLPIX P7000: 640 x 480, 12 packed, form 24, XYZ 11432 1380, sRGB 1.609 -0.45, daylight 1.67308 0.941226 1.82529 0, balance 2000 1025 1200 0");
        // A chain of entries. The first is at 22, its length of 8 stands 18 bytes later at 40, and
        // the next entry follows at 40 + 8 = 48. That one has its length at 66 and its value at
        // 70: 5, the turn in the expected line. The first entry is there to be skipped.
        note("NIKON CORPORATION", "NIKON edited", nikon({TiffWriter::block(0x0e01, Sheet(100).put(22, {7}).put(40, {8}).put(48, {0x76a43207}).put(66, {6}).put(70, {5}, 2))}),
             "Nikon edited: 640 x 480, 12 packed, turned 5");

        // Offsets count from the start of the file here: 8 bytes in front of the note and 6 of the
        // head make 14.
        const auto pentax = [](const std::vector<Field> &fields) { return headedNote("AOC\0II"sv, 14, fields); };
        note("PENTAX", "PENTAX K10D", pentax({shorts(0x200, {60, 61, 62, 63}), shorts(0x201, {9000, 8192, 8193, 12000}), longs(0x7e, {3900})}),
             "Pentax K10D: 640 x 480, 12 packed, blacks 60 61 63 62, white 3900, XYZ 9566 803, sRGB 1.634 -0.248, daylight 1.86749 0.938379 0.944119 0, small pictures by 22593 20480 16724 20037, balance 9000 8192 12000 8193");
        note("PENTAX", "PENTAX Optio S", pentax({shorts(0x1b, {384}), shorts(0x1c, {512})}),
             "Pentax Optio S: 640 x 480, 12 packed, balance 2 1 1.5 0");

        const auto olympus = [](const std::vector<Field> &fields) { return headedNote("OLYMPUS\0II\3\0"sv, 12, fields); };
        note("OLYMPUS", "E-1", olympus({shorts(0x1012, {64, 65, 66, 67}), shorts(0x1017, {512, 1}), shorts(0x1018, {384, 1})}),
             "Olympus E-1: 640 x 480, 12 packed, blacks 64 65 67 66, usual black 65, XYZ 11846 4122, sRGB 1.422 -0.128, daylight 1.83042 0.962946 0.94292 0, balance 2 1 1.5 0");
        // A directory inside a field of the note. Its offsets count from the start of the note,
        // where it follows 12 bytes of head, 2 for the number of entries, 12 for the single entry
        // and 4 for the link, at 30. A second field in the outer directory would move it by 12
        // bytes.
        const Data processing = bareNote({shorts(0x100, {500, 400}), shorts(0x600, {255, 256, 257, 258})}, 12 + 2 + 12 + 4);
        note("OLYMPUS", "E-3", olympus({TiffWriter::block(0x2040, processing)}),
             "Olympus E-3: 640 x 480, 12 packed, blacks 255 256 258 257, usual black 65, white 4015, XYZ 9487 2100, sRGB 1.517 -0.251, daylight 2.02921 0.940326 1.16185 0, balance 1.95313 1 1.5625 0");
        note("OLYMPUS", "E-10", headedNote("OLYMP\0\1\0"sv, 16, {shorts(0x1017, {512, 1}), shorts(0x1018, {384, 1}), shorts(0x200, {0, 0, 0})}),
             "Olympus E-10: 640 x 480, 12 packed, usual black 128, white 4092, XYZ 12745 2256, sRGB 1.443 -0.216, daylight 1.64693 0.95233 1.3146 0, balance 2 1 1.5 0, number 65536");
        note("OLYMPUS", "C8080WZ", olympus({TiffWriter::block(0x0e80, Sheet(256).put(48, {30000, 20000}, 2))}),
             "Olympus C8080WZ: 640 x 480, 12 packed, XYZ 8606 979, sRGB 1.524 -0.316, daylight 2.1898 0.923613 1.172 0, balance 250.682 1 136.745 0");

        // The black levels are subtracted from the factors: 9000 - 100, 4096 - 101, 4097 - 102 and
        // 6000 - 103. Offsets count from the start of the note, which begins with the directory,
        // hence the 0.
        note("SAMSUNG", "NX10", bareNote({longs(0xa021, {9000, 4096, 4097, 6000}), longs(0xa028, {100, 101, 102, 103})}, 0),
             "Samsung NX10: 640 x 480, 12 packed, XYZ 10332 2647, sRGB 1.536 -0.221, daylight 1.88166 0.953683 0.958553 0, balance 8900 3995 5897 3995");
        note("FUJIFILM", "FinePix E900", headedNote("FUJIFILM\x0c\0\0\0"sv, 12, {TiffWriter::block(0x2011, Sheet(4))}),
             "Fujifilm E900: 640 x 480, 12 packed, white 3968, XYZ 9183 2440, sRGB 1.57 -0.343, daylight 1.98872 0.927463 1.00767 0");
        note("CASIO", "EX-Z750", headedNote("QVC\0\0\0"sv, 14, {shorts(0x2011, {2, 1})}), "Casio EX-Z750: 640 x 480, 12 packed, balance 2 1 1 0");
        note("EPSON", "R-D1", headedNote("EPSON\0\1\0"sv, 16, {TiffWriter::block(0x0e80, Sheet(256).put(48, {30000, 20000}, 2))}),
             "Epson R-D1: 640 x 480, 12 packed, usual black 63, XYZ 6827 592, sRGB 1.586 -0.282, daylight 2.62206 0.926598 1.29836 0, balance 250.682 1 136.745 0");
        // Position and length of the preview are two plain numbers. In the next row the preview is
        // the field itself, 300 bytes at 26: behind 8 bytes of the file's head and 18 of a
        // directory with one entry.
        note("Minolta", "DiMAGE 7", bareNote({longs(0x88, {5000}), longs(0x89, {700})}),
             "Minolta DiMAGE 7: 640 x 480, 12 packed, white 3965, XYZ 9144 3019, sRGB 1.548 -0.329, daylight 2.07151 0.935086 1.09858 0, thumbnail 5000 700");
        note("Minolta", "DiMAGE E", bareNote({TiffWriter::block(0x81, Sheet(300))}), "Minolta DiMAGE E: 640 x 480, 12 packed, thumbnail 26 300");
        note("Panasonic", "DMC-FZ30", headedNote("Panasonic\0\0\0"sv, 20, {longs(8, {7})}),
             "Panasonic DMC-FZ30: 640 x 480, gbrg, 12 packed, white 3971, XYZ 10976 2071, sRGB 1.416 -0.329, daylight 1.93763 0.926265 1.0569 0, zeros are dead 1, number 7");
        // The camera notes its turn as a number at byte 140 of a block. 72 means none, 76 gives 6
        // and 82 gives 5. The file's own orientation field says 3 in these three rows, and none of
        // them reports it.
        for (const auto &[code, expected] : {std::pair(72,
             "Minolta DYNAX 5D: 640 x 480, 12 packed, XYZ 10284 882, sRGB 1.513 -0.266, daylight 1.88356 0.932768 1.36467 0"),
                                              std::pair(76, "Minolta DYNAX 5D: 640 x 480, 12 packed, XYZ 10284 882, sRGB 1.513 -0.266, daylight 1.88356 0.932768 1.36467 0, turned 6"),
                                              std::pair(82, "Minolta DYNAX 5D: 640 x 480, 12 packed, XYZ 10284 882, sRGB 1.513 -0.266, daylight 1.88356 0.932768 1.36467 0, turned 5")}) {
            Data info = Sheet(200).put(140, {std::uint32_t(code)}, 2);
            row(("DYNAX 5D " + std::to_string(code)).c_str(), makerFile("KONICA MINOLTA", "DYNAX 5D", 640, 480, 12, 1, bareNote({TiffWriter::block(4, info)}), {shorts(274, {3})}), expected);
        }
        note("Kodak", "P880", bareNote({TiffWriter::block(0xa1, Sheet(200).put(140, {3, 4, 5}))}),
             "Kodak P880: 640 x 480, grbg, 12 packed, balance 3 4 5 0");
        note("Minolta", "DiMAGE X", bareNote({longs(0x81, {4096})}), "Minolta DiMAGE X: 640 x 480, grbg, 12 packed");
        note("Foo", "named in the note", bareNote({TiffWriter::text(0x15, "Better name"), TiffWriter::text(7, "Firmware Version 1.2.3 and more")}),
             "Foo Better name: 640 x 480, 12 packed, also \"Firmware Version 1.2.3 and more\"");
        note("Canon", "Canon artist", bareNote({TiffWriter::text(9, "Somebody"), longs(0x10, {0x80000250})}),
             "Canon artist: 640 x 480, 12 packed, XYZ 6844 1772, sRGB 1.92 -0.512, daylight 2.18486 0.935831 1.25684 0, camera 2147484240, letters of a name 8");
        // As signed 16-bit numbers 65436 is -100 and 65500 is -36. In units of 1/256 the first
        // entry is 400 / 256 = 1.563 and the sixth 10 / 256 = 0.039, the two sRGB numbers in the
        // line. The block of 614 bytes has the factors at 176, the one of 734 bytes in the next
        // row at 148.
        note("OLYMPUS", "E-30", olympus({longs(0x401, {64, 65, 66, 67}), TiffWriter::block(0xf00, Sheet(614, true).put(176, {512, 384}, 2)),
                                         shorts(0x1011, {400, 65436, 0, 65500, 300, 10, 20, 65530, 350})}),
                                              "Olympus E-30: 640 x 480, 12 packed, blacks 64 65 67 66, usual black 65, white 4015, XYZ 8144 2542, sRGB 1.563 0.039, balance 2 1 1.5 0");
        note("OLYMPUS", "E-31", olympus({TiffWriter::block(0xf00, Sheet(734, true).put(148, {512, 384}, 2))}),
             "Olympus E-31: 640 x 480, 12 packed, usual black 65, white 4015, XYZ 9487 2100, sRGB 1.517 -0.251, daylight 2.02921 0.940326 1.16185 0, balance 2 1 1.5 0");
        // The position 5000 counts from the note, which lies at 8, so the thumbnail is expected at
        // 5008.
        const Data preview = bareNote({longs(257, {5000}), longs(258, {700})}, 12 + 2 + 12 + 4);
        note("OLYMPUS", "E-32", olympus({TiffWriter::block(0x2020, preview)}),
             "Olympus E-32: 640 x 480, 12 packed, usual black 65, white 4015, XYZ 9487 2100, sRGB 1.517 -0.251, daylight 2.02921 0.940326 1.16185 0, thumbnail 5008 700");
        // The field refers to a second directory at 5000, outside the note. It is copied there and
        // built with the same number, because its offsets count from the start of the file. The
        // preview's position 6000 is therefore reported unchanged.
        Data sony = makerFile("SONY", "DSLR-A900", 640, 480, 12, 1, headedNote("SONY DSC \0\0\0"sv, 20, {longs(0xb028, {5000})}));
        std::ranges::copy(bareNote({longs(136, {6000}), longs(137, {70})}, 5000), sony.begin() + 5000);
        row("SONY preview", sony,
             "Sony DSLR-A900: 640 x 480, 12 packed, usual black 130, XYZ 5209 1803, sRGB 1.781 -0.345, daylight 2.90133 0.918165 1.03229 0, thumbnail 6000 70");
        note("RICOH", "GR", headedNote("Ricoh\0\0\0"sv, 8, {TiffWriter::block(0x220, Data(9)), longs(8, {7})}),
             "Ricoh GR: 640 x 480, 12 packed, codes at 38 0, number 7");
        // The codes follow the head of the file, the head of the note and a directory of two
        // entries: 8 + 18 + 30 = 56. The thumbnail is the block behind them, 56 + 9 = 65.
        note("NIKON CORPORATION", "NIKON curve", nikon({TiffWriter::block(0x8c, Data(9)), TiffWriter::block(0x100, Data(300))}),
             "Nikon curve: 640 x 480, 12 packed, codes at 56 0, thumbnail 65 300");
        // Field 8 would be reported as "number 7" if the directory behind these heads were read,
        // so its absence is what the rows check.
        for (const std::string head : {"KDK", "VER", "IIII", "MMMM"}) // notes without a directory
            note("Foo", head, headedNote(head, 8, {longs(8, {7})}), ("Foo " + head + ": 640 x 480, 12 packed").c_str());
        // The same with a byte order that differs from the file's
        note("NIKON CORPORATION", "NIKON big-endian",
             Sheet(60, true).put(0, "Nikon\0\2\0\0\0MM\0*"sv).put(14, {8}).put(18, {1, 2, 3}, 2).put(24, {2}).put(28, {0, 800}, 2),
                  "Nikon big-endian: 640 x 480, 12 packed, ISO 800");
        // Written by hand as one entry: field 0x1017, type 3 for shorts, two of them, with the
        // values 512 and 1 in the entry itself because they fit its last four bytes. Without the
        // field for blue the third factor is 0.
        note("OLYMPUS", "big-endian", Sheet(60, true).put(0, "OLYMPUS\0MM\0\3"sv).put(12, {1, 0x1017, 3}, 2).put(18, {2}).put(22, {512, 1}, 2),
             "Olympus big-endian: 640 x 480, 12 packed, balance 2 1 0 0");
        const auto jpeg = RawWriter::losslessJpeg(RawWriter::noisyMosaic(40, 30, 8));
        Data shown = makerFile("Minolta", "DiMAGE 7i", 640, 480, 12, 1, bareNote({longs(0x88, {5000}), longs(0x89, {700})}));
        std::ranges::copy(jpeg, shown.begin() + 5000);
        row("the size of its preview", shown,
             "Minolta DiMAGE 7i: 640 x 480, 12 packed, white 3965, XYZ 10880 3092, sRGB 1.484 -0.356, daylight 1.84785 0.933476 1.12271 0, thumbnail 5000 700 of 40 x 30");
        // The camera names the first and last column and row to be shown, counted in the raw
        // frame. The line counts from the visible area at 158 51: 168 - 158 = 10 and 57 - 51 = 6.
        // The size includes both ends, 5343 - 168 + 1 = 5176 by 3500 - 57 + 1 = 3444.
        const Data frame = bareNote({shorts(0xe0, {34, 5360, 3516, 1, 1, 168, 57, 5343, 3500})});
        row("what the camera shows", makerFile("Canon", "Canon EOS 70D", 5360, 3516, 14, 6, frame),
             "Canon EOS 70D: 5202 x 3465 at 158 51 of 5360 x 3516, 14 lossless JPEG, shows 10 6 5176 3444, XYZ 7034 1994, sRGB 1.913 -0.422, daylight 2.09314 0.943072 1.34152 0");
        // Puts the fields into an Exif directory, to which field 34665 of the main directory
        // refers. It is written first, since its position has to be known for that field.
        const auto shooting = [](std::string_view make, std::string_view model, const std::vector<Field> &fields, const char *expected) {
            TiffWriter tiff;
            const std::uint32_t exif = tiff.directory(fields);
            row(("exposure of " + std::string(make)).c_str(),
                tiff.finish(tiff.directory({longs(256, {640}), longs(257, {480}), shorts(258, {12}), shorts(259, {1}), TiffWriter::text(271, make),
                                            TiffWriter::text(272, model), longs(273, {4096}), shorts(277, {1}), longs(34665, {exif})}), 8192), expected);
        };
        const auto ratio = [](unsigned tag, std::int64_t a, std::int64_t b) { return TiffWriter::numbers(tag, TiffWriter::SRational, {a, b}); };
        shooting("Foo", "X", {ratio(33434, 1, 60), ratio(33437, 28, 10), shorts(34855, {320}), TiffWriter::text(36867, "2024:05:06 07:08:09"), ratio(37386, 35, 1)},
             "Foo X: 640 x 480, 12 packed, ISO 320, s 0.0166667, f 2.8, mm 35, 2024-05-06 07:08:09");
        // Exif can give time and aperture as logarithms to base 2: 5 means 1 / 32 = 0.03125 s, and
        // 4 means 2^(4 / 2) = f 4. The pattern block has four bytes for its size, then 1 2 0 1,
        // which is gbrg.
        shooting("OLYMPUS", "E-M5", {ratio(37377, 5, 1), ratio(37378, 4, 1), TiffWriter::block(41730, {2, 0, 2, 0, 1, 2, 0, 1})},
             "Olympus E-M5: 640 x 480, gbrg, 12 packed, usual black 255, XYZ 8380 1427, sRGB 1.705 -0.525, daylight 2.15559 0.934705 1.48111 0, s 0.03125, f 4");
        note("CASIO", "turned", bareNote({TiffWriter::block(0xd, Sheet(60).put(0, {0xaaaa, 1, 0xbbbb}, 2).put(6, {5, 257, 0, 1}))}),
             "Casio turned: 640 x 480, 12 packed, turned 6");

        // Fields with unexpected types or lengths change nothing
        note("Foo", "fields of other kinds", bareNote({shorts(2, {0, 800}), shorts(4, {1, 2, 192, 4, 256, 224, 7}), shorts(8, {7}), TiffWriter::text(9, "Somebody"), shorts(0xc, {2, 3, 4}),
                                                       shorts(0xd, {0xaaaa, 1, 0xbbbb, 5, 257, 0, 1}), shorts(0x10, {0x250}), shorts(0x14, {1, 2, 3}), longs(0x15, {0x41414141}),
                                                       shorts(0x38, {3, 4}), longs(0x7e, {3000}), shorts(0x88, {5000}), shorts(0x89, {700}), shorts(0x93, {13}), shorts(0xe0, {34, 640, 480, 1, 1, 10, 20, 600, 400}),
                                                       shorts(0x200, {1, 2}), shorts(0x201, {9000, 8192}), shorts(0x401, {64, 65, 66, 67}), longs(0x401, {64, 65}), shorts(0x1011, {400, 300}),
                                                       shorts(0x1012, {64, 65}), shorts(0x2011, {2, 1, 3})}), "Foo fields of other kinds: 640 x 480, 12 packed");
        note("NIKON CORPORATION", "NIKON others", nikon({longs(0x93, {13}), TiffWriter::block(0x14, Sheet(100).put(0, "???").put(56, {500, 512, 513, 300})), version("0100", 72, {500, 300, 256, 257}), longs(0xa7, {4321})}), "Nikon others: 640 x 480, 12 packed, balance 500 256 300 257");
        note("NIKON CORPORATION", "NIKON later codes", nikon({TiffWriter::block(0x96, Data(9))}), "Nikon later codes: 640 x 480, 12 packed, codes at 44 0");
        // The shooting data from above with values that mean "unknown". ISO, time and aperture
        // disappear from the line, while the number 17 stays.
        std::vector<std::int64_t> unknownShot = shot;
        unknownShot[2] = unknownShot[4] = 0x7fff, unknownShot[5] = 0xffff;
        note("Canon", "Canon unknown shot", bareNote({shorts(4, unknownShot)}), "Canon unknown shot: 640 x 480, 12 packed, number 17");
        // This camera number takes 8 columns on the left and 16 rows at the top away: 640 - 8 =
        // 632 and 480 - 16 = 464.
        note("Canon", "Canon border", bareNote({longs(0x10, {0x2700000})}), "Canon border: 632 x 464 at 8 16 of 640 x 480, 12 packed, camera 40894464");
        row("small picture with levels", makerFile("Canon", "Canon EOS 7D", 3872, 2592, 15, 6, bareNote({shorts(0x4001, colours)})), "Canon EOS 7D: 3866 x 2592 at 0 0 of 3872 x 2592, no mosaic, 15 sRAW, samples 3, white 16383, XYZ 6844 1772, sRGB 1.92 -0.512, daylight 2.18486 0.935831 1.25684 0, balance 2000 1024 1500 1025");
        note("PENTAX", "PENTAX K-S1", headedNote("PENTAX \0II"sv, 10, {shorts(0x201, {9000, 8192, 8193, 12000}), longs(0x7e, {3900})}), "Pentax K-S1: 640 x 480, 12 packed, usual black 32, white 3900, XYZ 8512 1288, sRGB 1.469 -0.445, daylight 2.48606 0.93343 1.37496 0, small pictures by 22593 20480 16724 20037, balance 9000 8192 12000 8193");
        row("K-x with a place", makerFile("PENTAX", "PENTAX K-x", 4352, 2868, 12, 1, pentax({shorts(0x38, {33, 20}), shorts(0x39, {4288, 2848})})), "Pentax K-x: 4309 x 2868 at 0 0 of 4352 x 2868, bggr, 12 packed, usual black 41, XYZ 8843 1234, sRGB 1.667 -0.443, daylight 2.04607 0.928268 1.1222 0");
        note("FUJIFILM", "FinePix", headedNote("FUJIFILM\x0c\0\0\0"sv, 12, {longs(8, {7}), TiffWriter::text(0x15, "FinePix Z")}), "Fujifilm Z: 640 x 480, 12 packed, number 7");
        note("LEICA", "LEICA X", headedNote("LEICA\0\0\0"sv, 8, {longs(8, {7})}), "Leica X: 640 x 480, gbrg, 12 packed, zeros are dead 1, number 7");
        note("OLYMPUS", "E-300", olympus({longs(0x88, {300}), longs(0x89, {70}), shorts(0x1012, {64, 65, 66, 67})}), "Olympus E-300: 620 x 480 at 0 0 of 640 x 480, 12 packed, blacks 64 65 67 66, usual black 63, XYZ 7828 4518, sRGB 1.914 -0.309, daylight 1.88669 0.946774 1.1179 0, thumbnail 308 70");
        row("E-300 in words", makerFile("OLYMPUS", "E-300", 3360, 2504, 16, 1, olympus({shorts(0x1012, {64, 65, 66, 67})}), {}, 1000), "Olympus E-300: 3340 x 2504 at 0 0 of 3360 x 2504, 12 words, form 4, usual black 63, XYZ 7828 4518, sRGB 1.914 -0.309, daylight 1.88669 0.946774 1.1179 0");
        note("OLYMPUS", "E-33", olympus({TiffWriter::block(0x2040, bareNote({shorts(0x200, {400, 65436, 0, 65500, 300, 10, 20, 65530, 350})}, 12 + 2 + 12 + 4))}), "Olympus E-33: 640 x 480, 12 packed, usual black 65, white 4015, XYZ 9487 2100, sRGB 1.563 0.039");
        // The preview would lie behind the end of the file and is ignored. In the next row it
        // starts inside, and its length is cut to what the file still holds, 3391 bytes.
        note("Minolta", "DiMAGE 8", bareNote({longs(0x88, {90000000}), longs(0x89, {700})}), "Minolta DiMAGE 8: 640 x 480, 12 packed");
        note("Minolta", "DiMAGE 9", bareNote({longs(0x88, {5000}), longs(0x89, {70000000})}), "Minolta DiMAGE 9: 640 x 480, 12 packed, thumbnail 5000 3391");
        // The field refers to another picture at 5000. Its size stands 41 bytes later: 300, which
        // counts twice, and 800, so 800 x 600. The picture of the main directory becomes the
        // thumbnail.
        Data elsewhere = makerFile("Minolta", "DiMAGE Y", 640, 480, 12, 1, bareNote({longs(0x81, {5000})}));
        std::ranges::copy(Data(Sheet(4).put(0, {300, 800}, 2)), elsewhere.begin() + 5041);
        // Built for position 6000, where it is copied below, because its offsets count from the
        // start of the file. The two fields also appear in placesPictures_data(), with the same
        // blacks and balance in the expected line.
        Data scrambled = bareNote({shorts(29443, {256, 500, 300, 257}), shorts(29456, {512, 516, 520, 524})}, 6000);
        // The cipher works on words of four bytes, so the length is rounded up to a multiple of 4.
        // This has to happen before scrambling and before the length is written to field 29185.
        scrambled.resize((scrambled.size() + 3) / 4 * 4);
        // Decrypting plain data scrambles it, since the operation is its own inverse. The key has
        // to be the one in field 29217 below, or the directory can't be read.
        SonyCipher(0x12345678).sony_decrypt(scrambled.data(), scrambled.size() / 4);
        Data alpha = makerFile("SONY", "DSLR-A700", 640, 480, 12, 1, {}, {longs(50740, {5000})});
        std::ranges::copy(bareNote({longs(29184, {6000}), longs(29185, {std::int64_t(scrambled.size())}), longs(29217, {0x12345678})}, 5000), alpha.begin() + 5000);
        std::ranges::copy(scrambled, alpha.begin() + 6000);
        row("a scrambled directory", alpha, "Sony DSLR-A700: 640 x 480, 12 packed, blacks 128 129 131 130, usual black 130, XYZ 5775 2341, sRGB 1.937 -0.284, daylight 2.32936 0.930319 1.19237 0, balance 500 256 300 257");
        row("its size elsewhere", elsewhere, "Minolta DiMAGE Y: 800 x 600, grbg, 12 words, from 5000, thumbnail 4096 0 of 640 x 480, kind 0 37");
    }
    void readsMakerNotes() { compare(); }

    void readsContainers_data()
    {
        QTest::addColumn<QByteArray>("file");
        QTest::addColumn<QString>("expected");

        // The coding follows from the amount of data: 64 * 50 pixels of 10 bits are 4000 bytes,
        // which means two rows more than the stated 48. 3072 bytes in the next row are one per
        // pixel. 3456 would be 9 bits per pixel, which isn't a known coding, so the frame is left
        // out.
        row("Nokia", Sheet(5000).put(0, "NOKIARAW").put(300, {512, 4000}).put(308, {64, 48}, 2),
             "Nokia 64x48: 64 x 48 at 0 2 of 64 x 50, grbg, 10 Nokia, from 512, masked 0 0 0 1");
        row("Nokia of 8 bits", Sheet(5000).put(0, "NOKIARAW").put(300, {512, 3072}).put(308, {64, 48}, 2),
             "Nokia 64x48: 64 x 48, grbg, 8 bytes, from 512, masked 0 0 0 1");
        row("Nokia of 9 bits", Sheet(5000).put(0, "NOKIARAW").put(300, {512, 3456}).put(308, {64, 48}, 2), "Nokia ");
        // The 14 entries from 24 have 16 bytes each: a number, a zero, a length and a value or
        // position. 0x108 and 0x109 are the raw size, 0x10a and 0x10b the margins, 0x10c and 0x10d
        // the visible size. Longer contents lie elsewhere, such as the factors at 300 and the name
        // at 350.
        row("Phase One", Sheet(900).put(0, "IIIITwaR").put(8, {16}).put(16, {14, 0})
                             .put(24, {0x100, 0, 4, 1}).put(40, {0x107, 0, 12, 300}).put(56, {0x108, 0, 4, 72}).put(72, {0x109, 0, 4, 60})
                             .put(88, {0x10a, 0, 4, 4}).put(104, {0x10b, 0, 4, 2}).put(120, {0x10c, 0, 4, 64}).put(136, {0x10d, 0, 4, 48})
                             .put(152, {0x10e, 0, 4, 3}).put(168, {0x10f, 0, 100, 500}).put(184, {0x110, 0, 90, 400}).put(200, {0x21c, 0, 80, 450})
                             .put(216, {0x301, 0, 20, 350}).put(232, {0x21d, 0, 4, 9}).floats(300, {1.5f, 1, 1.25f}).put(350, "P 45+ camera back"),
                                  "Phase One P 45+: 64 x 48 at 4 2 of 72 x 60, 12 Phase One compressed, from 500, white 65535, XYZ 5053 4491, sRGB 2.38 -0.301, daylight 2.14995 0.949866 1.19461 0, codes at 400 90, strips at 450, back 3 0 0 9 0 0 0 0 0, balance 1.5 1 1.25 0, turned 6");
        row("Nokia without size", Sheet(5000).put(0, "NOKIARAW").put(300, {512, 4000}), "Nokia ");
        // 0x42280000 is the bit pattern of 42.0f and returns as the last number behind "back". The
        // colour matrix at 300 and the factors at 340 are floats. The same bytes are used once by
        // themselves and once behind a TIFF head.
        const Data back = Sheet(900).put(0, "IIIITwaR").put(8, {16}).put(16, {20, 0})
                              .put(24, {0x106, 0, 36, 300}).put(40, {0x107, 0, 12, 340}).put(56, {0x108, 0, 4, 72}).put(72, {0x109, 0, 4, 60})
                              .put(88, {0x10a, 0, 4, 4}).put(104, {0x10b, 0, 4, 2}).put(120, {0x10c, 0, 4, 64}).put(136, {0x10d, 0, 4, 48})
                              .put(152, {0x10e, 0, 4, 2}).put(168, {0x10f, 0, 100, 500}).put(184, {0x112, 0, 4, 99}).put(200, {0x210, 0, 4, 0x42280000})
                              .put(216, {0x21a, 0, 4, 77}).put(232, {0x222, 0, 4, 30}).put(248, {0x223, 0, 4, 410}).put(264, {0x224, 0, 4, 25})
                              .put(280, {0x225, 0, 4, 420}).floats(300, {1.5f, -0.4f, -0.1f, -0.2f, 1.3f, -0.1f, 0, -0.5f, 1.5f}).floats(340, {1.5f, 1, 1.25f});
        row("Phase One with all its parts", back,
             "Phase One 64x48: 64 x 48 at 4 2 of 72 x 60, 12 Phase One, from 500, white 65535, XYZ 0 0, sRGB 3.197 -0.105, back 2 196 77 0 30 410 25 420 42, balance 1.5 1 1.25 0");
        // 8 bytes in front move the positions: 500 becomes 508, 410 becomes 418 and 420 becomes
        // 428, while the lengths 30 and 25 stay. The TIFF directory follows at 8 + 900 = 908 and
        // supplies a name and the orientation.
        Data behindTiff = Sheet(8).put(0, "II*\0"sv).put(4, {908});
        TiffWriter::append(behindTiff, back);
        TiffWriter::append(behindTiff, bareNote({TiffWriter::text(272, "P 20"), shorts(274, {6})}, 908));
        row("Phase One behind a TIFF head", behindTiff,
             "Phase One P 20: 64 x 48 at 4 2 of 72 x 60, 12 Phase One, from 508, white 65535, XYZ 0 0, sRGB 3.197 -0.105, back 2 204 77 0 30 418 25 428 42, balance 1.5 1 1.25 0, turned 6");
        for (const auto &[height, expected] : {std::pair(2060, "Phase One LightPhase: 4000 x 2060, 12 Phase One, from 0, white 65535"), {2682, "Phase One H 10: 4000 x 2682, 12 Phase One, from 0, white 65535"}, {4128, "Phase One H 20: 4000 x 4128, 12 Phase One, from 0, white 65535"}, {5488,
             "Phase One H 25: 4000 x 5488, 12 Phase One, from 0, white 65535"}})
            row(("Phase One " + std::to_string(height)).c_str(),
                Sheet(900).put(0, "IIIITwaR").put(8, {16}).put(16, {2, 0}).put(24, {0x108, 0, 4, 4000}).put(40, {0x109, 0, 4, std::uint32_t(height)}), expected);
        // The date is stored backwards: "90:80:70 60:50:4002" read from the end is 2004:05:06
        // 07:08:09. The factors are red, green, green, blue.
        row("Contax", Sheet(9000, true).put(25, "ARECOYK").put(33, "90:80:70 60:50:4002").put(60, {500, 256, 257, 400}),
             "Contax N Digital: 3072 x 2047, grbg, 12 packed, big-endian, from 6656, balance 500 256 400 257, 2004-05-06 07:08:09");
        row("Fotoman", Sheet(9000).put(0, "PXN\0"sv), "Logitech Fotoman Pixtura: 768 x 512, grbg, 12 RADC, big-endian, from 3632, XYZ 0 0, sRGB 1.893 -0.278");
        row("QuickTake 100", Sheet(900, true).put(0, "qktk\0"sv).put(544, {480, 640}, 2),
             "Apple QuickTake 100: 640 x 480, grbg, 12 QuickTake, big-endian, from 736, XYZ 21392 1427, sRGB 1.762 -0.337, daylight 0.906736 1.01575 0.952345 0");
        row("QuickTake 150", Sheet(900, true).put(0, "qktn\0"sv).put(544, {640, 480}, 2).put(552, {30}, 2).put(732, {1}, 2),
             "Apple QuickTake 150: 640 x 480, grbg, 12 RADC, big-endian, from 738, XYZ 21392 1427, sRGB 1.762 -0.337, daylight 0.906736 1.01575 0.952345 0, turned 5");
        row("QuickTake 200", Sheet(900, true).put(0, "qktn\0\1"sv).put(544, {480, 640}, 2),
             "Apple QuickTake 200: 640 x 480, grbg, 12 RADC, big-endian, from 736, XYZ 21392 1427, sRGB 1.762 -0.337, daylight 0.906736 1.01575 0.952345 0");
        row("named", Sheet(900, true).put(0, "\0\1\0\1\0@"sv).put(6, "Maker").put(14, "Camera").put(38, {100, 0, 64, 48}, 2),
             "Maker Camera: 64 x 48, grbg, 12 Nokia, big-endian, from 100");
        row("ARRI", Sheet(900).put(0, "ARRI").put(20, {2880, 1620}).put(668, "ALEXA"), "ARRI ALEXA: 2880 x 1620, grbg, 12 packed, form 88");
        row("XPDS", Sheet(3000).put(0, "XPDS").put(2048, "Canon").put(2089, {480, 640}, 2).put(2149, "RMF"),
             "Canon RMF: 640 x 480, 12 RMF, from 65536, curve 522 65535");
        row("Redcode", Sheet(900, true).put(0, {100}).put(4, "RED1").put(52, {4096, 2304}).put(100, {200, 0x52454456}), "Red One: no Redcode");
        row("Foveon", Sheet(900).put(0, "FOVb"), " ");
        // No raw frame is expected from a film, so maker and model are empty and just the
        // recording time is compared. A row below has the time chunk inside a list, which has to
        // be searched too.
        row("RIFF", Sheet(200).put(0, "RIFF").put(4, {100}).put(8, "AVI IDIT").put(16, {26}).put(20, "Mon Jan 02 03:04:05 2006\n"), " , 2006-01-02 03:04:05");
        row("RIFF of another maker", Sheet(200).put(0, "RIFF").put(4, {100}).put(8, "AVI nctg").put(16, {24}).put(20, {19, 20}, 2).put(24, "2006:01:02 03:04:05"), " , 2006-01-02 03:04:05");
        row("Redcode with an end", Sheet(1024 + 100, true).put(0, {100}).put(4, "RED1").put(52, {4096, 2304}).put(1024, {100, 0x52454f42, 300, 0, 0, 0, 1}), "Red One: no Redcode");
        row("RIFF in a list", Sheet(200).put(0, "RIFF").put(4, {150}).put(8, "AVI LIST").put(16, {100}).put(20, "hdrlIDIT").put(28, {26}).put(32, "Tue Dec 12 13:14:15 2006\n"), " , 2006-12-12 13:14:15");
        // The position has 64 bits: the low half is 1900, the high half 1, and 8 more bytes are
        // skipped, so 4294967296 + 1900 + 8 = 4294969204. The 10 at 1096 is the number of bits,
        // 2^10 - 1 = 1023. Pattern 4 is gbrg and 3 is rggb; 5 is unknown, and the frame is left
        // out. 180 and -180 lead to the same turn.
        for (const auto &[depth, pattern, turn, expected] : {std::tuple(8, 4, 0, "CINE 12: 640 x 480, gbrg, 12 bytes, from 4294969204, white 1023, turned 2, 2001-09-09 01:47:40"), {16, 4, 180, "CINE 12: 640 x 480, gbrg, 12 words, from 4294969204, white 1023, turned 1, 2001-09-09 01:47:40"}, {16, 3, 270, "CINE 12: 640 x 480, 12 words, from 4294969204, white 1023, turned 4, 2001-09-09 01:47:40"}, {16, 3, -180,
             "CINE 12: 640 x 480, 12 words, from 4294969204, white 1023, turned 1, 2001-09-09 01:47:40"}, {16, 5, 0, "CINE 12, turned 2, 2001-09-09 01:47:40"}})
            row(("CINE " + std::to_string(depth) + ' ' + std::to_string(pattern) + ' ' + std::to_string(turn)).c_str(),
                Sheet(2000).put(0, "CI").put(4, {2}, 2).put(20, {3}).put(24, {100, 200, 1800, 1000000000, 1000000060}).put(104, {640, 480}).put(114, {std::uint32_t(depth)}, 2)
                    .put(992, {12}).put(1008, {std::uint32_t(pattern)}).put(1084, {std::uint32_t(turn)}).put(1096, {10}).put(1800, {1900, 1}), expected);
        row("Rollei, larger", Sheet(900).put(0, "DSC-Image\nHDR=300\nX  =2568\nY  =1970\nEOHD\nTX =20\n"),
             "Rollei d530flex: 2560 x 1960 at 8 2 of 2568 x 1970, bggr, 12 Rollei, big-endian, from 300, thumbnail 300 0, kind 3 0");
        // The second of the two times is preferred, as in the rows above with 01:47:40. Here it is
        // 0, so the first, 1000000000 s after 1970, gives 01:46:40. The exposure is in
        // nanoseconds: 2000000 are 0.002 s.
        row("CINE", Sheet(2000).put(0, "CI").put(4, {2}, 2).put(20, {3}).put(24, {100, 200, 1800, 1000000000, 0}).put(104, {640, 480}).put(114, {16}, 2)
                        .put(992, {12}).put(1008, {3}).put(1084, {90}).floats(1088, {1.5f, 1.25f}).put(1096, {12}).put(1768, {2000000}).put(1800, {1900}),
                             "CINE 12: 640 x 480, 12 words, from 1908, balance 1.5 1 1.25 0, turned 7, s 0.002, 2001-09-09 01:46:40");
        // The head announces three entries from 20, each with position, length and a name. META
        // leads to 100, THUMB to 300 and RAW0 to 700. The camera's name and the sizes of both
        // pictures are in the META part, 20 and 84 bytes from its start.
        row("Sinar", Sheet(900).put(0, "PWAD").put(4, {3, 20}).put(20, {100, 0}).put(28, "META").put(36, {300, 0}).put(44, "THUMB").put(52, {700, 0}).put(60, "RAW0")
                         .put(120, "Sinar Emotion").put(184, {2000, 1500, 0, 0, 80, 60}, 2),
                              "Sinar Emotion: 2000 x 1500, 12 words, from 700, white 16383, codes at 100 0, thumbnail 300 0 of 80 x 60, kind 1 0");
        // The thumbnail has two bytes per pixel, 20 * 10 * 2 = 400, and the raw data follows at
        // 300 + 400 = 700. In the larger frame above TY is absent, so the data starts right at
        // 300. The date is day, month, year.
        row("Rollei", Sheet(900).put(0, "DSC-Image\nDAT=02.03.2004\r\nTIM=05:06:07\nHDR=300\nX  =1316\nY  =1032\nTX =20\nTY =10\nEOHD\n"),
             "Rollei d530flex: 1300 x 1030 at 6 1 of 1316 x 1032, bggr, 12 Rollei, big-endian, from 700, thumbnail 300 0 of 20 x 10, kind 3 0, 2004-03-02 05:06:07");
        row("SMaL 6", Sheet(400).put(2, {6}, 1).put(8, {400}).put(12, {48, 64}, 2), "SMaL v6 64x48: 64 x 48, 12 SMaL 6, from 0");
        row("SMaL 9", Sheet(400).put(2, {9}, 1).put(3, {400, 90}).put(11, {48, 64}, 2), "SMaL v9 64x48: 64 x 48, 12 SMaL 9, from 90");
        const auto named = [](std::string_view make, std::string_view model) {
            TiffWriter tiff;
            return tiff.finish(tiff.directory({TiffWriter::text(271, make), TiffWriter::text(272, model)}));
        };
        const auto joined = [](Data data, const Data &more) {
            TiffWriter::append(data, more);
            return data;
        };
        for (const auto &[model, balance, expected] : {std::tuple("DiMAGE 5", std::vector<std::uint32_t>{500, 256, 257, 400},
             "Minolta DiMAGE 5: 80 x 60, 12 words, big-endian, from 123, white 3965, XYZ 8983 2887, sRGB 1.504 -0.318, daylight 2.19902 0.936299 1.07452 0, balance 500 256 400 257"), {"DiMAGE A200", {257, 400, 500, 256},
                  "Minolta DiMAGE A200: 80 x 60, gbrg, 12 packed, big-endian, from 126, white 3965, XYZ 8560 1324, sRGB 1.534 -0.337, daylight 2.18561 0.922353 1.1621 0, balance 500 256 400 257"}}) {
            const Data tiff = named("Minolta", model);
            // The length goes into two heads. Besides the TIFF, 60 bytes follow the first head: 8
            // for the head of the TIFF block, 8 + 24 for the size and 8 + 12 for the balance. The
            // picture starts behind them, at 8 + 60 + 55 = 123 for the first model and at 126 for
            // the second, whose name is three letters longer.
            const std::uint32_t length = std::uint32_t(tiff.size());
            row(model, joined(joined(Sheet(16, true).put(0, "\0MRM"sv).put(4, {length + 60}).put(8, "\0TTW"sv).put(12, {length}), tiff),
                              Sheet(900, true).put(0, "\0PRD"sv).put(4, {24}).put(16, {60, 80}, 2).put(32, "\0WBG"sv).put(36, {12}).put(44, balance, 2)), expected);
        }
        // A raw file after the header of a JPEG. Its maker note isn't a directory
        row("JPEG", joined(Sheet(12, true).put(0, {0xffd8, 0xffe1, 4096}, 2).put(6, "Exif"),
                           makerFile("Minolta", "DiMAGE G400", 2304, 1716, 10, 1, Sheet(200, true).put(0, "MLY0").put(20, {300, 400, 256, 256}, 2)
                                                                                                .put(40, {310, 410, 256, 255}, 2).put(60, {310, 410, 255, 256}, 2)
                                                                                                .put(80, {200, 410, 256, 256}, 2).put(100, {310, 700, 256, 256}, 2))),
                                "Minolta DiMAGE G400: 2304 x 1716, grbg, 12 words, big-endian, from 4114, white 991, balance 300 256 400 256");

        // Builds the file around a TIFF at 400, which supplies the names. Entries from 132 consist
        // of a tag, a length and the values: 0x100 is the raw size and 0x121 the visible size,
        // both with the height first, 0x130 is the layout, and 0x2ff0 has the factors as green,
        // red, green, blue. The count of 4 at 128 has to agree with them.
        const auto raf = [&](std::string_view model, std::uint32_t rawWidth, std::uint32_t width, const char *expected, std::uint32_t height = 2144,
                             std::uint32_t layout = 0x0008) {
            row(std::string(model).c_str(),
                // These cameras have two frame sizes.
                joined(Sheet(400, true).put(0, "FUJIFILM").put(84, {300, 77}).put(92, {128}).put(100, {400}).put(120, {layout == 0x8000}).put(128, {4})
                           .put(132, {0x100, 4, 2200, rawWidth, 0x121, 4, height, width, 0x130, 2, layout, 0x2ff0, 8, 256, 500, 257, 300}, 2),
                       named("FUJIFILM", model)), expected);
        };
        // The visible area is centred: (2944 - 2880) / 2 = 32 and (2200 - 2144) / 2 = 28. Some of
        // the following models have another left margin or width by their own rule.
        raf("FinePixS2Pro", 2944, 2880,
             "Fujifilm S2Pro: 2880 x 2144 at 32 28 of 2944 x 2200, 12 words, from 400, usual black 128, XYZ 12492 2111, sRGB 1.383 -0.206, daylight 1.76783 0.949521 1.1039 0, balance 500 256 300 257, turned 6, thumbnail 300 77");
        raf("FinePix S6000fd", 2960, 2848,
             "Fujifilm S6000fd: 2848 x 2144 at 56 28 of 2960 x 2200, bggr, 12 words, from 400, white 15872, XYZ 12628 2782, sRGB 1.356 -0.268, daylight 1.7889 0.942413 1.1886 0, balance 500 256 300 257, thumbnail 300 77");
        raf("FinePix HS10", 4100, 4032,
             "Fujifilm HS10: 4032 x 2144 at 0 28 of 4100 x 2200, 12 words, from 400, white 15872, balance 500 256 300 257, thumbnail 300 77");
        raf("FinePix X10", 3400, 3328,
             "Fujifilm X10: 3262 x 2144 at 34 28 of 3400 x 2200, 12 words, from 400, usual black 256, white 4000, XYZ 13509 1441, sRGB 1.26 -0.333, daylight 1.89559 0.947597 1.5165 0, balance 500 256 300 257, thumbnail 300 77");
        raf("FinePix X100", 5000, 4936,
             "Fujifilm X100: 4936 x 2144 at 4 28 of 5000 x 2200, 12 words, from 400, usual black 254, white 4000, XYZ 12161 1724, sRGB 1.503 -0.404, daylight 1.68418 0.934369 1.17853 0, balance 500 256 300 257, thumbnail 300 77");
        raf("FinePix HS50EXR", 4700, 4616,
             "Fujifilm HS50EXR: 4618 x 2144 at 0 28 of 4700 x 2200, bggr, 12 words, from 400, usual black 256, white 3900, XYZ 12085 2046, sRGB 1.495 -0.45, daylight 1.74774 0.945801 1.52442 0, balance 500 256 300 257, thumbnail 300 77");

        // Diagonal pixels again: 2143 + 2144 = 4287 columns and one row fewer. In the next row the
        // raw width is doubled from 3000 to 6000, and 2848 / 2 + 1060 = 2484.
        raf("FinePix S5000", 4400, 4284,
             "Fujifilm S5000: 4287 x 4286 at 56 28 of 4400 x 2200, 12 words, from 400, diagonal 2143 0, white 15872, XYZ 8754 2334, sRGB 1.503 -0.313, daylight 2.23272 0.934587 1.20221 0, balance 500 256 300 257, thumbnail 300 77", 2144, 0x0000);
        raf("FinePix F700", 3000, 2848,
             "Fujifilm F700: 2484 x 2483 at 788 40 of 6000 x 2200, gbrg, 12 words, from 400, diagonal 1424 1, white 16383, XYZ 10004 2565, sRGB 1.475 -0.289, daylight 2.00732 0.93865 1.08496 0, balance 500 256 300 257, thumbnail 300 77", 1060, 0x8000);
        // The size is stored with the low byte first although the rest is big-endian: 0xb80b0000
        // is written as b8 0b 00 00 and read as 3000. The second variant has 20000 in front, too
        // large for 3100 columns, so the next number, 3008, is used. The left margin moves from 50
        // to 46, and the pattern with it: 1 1 0 1 1 2 shifted by 4 is 1 2 1 1 0 1.
        for (const auto &[name, size, expected] : {std::tuple("RAF with its size", std::vector<std::uint32_t>{0xb80b0000, 0x40080000},
             "Fujifilm X-T1: 3000 x 2112 at 50 44 of 3100 x 2200, 6 x 6, 12 words, from 400, cells 1 2 1 1 0 1, usual black 1024, white 16383, XYZ 8458 2482, sRGB 1.644 -0.456, daylight 2.14727 0.934721 1.2217 0"), // 3000 x 2112
                                                   {"RAF with two widths", {0x204e0000, 0xc00b0000, 0x40080000},
                                                        "Fujifilm X-T1: 3008 x 2112 at 46 44 of 3100 x 2200, 6 x 6, 12 words, from 400, cells 1 1 0 1 1 2, usual black 1024, white 16383, XYZ 8458 2482, sRGB 1.644 -0.456, daylight 2.14727 0.934721 1.2217 0"}}) // 3008 x 2112
            row(name,
                joined(Sheet(400, true).put(0, "FUJIFILM").put(92, {128}).put(100, {400}).put(120, {1}).put(128, {3}).put(132, {0x100, 4, 2200, 3100, 0x131, 36}, 2)
                           .put(144, std::vector<std::uint32_t>{1, 1, 0, 1, 1, 2, 1, 1, 2, 1, 1, 0, 2, 0, 1, 0, 2, 1, 1, 1, 2, 1, 1, 0, 1, 1, 0, 1, 1, 2, 0, 2, 1, 2, 0, 1}, 1)
                           .put(180, {0xc000, 16}, 2).put(184, size),
                       named("FUJIFILM", "X-T1")), expected);
        const auto kodak = [&](const char *name, const std::vector<Field> &fields, const char *expected) {
            TiffWriter tiff;
            const std::uint32_t own = tiff.directory(fields);
            row(name, tiff.finish(tiff.directory({longs(256, {640}), longs(257, {480}), shorts(258, {12}), shorts(259, {1}), TiffWriter::text(271, "Kodak"),
                                                  TiffWriter::text(272, name), longs(273, {4096}), shorts(277, {1}), longs(33424, {own})}), 8192), expected);
        };
        // The preset number 2 selects field 64037 + 2 = 64039, and the factors in 64040 are
        // ignored.
        kodak("chosen preset", {TiffWriter::numbers(64013, TiffWriter::Byte, {2}), longs(64039, {400, 256, 300}), longs(64040, {1, 2, 3}), longs(6020, {320})},
             "Kodak chosen preset: 640 x 480, grbg, 12 packed, balance 400 256 300 0, ISO 320");
        // Each channel has a polynomial, evaluated at 5000 / 100 = 50: 24 + 50 / 50 = 25. With 1,
        // 2 and 4 from field 2133 the factors are 2048 / (25 * 1) = 81.92, 2048 / (25 * 2) = 40.96
        // and 2048 / (25 * 4) = 20.48.
        kodak("measured light", {longs(1020, {3}), longs(2118, {5000}), TiffWriter::numbers(2133, TiffWriter::Rational, {1, 1, 2, 1, 4, 1}),
                                 TiffWriter::numbers(2143, TiffWriter::Rational, {24, 1, 1, 50, 0, 1, 0, 1, 24, 1, 1, 50, 0, 1, 0, 1, 24, 1, 1, 50, 0, 1, 0, 1})},
                                      "Kodak measured light: 640 x 480, grbg, 12 packed, balance 81.92 40.96 20.48 0");
        kodak("inverse", {TiffWriter::block(1021, Sheet(72).put(40, {1024, 2048, 512}, 2)), longs(64019, {600}), longs(64020, {399})},
             "Kodak inverse: 600 x 400 at 0 0 of 640 x 480, grbg, 12 packed, balance 2 1 4 0");

        // Packets can stand one after another or inside each other. The length at 48 has to be
        // that of the data alone, without the 52 bytes of the head, or the next packet isn't
        // found.
        const auto packet = [&](std::string_view name, const Data &data) {
            return joined(Sheet(52).put(0, "STKP").put(8, name).put(48, {std::uint32_t(data.size())}), data);
        };
        const auto text = [&](std::string_view name, std::string_view value) { return packet(name, {value.begin(), value.end()}); };
        Data leaf;
        // One packet contains another instead of data, so the reader has to descend to find the 7
        // that returns as "form 7". The neutral values give 1000 / 500 = 2, 1000 / 800 = 1.25 and
        // 1000 / 400 = 2.5, and the angles give 270 - 90 = 180.
        for (const Data &part : {text("ShootObj_back_type", "12"), text("CaptProf_number_of_planes", "1"), text("CaptProf_raw_data_rotation", "90"),
                                 text("CaptProf_mosaic_pattern", "2 1 3 4"), text("ImgProf_rotation_angle", "270"), text("NeutObj_neutrals", "1000 500 800 400"),
                                 packet("holds others", text("Rows_data", "\7\0\0\0"sv)), packet("JPEG_preview_data", Data(7))})
            leaf = joined(leaf, part);
        row("Leaf packets", makerFile("Leaf", {}, 4056, 5356, 16, 1, {}, {TiffWriter::block(34310, leaf)}),
             "Leaf Aptus 22: 4056 x 5356, gbrg, 16 words, form 7, white 16191, XYZ 8236 5786, sRGB 2.199 -0.438, daylight 1.228 0.929862 1.16575 0, balance 2 1.25 2.5 0, turned 180, thumbnail 516 7");
        for (const auto &[name, value, expected] : {std::tuple("icc_camera_to_tone_matrix", Data(Sheet(36).floats(0, {1.5f, -0.4f, -0.1f, -0.2f, 1.3f, -0.1f, 0, -0.5f, 1.5f})),
             "Leaf 4056x5356: 4056 x 5356, 16 words, white 16383, XYZ 0 0, sRGB 3.197 -0.105"),
                                          {"CaptProf_color_matrix", Data(Sheet(44).put(0, "1.5 -0.4 -0.1 -0.2 1.3 -0.1 0 -0.5 1.5")), "Leaf 4056x5356: 4056 x 5356, 16 words, white 16383, XYZ 0 0, sRGB 3.197 -0.105"}, {"icc_camera_profile", Data(40),
                                               "Leaf 4056x5356: 4056 x 5356, 16 words, white 16383, profile 65 40"}})
            row(name, makerFile("Leaf", {}, 4056, 5356, 16, 1, {}, {TiffWriter::block(34310, packet(name, value))}), expected);
        // The length of the data distinguishes two kinds of picture. 64 * 48 * 6 bytes are three
        // words per pixel, so there is no mosaic, and the sides are exchanged instead of reporting
        // a turn. In the other case the margins give 70 - 3 - 3 = 64 and 60 - 5 - 7 = 48, and the
        // 3 above the lowest seven bits means 3 * 90 = 270 degrees.
        for (const auto &[length, expected] : {std::pair(100,
             "Imacon Ixpress 0-Mp: 64 x 48 at 3 5 of 70 x 60, grbg, 12 words, from 15, white 65535, balance 1.5 1 1.25 0, turned 270, thumbnail 4096 0 of 64 x 48, kind 2 0"),
                                              std::pair(64 * 48 * 6,
                                                   "Imacon Ixpress 0-Mp: 48 x 64, no mosaic, 12 Imacon, from 15, white 65535, balance 1.5 1 1.25 0, thumbnail 4096 0 of 64 x 48, kind 2 0")})
            row(("Imacon " + std::to_string(length)).c_str(), makerFile("Imacon", {}, 64, 48, 16, 1, {}, {TiffWriter::block(46275, Data(std::size_t(length))),
                      TiffWriter::block(46279, Sheet(400).put(78, {70, 60, 3, 3, 5, 7}).floats(154, {1.5f, 1, 1.25f}).put(280, {3 << 7}, 2))}), expected);

        // One entry of the file's directory. Those with data have it stored in the heap, the
        // others carry a value of four bytes in the entry itself.
        struct Record
        {
            unsigned type;
            Data data;
            std::uint32_t value = 0; ///< replaces the size if there is no data
        };
        // Writes a head, a heap and, behind it, the directory. Two records go in front: the names,
        // and a frame of 2224 x 1456, which leads to the margins 48 and 6. `records` is taken by
        // value because it is changed here, and the number of entries is written after that.
        const auto ciff = [&](const char *name, std::vector<Record> records, const char *expected) {
            const std::string_view names = "Canon\0Canon EOS D30\0"sv;
            records.insert(records.begin(), {{0x080a, {names.begin(), names.end()}}, {0x1031, Sheet(8).put(2, {2224, 1456}, 2)}});
            Data heap, entries = TiffWriter::little(records.size(), 2);
            // An entry has 10 bytes: type, length or value, and position. The position is the size
            // of the heap before the data is appended, so these steps can't change places. It
            // counts from the start of the heap, at 26 in the file.
            for (const Record &record : records) {
                TiffWriter::append(entries, TiffWriter::little(record.type, 2));
                TiffWriter::append(entries, TiffWriter::little(record.data.empty() ? record.value : record.data.size(), 4));
                TiffWriter::append(entries, TiffWriter::little(heap.size(), 4));
                TiffWriter::append(heap, record.data);
            }
            // The last four bytes of the file lead to the directory, counted like the other
            // positions.
            const Data place = TiffWriter::little(heap.size(), 4);
            row(name, joined(joined(joined(Sheet(26).put(0, "II").put(2, {26}).put(6, "HEAPCCDR"), heap), entries), place), expected);
        };
        // Byte 4 is word 2, as in the shooting data of readsMakerNotes_data(). Word 4 gives the
        // aperture, 2^(224 / 64) = f 11.3137, word 5 the time, 2^(-256 / 32) = 0.00390625 s, and
        // word 7 the white balance setting, 1.
        const Data shot = Sheet(60).put(4, {192, 0, 224, 256, 0, 1}, 2);
        // The stored numbers are levels of white, so the factors are inverse: 1024 / 512 = 2, 1024
        // / 2048 = 0.5 and 1024 / 1025 = 0.999024. Time and aperture of record 0x1818 win over
        // those of the shooting data: 2^-3 = 0.125 s and 2^(4 / 2) = f 4.
        ciff("levels of white", {{0x102a, shot}, {0x0032, Sheet(768).put(72, {512, 1024, 1025, 2048}, 2)}, {0x1818, Sheet(12).floats(4, {3, 4})}, {0x580e, {}, 1000000000},
                                 {0x5029, {}, 50 << 16}, {0x5817, {}, 12}, {0x1810, Sheet(16).put(0, {2160, 1440}).floats(8, {1}).put(12, {90})}},
                                      "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0, balance 2 1 0.5 0.999024, presets 6 1024 1024, turned 90, ISO 200, s 0.125, f 4, mm 50, number 12, 2001-09-09 01:46:40");
        // The thumbnail is the last record. 20 + 8 + 60 + 100 = 188 bytes of heap precede it, and
        // with the head of 26 it lies at 214.
        ciff("balance of presets", {{0x102a, shot}, {0x10a9, Sheet(100).put(10, {500, 256, 257, 300}, 2)}, {0x2007, Data(9)}},
             "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0, balance 500 256 300 257, ISO 200, s 0.00390625, f 11.3137, thumbnail 214 9");
        const Data shade = Sheet(60).put(4, {192, 0, 224, 256, 0, 4}, 2);
        ciff("balance of another preset", {{0x102a, shade}, {0x10a9, Sheet(100).put(42, {500, 256, 257, 300}, 2)}}, "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0, balance 500 256 300 257, ISO 200, s 0.00390625, f 11.3137");
        ciff("balance of another preset in few", {{0x102a, shade}, {0x10a9, Sheet(60).put(34, {500, 256, 257, 300}, 2)}}, "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0, balance 500 256 300 257, ISO 200, s 0.00390625, f 11.3137");
        // 600 in the first word selects the layout with the factors at 120, as blue, green, red,
        // green. In the next row the word is 0, and they are at 100 as green, red, blue, green.
        ciff("balance in its place", {{0x102c, Sheet(200).put(0, {600}, 2).put(120, {300, 257, 500, 256}, 2)}},
             "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0, balance 500 256 300 257");
        ciff("and in the other", {{0x102c, Sheet(200).put(100, {256, 500, 300, 257}, 2)}},
             "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0, balance 500 256 300 257");

        // With 0x8000 in the word for the time, the 300 at byte 48 is used, in tenths: 30 s.
        // 0x40000000 and 0xbf800000 are the bits of 2.0f and -1.0f, reported as flash and EV. The
        // camera number chooses other colours than the name does, and of the two recording times
        // the later record counts.
        ciff("light on white paper", {{0x102a, Sheet(60).put(4, {192, 0, 224, 0x8000, 0, 6}, 2).put(48, {300}, 2)},
                                      {0x1030, Sheet(200).put(2, {0x80008, 1}).put(10, {10}, 2).put(12, std::vector<std::uint32_t>(80, 0x1234), 2)},
                                      {0x5813, {}, 0x40000000}, {0x5814, {}, 0xbf800000}, {0x5834, {}, 0x80000250}, {0x0810, {'M', 'e'}}, {0x1835, Sheet(8).put(0, {2})},
                                      {0x580e, {}, 1}, {0x180e, Sheet(4).put(0, {1000000000})}},
                                           "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, XYZ 6844 1772, sRGB 1.92 -0.512, daylight 2.18486 0.935831 1.25684 0, codes of kind 2, white paper 88 277, ISO 200, s 30, f 11.3137, flash 2, EV -1, camera 2147484240, letters of a name 3, 2001-09-09 01:46:40");
        // The first word, 0x0410, marks factors that are combined with exclusive or: 500 ^ 0x0410
        // = 1508 and 700 ^ 0x0410 = 1708. Red and the second green use another word. The next row
        // lacks the mark, and its numbers are taken as they are.
        ciff("balance under two words", {{0x102a, Sheet(60).put(4, {192, 0, 224, 256, 0, 3}, 2)},
                                         {0x0032, Sheet(400).put(0, {0x0410}, 2).put(80 + 4 * 8 + 16, {500, 600, 700, 800, 900, 1000, 1100, 1200}, 2)}},
                                              "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0, balance 18347 1508 1708 18131, ISO 200, s 0.00390625, f 11.3137");
        ciff("balance without them", {{0x102a, Sheet(60).put(4, {192, 0, 224, 256, 0, 2}, 2)}, {0x0032, Sheet(400).put(80, {500, 501, 502, 503, 504, 505, 506, 507,
                                      508, 509, 510, 511, 512, 513, 514, 515, 516, 517, 518, 519, 520, 521, 522, 523}, 2)}},
                                           "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0, balance 513 512 514 515, presets 6 521 522, ISO 200, s 0.00390625, f 11.3137");
        ciff("a lens in inches, a balance unknown", {{0x102a, Sheet(60).put(4, {192, 0, 224, 256, 0, 30}, 2)}, {0x5029, {}, 320 << 16 | 2}, {0x0032, Sheet(768).put(4, {512, 1024, 1025, 2048}, 2).put(72, {512, 1024, 1025, 2048}, 2)}},
             "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0, balance -1 1 0.5 0.999024, presets 6 1024 1024, ISO 200, s 0.00390625, f 11.3137, mm 10");
        // Columns 60 to 2199 and rows 10 to 1449 are to be shown. Counted from the visible area at
        // 48 6 that is 12 4, with 2199 - 60 + 1 = 2140 and 1449 - 10 + 1 = 1440.
        ciff("its picture's place", {{0x1031, Sheet(18).put(2, {2224, 1456, 0, 0, 60, 10, 2199, 1449}, 2)}, {0x3004, {}, 0}},
             "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, shows 12 4 2140 1440, usual black 126, XYZ 9805 3075, sRGB 1.55 -0.53, daylight 1.92242 0.918375 0.969781 0");
        // A JPEG head of 21 bytes: two markers, and a frame header whose length of 17 doesn't
        // include its marker. The height comes before the width.
        Data sensor = joined(Sheet(21, true).put(0, {0xffd8, 0xffc0, 17}, 2).put(6, {8}, 1).put(7, {1944, 2592}, 2), {});
        const Data named5647 = named("", "ov5647");
        sensor = joined(joined(sensor, Sheet(10, true).put(0, {0xffe2, std::uint32_t(named5647.size() + 8)}, 2)), named5647);
        // The mark has to stand exactly 6404096 bytes before the end of the file. 21 + 10 + 45 =
        // 76 bytes precede it, and the raw data begins 32768 bytes after it, at 32844.
        sensor.resize(sensor.size() + 6404096);
        std::ranges::copy("BRCMn"sv, sensor.end() - 6404096);
        row("a small computer's camera", sensor, "OmniVision ov5647: 2592 x 1944 at 0 0 of 2611 x 1944, bggr, 12 Nokia, from 32844");
        Data pocket = makerFile("OLYMPUS", "SP550UZ", 3088, 2310, 12, 1);
        pocket.resize(0xa39800 + 900);
        row("SP550UZ", pocket, "Olympus SP550UZ: 3088 x 2310, 12 packed, thumbnail 10721280 900 of 640 x 480");
        // Files without a head, recognised by their length. 644 * 484 = 311696 is one byte per
        // pixel. 2588 * 1958 + 12 = 5067316 has 12 bytes in front, and twice the product,
        // 10134608, means words. 3072 * 2048 * 2 + 68 = 12582980 starts at 68.
        for (const auto &[bytes, expected] : {std::pair(311696, "ST Micro STV680 VGA: 644 x 484, bggr, 8 bytes, big-endian, from 0, black 16, turned 2"),
                                              std::pair(460800, "Kodak C603: 640 x 480, no mosaic, 12 Kodak YRGB, form 128, from 0, curve 7131 65535"),
                                              std::pair(1138688, "Minolta RD175: 1534 x 986, grbg, 6 RD175, big-endian, from 513"),
                                              std::pair(2937856, "Casio EX-S20: 1620 x 1208 at 0 0 of 1621 x 1208, 12 packed, big-endian, form 128, from 0, white 3968, turned 3"),
                                              std::pair(2868726, "Baumer TXG14: 1384 x 1036, gbrg, 12 words, from 1078, turned 2"),
                                              std::pair(4771840, "Nikon E990: 2064 x 1540 at 0 0 of 2064 x 1541, b4b4b4b4, 12 packed, big-endian, form 134, from 0, colours 4, XYZ 0 0, sRGB -1.936 -0.289, daylight 1.196 1.246 1.018 0"),
                                              std::pair(5067316, "AVT F-510C: 2588 x 1958, 8 bytes, big-endian, from 12"),
                                              std::pair(5298000, "Canon PowerShot SD300: 2344 x 1752 at 12 12 of 2400 x 1766, 10 packed, big-endian, form 168, from 0, zeros are dead 1"),
                                              std::pair(10134608, "AVT F-510C: 2588 x 1958, 12 words, big-endian, form 4, from 0"),
                                              std::pair(12582980, "Sinar 3072x2048: 3072 x 2048, grbg, 14 words, big-endian, from 68")})
            row(std::to_string(bytes).c_str(), Data(std::size_t(bytes)), expected);
        Data unevenly(4771840);
        // The bytes run through 0, 0x55, 0xaa and 0xff. The same length filled with zeros belongs
        // to another model in the list above, so here the contents decide.
        for (std::size_t i = 0; i < unevenly.size(); ++i)
            unevenly[i] = std::uint8_t(i % 4 * 0x55);
        row("the same size from another camera", unevenly,
             "Nikon E995: 2064 x 1540 at 0 0 of 2064 x 1541, e1e1e1e1, 12 packed, big-endian, form 134, from 0, colours 4");
    }
    void readsContainers() { compare(); }
};

// The class is declared in a source file, so the code that moc generates for it is included at the
// end.
GLINTMARK_TEST(CamerasTest)
#include "CamerasTest.moc"
