#pragma once

#include <QImage>

#include <array>
#include <cmath>

struct Likeness
{
    double correlation = 1; ///< of the least similar channel
    double stops = 0;       ///< how much brighter the first picture is
    double cast = 0;        ///< largest difference of a channel from the mean of all three, in stops
};

/// Compares two pictures of the same scene, which may differ in size.
inline Likeness compare(const QImage &first, const QImage &second)
{
    // Ignores the edge, because previews are often cropped slightly more.
    const QSize size(120, 90);
    const QImage a = first.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).convertToFormat(QImage::Format_RGB888);
    const QImage b = second.scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation).convertToFormat(QImage::Format_RGB888);
    Likeness result;
    std::array<double, 3> stops;
    for (int channel = 0; channel < 3; ++channel) {
        double n = 0, sumA = 0, sumB = 0, squaresA = 0, squaresB = 0, products = 0, lightA = 0, lightB = 0;
        for (int y = 5; y < size.height() - 5; ++y) {
            for (int x = 5; x < size.width() - 5; ++x) {
                const double p = a.constScanLine(y)[3 * x + channel];
                const double q = b.constScanLine(y)[3 * x + channel];
                n += 1;
                sumA += p;
                sumB += q;
                squaresA += p * p;
                squaresB += q * q;
                products += p * q;
                lightA += std::pow(p / 255, 2.2);
                lightB += std::pow(q / 255, 2.2);
            }
        }
        const double correlation = (products - sumA * sumB / n) / std::sqrt((squaresA - sumA * sumA / n) * (squaresB - sumB * sumB / n));
        result.correlation = std::min(result.correlation, correlation);
        stops[channel] = std::log2(lightA / lightB);
    }
    result.stops = (stops[0] + stops[1] + stops[2]) / 3;
    for (const double channel : stops)
        result.cast = std::max(result.cast, std::abs(channel - result.stops));
    return result;
}
