/*
 * Supplies the widget side of Animator: where a widget is, how it jumps to a place, and how a step
 * moves it along a curve.
 */
#include "spare/animation/QWidgetAnimator.h"

static int between(int start, int end, int step)
{
    // The part of a movement that is done after each step, in thousandths.
    static constexpr int curve[QWidgetAnimator::s_steps + 1] = {0, 5, 23, 58, 116, 199, 307, 433, 566, 692, 799, 883, 941, 976, 1000};
    // From 100 to 300, step 7 gives 100 + 200 * 433 / 1000 = 186. The product is 64 bits wide, as
    // large maximum sizes would overflow an int.
    return start + int((qint64(end) - start) * curve[step] / 1000);
}

QRect QWidgetAnimator::placeOf(const QWidget &widget) const
{
    const QRect place = widget.geometry();
    return place.right() < 0 || place.bottom() < 0 ? QRect() : place;
}

void QWidgetAnimator::moveAtOnce(QWidget *widget, const QRect &end)
{
    const bool isHidden = !end.isValid() && !widget->isWindow();
    // Keeps the size and puts the right edge at -501, which placeOf() recognises as not visible.
    widget->setGeometry(isHidden ? QRect(QPoint(-500 - widget->width(), -500 - widget->height()), widget->size()) : end);
}

void QWidgetAnimator::moveOn(const AnimationItem &item)
{
    const auto &[widget, start, end, step] = item;
    const QSize size(between(start.width(), end.width(), step), between(start.height(), end.height(), step));
    if (m_sizeMode)
        widget->setMaximumSize(size);
    else
        widget->setGeometry({QPoint(between(start.x(), end.x(), step), between(start.y(), end.y(), step)), size});
    if (step < s_steps)
        emit animated(widget);
}
