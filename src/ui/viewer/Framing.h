#pragma once

#include "ui/desk/ZoomLevels.h"

#include <QSizeF>
#include <QTransform>

#include <optional>

/// Which part of a photo a viewport shows, and how large: fitted, or at one of the zoom levels. Nothing but arithmetic.
///
///     framing.setViewport(size, devicePixelRatio);
///     framing.setPhoto(photoSize, turns);
///     framing.setLevel(framing.level() + 1, pointer); // the point under the pointer stays there
///     item->setTransform(framing.transform());
class Framing
{
public:
    /// What can be carried over to another photo.
    struct State
    {
        bool isFitted = true;
        bool isShortOfRoom = false; ///< fitted until there is room for its level
        int level = 0;
        QPointF center{0.5, 0.5}; ///< as parts of the turned photo's width and height

        bool operator==(const State &) const = default;
    };

    /// The ratio: pixels of the screen for each unit of the viewport. The photo stays as large as it is, but is never smaller than
    /// fitted afterwards. One that was seen as a whole stays so: it is fitted as long as there is too little room for it.
    void setViewport(QSizeF size, double ratio);
    /// As it is before it is turned to the left by quarters. Without a size it counts as one of 1500 x 1000.
    void setPhoto(QSize size, int turns);

    /// From pixels of a photo to those of the turned one.
    static QTransform turned(QSizeF photo, int turns);
    /// From pixels of the photo to the viewport.
    QTransform transform() const;
    /// Pixels of the screen for one of the photo.
    double zoom() const { return m_state.isFitted ? fitZoom() : ZoomLevels::factor(m_state.level); }
    QSizeF turnedSize() const { return m_turns % 2 ? m_photo.transposed() : m_photo; }

    bool isFitted() const { return m_state.isFitted; }
    /// Of ZoomLevels. A fitted photo lies between two of them: this is the larger one.
    int level() const { return m_state.isFitted ? fitLevel() : m_state.level; }
    /// One below the fitted photo's, or 0 if the photo is smaller than the viewport.
    int lowestLevel() const { return fitZoom() > 1 ? 0 : std::max(fitLevel() - 1, ZoomLevels::lowest); }
    const State &state() const { return m_state; }
    void setState(const State &state);

    /// Fitted, but no larger than it is.
    void start();
    void fit();
    /// The part of the photo that lies at `anchor` stays there.
    void setLevel(int level, QPointF anchor);
    void setLevel(int level) { setLevel(level, middle()); }
    /// Back to what was shown before the photo was fitted, or shown pixel by pixel. A point of the viewport can be brought to its middle.
    void goBack(std::optional<QPointF> toMiddle = {});
    void showOneToOne();

    /// By pixels of the turned photo. The viewport never looks past its edges.
    void move(QPointF by);
    /// Whether more of the photo lies outside.
    bool canMove() const;

private:
    QPointF middle() const { return {m_viewport.width() / 2, m_viewport.height() / 2}; }
    /// Of the turned photo.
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
