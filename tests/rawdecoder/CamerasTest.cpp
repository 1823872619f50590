#include "MakerFiles.h"
#include "rawdecoder/containers/NikonCipher.h"
#include "support/TestMain.h"

#include <QDateTime>

#include <bit>
#include <numeric>

using namespace rawdecoder;
using namespace MakerFiles;
using namespace std::string_view_literals;

namespace {

constexpr std::pair<Loader, const char *> codings[] = {
    {Loader::LosslessJpeg, "lossless JPEG"}, {Loader::CanonSraw, "sRAW"}, {Loader::Canon, "Canon"}, {Loader::Canon600, "Canon 600"},
    {Loader::CanonRmf, "RMF"}, {Loader::Nikon, "Nikon"}, {Loader::Pentax, "Pentax"}, {Loader::Samsung, "Samsung"}, {Loader::Samsung2, "Samsung 2"},
    {Loader::Olympus, "Olympus"}, {Loader::SonyArw, "ARW"}, {Loader::SonyArw2, "ARW 2"}, {Loader::Sony, "Sony"}, {Loader::Panasonic, "Panasonic"}, {Loader::PhaseOne, "Phase One"},
    {Loader::PhaseOneCompressed, "Phase One compressed"}, {Loader::Hasselblad, "Hasselblad"}, {Loader::LeafHdr, "Leaf"}, {Loader::ImaconFull, "Imacon"},
    {Loader::Unpacked, "words"}, {Loader::Packed, "packed"}, {Loader::EightBit, "bytes"}, {Loader::Nokia, "Nokia"}, {Loader::Rollei, "Rollei"},
    {Loader::KodakDc120, "DC120"}, {Loader::KodakRadc, "RADC"}, {Loader::Kodak262, "Kodak 262"}, {Loader::Kodak65000, "Kodak 65000"},
    {Loader::KodakRgb, "Kodak RGB"}, {Loader::KodakYcbcr, "Kodak YCbCr"}, {Loader::KodakYrgb, "Kodak YRGB"}, {Loader::MinoltaRd175, "RD175"},
    {Loader::Quicktake100, "QuickTake"}, {Loader::SmalV6, "SMaL 6"}, {Loader::SmalV9, "SMaL 9"}, {Loader::Sinar4Shot, "four shots"},
};

/// All that a file says of its photo, in a line; what is as usual is left out.
QString told(const Identity &id)
{
    QString text = QString::fromStdString(id.make + ' ' + id.model);
    const auto add = [&](const char *name, const auto &...values) {
        text.append(", ").append(name);
        (text.append(' ').append(QString::number(values)), ...);
    };
    if (!id.refusal.empty())
        return text + ": no " + QString::fromStdString(id.refusal);
    if (id.raw_count) {
        const auto coding = std::ranges::find(codings, id.raw_loader, &std::pair<Loader, const char *>::first);
        const std::pair<std::uint32_t, const char *> patterns[] = {{bggr, "bggr"}, {grbg, "grbg"}, {gbrg, "gbrg"}, {0, "no mosaic"}};
        const auto pattern = std::ranges::find(patterns, id.cfa_pattern, &std::pair<std::uint32_t, const char *>::first);
        text += QString(": %1 x %2").arg(id.width).arg(id.height);
        if (id.width != id.raw_width || id.height != id.raw_height)
            text += QString(" at %1 %2 of %3 x %4").arg(id.left_margin).arg(id.top_margin).arg(id.raw_width).arg(id.raw_height);
        if (id.cfa_pattern != rggb)
            text += ", " + (pattern != std::end(patterns) ? QString(pattern->second) : QString::number(id.cfa_pattern, 16));
        text += QString(", %1 %2").arg(id.bits_per_sample).arg(coding != std::end(codings) ? coding->second : "?");
        if (id.loader_flags)
            add("form", id.loader_flags);
        if (id.data_offset != 4096)
            add("from", id.data_offset);
        if (id.colors != 3)
            add("colours", id.colors);
        if (id.pixel_aspect != 1)
            add("aspect", id.pixel_aspect);
        if (id.black)
            add("black", id.black);
        if (std::ranges::any_of(id.channel_black, std::identity()))
            add("blacks", id.channel_black[0], id.channel_black[1], id.channel_black[2], id.channel_black[3]);
        if (!id.black_pattern.empty())
            add("cells", id.black_rows, id.black_columns, id.black_pattern.front(), id.black_pattern.back());
        if (id.maximum != (1u << id.bits_per_sample) - 1)
            add("white", id.maximum);
        if (!id.tone_curve.empty())
            add("curve", id.tone_curve[100]);
        if (id.color_desc != "RGBG" && id.color_desc != "GMCY")
            text += ", " + QString::fromStdString(id.color_desc);
        if (!id.use_raw_color)
            text += ", colours known";
    }
    if (id.camera_multipliers != std::array<float, 4>{0, 1, 0, 0})
        add("balance", id.camera_multipliers[0], id.camera_multipliers[1], id.camera_multipliers[2], id.camera_multipliers[3]);
    if (id.flip)
        add("turned", id.flip);
    if (id.iso_speed)
        add("ISO", id.iso_speed);
    if (id.shutter)
        add("s", id.shutter);
    if (id.aperture)
        add("f", id.aperture);
    if (id.focal_length)
        add("mm", id.focal_length);
    if (id.shot_order)
        add("number", id.shot_order);
    if (id.thumb_offset)
        add("thumbnail", id.thumb_offset, id.thumb_length);
    if (id.timestamp)
        text += QDateTime::fromSecsSinceEpoch(id.timestamp).toString(", yyyy-MM-dd HH:mm:ss");
    return text;
}

/// A file of numbers and texts at their places.
class Sheet
{
public:
    explicit Sheet(std::size_t size, bool bigEndian = false) : m_bytes(size), m_bigEndian(bigEndian) { }
    Sheet &put(std::size_t at, std::string_view text)
    {
        std::ranges::copy(text, m_bytes.begin() + std::ptrdiff_t(at));
        return *this;
    }
    Sheet &put(std::size_t at, const std::vector<std::uint32_t> &values, int size = 4)
    {
        for (const std::uint32_t value : values)
            for (int i = 0; i < size; ++i)
                m_bytes.at(at++) = std::uint8_t(value >> 8 * (m_bigEndian ? size - 1 - i : i));
        return *this;
    }
    Sheet &floats(std::size_t at, const std::vector<float> &values)
    {
        for (std::size_t i = 0; i < values.size(); ++i)
            put(at + 4 * i, {std::bit_cast<std::uint32_t>(values[i])});
        return *this;
    }
    operator Data() const { return m_bytes; }

private:
    Data m_bytes;
    bool m_bigEndian;
};

void row(const char *name, const Data &file, const char *expected)
{
    QTest::newRow(name) << QByteArray(reinterpret_cast<const char *>(file.data()), qsizetype(file.size())) << QString(expected);
}

/// A maker note with a head, in front of a directory at `directory`, as offsets count.
Data headedNote(std::string_view head, std::uint32_t directory, const std::vector<Field> &fields)
{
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
        QFETCH(QByteArray, file);
        QFETCH(QString, expected);
        QCOMPARE(told(identifyBytes({file.begin(), file.end()})), expected);
    }
private slots:
    void placesPictures_data()
    {
        QTest::addColumn<QByteArray>("file");
        QTest::addColumn<QString>("expected");
        const auto size = [](std::string_view make, std::string_view model, int width, int height, int bits, int compression, const char *expected,
                             const std::vector<Field> &more = {}, std::int64_t bytes = 0) {
            row(std::string(model).c_str(), makerFile(make, model, width, height, bits, compression, {}, more, bytes), expected);
        };
        const auto field = [](const char *make, const std::vector<Field> &fields, const char *expected) {
            row((make + std::string(" ") + std::to_string(fields[0].tag)).c_str(), makerFile(make, "X", 640, 480, 12, 1, {}, fields), expected);
        };
        const std::vector<Field> balance = {shorts(17, {512}), shorts(18, {384})};
        size("Canon", "Canon EOS 7D", 3872, 2592, 15, 6,
             "Canon EOS 7D: 3866 x 2592 at 0 0 of 3872 x 2592, no mosaic, 15 sRAW, white 16383, colours known");
        size("Canon", "Canon EOS 50D", 2238, 3344, 15, 6,
             "Canon EOS 50D: 3344 x 2238 at 0 0 of 3344 x 3344, no mosaic, 15 sRAW, white 16383, colours known");
        size("Canon", "Canon EOS 40D", 3344, 2238, 15, 6,
             "Canon EOS 40D: 3272 x 2238 at 0 0 of 3344 x 2238, no mosaic, 15 sRAW, white 16383, colours known");
        size("Canon", "PowerShot 600", 896, 613, 10, 1, "Canon PowerShot 600: 854 x 613 at 0 0 of 896 x 613, e1e4e1e4, 10 Canon 600, colours 4");
        size("Canon", "PowerShot A5", 992, 776, 10, 1,
             "Canon PowerShot A5: 960 x 773 at 0 0 of 992 x 776, 1e4e1e4e, 10 packed, form 40, colours 4, aspect 1.08936, colours known");
        size("Canon", "PowerShot A50", 1320, 968, 10, 1,
             "Canon PowerShot A50: 1290 x 968 at 0 0 of 1320 x 968, 1b4e4b1e, 10 packed, form 40, colours 4, colours known");
        size("Canon", "PowerShot Pro70", 1552, 1024, 10, 1,
             "Canon PowerShot Pro70: 1552 x 1024, 1e4b4e1b, 10 packed, form 40, colours 4, colours known");
        size("Canon", "PowerShot G1", 2144, 1560, 10, 1,
             "Canon PowerShot G1: 2088 x 1550 at 4 8 of 2144 x 1560, b4b4b4b4, 10 lossless JPEG, colours 4, colours known");
        size("Canon", "EOS D2000C", 1728, 1152, 12, 1, "Canon EOS D2000C: 1728 x 1152, grbg, 12 packed, black 200, colours known");
        size("NIKON CORPORATION", "NIKON D40X", 3900, 2613, 12, 34713,
             "Nikon D40X: 3896 x 2610 at 0 0 of 3900 x 2613, 12 Nikon, white 3880, colours known");
        size("NIKON CORPORATION", "NIKON D3", 4288, 2844, 14, 34713,
             "Nikon D3: 4284 x 2844 at 2 0 of 4288 x 2844, 14 Nikon, white 15892, colours known, balance 2 1 1.5 0", balance);
        size("NIKON CORPORATION", "NIKON D1", 2012, 1324, 12, 1,
             "Nikon D1: 2012 x 1324, 12 packed, colours known, balance 0.971537 1 1.21136 0", balance);
        size("NIKON CORPORATION", "NIKON D1X", 4028, 1324, 12, 1,
             "Nikon D1X: 4024 x 1324 at 0 0 of 4028 x 1324, 12 packed, aspect 0.5, colours known");
        size("NIKON CORPORATION", "NIKON D100", 3034, 2024, 12, 34713,
             "Nikon D100: 3037 x 2024 at 0 0 of 3040 x 2024, 12 packed, form 1, colours known", {}, 304 * 16 * 2024);
        size("NIKON CORPORATION", "NIKON D2X", 3264, 2177, 12, 34713,
             "Nikon D2X: 3232 x 2177 at 0 0 of 3264 x 2177, 12 Nikon, white 3880, colours known");
        size("NIKON CORPORATION", "NIKON D2Xs", 4320, 2868, 12, 34713,
             "Nikon D2Xs: 4312 x 2868 at 0 0 of 4320 x 2868, 12 packed, white 3880, colours known", {}, 4320 * 2868 * 3 / 2);
        size("NIKON CORPORATION", "NIKON D200", 3904, 2616, 12, 34713,
             "Nikon D200: 3900 x 2616 at 1 0 of 3904 x 2616, 12 words, form 4, white 3880, colours known", {}, 3904 * 2616 * 2);
        size("NIKON", "E5700", 2576, 1924, 12, 1, "Nikon E5700: 2576 x 1924, 12 packed, form 2, colours known");
        size("NIKON", "COOLPIX P7000", 3696, 2752, 12, 1,
             "Nikon COOLPIX P7000: 3696 x 2752, 12 packed, form 24, black 255, colours known, ISO 400", {shorts(23, {400})});
        size("NIKON", "COOLPIX P7800", 4032, 3024, 12, 1, "Nikon COOLPIX P7800: 4032 x 3024, 12 packed, white 4062, colours known");
        size("KONICA MINOLTA", "DiMAGE A200", 3280, 2460, 12, 1, "Minolta DiMAGE A200: 3280 x 2460, gbrg, 12 packed, white 3965, colours known");
        size("KONICA MINOLTA", "MAXXUM 7D", 3016, 2008, 12, 1, "Minolta MAXXUM 7D: 3016 x 2008, 12 packed, colours known");
        size("Minolta", "DiMAGE G400", 2312, 1716, 16, 1,
             "Minolta DiMAGE G400: 2304 x 1716 at 0 0 of 2312 x 1716, grbg, 16 words, from 4110, white 991");
        size("Minolta", "DiMAGE G500", 2612, 1960, 16, 1,
             "Minolta DiMAGE G500: 2607 x 1956 at 0 0 of 2624 x 1960, grbg, 16 words, from 4110, white 991");
        size("Minolta", "DiMAGE G600", 2856, 2140, 16, 1,
             "Minolta DiMAGE G600: 2848 x 2136 at 0 0 of 2856 x 2140, grbg, 16 words, from 4110, white 991");
        size("KONICA MINOLTA", "KD-510Z", 2624, 1960, 16, 1, "Minolta KD-510Z: 2607 x 1956 at 0 0 of 2624 x 1960, grbg, 16 words, from 4110, white 991");
        size("Konica", "KD-400Z", 2336, 1716, 16, 1, "Konica KD-400Z: 2312 x 1712 at 0 0 of 2336 x 1716, 16 words, white 991");
        size("Konica", "KD-510Z", 2620, 1960, 16, 1, "Konica KD-510Z: 2607 x 1956 at 0 0 of 2624 x 1960, grbg, 16 words, from 4110, white 991");
        size("PENTAX", "PENTAX *ist D", 3040, 2024, 12, 1, "Pentax *ist D: 3040 x 2024, 12 words, colours known");
        size("PENTAX", "PENTAX *ist DS", 3040, 2026, 12, 1,
             "Pentax *ist DS: 3040 x 2024 at 0 0 of 3040 x 2026, 12 packed, white 3950, colours known");
        size("PENTAX", "PENTAX K100D", 3936, 2624, 12, 1, "Pentax K100D: 3896 x 2616 at 0 0 of 3936 x 2624, 12 packed, white 3950, colours known");
        size("PENTAX", "PENTAX K20D", 4864, 3136, 12, 1, "Pentax K20D: 4688 x 3124 at 0 0 of 4864 x 3136, bggr, 12 packed, colours known");
        size("PENTAX", "PENTAX K-x", 4352, 2868, 12, 1, "Pentax K-x: 4309 x 2868 at 0 0 of 4352 x 2868, bggr, 12 packed, colours known");
        size("PENTAX", "PENTAX K-5", 4992, 3284, 14, 65535, "Pentax K-5: 4950 x 3284 at 10 0 of 4992 x 3284, bggr, 14 Pentax, colours known");
        size("PENTAX", "PENTAX K-7", 4736, 3136, 14, 65535,
             "Pentax K-7: 4684 x 3122 at 0 2 of 4736 x 3136, bggr, 14 Pentax, white 16380, colours known");
        size("PENTAX", "PENTAX K-3", 6080, 4032, 14, 65535, "Pentax K-3: 6040 x 4032 at 4 0 of 6080 x 4032, 14 Pentax, white 15868, colours known");
        size("PENTAX", "PENTAX 645D", 7424, 5556, 14, 65535,
             "Pentax 645D: 7328 x 5502 at 48 29 of 7424 x 5556, grbg, 14 Pentax, white 15767, colours known");
        size("SAMSUNG", "NX100", 4704, 3132, 12, 32769, "Samsung NX100: 4688 x 3124 at 8 8 of 4704 x 3132, 12 packed, form 32, colours known");
        size("SAMSUNG", "NX300", 5568, 3714, 12, 32770,
             "Samsung NX300: 5536 x 3696 at 0 0 of 5568 x 3714, grbg, 12 Samsung, colours known", {longs(40976, {600})});
        size("SAMSUNG", "NX30", 5632, 3714 + 6, 12, 32772,
             "Samsung NX30: 5530 x 3694 at 44 2 of 5632 x 3720, 12 Samsung 2, form 80, colours known", {longs(40976, {600})});
        size("SAMSUNG", "NX3000", 5664, 3714 + 8, 14, 32770,
             "Samsung NX3000: 5544 x 3705 at 96 17 of 5664 x 3722, gbrg, 14 words, white 16380, colours known");
        size("SAMSUNG", "EX1", 3728, 2800, 12, 32769, "Samsung EX1: 3676 x 2770 at 0 8 of 3728 x 2800, 12 packed, form 1, colours known");
        size("SAMSUNG", "WB2000", 3784, 2800, 12, 32769,
             "Samsung WB2000: 3718 x 2769 at 0 8 of 3784 x 2800, 12 packed, form 1, white 4000, colours known");
        size("SAMSUNG", "SAMSUNG WB550", 4016, 3008, 12, 32769, "Samsung WB550: 4016 x 3008, 12 packed, form 1");
        size("SAMSUNG", "EX2F", 4176, 3100, 12, 32769,
             "Samsung EX2F: 4070 x 3045 at 0 3 of 4176 x 3100, gbrg, 12 words, form 1, white 4000, colours known");
        size("Hasselblad", "H3D-39", 7262, 5456, 16, 7,
             "Hasselblad H3D-39: 7248 x 5444 at 7 4 of 7262 x 5456, grbg, 16 Hasselblad, white 31456, colours known");
        size("Hasselblad", "H4D-40", 7410, 5514, 16, 7, "Hasselblad H4D-40: 7328 x 5502 at 41 4 of 7410 x 5514, grbg, 16 Hasselblad");
        size("Hasselblad", "H4D-60", 9044, 6732, 16, 7,
             "Hasselblad H4D-60: 8964 x 6716 at 40 8 of 9044 x 6732, 16 Hasselblad, form 256, black 256, white 33025");
        size("Hasselblad", "CFV", 4090, 4096, 16, 7, "Hasselblad V96C: 4080 x 4090 at 3 6 of 4090 x 4096, grbg, 16 Hasselblad");
        size("Sinar", "Hy6", 4992, 6668, 16, 1, "Sinar Hy6: 4992 x 6668, 16 words, white 16383");
        size("Leaf", "Aptus 22", 4056, 5356, 16, 1, "Leaf Aptus 22: 4056 x 5356, 16 words, white 16191, colours known");
        size("Leaf", {}, 2048, 2048, 16, 1, "Leaf CatchLight: 2016 x 2032 at 18 8 of 2048 x 2048, 1, 16 words, white 16383, RBTG");
        size("Leaf", {}, 2060, 3144, 16, 1,
             "Leaf Cantare: 2048 x 3072 at 6 32 of 2060 x 3144, bggr, 16 words, white 16383, balance 2 1 1.5 0", balance);
        size("Leaf", {}, 3144, 2060, 16, 1, "Leaf Cantare: 3072 x 2048 at 32 6 of 3144 x 2060, no mosaic, 16 words, white 16383");
        size("Leaf", {}, 2116, 3144, 16, 1, "Leaf Valeo 6: 2006 x 3084 at 55 30 of 2116 x 3144, gbrg, 16 words, white 16383");
        size("Leaf", {}, 3171, 2116, 16, 1, "Leaf Valeo 6: 3123 x 2068 at 24 24 of 3171 x 2116, bggr, 16 words, white 16383");
        size("OLYMPUS", "E-300", 3360, 2504, 16, 1, "Olympus E-300: 3340 x 2504 at 0 0 of 3360 x 2504, 12 words, form 4, colours known", {}, 1000);
        size("OLYMPUS", "E-P5", 4640, 3472, 16, 1, "Olympus E-P5: 4640 x 3472, 12 Olympus, colours known", {}, 4640 * 3472);
        size("OLYMPUS", "E-330", 3360, 2504, 16, 1, "Olympus E-330: 3330 x 2504 at 0 0 of 3360 x 2504, 12 words, form 4, colours known", {}, 1000);
        size("OLYMPUS", "E-510", 3720, 2800, 12, 1,
             "Olympus E-510: 3720 x 2800, 12 packed, form 24, white 3500, colours known", {}, 3720 * 2800 * 3 / 2);
        size("OLYMPUS", "E-620", 4100, 3083, 16, 1, "Olympus E-620: 4096 x 3084 at 0 0 of 4100 x 3084, 12 words, form 4, colours known");
        size("OLYMPUS", "XZ-1", 4080, 3030, 12, 1, "Olympus XZ-1: 4056 x 3030 at 0 0 of 4080 x 3030, 12 packed, white 3972, colours known");
        size("SONY", "DSC-F828", 3360, 2460, 14, 1,
             "Sony DSC-F828: 3288 x 2460 at 5 0 of 3360 x 2460, 9c9c9c9c, 14 Sony, from 862144, colours 4, RGBE, colours known");
        size("SONY", "DSC-V3", 3168, 2350, 14, 1, "Sony DSC-V3: 3109 x 2350 at 59 0 of 3168 x 2350, 14 Sony, from 787392");
        size("SONY", "DSC-R1", 3984, 2608, 14, 1, "Sony DSC-R1: 3925 x 2608 at 0 0 of 3984 x 2608, 14 words, colours known");
        size("SONY", "SLT-A35", 4928, 3264, 12, 32767, "Sony SLT-A35: 4920 x 3264 at 0 0 of 4928 x 3264, 12 ARW 2, colours known", {}, 4928 * 3264);
        size("SONY", "NEX-7", 5504, 3664, 12, 32767,
             "Sony NEX-7: 5472 x 3664 at 0 0 of 5504 x 3664, 12 ARW 2, white 4075, colours known", {}, 5504 * 3664);
        size("SONY", "ILCE-5000", 5504, 3672, 14, 32767,
             "Sony ILCE-5000: 5496 x 3680 at 0 0 of 5504 x 3680, 14 ARW, white 16300, colours known", {}, 1000);
        size("SONY", "DSC-RX1", 6048, 4024, 14, 32767,
             "Sony DSC-RX1: 6018 x 4024 at 0 0 of 6048 x 4024, 14 words, colours known", {}, 6048 * 4024 * 7 / 4);
        size("SONY", "ILCE-7M2", 6048, 4024, 14, 1, "Sony ILCE-7M2: 6024 x 4024 at 0 0 of 6048 x 4024, 14 words, white 16300, colours known");
        size("SONY", "ILCE-7R", 7392, 4920, 14, 1, "Sony ILCE-7R: 7362 x 4920 at 0 0 of 7392 x 4920, 14 words, white 16300, colours known");
        size("SONY", "DSLR-A350", 4608, 3080, 12, 1, "Sony DSLR-A350: 4608 x 3076 at 0 0 of 4608 x 3080, 12 packed, colours known");
        size("EASTMAN KODAK COMPANY", "KODAK EasyShare Z1015 IS Digital Camera", 3684, 2734, 12, 1,
             "Kodak EasyShare Z1015 IS: 3684 x 2734, 12 packed, from 86016, colours known");
        size("EASTMAN KODAK COMPANY", "DCS420", 1536, 1024, 8, 1, "Kodak DCS420: 1532 x 1024 at 2 0 of 1536 x 1024, grbg, 8 bytes");
        size("EASTMAN KODAK COMPANY", "DCS460A", 3072, 2048, 8, 1, "Kodak DCS460A: 3068 x 2048 at 2 0 of 3072 x 2048, no mosaic, 8 bytes, colours 1");
        size("EASTMAN KODAK COMPANY", "DCS660M", 3072, 2048, 12, 65000,
             "Kodak DCS660M: 3072 x 2048, no mosaic, 12 Kodak 65000, colours 1, black 214", {shorts(262, {32803})});
        size("EASTMAN KODAK COMPANY", "DCS760M", 3072, 2048, 12, 65000,
             "Kodak DCS760M: 3072 x 2048, no mosaic, 12 Kodak RGB, colours 1", {shorts(262, {2})});
        size("EASTMAN KODAK COMPANY", "DCS720X", 2048, 1536, 12, 65000,
             "Kodak DCS720X: 2048 x 1536, no mosaic, 12 Kodak YCbCr, MYCY", {shorts(262, {6})});
        size("EASTMAN KODAK COMPANY", "DCS315", 1536, 1024, 8, 262, "Kodak DCS315: 1536 x 1024, grbg, 8 Kodak 262");
        size("EASTMAN KODAK COMPANY", "DCS200", 1536, 1024, 8, 1, "Kodak DCS200: 1536 x 1024, grbg, 8 bytes, black 17, thumbnail 6144 0");
        size("Kodak", "DC50", 800, 512, 8, 1, "Kodak DC50: 768 x 512 at 0 0 of 800 x 512, grbg, 8 RADC, from 19712, colours known");
        size("Kodak", "DC120", 900, 976, 8, 1, "Kodak DC120: 848 x 976 at 0 0 of 900 x 976, grbg, 8 DC120, aspect 1.53459");
        size("Kodak", "40", 900, 512, 8, 1, "Kodak DC40: 768 x 512 at 0 0 of 900 x 512, grbg, 8 RADC, from 1152, colours known");
        Data curved = makerFile("Kodak", "C330", 2048, 1536, 8, 1);
        curved.at(5252 + 2 * 100) = 200;
        row("C330", curved, "Kodak C330: 2048 x 1536, 8 bytes, curve 200");
        field("Panasonic", {shorts(36, {500}), shorts(37, {256}), shorts(38, {300})},
             "Panasonic X: 640 x 480, gbrg, 12 packed, balance 500 256 300 0");
        field("Panasonic", {TiffWriter::block(39, Sheet(60).put(12, {500, 256, 300}, 2))},
             "Panasonic X: 640 x 480, gbrg, 12 packed, balance 500 256 300 0");
        field("SONY", {shorts(29443, {256, 500, 300, 257}), shorts(29456, {512, 516, 520, 524})},
             "Sony X: 640 x 480, 12 packed, blacks 128 129 131 130, balance 500 256 300 257");
        field("SONY", {shorts(29459, {500, 1024, 1024, 300})}, "Sony X: 640 x 480, 12 packed, balance 500 1024 300 1024");
        field("SONY", {shorts(29459, {256, 500, 300, 257})}, "Sony X: 640 x 480, 12 packed, balance 500 256 300 257");
        field("SONY", {shorts(28688, {200, 800, 1600, 3200})}, "Sony X: 640 x 480, 12 packed, curve 150");
        field("Leaf", {shorts(34306, {4096, 2048, 4096, 8192})}, "Leaf X: 640 x 480, 12 packed, balance 2 1 0.5 1");
        field("FUJIFILM", {longs(61454, {256, 500, 300}), longs(61450, {10, 11, 12, 13})},
             "Fujifilm X: 640 x 480, 12 packed, cells 2 2 10 13, balance 500 256 300 0");
        field("Hasselblad", {TiffWriter::text(50454, "Model X\nNeutral 1.5 1 1.25\n")}, "Hasselblad X: 640 x 480, 12 packed, balance 1.5 1 1.25 0");
        size("Foo", "X", 4096, 3014, 12, 1, "Foo X: 4014 x 3014 at 0 0 of 4096 x 3014, 12 packed");
        size("Foo", "X", 4096, 3016, 12, 1, "Foo X: 4096 x 3016, 12 packed");
        field("Foo", {longs(50714, {60}), longs(50715, {4, 7})}, "Foo X: 640 x 480, 12 packed, black 6, cells 1 1 60 60");
        field("Foo", {TiffWriter::text(305, "Adobe Anything")}, "Foo X");
        size("PIXL", "PIXL", 2048, 1536, 12, 1, "PIXL PIXL: 2016 x 1532 at 32 4 of 2048 x 1536, 12 packed, curve 4421");
        size("Casio", "N95", 2048, 1536, 12, 1, "Casio N95: 2048 x 1534 at 0 2 of 2048 x 1536, 12 packed");
    }
    void placesPictures() { compare(); }

    void readsMakerNotes_data()
    {
        QTest::addColumn<QByteArray>("file");
        QTest::addColumn<QString>("expected");
        const auto note = [](std::string_view make, std::string_view model, const Data &note, const char *expected) {
            row(std::string(model).c_str(), makerFile(make, model, 640, 480, 12, 1, note), expected);
        };

        // Shooting data in words, and the balance that was chosen among presets
        std::vector<std::int64_t> shot(27), presets(32);
        shot[2] = 192, shot[4] = 256, shot[5] = 224, shot[7] = 1, shot[9] = 17;
        std::iota(presets.begin(), presets.end(), 100);
        note("Canon", "Canon shot", bareNote({shorts(4, shot), shorts(0xa4, presets), longs(0x10, {0x80000218})}),
             "Canon shot: 640 x 480, 12 packed, white 3900, colours known, balance 124 125 126 0, ISO 200, s 0.0078125, f 16, number 17");
        note("Canon", "Canon preset", bareNote({shorts(4, shot), Field{0x29, TiffWriter::Byte, 64, Sheet(64).put(40, {256, 500, 300, 257})}}),
             "Canon preset: 640 x 480, 12 packed, balance 500 256 300 257, ISO 200, s 0.0078125, f 16, number 17");
        std::vector<std::int64_t> colours(1312);
        colours[0] = 10, colours[63] = 2000, colours[64] = 1024, colours[65] = 1025, colours[66] = 1500;
        colours[0x1f8] = 511, colours[0x1f9] = 512, colours[0x1fa] = 513, colours[0x1fb] = 514, colours[0x1fd] = 3500;
        note("Canon", "Canon colours", bareNote({shorts(0x4001, colours)}),
             "Canon colours: 640 x 480, 12 packed, blacks 511 512 514 513, white 3500, balance 2000 1024 1500 1025");

        const auto nikon = [](const std::vector<Field> &fields) { return headedNote("Nikon\0\2\0\0\0II*\0\x08\0\0\0"sv, 8, fields); };
        const auto version = [](std::string_view version, std::size_t at, const std::vector<std::uint32_t> &words) {
            return TiffWriter::block(0x97, Sheet(400).put(0, version).put(at, words, 2));
        };
        note("NIKON CORPORATION", "NIKON ratios", nikon({shorts(2, {0, 800}), TiffWriter::numbers(0xc, TiffWriter::Rational, {2, 1, 3, 2, 1, 1, 1, 1})}),
             "Nikon ratios: 640 x 480, 12 packed, balance 2 1 1.5 0, ISO 800");
        note("NIKON CORPORATION", "NIKON 100", nikon({version("0100", 72, {500, 300, 256, 257})}),
             "Nikon 100: 640 x 480, 12 packed, balance 500 256 300 257");
        note("NIKON CORPORATION", "NIKON 102", nikon({version("0102", 10, {500, 256, 257, 300})}),
             "Nikon 102: 640 x 480, 12 packed, balance 500 256 300 257");
        note("NIKON CORPORATION", "NIKON 103", nikon({version("0103", 20, {500, 256, 300, 257})}),
             "Nikon 103: 640 x 480, 12 packed, balance 500 256 300 257");
        for (const auto &[name, number, place, expected] : {std::tuple("NIKON 204", "0204", 284 + 6,
             "Nikon 204: 640 x 480, 12 packed, balance 500 256 300 257"), std::tuple("NIKON 205", "0205", 4 + 14, "Nikon 205: 640 x 480, 12 packed, balance 500 256 300 257")}) {
            Data block = Sheet(284 + 324).put(0, number).put(std::size_t(place), {500, 256, 257, 300}, 2);
            unscrambleNikon(std::span(block).subspan(place < 284 ? 4 : 284, 324), 1234567, 4321);
            note("NIKON CORPORATION", name, nikon({TiffWriter::text(0x1d, "1234567"), TiffWriter::block(0x97, block), longs(0xa7, {4321})}), expected);
        }
        note("NIKON", "E8800", nikon({TiffWriter::block(0x14, Sheet(2560, true).put(1248, {512, 384}, 2))}),
             "Nikon E8800: 640 x 480, 12 packed, form 2, colours known, balance 2 1 1.5 0");
        note("NIKON", "COOLPIX P6000", nikon({TiffWriter::block(0x14, Sheet(100).put(0, "NRW ").put(56, {500, 512, 513, 300}))}),
             "Nikon COOLPIX P6000: 640 x 480, 12 packed, form 24, colours known, balance 2000 1025 1200 0");
        note("NIKON", "COOLPIX P7000", nikon({TiffWriter::block(0x14, Sheet(1600).put(0, "NRW 0100").put(1556, {500, 512, 513, 300}))}),
             "Nikon COOLPIX P7000: 640 x 480, 12 packed, form 24, colours known, balance 2000 1025 1200 0");
        note("NIKON CORPORATION", "NIKON edited", nikon({TiffWriter::block(0x0e01, Sheet(100).put(22, {7}).put(40, {8}).put(48, {0x76a43207}).put(66, {6}).put(70, {5}, 2))}),
             "Nikon edited: 640 x 480, 12 packed, turned 5");

        const auto pentax = [](const std::vector<Field> &fields) { return headedNote("AOC\0II"sv, 14, fields); };
        note("PENTAX", "PENTAX K10D", pentax({shorts(0x200, {60, 61, 62, 63}), shorts(0x201, {9000, 8192, 8193, 12000}), longs(0x7e, {3900})}),
             "Pentax K10D: 640 x 480, 12 packed, blacks 60 61 63 62, white 3900, colours known, balance 9000 8192 12000 8193");
        note("PENTAX", "PENTAX Optio S", pentax({shorts(0x1b, {384}), shorts(0x1c, {512})}),
             "Pentax Optio S: 640 x 480, 12 packed, balance 2 1 1.5 0");

        const auto olympus = [](const std::vector<Field> &fields) { return headedNote("OLYMPUS\0II\3\0"sv, 12, fields); };
        note("OLYMPUS", "E-1", olympus({shorts(0x1012, {64, 65, 66, 67}), shorts(0x1017, {512, 1}), shorts(0x1018, {384, 1})}),
             "Olympus E-1: 640 x 480, 12 packed, blacks 64 65 67 66, colours known, balance 2 1 1.5 0");
        const Data processing = bareNote({shorts(0x100, {500, 400}), shorts(0x600, {255, 256, 257, 258})}, 12 + 2 + 12 + 4);
        note("OLYMPUS", "E-3", olympus({TiffWriter::block(0x2040, processing)}),
             "Olympus E-3: 640 x 480, 12 packed, blacks 255 256 258 257, white 4015, colours known, balance 1.95313 1 1.5625 0");
        note("OLYMPUS", "E-10", headedNote("OLYMP\0\1\0"sv, 16, {shorts(0x1017, {512, 1}), shorts(0x1018, {384, 1}), shorts(0x200, {0, 0, 0})}),
             "Olympus E-10: 640 x 480, 12 packed, white 4092, colours known, balance 2 1 1.5 0, number 65536");
        note("OLYMPUS", "C8080WZ", olympus({TiffWriter::block(0x0e80, Sheet(256).put(48, {30000, 20000}, 2))}),
             "Olympus C8080WZ: 640 x 480, 12 packed, colours known, balance 250.682 1 136.745 0");

        note("SAMSUNG", "NX10", bareNote({longs(0xa021, {9000, 4096, 4097, 6000}), longs(0xa028, {100, 101, 102, 103})}, 0),
             "Samsung NX10: 640 x 480, 12 packed, colours known, balance 8900 3995 5897 3995");
        note("FUJIFILM", "FinePix E900", headedNote("FUJIFILM\x0c\0\0\0"sv, 12, {TiffWriter::block(0x2011, Sheet(4))}),
             "Fujifilm E900: 640 x 480, 12 packed, white 3968, colours known");
        note("CASIO", "EX-Z750", headedNote("QVC\0\0\0"sv, 14, {shorts(0x2011, {2, 1})}), "Casio EX-Z750: 640 x 480, 12 packed, balance 2 1 1 0");
        note("EPSON", "R-D1", headedNote("EPSON\0\1\0"sv, 16, {TiffWriter::block(0x0e80, Sheet(256).put(48, {30000, 20000}, 2))}),
             "Epson R-D1: 640 x 480, 12 packed, colours known, balance 250.682 1 136.745 0");
        note("Minolta", "DiMAGE 7", bareNote({longs(0x88, {5000}), longs(0x89, {700})}),
             "Minolta DiMAGE 7: 640 x 480, 12 packed, white 3965, colours known, thumbnail 5000 700");
        note("Minolta", "DiMAGE E", bareNote({TiffWriter::block(0x81, Sheet(300))}), "Minolta DiMAGE E: 640 x 480, 12 packed, thumbnail 26 300");
        note("Panasonic", "DMC-FZ30", headedNote("Panasonic\0\0\0"sv, 20, {longs(8, {7})}),
             "Panasonic DMC-FZ30: 640 x 480, gbrg, 12 packed, white 3971, colours known, number 7");
        for (const auto &[code, expected] : {std::pair(72, "Minolta DYNAX 5D: 640 x 480, 12 packed, colours known"),
                                              std::pair(76, "Minolta DYNAX 5D: 640 x 480, 12 packed, colours known, turned 6"),
                                              std::pair(82, "Minolta DYNAX 5D: 640 x 480, 12 packed, colours known, turned 5")}) {
            Data info = Sheet(200).put(140, {std::uint32_t(code)}, 2);
            row("DYNAX 5D", makerFile("KONICA MINOLTA", "DYNAX 5D", 640, 480, 12, 1, bareNote({TiffWriter::block(4, info)}), {shorts(274, {3})}), expected);
        }
        note("Kodak", "P880", bareNote({TiffWriter::block(0xa1, Sheet(200).put(140, {3, 4, 5}))}),
             "Kodak P880: 640 x 480, grbg, 12 packed, balance 3 4 5 0");
        note("CASIO", "turned", bareNote({TiffWriter::block(0xd, Sheet(60).put(0, {0xaaaa, 1, 0xbbbb}, 2).put(6, {5, 257, 0, 1}))}),
             "Casio turned: 640 x 480, 12 packed, turned 6");
    }
    void readsMakerNotes() { compare(); }

    void readsContainers_data()
    {
        QTest::addColumn<QByteArray>("file");
        QTest::addColumn<QString>("expected");

        row("Nokia", Sheet(5000).put(0, "NOKIARAW").put(300, {512, 4000}).put(308, {64, 48}, 2),
             "Nokia 64x48: 64 x 48 at 0 2 of 64 x 50, grbg, 10 Nokia, from 512");
        row("Nokia of 8 bits", Sheet(5000).put(0, "NOKIARAW").put(300, {512, 3072}).put(308, {64, 48}, 2),
             "Nokia 64x48: 64 x 48, grbg, 8 bytes, from 512");
        row("Nokia of 9 bits", Sheet(5000).put(0, "NOKIARAW").put(300, {512, 3456}).put(308, {64, 48}, 2), "Nokia ");
        row("Phase One", Sheet(900).put(0, "IIIITwaR").put(8, {16}).put(16, {14, 0})
                             .put(24, {0x100, 0, 4, 1}).put(40, {0x107, 0, 12, 300}).put(56, {0x108, 0, 4, 72}).put(72, {0x109, 0, 4, 60})
                             .put(88, {0x10a, 0, 4, 4}).put(104, {0x10b, 0, 4, 2}).put(120, {0x10c, 0, 4, 64}).put(136, {0x10d, 0, 4, 48})
                             .put(152, {0x10e, 0, 4, 3}).put(168, {0x10f, 0, 100, 500}).put(184, {0x110, 0, 90, 400}).put(200, {0x21c, 0, 80, 450})
                             .put(216, {0x301, 0, 20, 350}).put(232, {0x21d, 0, 4, 9}).floats(300, {1.5f, 1, 1.25f}).put(350, "P 45+ camera back"),
                                  "Phase One P 45+: 64 x 48 at 4 2 of 72 x 60, 12 Phase One compressed, from 500, white 65535, colours known, balance 1.5 1 1.25 0, turned 6");
        row("Contax", Sheet(9000).put(25, "ARECOYK").put(33, "90:80:70 60:50:4002").put(60, {500, 256, 257, 400}),
             "Contax N Digital: 3072 x 2047, grbg, 12 packed, from 6656, 2004-05-06 07:08:09");
        row("Fotoman", Sheet(9000).put(0, "PXN\0"sv), "Logitech Fotoman Pixtura: 768 x 512, grbg, 12 RADC, from 3632, colours known");
        row("QuickTake 100", Sheet(900, true).put(0, "qktk\0"sv).put(544, {480, 640}, 2),
             "Apple QuickTake 100: 640 x 480, grbg, 12 QuickTake, from 736, colours known");
        row("QuickTake 150", Sheet(900, true).put(0, "qktn\0"sv).put(544, {640, 480}, 2).put(552, {30}, 2).put(732, {1}, 2),
             "Apple QuickTake 150: 640 x 480, grbg, 12 RADC, from 738, colours known, turned 5");
        row("QuickTake 200", Sheet(900, true).put(0, "qktn\0\1"sv).put(544, {480, 640}, 2),
             "Apple QuickTake 200: 640 x 480, grbg, 12 RADC, from 736, colours known");
        row("named", Sheet(900, true).put(0, "\0\1\0\1\0@"sv).put(6, "Maker").put(14, "Camera").put(38, {100, 0, 64, 48}, 2),
             "Maker Camera: 64 x 48, grbg, 12 Nokia, from 100");
        row("ARRI", Sheet(900).put(0, "ARRI").put(20, {2880, 1620}).put(668, "ALEXA"), "ARRI ALEXA: 2880 x 1620, grbg, 12 packed, form 88");
        row("XPDS", Sheet(3000).put(0, "XPDS").put(2048, "Canon").put(2089, {480, 640}, 2).put(2149, "RMF"),
             "Canon RMF: 640 x 480, 12 RMF, from 65536, curve 522");
        row("Redcode", Sheet(900, true).put(0, {100}).put(4, "RED1").put(52, {4096, 2304}).put(100, {200, 0x52454456}), "Red One: no Redcode");
        row("Foveon", Sheet(900).put(0, "FOVb"), " ");
        row("RIFF", Sheet(200).put(0, "RIFF").put(4, {100}).put(8, "AVI IDIT").put(16, {26}).put(20, "Mon Jan 02 03:04:05 2006\n"), " , 2006-01-02 03:04:05");
        row("RIFF of another maker", Sheet(200).put(0, "RIFF").put(4, {100}).put(8, "AVI nctg").put(16, {24}).put(20, {19, 20}, 2).put(24, "2006:01:02 03:04:05"), " , 2006-01-02 03:04:05");
        row("CINE", Sheet(2000).put(0, "CI").put(4, {2}, 2).put(20, {3}).put(24, {100, 200, 1800, 1000000000, 0}).put(104, {640, 480}).put(114, {16}, 2)
                        .put(992, {12}).put(1008, {3}).put(1084, {90}).floats(1088, {1.5f, 1.25f}).put(1096, {12}).put(1768, {2000000}).put(1800, {1900}),
                             "CINE 12: 640 x 480, 12 words, from 1908, balance 1.5 1 1.25 0, turned 7, s 0.002, 2001-09-09 01:46:40");
        row("Sinar", Sheet(900).put(0, "PWAD").put(4, {3, 20}).put(20, {100, 0}).put(28, "META").put(36, {300, 0}).put(44, "THUMB").put(52, {700, 0}).put(60, "RAW0")
                         .put(120, "Sinar Emotion").put(184, {2000, 1500, 0, 0, 80, 60}, 2),
                              "Sinar Emotion: 2000 x 1500, 12 words, from 700, white 16383, thumbnail 300 0");
        row("Rollei", Sheet(900).put(0, "DSC-Image\nDAT=02.03.2004\r\nTIM=05:06:07\nHDR=300\nX  =1316\nY  =1032\nTX =20\nTY =10\nEOHD\n"),
             "Rollei d530flex: 1300 x 1030 at 6 1 of 1316 x 1032, bggr, 12 Rollei, from 700, thumbnail 300 0, 2004-03-02 05:06:07");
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
             "Minolta DiMAGE 5: 80 x 60, 12 words, from 123, white 3965, colours known, balance 500 256 400 257"), {"DiMAGE A200", {257, 400, 500, 256}, "Minolta DiMAGE A200: 80 x 60, gbrg, 12 packed, from 126, white 3965, colours known, balance 500 256 400 257"}}) {
            const Data tiff = named("Minolta", model);
            const std::uint32_t length = std::uint32_t(tiff.size());
            row(model, joined(joined(Sheet(16, true).put(0, "\0MRM"sv).put(4, {length + 60}).put(8, "\0TTW"sv).put(12, {length}), tiff),
                              Sheet(900, true).put(0, "\0PRD"sv).put(4, {24}).put(16, {60, 80}, 2).put(32, "\0WBG"sv).put(36, {12}).put(44, balance, 2)), expected);
        }
        // A raw file behind the head of a JPEG; its maker note is no directory
        row("JPEG", joined(Sheet(12, true).put(0, {0xffd8, 0xffe1, 4096}, 2).put(6, "Exif"),
                           makerFile("Minolta", "DiMAGE G400", 2304, 1716, 10, 1, Sheet(200, true).put(0, "MLY0").put(20, {300, 400, 256, 256}, 2))),
                                "Minolta DiMAGE G400: 2304 x 1716, grbg, 12 words, from 4114, white 991, balance 300 256 400 256");

        const auto raf = [&](std::string_view model, std::uint32_t rawWidth, std::uint32_t width, const char *expected) {
            row(std::string(model).c_str(),
                joined(Sheet(400, true).put(0, "FUJIFILM").put(84, {300, 0}).put(92, {128}).put(100, {400}).put(128, {4})
                           .put(132, {0x100, 4, 2200, rawWidth, 0x121, 4, 2144, width, 0x130, 2, 0x0008, 0x2ff0, 8, 256, 500, 257, 300}, 2),
                       named("FUJIFILM", model)), expected);
        };
        raf("FinePixS2Pro", 2944, 2880,
             "Fujifilm S2Pro: 2880 x 2144 at 32 28 of 2944 x 2200, 12 words, from 400, colours known, balance 500 256 300 257, turned 6, thumbnail 300 0");
        raf("FinePix S6000fd", 2960, 2848,
             "Fujifilm S6000fd: 2848 x 2144 at 56 28 of 2960 x 2200, bggr, 12 words, from 400, white 15872, colours known, balance 500 256 300 257, thumbnail 300 0");
        raf("FinePix HS10", 4100, 4032,
             "Fujifilm HS10: 4032 x 2144 at 0 28 of 4100 x 2200, 12 words, from 400, white 15872, balance 500 256 300 257, thumbnail 300 0");
        raf("FinePix X10", 3400, 3328,
             "Fujifilm X10: 3262 x 2144 at 34 28 of 3400 x 2200, 12 words, from 400, white 4000, colours known, balance 500 256 300 257, thumbnail 300 0");
        raf("FinePix X100", 5000, 4936,
             "Fujifilm X100: 4936 x 2144 at 4 28 of 5000 x 2200, 12 words, from 400, white 4000, colours known, balance 500 256 300 257, thumbnail 300 0");
        raf("FinePix HS50EXR", 4700, 4616,
             "Fujifilm HS50EXR: 4618 x 2144 at 0 28 of 4700 x 2200, bggr, 12 words, from 400, white 3900, colours known, balance 500 256 300 257, thumbnail 300 0");

        const auto kodak = [&](const char *name, const std::vector<Field> &fields, const char *expected) {
            TiffWriter tiff;
            const std::uint32_t own = tiff.directory(fields);
            row(name, tiff.finish(tiff.directory({longs(256, {640}), longs(257, {480}), shorts(258, {12}), shorts(259, {1}), TiffWriter::text(271, "Kodak"),
                                                  TiffWriter::text(272, name), longs(273, {4096}), shorts(277, {1}), longs(33424, {own})}), 8192), expected);
        };
        kodak("chosen preset", {TiffWriter::numbers(64013, TiffWriter::Byte, {2}), longs(64039, {400, 256, 300}), longs(64040, {1, 2, 3}), longs(6020, {320})},
             "Kodak chosen preset: 640 x 480, grbg, 12 packed, balance 400 256 300 0, ISO 320");
        kodak("measured light", {longs(1020, {3}), longs(2118, {5000}), TiffWriter::numbers(2133, TiffWriter::Rational, {1, 1, 2, 1, 4, 1}),
                                 TiffWriter::numbers(2143, TiffWriter::Rational, {24, 1, 1, 50, 0, 1, 0, 1, 24, 1, 1, 50, 0, 1, 0, 1, 24, 1, 1, 50, 0, 1, 0, 1})},
                                      "Kodak measured light: 640 x 480, grbg, 12 packed, balance 81.92 40.96 20.48 0");
        kodak("inverse", {TiffWriter::block(1021, Sheet(72).put(40, {1024, 2048, 512}, 2)), longs(64019, {600}), longs(64020, {399})},
             "Kodak inverse: 600 x 400 at 0 0 of 640 x 480, grbg, 12 packed, balance 2 1 4 0");

        const auto packet = [&](std::string_view name, const Data &data) {
            return joined(Sheet(52).put(0, "STKP").put(8, name).put(48, {std::uint32_t(data.size())}), data);
        };
        const auto text = [&](std::string_view name, std::string_view value) { return packet(name, {value.begin(), value.end()}); };
        Data leaf;
        for (const Data &part : {text("ShootObj_back_type", "12"), text("CaptProf_number_of_planes", "1"), text("CaptProf_raw_data_rotation", "90"),
                                 text("CaptProf_mosaic_pattern", "2 1 3 4"), text("ImgProf_rotation_angle", "270"), text("NeutObj_neutrals", "1000 500 800 400"),
                                 packet("holds others", text("Rows_data", "\7\0\0\0"sv)), packet("JPEG_preview_data", Data(7))})
            leaf = joined(leaf, part);
        row("Leaf packets", makerFile("Leaf", {}, 4056, 5356, 16, 1, {}, {TiffWriter::block(34310, leaf)}),
             "Leaf Aptus 22: 4056 x 5356, gbrg, 16 words, form 7, white 16191, colours known, balance 2 1.25 2.5 0, turned 180, thumbnail 516 7");
        for (const auto &[length, expected] : {std::pair(100,
             "Imacon Ixpress 0-Mp: 64 x 48 at 3 5 of 70 x 60, grbg, 12 words, from 15, white 65535, balance 1.5 1 1.25 0, turned 270, thumbnail 4096 0"),
                                              std::pair(64 * 48 * 6, "Imacon Ixpress 0-Mp: 48 x 64, no mosaic, 12 Imacon, from 15, white 65535, balance 1.5 1 1.25 0, thumbnail 4096 0")})
            row("Imacon", makerFile("Imacon", {}, 64, 48, 16, 1, {}, {TiffWriter::block(46275, Data(std::size_t(length))),
                      TiffWriter::block(46279, Sheet(400).put(78, {70, 60, 3, 3, 5, 7}).floats(154, {1.5f, 1, 1.25f}).put(280, {3 << 7}, 2))}), expected);

        struct Record
        {
            unsigned type;
            Data data;
            std::uint32_t value = 0; ///< stands for the size where there is no data
        };
        const auto ciff = [&](const char *name, std::vector<Record> records, const char *expected) {
            const std::string_view names = "Canon\0Canon EOS D30\0"sv;
            records.insert(records.begin(), {{0x080a, {names.begin(), names.end()}}, {0x1031, Sheet(8).put(2, {2224, 1456}, 2)}});
            Data heap, entries = TiffWriter::little(records.size(), 2);
            for (const Record &record : records) {
                TiffWriter::append(entries, TiffWriter::little(record.type, 2));
                TiffWriter::append(entries, TiffWriter::little(record.data.empty() ? record.value : record.data.size(), 4));
                TiffWriter::append(entries, TiffWriter::little(heap.size(), 4));
                TiffWriter::append(heap, record.data);
            }
            const Data place = TiffWriter::little(heap.size(), 4);
            row(name, joined(joined(joined(Sheet(26).put(0, "II").put(2, {26}).put(6, "HEAPCCDR"), heap), entries), place), expected);
        };
        const Data shot = Sheet(60).put(4, {192, 0, 224, 256, 0, 1}, 2);
        ciff("levels of white", {{0x102a, shot}, {0x0032, Sheet(768).put(72, {512, 1024, 1025, 2048}, 2)}, {0x1818, Sheet(12).floats(4, {3, 4})}, {0x580e, {}, 1000000000},
                                 {0x5029, {}, 50 << 16}, {0x5817, {}, 12}, {0x1810, Sheet(16).put(0, {2160, 1440}).floats(8, {1}).put(12, {90})}},
                                      "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, colours known, balance 2 1 0.5 0.999024, turned 90, ISO 200, s 0.125, f 4, mm 50, number 12, 2001-09-09 01:46:40");
        ciff("balance of presets", {{0x102a, shot}, {0x10a9, Sheet(100).put(10, {500, 256, 257, 300}, 2)}, {0x2007, Data(9)}},
             "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, colours known, balance 500 256 300 257, ISO 200, s 0.00390625, f 11.3137, thumbnail 214 9");
        ciff("balance in its place", {{0x102c, Sheet(200).put(0, {600}, 2).put(120, {300, 257, 500, 256}, 2)}},
             "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, colours known, balance 500 256 300 257");
        ciff("and in the other", {{0x102c, Sheet(200).put(100, {256, 500, 300, 257}, 2)}},
             "Canon EOS D30: 2176 x 1448 at 48 6 of 2224 x 1456, 12 Canon, from 26, colours known, balance 500 256 300 257");

        for (const auto &[bytes, expected] : {std::pair(311696, "ST Micro STV680 VGA: 644 x 484, bggr, 8 bytes, from 0, black 16, turned 2"),
                                              std::pair(460800, "Kodak C603: 640 x 480, no mosaic, 12 Kodak YRGB, form 128, from 0, curve 7131"),
                                              std::pair(1138688, "Minolta RD175: 1534 x 986, grbg, 6 RD175, from 513"),
                                              std::pair(2868726, "Baumer TXG14: 1384 x 1036, gbrg, 12 words, from 1078, turned 2"),
                                              std::pair(4771840, "Nikon E990: 2064 x 1540 at 0 0 of 2064 x 1541, b4b4b4b4, 12 packed, form 134, from 0, colours 4, colours known"),
                                              std::pair(5067316, "AVT F-510C: 2588 x 1958, 8 bytes, from 12"),
                                              std::pair(5298000, "Canon PowerShot SD300: 2344 x 1752 at 12 12 of 2400 x 1766, 10 packed, form 168, from 0"),
                                              std::pair(10134608, "AVT F-510C: 2588 x 1958, 12 words, form 4, from 0"),
                                              std::pair(12582980, "Sinar 3072x2048: 3072 x 2048, grbg, 14 words, from 68")})
            row(std::to_string(bytes).c_str(), Data(std::size_t(bytes)), expected);
        Data unevenly(4771840);
        for (std::size_t i = 0; i < unevenly.size(); ++i)
            unevenly[i] = std::uint8_t(i % 4 * 0x55);
        row("the same size from another camera", unevenly,
             "Nikon E995: 2064 x 1540 at 0 0 of 2064 x 1541, e1e1e1e1, 12 packed, form 134, from 0, colours 4");
    }
    void readsContainers() { compare(); }
};

GLINTMARK_TEST(CamerasTest)
#include "CamerasTest.moc"
