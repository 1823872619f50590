#include "support/TestMain.h"

#include "core/image/BImage.h"

#include <algorithm>
#include <functional>

class PlaneFiltersTest : public QObject
{
    Q_OBJECT

    const bool m_go = false;

    static quint16 *row(const BImage &image, int y) { return reinterpret_cast<quint16 *>(image.scanlines[0] + y * qsizetype(image.rowBytes)); }

    static std::unique_ptr<BImage> noise(int width = 75, int height = 30)
    {
        auto image = std::make_unique<BImage>(1, width, height, 1, 2, true, 4);
        quint32 state = 3;
        for (qsizetype i = 0; i < image->pixelBytes / 2; ++i)
            image->data16[i] = quint16((state = state * 1664525 + 1013904223) >> 16);
        return image;
    }

private slots:
    void medians_data()
    {
        QTest::addColumn<int>("form");
        QTest::newRow("3 x 3") << 0;
        QTest::newRow("diamond of 13") << 1;
        QTest::newRow("diamond of 25") << 2;
        QTest::newRow("5 x 5, a little low") << 3;
        QTest::newRow("medians of 5") << 5;
        QTest::newRow("medians of 7") << 7;
        QTest::newRow("medians of 9") << 9;
    }
    void medians()
    {
        QFETCH(int, form);
        const auto source = noise();
        const std::unique_ptr<BImage> image(BImage::createCopy(source.get()));
        const auto filter = std::map<int, int (BImage::*)(int, int, const volatile bool &)>{
            {0, &BImage::medPlane3}, {2, &BImage::medPlane5}, {3, &BImage::medPlane}, {5, &BImage::medPlane5l}, {7, &BImage::medPlane7l}, {9, &BImage::medPlane7}};
        if (form == 1)
            image->medPlane13(0, 0, m_go);
        else
            ((*image).*filter.at(form))(0, 0, m_go);

        const auto rank = [](std::vector<int> values, int index) {
            std::sort(values.begin(), values.end());
            return values[index];
        };
        for (int y = 0; y < source->height; ++y)
            for (int x = 0; x < source->width; ++x) {
                std::vector<int> values;
                const int radius = std::array{1, 2, 3, 2, 0, 2, 0, 3, 0, 4}[form];
                for (int dy = -radius; dy <= radius; ++dy) {
                    std::vector<int> line;
                    for (int dx = -radius; dx <= radius; ++dx)
                        if ((form != 1 && form != 2) || std::abs(dx) + std::abs(dy) <= radius)
                            line.push_back(row(*source, y + dy)[x + dx]);
                    if (form >= 5)
                        line = {rank(line, radius)};
                    values.insert(values.end(), line.begin(), line.end());
                }
                QCOMPARE(int(row(*image, y)[x]), rank(values, form == 3 ? 11 : int(values.size()) / 2));
            }
    }

    void quickSelect()
    {
        unsigned short values[] = {5, 1, 4, 2, 3}, two[] = {9, 7};
        QCOMPARE(int(quick_select(values, 5)), 3);
        QCOMPARE(int(quick_select(two, 2)), 7);
    }

    void fixedBlurs()
    {
        BImage image(1, 40, 40, 1, 2, true, 4);
        image.clear(0, 0, 0);
        row(image, 20)[20] = 48400;
        image.gausPlane7(0, 0, m_go);
        QCOMPARE(int(row(image, 20)[20]), 6400);
        QCOMPARE(int(row(image, 17)[18]), 200);
        image.clear(0, 0, 0);
        row(image, 20)[20] = 8000;
        image.gausPlane(0, 1, m_go);
        QCOMPARE(int(row(image, 20)[20]), 4800); // half-way from 8000 to 1600
        QCOMPARE(int(row(image, 21)[22]), 50);
    }

    void adjustableBlur()
    {
        float kernel[11];
        QCOMPARE(BImage::makeKernel(kernel, 11, 1.0f, 0.92f), 5);
        QCOMPARE(BImage::makeKernel(kernel, 11, 3.5f, 0.92f), 0);
        QCOMPARE(BImage::makeKernel(kernel, 11, 1.0f, 1.0f), 0);

        BImage image(1, 40, 40, 1, 2, true, 5);
        image.clear(1000, 0, 0);
        row(image, 38)[20] = 61000;
        image.vgausPlane(0, 1.0f, 0, m_go);
        QCOMPARE(row(image, 37)[20], row(image, 38)[21]);
        QCOMPARE(row(image, 39)[20], row(image, 37)[20]);
        QVERIFY(std::abs(row(image, 38)[20] - 1000 - 60000 * 0.162) < 100);
        QCOMPARE(int(row(image, 10)[10]), 1000);
    }

    void edgesStay()
    {
        BImage image(1, 40, 40, 1, 2, true, 4);
        for (int y = -4; y < 44; ++y)
            for (int x = -4; x < 44; ++x)
                row(image, y)[x] = quint16(x < 20 ? 1000 + (x + y) % 2 * 20 : 30000);
        row(image, 10)[10] = 60000;
        image.susanPlane(0, 10, m_go);
        QCOMPARE(int(row(image, 20)[20]), 30000);
        QVERIFY(std::abs(row(image, 20)[10] - 1010) < 8);
        QCOMPARE(int(row(image, 10)[10]), 60000);

        image.clear(500, 0, 0);
        row(image, 5)[5] = 1400;
        image.variancePlane(0, 0, m_go);
        QCOMPARE(int(row(image, 20)[20]), 0);
        QCOMPARE(int(row(image, 5)[6]), 94); // the root of 800² + 8 · 100², by 9
    }
};
GLINTMARK_TEST(PlaneFiltersTest)
#include "PlaneFiltersTest.moc"
