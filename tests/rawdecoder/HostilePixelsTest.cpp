#include "rawdecoder/loaders/Unpack.h"
#include "support/TestMain.h"

using namespace rawdecoder;

/// Minimal cases of errors that fuzzing found in the loaders. Best run with sanitizers.
class HostilePixelsTest : public QObject
{
    Q_OBJECT
private slots:
    void sonyBlockWithOneDifferenceTooMany()
    {
        // The largest and the smallest sample have the same position, so
        // there are fifteen differences instead of fourteen.
        std::vector<std::uint8_t> file(32 * 22, 0xff);
        const std::uint32_t head = 900 | 800 << 11 | 5 << 22 | 5 << 26;
        for (std::size_t block = 0; block < file.size(); block += 16)
            for (int i = 0; i < 4; ++i)
                file[block + std::size_t(i)] = std::uint8_t(head >> 8 * i);
        const RawFrame frame = unpackAs(Loader::SonyArw2, file);
        QCOMPARE(int(frame.row(0)[10]), 900 * 2 >> 2);
        QCOMPARE(int(frame.row(0)[30]), 800 * 2 >> 2);
    }

    void tileWiderThanAnyPicture()
    {
        const RawFrame frame = unpackAs(Loader::PackedDng, std::vector<std::uint8_t>(32 * 22 * 2, 1), 0x7ffffffe);
        QCOMPARE(int(frame.row(21)[31]), 0x101);
    }

private:
    static RawFrame unpackAs(Loader loader, const std::vector<std::uint8_t> &file, int tileWidth = 0x7fffffff)
    {
        Identity id;
        id.raw_loader = loader;
        id.raw_width = id.width = 32;
        id.raw_height = id.height = 22;
        id.cfa_pattern = 0x94949494;
        id.bits_per_sample = loader == Loader::PackedDng ? 16 : 12;
        id.samples_per_pixel = 1;
        id.maximum = 4095;
        id.tile_width = tileWidth;
        id.tile_length = 22;
        Work work;
        return unpack(*ByteSource::fromMemory(file), id, work);
    }
};

GLINTMARK_TEST(HostilePixelsTest)
#include "HostilePixelsTest.moc"
