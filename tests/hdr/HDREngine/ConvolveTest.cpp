/*
 * Checks the convolution and blur routines on small synthetic pictures, mostly against numbers
 * worked out beforehand. flat() builds source and target, a filter writes into the target, and
 * redRow() reads back a piece of a row for comparison. The slots share no state. Qt calls a slot
 * ending in _data before its namesake and runs the namesake once for each row of that table.
 */
#include "HDREngine/convolve/ConvolveMatrix.h"
#include "HDREngine/convolve/GaussianBlur.h"

#include "support/TestMain.h"

using namespace HDREngine;

class ConvolveTest : public QObject
{
    Q_OBJECT

private slots:
    void windowsGoOnBeyondTheEdge_data();
    void windowsGoOnBeyondTheEdge();
    void wholeNumbersWhereTheyDo();
    void gaussianOfOnePoint();
    void boxIsTheMeanOfItsWindow_data();
    void boxIsTheMeanOfItsWindow();
};

namespace {

template<class T>
BaseData<T> flat(int width, int height, int value)
{
    BaseData<T> image(width, height, 3);
    std::fill_n(image.data(), image.size(), T(value));
    return image;
}

template<class T>
QList<int> redRow(const BaseData<T> &image, int y, int from, int count)
{
    QList<int> row;
    for (int x = from; x < from + count; ++x)
        row << image.pixel(x, y)[0];
    return row;
}

}

void ConvolveTest::windowsGoOnBeyondTheEdge_data()
{
    QTest::addColumn<int>("edges");
    QTest::addColumn<QList<int>>("row");
    QTest::addColumn<QList<int>>("above");
    // The window is five wide and starts two pixels left of the picture, so a row of four pixels
    // becomes 4 + 5 - 1 = 8 values.
    QTest::newRow("wrap") << int(EdgeWrap) << QList<int>{2, 3, 0, 1, 2, 3, 0, 1} << QList<int>{12, 13, 10, 11, 12, 13, 10, 11};
    QTest::newRow("replicate") << int(EdgeReplicate) << QList<int>{0, 0, 0, 1, 2, 3, 3, 3} << QList<int>{0, 0, 0, 1, 2, 3, 3, 3};
    QTest::newRow("constant") << int(EdgeConstant) << QList<int>{99, 99, 0, 1, 2, 3, 99, 99} << QList<int>(8, 99);
}

void ConvolveTest::windowsGoOnBeyondTheEdge()
{
    QFETCH(int, edges);
    BaseData<unsigned char> image(4, 2, 3);
    // The tens give the row and the ones the column: 12 can only come from column 2 of row 1.
    for (int i = 0; i < 8; ++i)
        image.pixel(i % 4, i / 4)[0] = static_cast<unsigned char>(i / 4 * 10 + i % 4);
    const KernelSourceIterator<unsigned char, int> window(image, {5, 3, 2, 1}, 0, EEdgeMode(edges), 99);
    const auto row = [&](int y) { return QList<int>(window(y, 0), window(y, 0) + window.length()); };
    QTEST(row(1), "row");
    QTEST(row(0), "above");
}

void ConvolveTest::wholeNumbersWhereTheyDo()
{
    // The kernel for medium sharpening. Sixths are rounded to 256ths.
    ConvolveMatrix matrix;
    matrix.window = {3, 3, 1, 1};
    matrix.tolerance = 0.05;
    matrix.kernel = {0, -1 / 6.0, 0, -1 / 6.0, 10 / 6.0, -1 / 6.0, 0, -1 / 6.0, 0};
    const auto image = flat<unsigned char>(7, 40, 50);
    std::fill_n(image.pixel(3, 20), 3, 100);
    const auto result = flat<unsigned char>(7, 40, 0);
    matrix.convolveMatrix32_MxN(image, result, nullptr);
    // In 256ths the weights are 427 and -43. The bright pixel gives (100 * 427 - 4 * 50 * 43) /
    // 256 = 133.2. Its neighbour gives (50 * 427 - 3 * 50 * 43 - 100 * 43) / 256 = 41.4, where
    // exact sixths would give 41.67 and round to 42.
    QCOMPARE(redRow(result, 20, 1, 5), (QList<int>{50, 41, 133, 41, 50}));
    QCOMPARE(redRow(result, 19, 1, 5), (QList<int>{50, 50, 41, 50, 50}));
    QCOMPARE(redRow(result, 39, 0, 7), QList<int>(7, 50));
}

void ConvolveTest::gaussianOfOnePoint()
{
    const auto image = flat<unsigned char>(11, 50, 0);
    std::fill_n(image.pixel(5, 17), 3, 255);
    // The target starts at 7, so the zeros expected below must have been written by the filter.
    const auto result = flat<unsigned char>(11, 50, 7);
    gaussianBlur32_M<unsigned char>(image, result, 1, 0.01, nullptr);
    QCOMPARE(redRow(result, 17, 2, 7), (QList<int>{0, 5, 22, 35, 22, 5, 0}));
    for (const int y : {16, 18})
        QCOMPARE(redRow(result, y, 2, 7), (QList<int>{0, 3, 14, 23, 14, 3, 0}));
    for (const int y : {15, 19})
        QCOMPARE(redRow(result, y, 2, 7), (QList<int>{0, 0, 3, 5, 3, 0, 0}));
}

void ConvolveTest::boxIsTheMeanOfItsWindow_data()
{
    QTest::addColumn<int>("radius");
    QTest::newRow("nothing") << 0;
    QTest::newRow("small") << 2;
    QTest::newRow("wider than the picture") << 30;
}

void ConvolveTest::boxIsTheMeanOfItsWindow()
{
    QFETCH(int, radius);
    constexpr int width = 23, height = 150;
    const auto image = flat<unsigned short>(width, height, 0), result = flat<unsigned short>(width, height, 0);
    // The cast keeps bits 16 to 31 of the product, which gives scattered but repeatable values.
    for (std::size_t i = 0; i < image.size(); ++i)
        image.data()[i] = static_cast<unsigned short>(i * 2654435761u >> 16);
    fastBoxBlur<unsigned short>(image, result, radius, radius, nullptr);
    for (const auto &[x, y] : {std::pair(0, 0), {width - 1, 70}, {11, 75}, {5, height - 1}}) {
        double sum = 0;
        // Slow reference: coordinates beyond the border are clamped, so border pixels count
        // repeatedly. With radius 30, the window is 61 wide and covers all 23 columns from any x.
        for (int dy = -radius; dy <= radius; ++dy)
            for (int dx = -radius; dx <= radius; ++dx)
                sum += image.pixel(std::clamp(x + dx, 0, width - 1), std::clamp(y + dy, 0, height - 1))[1];
        const double mean = sum / ((2 * radius + 1) * (2 * radius + 1));
        QVERIFY2(std::abs(result.pixel(x, y)[1] - mean) <= 1, qPrintable(QStringLiteral("%1 %2").arg(x).arg(y)));
    }
}

GLINTMARK_TEST(ConvolveTest)
#include "ConvolveTest.moc"
