#pragma once

#include <QColor>
#include <QString>

#include <array>

/// Twelve ranges of colours, each with its own shift of hue, saturation and lightness. The option `selective_color`
/// stores them as a text. The panel uses this class to edit them.
class CSelectiveColorData
{
public:
    static constexpr int fixedRanges = 6; ///< red, yellow, green, cyan, blue and magenta; the user chooses the others

    struct Entry
    {
        double degrees = 0; ///< the centre of the range; 0 for an unused one of the user's
        double hue = 0;     ///< in degrees
        double saturation = 0;
        double lightness = 0;
        double window = 20; ///< full effect up to this distance, in degrees
        double softEdge = 30;
        double saturationFalloff = 0.5;
        double lightnessFalloff = 0.15;
        int red = 255; ///< the colour in the panel
        int green = 255;
        int blue = 255;
        bool showsMask = false;

        bool isActive() const { return hue != 0 || saturation != 0 || lightness != 0; }
        bool operator==(const Entry &) const = default;
    };

    CSelectiveColorData() { initDefaults(); }
    explicit CSelectiveColorData(const QString &text) { setData(text); }
    virtual ~CSelectiveColorData() = default;

    /// If a range can't be read, that range and all following ones get their defaults.
    virtual void setData(const QString &text);
    /// Returns an empty text if everything has its default.
    virtual QString data() const;
    virtual void initDefaults();

    /// Returns the range with this centre, or -1.
    int indexForHue(double degrees) const;
    /// Returns the place for a range with this centre: a fixed range, or the first free one. -1 if there is none.
    int dataIndexForHue(double degrees) const;
    /// Sets the colour of one of the user's ranges. With a grey, the range stays unused.
    void setColor(int index, const QColor &color);

    /// Applies the ranges that an edit has changed in another photo. The user's ranges are identified by their centre,
    /// not by their position.
    void change(const CSelectiveColorData &before, const CSelectiveColorData &after);

    std::array<Entry, 12> entries;
};
