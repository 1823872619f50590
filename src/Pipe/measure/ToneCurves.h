#pragma once

#include "options/values/Array2D.h"

#include <QMap>
#include <QPair>

#include <optional>

struct CurvesLut;
class HistogramAssetData;
class OptionList;

/// The tone curves of a layer as its options hold them: one for all colours, then red, green and blue. Points are counted from 0.
///
/// Levels are those of the graph, 0 to 65536 on both axes. A point's x lies between the channel's input levels, its y between the
/// output levels: placeOf() leads there, onGraph() back.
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
    /// The levels where a point lies.
    QPair<int, int> onGraph(int channel, int point) const;
    /// The exponent that puts the middle grey at this level.
    static double gammaAt(int level);

    int pointCount(int channel) const { return count.get(0, channel); }
    /// The last one near these levels.
    std::optional<int> pointAt(int channel, QPair<int, int> levels) const;
    /// Nothing where the curve takes no more points, or left of all.
    std::optional<int> insert(int channel, QPair<int, int> place);
    /// Where the point stands then, as it may pass its neighbours; nothing if one of them is in its way.
    std::optional<int> move(int channel, int point, QPair<int, int> place);
    /// False if too few would be left.
    bool remove(int channel, int point);
    void reset(int channel);

    /// The levels that something has in red, green and blue before the curves, by their channels.
    using Color = QMap<int, int>;
    /// Makes it grey: red and blue get a point between the ends of their curves, by which it comes out as green does. Where the user has set more
    /// points than one, they stay.
    void setGrey(const Color &color);
    /// What was made grey so. Without the colours whose points the user has moved since; empty if there is nothing.
    Color grey() const;

    /// What they do to the picture.
    CurvesLut applied() const;

    /// Puts all options into a change, or only the points, with or without their number.
    void write(OptionList &options) const;
    void writePoints(OptionList &options, bool withCount) const;

    /// The input levels that cut off so many per cent of a photo's pixels.
    static QPair<quint16, quint16> levelsOf(const HistogramAssetData &histogram, double darkPercent, double brightPercent);
    /// The points of the curve for all colours, with linear values, as a program text.
    QString text() const;

private:
    /// The one between the ends of a curve with three.
    std::optional<int> middlePoint(int channel) const;
    /// The level that a colour has after its curve.
    int after(int channel, int level) const;
};
