/*
 * Computes where things go on a slide, without painting or keeping state. The SlideLayout
 * constructor takes the margins and the frame off the slide and fits the photo into the rest. Its
 * `image` is then the rectangle that slideCaptions() needs for inset captions, so the layout comes
 * first. Captions that share a place are stacked as one block.
 */
#include "slideshow/SlideLayout.h"

#include "core/values/ShownTexts.h"
#include "slideshow/CSlideshowSettings.h"

#include <QFontMetrics>
#include <QMargins>

/// Returns the largest rectangle with the aspect ratio of `shape`, in the middle of `room`.
static QRect fitted(const QRect &room, QSize shape)
{
    // `shape` must not be empty, as its height is a divisor here and the aspect is one below. The
    // constructor checks this.
    const double aspect = double(shape.width()) / shape.height();
    // One of the two sides fills the room. For a room of 600 x 400 and a photo of 3000 x 1500, the
    // aspect is 2, the width min(600, 800) = 600 and the height min(400, 300) = 300, with 50
    // pixels above.
    const double width = std::min<double>(room.width(), aspect * room.height());
    const double height = std::min<double>(room.height(), room.width() / aspect);
    return {room.left() + qRound((room.width() - width) / 2), room.top() + qRound((room.height() - height) / 2), qRound(width), qRound(height)};
}

SlideLayout::SlideLayout(const CSlideshowSettings &settings, QSize slide, QSize photo)
{
    pads = QRect(QPoint(), slide).adjusted(settings.leftPad(), settings.topPad(), -settings.rightPad(), -settings.bottomPad());
    const QMargins border(settings.frameWidth(), settings.frameHeight(), settings.frameWidth(), settings.frameHeight());
    const QRect room = pads.marginsRemoved(border);
    if (room.isEmpty() || photo.isEmpty())
        return;
    const QRect inside = fitted(room, photo);
    // A very long photo can be rounded away: 10000 x 5 in a room of 600 x 400 has a height of 0.3,
    // so 0.
    if (inside.isEmpty())
        return;
    frame = inside.marginsAdded(border);
    // Fitted again, as a border changes the aspect: 600 x 300 with 10 pixels around is 620 x 320,
    // in which the photo gets 620 x 310.
    image = settings.isFrameVisible() ? inside : fitted(frame, photo);
}

namespace {

constexpr int distance = 5; ///< between captions and the edge, in pixels

int leftOf(int width, CSlideshowSettings::ePosition position, const QRect &room)
{
    // Uses left() + width() for the right edge, as QRect::right() is one pixel less.
    return position & CSlideshowSettings::kLeft     ? room.left() + distance
           : position & CSlideshowSettings::kCenter ? room.left() + (room.width() - width) / 2
                                                    : room.left() + room.width() - distance - width;
}

int topOf(int height, CSlideshowSettings::ePosition position, const QRect &room)
{
    return position & CSlideshowSettings::kTop      ? room.top() + distance
           : position & CSlideshowSettings::kMiddle ? room.top() + (room.height() - height) / 2
                                                    : room.top() + room.height() - distance - height;
}

}

QList<CTextLayout> slideCaptions(const CSlideshowSettings &settings, const QRect &slide, const QRect &image, const QList<QPair<QString, QString>> &metadata)
{
    QList<CTextLayout> lines;
    const QFontMetrics titleFont(settings.titleFont()), font(settings.exifFont());
    // A height of 0 stands for a hidden caption in all that follows.
    const int titleHeight = settings.isTitleVisible() ? titleFont.lineSpacing() : 0;
    const int blockHeight = settings.isExifVisible() ? int(metadata.size()) * font.lineSpacing() : 0;
    const bool areTogether = titleHeight && blockHeight && settings.titlePosition() == settings.exifPosition()
                          && settings.doesTitleInset() == settings.doesExifInset();

    if (titleHeight) {
        const QRect room = settings.doesTitleInset() ? image : slide;
        // Both captions compute the top of the common block. With a title of 30 and metadata of 80
        // pixels at the bottom of a slide 600 high, it is 600 - 5 - 110 = 485; the metadata then
        // starts at 515.
        const int top = topOf(titleHeight + (areTogether ? blockHeight : 0), settings.titlePosition(), room);
        const int left = leftOf(titleFont.horizontalAdvance(settings.title()), settings.titlePosition(), room);
        lines << CTextLayout{settings.title(), {left, top + titleFont.ascent()}, settings.titleFont(), settings.titleColor()};
    }
    if (!blockHeight)
        return lines;

    int names = 0, values = 0;
    for (const auto &[name, value] : metadata) {
        names = std::max(names, font.horizontalAdvance(withColon(name) + QLatin1String("  ")));
        values = std::max(values, font.horizontalAdvance(value));
    }
    const QRect room = settings.doesExifInset() ? image : slide;
    // With names of 60 and values of 40 pixels at the right of a room 800 wide, the block starts
    // at 695 and the values at 755. A label of 45 pixels then starts at 710.
    const int column = leftOf(names + values, settings.exifPosition(), room) + names; // where the values begin
    int top = topOf(blockHeight + (areTogether ? titleHeight : 0), settings.exifPosition(), room) + (areTogether ? titleHeight : 0);
    for (const auto &[name, value] : metadata) {
        const QString label = withColon(name) + QLatin1String("  ");
        lines << CTextLayout{label + value, {column - font.horizontalAdvance(label), top + font.ascent()}, settings.exifFont(), settings.exifColor()};
        top += font.lineSpacing();
    }
    return lines;
}
