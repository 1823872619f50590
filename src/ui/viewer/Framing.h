#pragma once

#include "ui/desk/ZoomLevels.h"

#include <QSizeF>
#include <QTransform>

#include <optional>

/// Calculates which part of a photo a viewport shows, and how large: fitted, or at one of the zoom levels. Independent
/// of any widgets.
///
///     framing.setViewport(size, devicePixelRatio);
///     framing.setPhoto(photoSize, turns);
///     framing.setLevel(framing.level() + 1, pointer); // the point under the pointer stays there
///     item->setTransform(framing.transform());
class Framing
{
public:
    /// The values that can be applied to another photo.
    struct State
    {
        bool isFitted = true;
        bool isFittedForNow = false; ///< fitted only until the viewport is large enough for `level`
        int level = 0;
        QPointF center{0.5, 0.5}; ///< as fractions of the turned photo's width and height

        bool operator==(const State &) const = default;
    };

    /// `ratio`: device pixels per unit of the viewport. Keeps the photo's zoom, but never shows it smaller than fitted.
    /// A photo that was completely visible stays so: it is fitted while the viewport is too small for its zoom.
    void setViewport(QSizeF size, double ratio);
    /// `size`: before the photo is turned; 1500 x 1000 if it is empty. `turns`: quarter turns to the left.
    void setPhoto(QSize size, int turns);

    /// Maps pixels of a photo to pixels of the turned photo.
    static QTransform turned(QSizeF photo, int turns);
    /// Maps pixels of the photo to the viewport.
    QTransform transform() const;
    /// Device pixels per pixel of the photo.
    double zoom() const { return m_state.isFitted ? fitZoom() : ZoomLevels::factor(m_state.level); }
    QSizeF turnedSize() const { return m_turns % 2 ? m_photo.transposed() : m_photo; }

    bool isFitted() const { return m_state.isFitted; }
    /// The zoom level, as in ZoomLevels. The zoom of a fitted photo is between two levels: returns the higher one.
    int level() const { return m_state.isFitted ? fitLevel() : m_state.level; }
    /// One level below that of the fitted photo, or 0 if the photo is smaller than the viewport.
    int lowestLevel() const { return fitZoom() > 1 ? 0 : std::max(fitLevel() - 1, ZoomLevels::lowest); }
    const State &state() const { return m_state; }
    void setState(const State &state);

    /// Fits the photo, or shows it at 100% if it is smaller than the viewport.
    void start();
    void fit();
    /// The point of the photo at `anchor` keeps its position in the viewport.
    void setLevel(int level, QPointF anchor);
    void setLevel(int level) { setLevel(level, middle()); }
    /// Restores what was shown before fit() or showOneToOne(). `toMiddle`: a point of the viewport to be centred.
    void goBack(std::optional<QPointF> toMiddle = {});
    void showOneToOne();

    /// Moves the viewport over the photo, but not beyond its edges. `by`: in pixels of the turned photo.
    void move(QPointF by);
    /// True if a part of the photo is outside the viewport.
    bool canMove() const;

private:
    QPointF middle() const { return {m_viewport.width() / 2, m_viewport.height() / 2}; }
    /// Returns the point of the turned photo that is at a point of the viewport.
    QPointF pointAt(QPointF inViewport) const;
    void setCenter(QPointF point);
    double fitZoom() const;
    void useRoom();
    int fitLevel() const { return ZoomLevels::atLeast(fitZoom()); }

    QSizeF m_viewport{100, 100};
    double m_ratio = 1;
    QSizeF m_photo{1500, 1000};
    int m_turns = 0;
    State m_state;
    State m_before{false};
};
