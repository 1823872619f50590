/*
 * Builds a radial lens distortion from a layer's options and maps points through it in both
 * directions. A cubic polynomial of the distance from the centre gives a factor for the point's
 * offset; only its constant term differs between colours. The way to the shot evaluates it once,
 * while the way back has to iterate, because the polynomial takes the corrected radius, which
 * isn't known yet.
 */
#include "Pipe/core/LensWarp.h"

#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/TileStack.h"

#include <cmath>

// For a shot of 6000 x 4000, the centre is (3000, 2000) and the unit 0.0005, so the corners have a
// radius of about 1.8.
LensWarp::LensWarp(const Factor &factor, QSize shot)
    : factor(factor), centre(shot.width() / 2, shot.height() / 2), unit(2.0 / std::max(std::min(shot.width(), shot.height()), 1))
{
}

void LensWarp::Factor::calcResizeRadius(QSize picture)
{
    const double sides[] = {double(picture.width()), double(picture.height())};
    const double corner = std::hypot(1, std::max(sides[0], sides[1]) / std::max(std::min(sides[0], sides[1]), 1.0));
    // Along the edge, from the middle of the longer sides to the corners, the factor is largest at one of the ends, or
    // where it stops growing.
    double largest = a + b + c;
    const auto include = [&](double radius) {
        if (radius >= 1 && radius <= corner)
            largest = std::max(largest, ((a * radius + b) * radius + c) * radius);
    };
    include(corner);
    if (a != 0) {
        // A negative discriminant gives NaN, which fails both comparisons in include(), so a curve
        // without turning points adds no candidate.
        const double root = std::sqrt(b * b - 3 * a * c);
        include((root - b) / (3 * a));
        include((-root - b) / (3 * a));
    } else if (b != 0) {
        include(c / (-2 * b));
    }
    // Brings the largest factor on the edge to exactly 1, so that no edge point is read from
    // outside the shot.
    d.fill(1 - largest);
}

std::optional<LensWarp> LensWarp::of(const LayerOptions &options, QSize shot)
{
    const auto coefficient = [&](const Option<double> &option) { return std::clamp(options.own(option), -10.0, 10.0); };
    Factor factor;
    bool isOn = false;
    if (options.own(Options::warpon)) {
        factor.a = coefficient(Options::warpa);
        factor.b = coefficient(Options::warpb);
        factor.c = coefficient(Options::warpc);
        isOn = factor.a != 0 || factor.b != 0 || factor.c != 0;
        // Without resizing, the constants make the factor 1 at radius 1, so points at that
        // distance stay where they are.
        if (options.own(Options::warpresize))
            factor.calcResizeRadius(shot);
        else
            factor.d.fill(1 - (factor.a + factor.b + factor.c));
    }
    // Must follow the code above, which overwrites the constants. A red coefficient of 2 adds 0.01
    // to red's factor at any radius.
    if (options.own(Options::warpcaon)) {
        const double red = coefficient(Options::warpcarc), blue = coefficient(Options::warpcaby);
        factor.d[0] += 0.005 * red;
        factor.d[2] += 0.005 * blue;
        isOn = isOn || red != 0 || blue != 0;
    }
    return isOn ? std::optional(LensWarp(factor, shot)) : std::nullopt;
}

std::optional<LensWarp> LensWarp::of(const TileStack &stack, int step)
{
    const int correction = stack.pipeline().stepOf(QStringLiteral("SpatialDistortion"));
    // The step needs a predecessor, whose size is that of the shot.
    if (correction < 1 || step < correction || !stack.stepRuns(correction))
        return {};
    return of(LayerOptions(*stack.processingSettings()), stack.stepSize(correction - 1));
}

QPointF LensWarp::shot(QPointF corrected, int channel) const
{
    const QPointF offset = corrected - centre;
    return centre + offset * factor.at(std::sqrt(QPointF::dotProduct(offset, offset)) * unit, channel);
}

QPointF LensWarp::corrected(QPointF shot) const
{
    const QPointF offset = shot - centre;
    const double radius = std::hypot(offset.x(), offset.y()) * unit;
    double found = 1;
    // Solves found = factor(radius / found) by repeated substitution. The floor of 0.1 keeps the
    // divisor positive under strong distortion.
    for (int round = 0; round < 8; ++round)
        found = std::max(factor.at(radius / found, 1), 0.1);
    return centre + offset / found;
}
