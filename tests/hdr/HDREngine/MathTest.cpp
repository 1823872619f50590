/*
 * Tests numerical helpers on input with known properties. Regression gets points of exact
 * polynomials, alignment coefficients go to a matrix and back, and pictures pass through a Fourier
 * transform in both directions or through a filter based on it. The three slots are independent of
 * each other.
 */
#include "HDREngine/Align/AlignMatrix.h"
#include "HDREngine/math/Fourier.h"
#include "HDREngine/math/ImageFilter.h"
#include "HDREngine/math/Regression.h"
#include "support/TestMain.h"

#include <cmath>
#include <numeric>

using namespace HDREngine;

class MathTest : public QObject
{
    Q_OBJECT
private slots:
    void fitsSurfaces();
    void findsTheModelOfAMatrix();
    void transformsRealNumbers();
};

void MathTest::fitsSurfaces()
{
    // The first two models have only terms of a single axis, while the third can also use x * y.
    CMultipleLinearRegression valley(2, CMultipleLinearRegression::Additive), saddle(2, CMultipleLinearRegression::Additive), products(2);
    for (double x = 0; x <= 1; x += 0.25) {
        for (double y = 0; y <= 1; y += 0.25) {
            const double place[] = {x, y};
            valley.AddNewPoint((x - 0.3) * (x - 0.3) + 2 * (y - 0.6) * (y - 0.6), place);
            saddle.AddNewPoint((x - 0.5) * (y - 0.5), place);
            products.AddNewPoint((x - 0.5) * (y - 0.5), place);
        }
    }
    const double start[] = {0, 0};
    double lowest[2];
    QVERIFY(valley.FindLocalMinMax(start, lowest, 2, 1e-4));
    QVERIFY(std::abs(lowest[0] - 0.3) < 1e-6 && std::abs(lowest[1] - 0.6) < 1e-6);
    QVERIFY(std::abs(valley.GetR2() - 1) < 1e-9);
    // A saddle can't be approximated along the axes
    QVERIFY(std::abs(saddle.GetR2()) < 1e-9 && std::abs(saddle.GetAdjustedR2() + 0.2) < 1e-9);
    QVERIFY(std::abs(products.GetR2() - 1) < 1e-9);
}

void MathTest::findsTheModelOfAMatrix()
{
    const ModelCoefficients model = {12, -7.5, 0.3, 1e-5, -2e-5};
    const ModelCoefficients found = matrixToModelCoeffs(modelCoeffsToMatrix(model, 600, 400), 600, 400);
    // The later coefficients get a tighter tolerance because they are as small as 1e-5.
    for (std::size_t i = 0; i < model.size(); ++i)
        QVERIFY2(std::abs(found[i] - model[i]) < (i < 2 ? 1e-6 : 1e-9), qPrintable(QString::number(i)));
}

void MathTest::transformsRealNumbers()
{
    const std::vector<float> picture = {3, 1, 4, 1, 5, 9, 2, 6};
    std::vector<complex> spectrum(8);
    std::vector<float> back(8);
    CwFourier::RFFT2d_Forward(4, 2, picture.data(), spectrum.data());
    QCOMPARE(spectrum[0], complex(31));
    // The round trip has to restore the scale too, so no factor of 4 * 2 may remain.
    CwFourier::RFFT2d_Backward(4, 2, spectrum.data(), back.data());
    for (int i = 0; i < 8; ++i)
        QVERIFY(std::abs(back[i] - picture[i]) < 1e-5f);

    std::vector<float> spot(21 * 21);
    spot[10 * 21 + 10] = 1;
    ImageFilter::gaussianFilterByFFT(spot.data(), 21, 21, 1.5f, 0); // a kernel of one row
    QVERIFY(std::abs(std::accumulate(spot.begin(), spot.end(), 0.0f) - 1) < 1e-4f && std::abs(spot[9 * 21 + 10]) < 1e-6f);
    // Neighbour and centre of a Gaussian have the ratio exp(-1 / (2 * 1.5 * 1.5)), about 0.80.
    QVERIFY(std::abs(spot[10 * 21 + 11] / spot[10 * 21 + 10] - std::exp(-1 / 4.5f)) < 1e-4f);
    // A peak at index 4 and a zero at index 0 fit a window with a period of 8, not 7.
    const std::vector<float> window = ImageFilter::specialArray(8, 8, ImageFilter::Blackman);
    QVERIFY(std::abs(window[4 * 8 + 4] - 1) < 1e-6f && std::abs(window[0]) < 1e-6f);
}

GLINTMARK_TEST(MathTest)
#include "MathTest.moc"
