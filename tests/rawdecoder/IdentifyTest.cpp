/*
 * Writes small raw files byte by byte, has them identified, and compares the resulting Identity
 * with numbers worked out from the fields that were written. Most tests go from a list of TIFF
 * fields through TiffWriter or makerFile to identifyBytes; a few need real files on disk, because
 * names or sizes matter there. Later tests leave identification aside and use an Identity or a
 * ByteSource directly, for thumbnails, the colour table and reading in pieces. The last ones feed
 * in false or circular claims and expect a refusal, a corrected value or an end within a time
 * limit.
 */
#include "MakerFiles.h"
#include "Told.h"
#include "rawdecoder/cameras/CameraColours.h"
#include "rawdecoder/frame/Thumbnail.h"
#include "rawdecoder/source/Result.h"
#include "support/TestMain.h"

#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QTemporaryDir>

#include <ctime>
#include <numeric>

using namespace rawdecoder;
using namespace MakerFiles;

// The order of these fields matters: tests replace the pattern size, the pattern and the plane
// colours by index (7, 8 and 10), so a new field in between would make them overwrite the wrong
// one. The pattern 0 1 1 2 with the planes 0 1 2 gives rggb. The samples are said to begin at
// 4096.
static std::vector<Field> dngFields(int width, int height)
{
    return {longs(256, {width}), longs(257, {height}), shorts(258, {16}), shorts(259, {1}), shorts(262, {32803}), longs(273, {4096}),
            shorts(277, {1}), shorts(33421, {2, 2}), TiffWriter::numbers(33422, TiffWriter::Byte, {0, 1, 1, 2}),
            TiffWriter::numbers(50706, TiffWriter::Byte, {1, 4, 0, 0}), TiffWriter::numbers(50710, TiffWriter::Byte, {0, 1, 2})};
}

// The additional fields follow the basic ones. A tag that is given again, such as 259 for the
// coding, is therefore in the directory twice, and the tests that refuse a coding rely on the
// second one being noticed.
static Identity identifyDng(const std::vector<Field> &more, int width = 64, int height = 48)
{
    std::vector<Field> fields = dngFields(width, height);
    fields.insert(fields.end(), more.begin(), more.end());
    TiffWriter tiff;
    return identifyBytes(tiff.finish(tiff.directory(fields), 16384));
}

// Qt Test runs each private slot as a test of its own, except for the one ending in _data, which
// supplies rows to the slot of the same name. A failed QCOMPARE or QVERIFY returns from its
// function, so the rest of that slot isn't run.
class IdentifyTest : public QObject
{
    Q_OBJECT
private slots:
    void readsWhatDngStates()
    {
        // The curve runs from 7 to 5006. Its last entry, 4999, gives 5006, and so does any index
        // past the end, as the check with 60000 shows.
        std::vector<std::int64_t> curve(5000);
        std::iota(curve.begin(), curve.end(), 7);
        const Identity id = identifyDng({shorts(50712, curve), shorts(50713, {1, 2}), longs(50714, {2056, 2060}), longs(50717, {5006}),
                                         TiffWriter::numbers(50728, TiffWriter::Rational, {1, 2, 1, 1, 4, 5}), longs(50829, {4, 6, 44, 62})});
        QCOMPARE(id.raw_count, 1);
        QCOMPARE(id.raw_loader, Loader::PackedDng);
        QCOMPARE(id.cfa_pattern, rggb);
        QCOMPARE(std::pair(id.black_rows, id.black_columns), std::pair(1, 2));
        // The parentheses keep the preprocessor from taking the comma within the braces as one
        // between macro arguments.
        QCOMPARE(id.black_pattern, (std::vector<std::uint32_t>{2056, 2060}));
        QCOMPARE(id.maximum, 5006u);
        QCOMPARE(id.toneCurve(4999), std::uint16_t(5006));
        QCOMPARE(id.toneCurve(60000), std::uint16_t(5006));
        // The file states what a neutral object looks like to the camera: 1/2, 1 and 4/5. The
        // multipliers are the reciprocals, 2, 1 and 1.25; the fourth stays 0 for a camera with
        // three colours.
        QCOMPARE(id.camera_multipliers, (std::array<float, 4>{2, 1, 1.25f, 0}));
        // The area is stored as top, left, bottom, right, with the ends excluded: 62 - 6 = 56
        // columns and 44 - 4 = 40 rows.
        QCOMPARE((std::array{id.left_margin, id.top_margin, id.width, id.height}), (std::array{6, 4, 56, 40}));
    }

    void previewsInDngArentTheRawData()
    {
        TiffWriter tiff;
        std::vector<Field> main = dngFields(64, 48), reduced = dngFields(32, 24);
        main.push_back(longs(50717, {5006}));
        main.push_back(longs(50829, {4, 6, 44, 62}));
        // Tag 254 with the value 1 marks a reduced picture. It goes to the front because tags in a
        // TIFF directory are in ascending order.
        reduced.insert(reduced.begin(), longs(254, {1}));
        reduced.push_back(longs(50717, {255}));
        reduced.push_back(longs(50829, {0, 0, 24, 32}));
        // Both directories give 4096 as the offset of their samples, so data_offset can't tell
        // which one was chosen. The white level (5006 against 255) and the area can.
        const std::uint32_t raw = tiff.directory(main), copy = tiff.directory(reduced);
        // The first directory describes a JPEG preview and links to the two others, the raw data
        // before the reduced copy. Values of the copy, which comes later, mustn't replace those of
        // the raw data.
        const std::uint32_t first = tiff.directory({longs(254, {1}), longs(256, {64}), longs(257, {48}), shorts(258, {8, 8, 8}), shorts(259, {7}),
                                                    shorts(262, {6}), longs(273, {12000}), shorts(277, {3}), longs(279, {100}), longs(330, {raw, copy}),
                                                    TiffWriter::numbers(50706, TiffWriter::Byte, {1, 4, 0, 0})});
        const Identity id = identifyBytes(tiff.finish(first, 16384));
        QCOMPARE(id.raw_loader, Loader::PackedDng);
        QCOMPARE(id.data_offset, 4096u);
        QCOMPARE(id.thumb_offset, 12000u);
        QCOMPARE(id.maximum, 5006u);
        QCOMPARE((std::array{id.left_margin, id.top_margin, id.width, id.height}), (std::array{6, 4, 56, 40}));
    }

    void takesTheMatrixOfDaylight()
    {
        // Nine fractions, row by row, for a matrix with red / 10, 1 and 1/2 on the diagonal. The
        // first value thus tells which of two matrices was taken: 0.8 for an 8, 0.9 for a 9.
        const auto matrix = [](unsigned tag, std::int64_t red) {
            return TiffWriter::numbers(tag, TiffWriter::SRational, {red, 10, 0, 1, 0, 1, 0, 1, 1, 1, 0, 1, 0, 1, 0, 1, 5, 10});
        };
        constexpr int tungsten = 17;
        for (const auto &[light, isDaylight] : {std::pair(1, true), {2, false}, {3, false}, {4, true}, {9, true}, {11, true}, {12, false}, {19, false}, {20, true}, {21, true}, {23, true}, {24, false}}) {
            // The light in 50778 belongs to the matrix in 50721, the one in 50779 to that in
            // 50722. If the first light counts as daylight, its matrix is taken, otherwise the
            // second.
            const Identity id = identifyDng({matrix(50721, 8), matrix(50722, 9), shorts(50778, {light}), shorts(50779, {tungsten})});
            QCOMPARE(id.camera_from_xyz[0][0], isDaylight ? 0.8 : 0.9);
            // With the lights exchanged, the second matrix wins in each case: either its light is
            // daylight, or neither is and the second is the fallback.
            QCOMPARE(identifyDng({matrix(50721, 8), matrix(50722, 9), shorts(50778, {tungsten}), shorts(50779, {light})}).camera_from_xyz[0][0], 0.9);
        }
    }

    void lightOfTheShotMayBeGivenAsColour()
    {
        const Field matrix = TiffWriter::numbers(50721, TiffWriter::SRational, {8, 10, 0, 1, 0, 1, 0, 1, 1, 1, 0, 1, 0, 1, 0, 1, 5, 10});
        // The white point x = 0.45, y = 0.40 becomes X = 0.45 / 0.40 = 1.125, Y = 1 and Z = 0.15 /
        // 0.40 = 0.375. The matrix turns this into 0.9, 1 and 0.1875, and the multipliers are the
        // reciprocals.
        const Identity id = identifyDng({matrix, TiffWriter::numbers(50729, TiffWriter::Rational, {45, 100, 40, 100})});
        QCOMPARE(id.camera_multipliers, (std::array<float, 4>{1 / 0.9f, 1, 1 / 0.1875f, 0}));
        QCOMPARE(id.camera_from_xyz[0][0], 0.8);
    }

    void takesTheMatrixOfFourColours()
    {
        std::vector<Field> fields = dngFields(64, 48);
        fields[8] = TiffWriter::numbers(33422, TiffWriter::Byte, {1, 4, 3, 5}); // green, magenta, cyan, yellow
        // Rows of the matrix below follow this order of planes, cyan, magenta, yellow, green, and
        // not the order in which the colours appear in the pattern. Column 0 of rgb_from_camera is
        // therefore cyan and column 1 magenta.
        fields[10] = TiffWriter::numbers(50710, TiffWriter::Byte, {3, 4, 5, 1});
        fields.push_back(TiffWriter::numbers(50721, TiffWriter::SRational, {-2, 10, 1, 1, 5, 10, 1, 1, -2, 10, 5, 10, 5, 10, 1, 1, -2, 10, -3, 10, 14, 10, 1, 10}));
        TiffWriter tiff;
        const Identity id = identifyBytes(tiff.finish(tiff.directory(fields), 16384));
        QCOMPARE(id.colors, 4);
        // Cyan has a negative amount of red, magenta a positive one.
        QVERIFY(id.rgb_from_camera[0][0] < 0 && id.rgb_from_camera[0][1] > 0);
    }

    void makerNoteInDngIsOfNoAccount()
    {
        TiffWriter tiff;
        // The note offers four values of 64, while the DNG field 50714 states a black level of 64
        // itself. Only the DNG field may count: channel_black has to stay at zero, or the same
        // level would be there twice.
        const std::uint32_t exif = tiff.directory({TiffWriter::block(37500, bareNote({shorts(0x0200, {64, 64, 64, 64})}))});
        std::vector<Field> fields = dngFields(64, 48);
        fields.insert(fields.begin() + 7, longs(34665, {exif}));
        fields.push_back(longs(50714, {64}));
        const Identity id = identifyBytes(tiff.finish(tiff.directory(fields), 16384));
        QCOMPARE(id.black_pattern, std::vector<std::uint32_t>{64});
        QCOMPARE(id.channel_black, (std::array<std::uint32_t, 4>{}));
    }

    void xtransPatternOfDngCountsFromThePicture()
    {
        std::vector<Field> fields = dngFields(64, 48);
        std::vector<std::int64_t> cells;
        // Gives the rows 0 1 2 0 1 2, then 0 0 1 2 0 1 and so on. A pattern wrongly moved by the
        // margins shows at the edge: cell 5 is 2, but one row down and one column on, wrapped
        // around, is cell 6, which is 0.
        for (int i = 0; i < 36; ++i)
            cells.push_back(i % 7 % 3);
        fields[7] = shorts(33421, {6, 6});
        fields[8] = TiffWriter::numbers(33422, TiffWriter::Byte, cells);
        // Both margins are 1, which would move the pattern if it were counted from the corner of
        // the sensor. The cells are expected unchanged.
        fields.push_back(longs(50829, {1, 1, 47, 63}));
        TiffWriter tiff;
        const Identity id = identifyBytes(tiff.finish(tiff.directory(fields), 16384));
        // The value 9 stands for a 6 x 6 pattern, whose cells are in xtrans_pattern instead.
        QCOMPARE(id.cfa_pattern, 9u);
        QCOMPARE(id.left_margin, 1);
        for (int i = 0; i < 36; ++i)
            QCOMPARE(std::int64_t(id.xtrans_pattern[i / 6][i % 6]), cells[i]);
    }

    void placesCanonPictures()
    {
        Identity id = identifyBytes(makerFile("Canon", "Canon EOS 70D", 5360, 3516, 14, 6));
        // The margins come from a rule for this frame size. The picture reaches the right and
        // bottom edges: 5360 - 158 = 5202 and 3516 - 51 = 3465.
        QCOMPARE((std::array{id.left_margin, id.top_margin, id.width, id.height}), (std::array{158, 51, 5202, 3465}));
        QCOMPARE(id.raw_loader, Loader::LosslessJpeg);

        // There is no rule for this frame. The maker note states its area, whose odd margins shift the colours.
        const Data note = bareNote({shorts(0xe0, {34, 5400, 3600, 1, 1, 145, 51, 5344, 3586})});
        id = identifyBytes(makerFile("Canon", "Canon EOS New", 5400, 3600, 14, 6, note, {shorts(50656, {1})}));
        // Here the last column and row belong to the area, unlike in DNG: 5344 - 145 + 1 = 5200
        // and 3586 - 51 + 1 = 3536.
        QCOMPARE((std::array{id.left_margin, id.top_margin, id.width, id.height}), (std::array{145, 51, 5200, 3536}));
        // The pattern is stated for the corner of the sensor. Moving rggb by one column and one
        // row makes it bggr; an odd margin in just one direction gives another result, as the last
        // case with column 144 shows.
        QCOMPARE(id.cfa_pattern, bggr);
        // The masked columns end at 129, which is 16 columns before the picture begins at 145.
        QCOMPARE((std::array{id.masked_areas[0].left, id.masked_areas[0].right}), (std::array{0, 129}));
        id = identifyBytes(makerFile("Canon", "Canon EOS New", 5400, 3600, 14, 6, note, {shorts(50656, {4})}));
        QCOMPARE(id.cfa_pattern, gbrg);
        const Data evenColumn = bareNote({shorts(0xe0, {34, 5400, 3600, 1, 1, 144, 51, 5343, 3586})});
        id = identifyBytes(makerFile("Canon", "Canon EOS New", 5400, 3600, 14, 6, evenColumn, {shorts(50656, {1})}));
        QCOMPARE(id.cfa_pattern, gbrg);
    }

    void takesThePlaceThatLaterCamerasState()
    {
        using namespace std::string_view_literals;
        // The literal needs the sv suffix, since it contains a zero byte: a view made from a plain
        // C string would end after AOC.
        constexpr std::string_view header = "AOC\0II"sv;
        Data pentax(header.begin(), header.end());
        TiffWriter::append(pentax, bareNote({shorts(0x38, {33, 20}), shorts(0x39, {6016, 4000})}));
        for (const Identity &id : {identifyBytes(makerFile("PENTAX", "PENTAX K-9", 6096, 4060, 14, 65535, pentax)),
                                   identifyBytes(makerFile("SONY", "ILCE-9000", 6112, 4060, 14, 1, {}, {longs(29895, {33, 20}), longs(29896, {6016, 4000})}))}) {
            // Both makers give the place as left, top and the size as width, height. The left
            // margin of 33 is odd and the top one of 20 even, so rggb moves by one column only and
            // becomes grbg.
            QCOMPARE((std::array{id.left_margin, id.top_margin, id.width, id.height}), (std::array{33, 20, 6016, 4000}));
            QCOMPARE(id.cfa_pattern, grbg);
        }
    }

    void followsTheDirectoryOfTheFirstAlpha()
    {
        // The offset of the samples is between the fields of the preview. Size and white balance follow the frame.
        using namespace std::string_view_literals;
        // The string is split before 21810002 because a digit right after \0 would be read as part
        // of the octal escape. Numbers in the block are little-endian, for example \x90\1 for 400.
        constexpr std::string_view minolta = "\0MRI\x30\0\0\0\0PRD\x10\0\0\0" "21810002\x30\x0a\x28\x0f\0\0\0\0"
                                             "\0WBG\x0c\0\0\0\0\0\0\0\x90\1\0\1\0\1\x2c\1"sv;
        TiffWriter tiff;
        const std::uint32_t exif = tiff.directory({TiffWriter::numbers(33434, TiffWriter::Rational, {1, 125}), shorts(34855, {400})});
        const std::uint32_t block = tiff.add(Data(minolta.begin(), minolta.end()));
        // Tag 330, which links to further directories in the DNG test above, holds the offset of
        // the samples itself here. Following it as a directory would lead into the picture data.
        const Identity id = identifyBytes(tiff.finish(tiff.directory({longs(256, {3872}), longs(257, {2592}), TiffWriter::text(271, "SONY"),
                                                                      TiffWriter::text(272, "DSLR-A100"), longs(330, {4096}), longs(34665, {exif}),
                                                                      longs(50740, {block})}), 8192));
        QCOMPARE(id.raw_count, 1);
        QCOMPARE(id.raw_loader, Loader::SonyArw);
        QCOMPARE(id.data_offset, 4096u);
        // The block states 2608 rows and 3880 columns, height first. The expected frame has one
        // column more and one row less.
        QCOMPARE((std::array{id.raw_width, id.width, id.height}), (std::array{3881, 3881, 2607}));
        // The block stores red, green, green, blue as 400, 256, 256, 300, while the multipliers
        // are in the order red, green, blue, second green. Blue therefore moves to index 2.
        QCOMPARE(id.camera_multipliers, (std::array{400.0f, 256.0f, 300.0f, 256.0f}));
        QCOMPARE(id.iso_speed, 400.0f);
        QCOMPARE(id.shutter, 1 / 125.0f);
    }

    void readsOlympusNotesOfBothMakers()
    {
        // In both forms, offsets count from the start of the note.
        const auto note = [](std::string_view header, std::uint32_t directory) {
            Data bytes(header.begin(), header.end());
            bytes.resize(directory);
            TiffWriter::append(bytes, bareNote({shorts(0x1017, {512, 1, 0}), shorts(0x1018, {384, 1, 0})}, directory));
            return bytes;
        };
        using namespace std::string_view_literals;
        for (const auto &[make, header, directory] : {std::tuple("OLYMPUS CORPORATION"sv, "OLYMPUS\0II\3\0"sv, 12u),
                                                      std::tuple("OM Digital Solutions"sv, "OM SYSTEM\0\0\0II\4\0"sv, 16u)}) {
            // One byte per pixel, although 16 bits are stated, means that the samples are
            // compressed. The factors count 256 as 1: 512 gives 2 and 384 gives 1.5.
            const Identity id = identifyBytes(makerFile(make, "E-M1", 4640, 3472, 16, 1, note(header, directory), {}, 4640 * 3472));
            QCOMPARE(id.make, std::string("Olympus"));
            QCOMPARE(id.raw_loader, Loader::Olympus);
            QCOMPARE(id.camera_multipliers[0], 2.0f);
            QCOMPARE(id.camera_multipliers[2], 1.5f);
            QVERIFY(!id.use_raw_color);
        }
    }

    void refusesCodingsWithoutLoader()
    {
        using namespace std::string_view_literals;
        constexpr std::string_view nikonHeader = "Nikon\0\2\0\0\0II\x2a\0\x08\0\0\0"sv;
        Data nikonNote(nikonHeader.begin(), nikonHeader.end());
        TiffWriter::append(nikonNote, bareNote({shorts(0x93, {13})}));
        // Each row is a file whose maker is known but whose coding can't be decoded. The name is
        // printed when a check fails.
        const struct
        {
            const char *what;
            Identity id;
        } refused[] = {
            {"NEF", identifyBytes(makerFile("NIKON CORPORATION", "NIKON Z 9", 8280, 5520, 14, 34713, nikonNote))},
            {"ARW", identifyBytes(makerFile("SONY", "ILCE-1", 8704, 6144, 14, 7, {}, {shorts(28672, {4})}))},
            {"SRW", identifyBytes(makerFile("SAMSUNG", "NX1", 6496, 4336, 14, 32770, {}, {}, 20000000))},
            {"lossy DNG", identifyDng({shorts(259, {34892})})},
            {"floating DNG", identifyDng({shorts(339, {3})})},
            {"deflated DNG", identifyDng({shorts(259, {8}), shorts(339, {3})})},
        };
        for (const auto &file : refused) {
            QVERIFY2(file.id.raw_count == 0, file.what);
            QVERIFY2(!file.id.refusal.empty(), file.what);
            // The maker has to be filled in even for a refused file, and also for the DNG rows,
            // which have no field for it.
            QVERIFY2(!file.id.make.empty(), file.what);
        }
        // The same file without the unsupported coding
        QCOMPARE(identifyBytes(makerFile("NIKON CORPORATION", "NIKON Z 9", 8280, 5520, 14, 34713)).raw_loader, Loader::Nikon);
    }

    void readsPanasonic()
    {
        const auto file = [](int coding) {
            TiffWriter tiff;
            return identifyBytes(tiff.finish(tiff.directory({shorts(2, {3724}), shorts(3, {2754}), shorts(4, {6}), shorts(5, {9}), shorts(6, {2742}),
                                                             shorts(7, {3657}), shorts(9, {4}), shorts(28, {0}), shorts(29, {1}), shorts(30, {2}),
                                                             shorts(45, {coding}), TiffWriter::text(271, "Panasonic"), TiffWriter::text(272, "DMC-LX3"),
                                                             longs(280, {4096})}), 16384));
        };
        const Identity id = file(4);
        QCOMPARE(id.raw_loader, Loader::Panasonic);
        // Tags 4 to 7 are top, left, bottom, right with the ends excluded: 3657 - 9 = 3648 columns
        // and 2742 - 6 = 2736 rows.
        QCOMPARE((std::array{id.left_margin, id.top_margin, id.width, id.height}), (std::array{9, 6, 3648, 2736}));
        QCOMPARE(id.cfa_pattern, gbrg);
        // The levels 0, 1 and 2 from tags 28 to 30 are each raised by 15. The second green at
        // index 3 takes over the level of the first.
        QCOMPARE(id.channel_black, (std::array{15u, 16u, 17u, 16u}));
        QCOMPARE(id.maximum, 3971u);
        // The same file with an unsupported value in tag 45 has to be refused, not decoded with
        // the wrong method.
        QCOMPARE(file(6).raw_count, 0);
    }

    void takesFujifilmsDataFromItsOwnBlock()
    {
        // Writes a RAF file: a header of 160 bytes, followed by a TIFF block that describes the
        // samples. The number of bytes, the packing and the bits vary, because the layout of the
        // samples has to be derived from them.
        const auto file = [](std::uint32_t bytes, std::optional<std::uint32_t> packing = {}, std::uint32_t bits = 12) {
            Data raf(160);
            const std::string_view head = "FUJIFILMCCD-RAW 0201";
            std::copy(head.begin(), head.end(), raf.begin());
            // The header is big-endian while the TIFF block isn't, so its numbers are written byte
            // by byte: 0x100 in two bytes becomes 01 00.
            const auto big = [&](std::size_t at, std::uint32_t value, int size = 4) {
                for (int i = 0; i < size; ++i)
                    raf[at + std::size_t(i)] = std::uint8_t(value >> 8 * (size - 1 - i));
            };
            // Two pointers: position 92 leads to the records at 128, position 100 to the TIFF
            // block right after the header.
            big(92, 128);
            big(100, 160);
            big(128, 3);
            // Each record has a tag, a length of 4 and two numbers, the vertical one first: a
            // frame of 80 x 60, a picture of 70 x 50 that begins at column 7 and row 5.
            big(132, 0x100, 2), big(134, 4, 2), big(136, 60, 2), big(138, 80, 2);
            big(140, 0x110, 2), big(142, 4, 2), big(144, 5, 2), big(146, 7, 2);
            big(148, 0x111, 2), big(150, 4, 2), big(152, 50, 2), big(154, 70, 2);
            TiffWriter tiff;
            std::vector<Field> fields = {longs(61441, {80}), longs(61442, {60}), longs(61443, {bits}), longs(61447, {2048}), longs(61448, {bytes})};
            if (packing)
                fields.insert(fields.begin() + 3, longs(61446, {*packing}));
            const std::uint32_t inner = tiff.directory(fields);
            const Data block = tiff.finish(tiff.directory({TiffWriter::text(271, "FUJIFILM"), TiffWriter::text(272, "X-A9"), longs(61440, {inner})}), 16384);
            raf.insert(raf.end(), block.begin(), block.end());
            return identifyBytes(raf);
        };
        Identity id = file(80 * 60 * 2);
        // The offset of 2048 counts from the TIFF block, which begins at 160, so the samples are
        // at 2208 in the file.
        QCOMPARE(id.data_offset, 160u + 2048u);
        QCOMPARE(id.bits_per_sample, 12);
        QCOMPARE(id.raw_loader, Loader::Unpacked);
        QCOMPARE((std::array{id.left_margin, id.top_margin, id.width, id.height}), (std::array{7, 5, 70, 50}));
        QCOMPARE(id.cfa_pattern, bggr);
        // Packed samples are stored in 32-bit words, unless the block states
        // something else. Samples of more bits aren't packed.
        constexpr std::uint32_t packed = 80 * 60 * 3 / 2;
        for (const auto &[found, coding] : {std::pair(file(packed), "12 packed, form 24, from 2208"), {file(packed, 1), "12 packed, form 24, from 2208"},
                                            {file(packed, 0), "12 packed, form 80, from 2208"}, {file(80 * 60 * 2, 1, 14), "14 words, from 2208, white 15872"}})
            QCOMPARE(told(found).section(", thumbnail", 0, 0), QString("Fujifilm X-A9: 70 x 50 at 7 5 of 80 x 60, bggr, %1").arg(coding));
        QCOMPARE(file(80 * 60).raw_count, 0);
    }

    void knowsHeaderlessFilesBySize()
    {
        // Without a header only the exact size identifies the camera; one more byte and the file
        // is unknown.
        const Identity id = identifyBytes(Data(62464));
        QCOMPARE(id.make + ' ' + id.model, std::string("Kodak DC20"));
        QCOMPARE((std::array{id.left_margin, id.top_margin, id.width, id.height}), (std::array{1, 1, 249, 242}));
        QCOMPARE(identifyBytes(Data(62465)).raw_count, 0);

        // This camera stores shooting data in a separate JPEG, whose name is derived from that of the raw file.
        TiffWriter exif;
        // With a thumbnail.
        const std::uint32_t details = exif.directory({TiffWriter::block(37500, bareNote({longs(0x0088, {500}), longs(0x0089, {50})}))});
        const Data block = exif.finish(exif.directory({TiffWriter::text(271, "CASIO"), TiffWriter::text(272, "EX-S20"), TiffWriter::text(306, "2004:05:06 07:08:09"), longs(34665, {details})}));
        const QByteArray zone = qgetenv("TZ");
        // Restores the time zone even when a check fails and returns early. A variable that wasn't
        // set before is removed again instead of being left empty.
        const QScopeGuard back([&] { zone.isNull() ? qunsetenv("TZ") : qputenv("TZ", zone), tzset(); });
        qputenv("TZ", "Europe/Zurich"); // the camera's clock was set to summer time
        tzset();
        // The ways in which the name is derived: the extension is exchanged with its case kept,
        // the halves of the name change places, or the number goes up by one, with a carry from
        // 0199 to 0200. A name that doesn't fit, such as photo, has no second file.
        for (const auto &[rawName, jpegName, isRead] : {std::tuple("CIMG0001.RAW", "CIMG0001.JPG", true), {"cimg0001.raw", "cimg0001.jpg", true}, {"1234CIMG.RAW", "CIMG1234.JPG", true},
                                                        {"CIMG0199.JPG", "CIMG0200.JPG", true}, {"photo.RAW", "photo.JPG", false}}) {
            QTemporaryDir folder;
            // Letters outside ASCII make sure that the path gets through the conversion to a UTF-8
            // string and back.
            const QDir photos(folder.filePath(QString::fromUtf8("Фото")));
            QVERIFY(photos.mkpath("."));
            QFile raw(photos.filePath(rawName)), jpeg(photos.filePath(jpegName));
            QVERIFY(raw.open(QIODevice::WriteOnly) && raw.resize(2937856) && jpeg.open(QIODevice::WriteOnly));
            // Takes the place of the 12 bytes that precede the TIFF block in a JPEG with Exif
            // data: the start marker, the segment marker, its length and the Exif name.
            jpeg.write(QByteArray(12, '\xff'));
            jpeg.write(reinterpret_cast<const char *>(block.data()), qint64(block.size()));
            jpeg.close();
            const Identity casio = identify(*ByteSource::openFile(raw.fileName().toStdString()));
            // The time in the file has no zone and is taken as local time. Ignoring summer time in
            // May would move the result by an hour.
            QCOMPARE(QString::fromStdString(casio.make + ' ' + casio.model) + (casio.timestamp ? QDateTime::fromSecsSinceEpoch(casio.timestamp).toString(" yyyy-MM-dd HH:mm:ss") : ""),
                     isRead ? "Casio EX-S20 2004-05-06 07:08:09" : "Casio EX-S20");
            QCOMPARE(casio.thumb_offset, 0u); // the thumbnail is in the other file
        }
    }

    void findsTheColoursOfCameras()
    {
        const struct
        {
            const char *make;
            const char *model;
            int first; ///< first value of the matrix; -1: no entry
        } cameras[] = {
            {"Canon", "EOS 5D Mark III", 6722}, {"Canon", "EOS 5D Mark II", 4716}, {"Canon", "EOS 5D", 6347}, {"Canon", "EOS REBEL SL1", 6602},
            {"Canon", "PowerShot A530", 0},     {"Canon", "PowerShot A5", -4801},   {"Fujifilm", "S5000", 8754}, {"Sony", "SLT-A99V", 6344},
            {"Panasonic", "DMC-LC1", 11340},    {"Leica", "DIGILUX 2", 11340},      {"Olympus", "E-M10MarkII", 8380}, {"Foo", "Bar", -1},
        };
        for (const auto &camera : cameras) {
            const CameraColours *const found = findCameraColours(camera.make, camera.model);
            QCOMPARE(found ? int(found->matrix[0]) : -1, camera.first);
        }
        // Each camera has its own entry, although many names begin like another one.
        for (const CameraColours &camera : std::span(camera_colors, camera_colors_count)) {
            for (const QString &name : QString(camera.names).split('|'))
                QCOMPARE(findCameraColours("", name.toStdString())->names, camera.names);
        }
    }

    void levelsOfTheTableGoByTheDepthOfTheFile()
    {
        // The table contains 14-bit levels, but this coding has 12 bits.
        const Identity id = identifyBytes(makerFile("SONY", "SLT-A77", 6048, 4024, 12, 32767, {}, {}, 6048 * 4024));
        QCOMPARE(id.raw_loader, Loader::SonyArw2);
        // Going from 14 to 12 bits divides the levels by 4; unscaled, the black would be four
        // times too high for these samples. The white level is the highest 12-bit value.
        QCOMPARE(id.table_black, 130u);
        QCOMPARE(id.maximum, 4095u);
    }

    void handsOutThumbnails()
    {
        Data file(2000);
        // Each byte equals its position modulo 256, so the first bytes of a thumbnail tell where
        // it was read from.
        std::iota(file.begin(), file.end(), std::uint8_t(0));
        const auto source = ByteSource::fromMemory(file);
        Identity id;
        id.thumb_offset = 100;
        id.thumb_length = 50;
        id.thumb_width = 4;
        id.thumb_height = 2;
        const auto thumbnail = [&] {
            const Thumbnail found = readThumbnail(*source, id);
            return QString("%1 %2 x %3 of %4 from %5 %6").arg(found.jpeg ? "JPEG" : "pixels").arg(found.width).arg(found.height).arg(found.bytes.size())
                .arg(found.bytes[0]).arg(found.bytes[1]);
        };
        QCOMPARE(thumbnail(), "JPEG 4 x 2 of 50 from 100 101");
        id.thumb_writer = ThumbnailKind::Rgb8;
        QCOMPARE(thumbnail(), "pixels 4 x 2 of 24 from 100 101");
        id.thumb_writer = ThumbnailKind::Rgb16;
        // Samples of 16 bits are reduced to their upper byte, so the 24 results come from 48
        // bytes. In little-endian order the upper byte is the second one, at 101 and 103; in
        // big-endian order it is at 100 and 102.
        QCOMPARE(thumbnail(), "pixels 4 x 2 of 24 from 101 103");
        id.byte_order = ByteOrder::Big;
        QCOMPARE(thumbnail(), "pixels 4 x 2 of 24 from 100 102");
        // Only 10 bytes are left from here, which make five samples. The fifth has its upper byte
        // at 1998; the sixth is missing and becomes 0.
        id.thumb_offset = 1990; // the missing end is black
        QCOMPARE(int(readThumbnail(*source, id).bytes[4]), 1998 % 256);
        QCOMPARE(int(readThumbnail(*source, id).bytes[5]), 0);
        const auto isRefused = [&] {
            try {
                readThumbnail(*source, id);
            } catch (const RawError &) {
                return true;
            }
            return false;
        };
        id.thumb_height = 0;
        QVERIFY(isRefused());
        // At 4 x 4000 pixels almost everything would be missing, which is refused and no longer
        // filled with black.
        id.thumb_height = 4000;
        QVERIFY(isRefused());
        id.thumb_writer = ThumbnailKind::Jpeg;
        // Exactly at the end of the file, so there isn't a single byte of the JPEG.
        id.thumb_offset = 2000;
        QVERIFY(isRefused());
    }

    void readsFilesPieceByPiece()
    {
        QTemporaryDir folder;
        QFile file(folder.filePath("large"));
        QByteArray content(5'000'001, '\0');
        for (qsizetype i = 0; i < content.size(); ++i)
            content[i] = char(i * 31 >> 4);
        QVERIFY(file.open(QIODevice::WriteOnly) && file.write(content) == content.size());
        file.close();
        const auto source = ByteSource::openFile(file.fileName().toStdString());
        QCOMPARE(source->size(), std::uint64_t(content.size()));
        // A range in the middle, one across the boundary at 1 MiB, the whole file, and one that
        // passes the end. The last returns the 11 bytes that exist, as mid() does.
        for (const auto &[offset, length] : {std::pair(3'000'000, 200'000), {1'048'575, 2}, {0, 5'000'001}, {4'999'990, 50}}) {
            const Bytes bytes = source->bytes(std::uint64_t(offset), std::uint64_t(length));
            QCOMPARE(QByteArray(reinterpret_cast<const char *>(bytes.data()), qsizetype(bytes.size())), content.mid(offset, length));
        }
        QVERIFY(source->bytes(5'000'001, 1).empty());
        // The file is truncated while it is open. The remaining part can still be read.
        const auto cut = ByteSource::openFile(file.fileName().toStdString());
        QVERIFY(file.resize(3'000'000));
        const Bytes left = cut->bytes(10, 4'000'000);
        // How much is returned depends on the size of the pieces, so only limits are checked. The
        // last byte must still be the right one: index size - 1 counted from offset 10 is size +
        // 9.
        QVERIFY(left.size() > 1'000'000 && left.size() < 3'000'000);
        QCOMPARE(left[left.size() - 1], std::uint8_t(content[qsizetype(left.size()) + 9]));
        QVERIFY(cut->bytes(4'000'000, 10).empty());
    }

    void survivesWhatFilesClaim()
    {
        // An area of 4 x 8 pixels is too small to be a picture and is refused, while the next one,
        // which exceeds the frame, is cut to it: 64 - 8 = 56 columns.
        QVERIFY(identifyDng({longs(50829, {40, 60, 48, 64})}, 64, 48).raw_count == 0);
        QCOMPARE(identifyDng({longs(50829, {8, 8, 4000, 5000})}).width, 56);
        QCOMPARE(identifyDng({}, 65000, 65000).raw_count, 0);
        // A division by zero in the pixel aspect falls back to 1, and a neutral value of one
        // billionth doesn't become a multiplier of a billion.
        const Identity id = identifyDng({TiffWriter::numbers(50718, TiffWriter::Rational, {1, 0, 1, 1}),
                                         TiffWriter::numbers(50728, TiffWriter::Rational, {1, 1000000000, 0, 1, 1, 1}), shorts(50713, {0, 0}), longs(50714, {9})});
        QCOMPARE(id.pixel_aspect, 1.0);
        QCOMPARE(id.camera_multipliers[0], 0.0f);
        QCOMPARE(id.black_pattern.size(), std::size_t(1));
        // A pattern of 65535 x 65535 would have more than four billion entries, although the file
        // gives a single level. Only that one may be kept.
        QCOMPARE(identifyDng({shorts(50713, {65535, 65535}), longs(50714, {9})}).black_pattern.size(), std::size_t(1));
    }

    void endsOnFilesThatLeadInCircles_data()
    {
        QTest::addColumn<QByteArray>("file");
        const auto row = [](const char *name, const Data &file) {
            QTest::newRow(name) << QByteArray(reinterpret_cast<const char *>(file.data()), qsizetype(file.size()));
        };
        // A block that contains a complete TIFF file begins at the start of this one,
        // and therefore leads to the same directory again.
        TiffWriter nested;
        // Eight bytes don't fit into a field, so its four zero bytes are an offset, the start of
        // the file. Each pass through the directory offers 200 more ways back into it, which
        // multiplies the work unless visited places are recognised.
        const std::vector<Field> fields(200, Field{50459, TiffWriter::Undefined, 8, {0, 0, 0, 0}});
        row("nested TIFF", nested.finish(nested.directory(fields)));

        TiffWriter packets;
        Data empty = {'S', 'T', 'K', 'P', 0, 0, 0, 0};
        empty.resize(52);
        Data many;
        for (int i = 0; i < 40; ++i)
            TiffWriter::append(many, empty);
        row("empty packets", packets.finish(packets.directory({TiffWriter::block(34310, many)})));

        Data heap = {'I', 'I', 26, 0, 0, 0, 'H', 'E', 'A', 'P', 'C', 'C', 'D', 'R'};
        heap.resize(26);
        TiffWriter::append(heap, TiffWriter::little(100, 2));
        // Each entry describes a heap at offset 0 of the heap that contains it. The four zero
        // bytes at the end put the directory at the beginning of the heap as well.
        for (int i = 0; i < 100; ++i) {
            TiffWriter::append(heap, TiffWriter::little(0x2800, 2));
            TiffWriter::append(heap, TiffWriter::little(1206, 4));
            TiffWriter::append(heap, TiffWriter::little(0, 4));
        }
        TiffWriter::append(heap, TiffWriter::little(0, 4));
        row("heap in itself", heap);

        Data riff;
        // Each chunk claims 1 MiB and begins right inside the previous one, after 12 bytes. One
        // level of recursion per chunk would go tens of thousands deep.
        for (int i = 0; i < 200000; ++i)
            TiffWriter::append(riff, {'R', 'I', 'F', 'F', 0, 0, 16, 0, 'x', 'x', 'x', 'x'});
        row("RIFF in RIFF", riff);

        // The block consists of zeros, so a length read from it is 0 and can't be trusted to move
        // the reader forward.
        Data edits(26);
        TiffWriter::append(edits, Data(200000));
        row("edits that go back", makerFile("NIKON CORPORATION", "NIKON D70", 3040, 2014, 12, 34713, bareNote({TiffWriter::block(0x0e01, edits)})));
    }
    void endsOnFilesThatLeadInCircles()
    {
        QFETCH(QByteArray, file);
        const std::clock_t start = std::clock(); // processor time, which doesn't depend on other programs
        identify(*ByteSource::fromMemory({reinterpret_cast<const std::uint8_t *>(file.constData()), std::size_t(file.size())}));
        // Only the time counts here, at most one second of processor time for a file; whatever is
        // identified is ignored.
        QVERIFY(std::clock() - start < CLOCKS_PER_SEC);
    }
};

// The class with Q_OBJECT is defined in a source file, so the output of moc has to be included
// after it; without it the meta-object that lists the slots would be missing.
GLINTMARK_TEST(IdentifyTest)
#include "IdentifyTest.moc"
