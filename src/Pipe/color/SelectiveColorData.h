#pragma once

#include <QColor>
#include <QString>

#include <array>

/// Twelve ranges of colours, each with its own shift of hue, saturation and lightness. The option `selective_color` holds them
/// as a text; the panel edits them here.
class CSelectiveColorData
{
public:
    static constexpr int fixedRanges = 6; ///< red, yellow, green, cyan, blue and magenta; the others are the user's

    struct Entry
    {
        double degrees = 0; ///< the middle of the range; 0 for one of the user's that is still free
        double hue = 0;     ///< in degrees
        double saturation = 0;
        double lightness = 0;
        double window = 20; ///< degrees on both sides with full effect
        double softEdge = 30;
        double saturationFalloff = 0.5;
        double lightnessFalloff = 0.15;
        int red = 255; ///< how the panel shows it
        int green = 255;
        int blue = 255;
        bool showsMask = false;

        bool isActive() const { return hue != 0 || saturation != 0 || lightness != 0; }
        bool operator==(const Entry &) const = default;
    };

    CSelectiveColorData() { initDefaults(); }
    explicit CSelectiveColorData(const QString &text) { setData(text); }
    virtual ~CSelectiveColorData() = default;

    /// What can't be read, and all that follows it, is at its default.
    virtual void setData(const QString &text);
    /// Empty when all is at its default.
    virtual QString data() const;
    virtual void initDefaults();

    /// The entry in whose middle the hue lies; -1 for none.
    int indexForHue(double degrees) const;
    /// Where a range with that middle belongs: a fixed one, or the first free one; -1 if there is none.
    int dataIndexForHue(double degrees) const;
    /// Sets the colour of one of the user's ranges. A grey leaves the range free.
    void setColor(int index, const QColor &color);

    /// Takes over the ranges that an edit has changed in another photo. The user's are known by their middle, wherever they stand.
    void change(const CSelectiveColorData &before, const CSelectiveColorData &after);

    std::array<Entry, 12> entries;
};
