#pragma once

#include "options/values/Array2D.h"

#include <QMap>
#include <QPair>

#include <optional>

struct CurvesLut;
class HistogramAssetData;
class OptionList;

/// The tone curves of a layer, as its options store them: one for all colours, then red, green and blue. Points are
/// numbered from 0.
///
/// Levels are positions in the graph, from 0 to 65536 on both axes. A point's x is relative to the channel's input
/// levels, and its y to the output levels. placeOf() converts levels to the coordinates of a point, onGraph() converts
/// them back.
struct ToneCurves
{
    enum Channel { Red = 1, Green, Blue };
    static constexpr int channels = 4, fewestPoints = 2, mostPoints = 20;
    static constexpr int fullLevel = 65536, highest = 65535;

    explicit ToneCurves(const OptionList &options);

    int2Array x, y, count;
    int2Array inputLow, inputHigh, outputLow, outputHigh;
    float2Array gamma;

    static int toCurve(int level, int low, int high, double gamma = 1);
    QPair<int, int> placeOf(int channel, int xLevel, int yLevel) const;
    /// Returns the levels of a point.
    QPair<int, int> onGraph(int channel, int point) const;
    /// Returns the exponent that moves the middle grey to this level.
    static double gammaAt(int level);

    int pointCount(int channel) const { return count.get(0, channel); }
    /// Returns the last point that is near these levels.
    std::optional<int> pointAt(int channel, QPair<int, int> levels) const;
    /// Adds a point and returns its number. Returns nothing if the curve is full, if another point has this x, or if
    /// the place is left of all points.
    std::optional<int> insert(int channel, QPair<int, int> place);
    /// Returns the point's new number, as it may pass its neighbours. Returns nothing if another point has this x.
    std::optional<int> move(int channel, int point, QPair<int, int> place);
    /// Returns false if too few points would be left.
    bool remove(int channel, int point);
    void reset(int channel);

    /// The levels of a colour in red, green and blue before the curves, by channel.
    using Color = QMap<int, int>;
    /// Makes a colour grey: adds a point between the ends of the red and the blue curve that maps it to the same level
    /// as green. If the user has set more than one point on a curve, leaves that curve as it is.
    void setGrey(const Color &color);
    /// Returns the colour that setGrey() has made grey, without the channels whose points the user has moved since.
    /// Empty if there is none.
    Color grey() const;

    /// Returns the curves in the form in which they are applied to the picture.
    CurvesLut applied() const;

    /// Write all options to a change, or only the points, with or without their number.
    void write(OptionList &options) const;
    void writePoints(OptionList &options, bool withCount) const;

    /// Returns the input levels that clip these percentages of a photo's pixels.
    static QPair<quint16, quint16> levelsOf(const HistogramAssetData &histogram, double darkPercent, double brightPercent);
    /// Returns the points of the curve for all colours as source code, with linear values.
    QString text() const;

private:
    /// Returns the point between the two ends of a curve with three points.
    std::optional<int> middlePoint(int channel) const;
    /// Returns the level that a colour has after its curve.
    int after(int channel, int level) const;
};
