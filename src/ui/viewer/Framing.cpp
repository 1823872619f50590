#include "ui/viewer/Framing.h"

void Framing::setViewport(QSizeF size, double ratio)
{
    const bool wasWhole = !canMove();
    m_viewport = size.expandedTo({1, 1});
    m_ratio = ratio;
    m_state.level = std::max(m_state.level, fitZoom() > 1 ? 0 : fitLevel());
    if (!m_state.isFitted && wasWhole && canMove())
        m_state.isFitted = m_state.isFittedForNow = true;
    useRoom();
    move({});
}

void Framing::useRoom()
{
    if (m_state.isFittedForNow && fitZoom() >= ZoomLevels::factor(m_state.level))
        m_state.isFitted = m_state.isFittedForNow = false;
}

void Framing::setPhoto(QSize size, int turns)
{
    m_photo = size.isEmpty() ? QSizeF(1500, 1000) : QSizeF(size);
    m_turns = turns & 3;
    m_state.level = std::max(m_state.level, lowestLevel());
    useRoom();
    move({});
}

double Framing::fitZoom() const
{
    const QSizeF photo = turnedSize();
    return std::min(m_viewport.width() / photo.width(), m_viewport.height() / photo.height()) * m_ratio;
}

QTransform Framing::turned(QSizeF photo, int turns)
{
    switch (turns) {
    case 1: return {0, -1, 1, 0, 0, photo.width()};
    case 2: return {-1, 0, 0, -1, photo.width(), photo.height()};
    case 3: return {0, 1, -1, 0, photo.height(), 0};
    default: return {};
    }
}

QTransform Framing::transform() const
{
    const QSizeF photo = turnedSize();
    const double scale = zoom() / m_ratio;
    const QPointF center(m_state.center.x() * photo.width(), m_state.center.y() * photo.height());
    const QPointF corner = middle() - center * scale;
    return turned(m_photo, m_turns) * QTransform(scale, 0, 0, scale, corner.x(), corner.y());
}

QPointF Framing::pointAt(QPointF inViewport) const
{
    const QSizeF photo = turnedSize();
    return QPointF(m_state.center.x() * photo.width(), m_state.center.y() * photo.height()) + (inViewport - middle()) * m_ratio / zoom();
}

void Framing::setCenter(QPointF point)
{
    const QSizeF photo = turnedSize();
    // `seen`: the part of the photo that is visible on each side of its centre, as a fraction
    const auto within = [](double at, double seen) { return seen >= 0.5 ? 0.5 : std::clamp(at, seen, 1 - seen); };
    const double scale = 2 * zoom() / m_ratio;
    m_state.center = {within(point.x() / photo.width(), m_viewport.width() / scale / photo.width()),
                      within(point.y() / photo.height(), m_viewport.height() / scale / photo.height())};
}

void Framing::move(QPointF by) { setCenter(pointAt(middle()) + by); }

bool Framing::canMove() const
{
    const QSizeF shown = turnedSize() * zoom() / m_ratio;
    return shown.width() > m_viewport.width() + 0.5 || shown.height() > m_viewport.height() + 0.5;
}

void Framing::setState(const State &state)
{
    m_state = state;
    m_state.level = std::clamp(m_state.level, lowestLevel(), ZoomLevels::highest);
    useRoom();
    move({});
}

void Framing::start()
{
    const bool isLarge = fitZoom() <= 1;
    setState({isLarge, isLarge, 0});
}

void Framing::fit()
{
    if (!m_state.isFitted)
        m_before = m_state;
    setState({true, false, m_state.level});
}

void Framing::setLevel(int level, QPointF anchor)
{
    const QPointF point = pointAt(anchor);
    m_state.isFitted = m_state.isFittedForNow = false;
    m_state.level = std::clamp(level, lowestLevel(), ZoomLevels::highest);
    setCenter(point - (anchor - middle()) * m_ratio / zoom());
}

void Framing::showOneToOne()
{
    m_before = m_state;
    setLevel(0);
}

void Framing::goBack(std::optional<QPointF> toMiddle)
{
    State back = std::exchange(m_before, m_state);
    if (back.isFitted == m_state.isFitted && (back.isFitted || back.level == m_state.level))
        back = {!m_state.isFitted, false, 0};
    const QPointF point = pointAt(toMiddle.value_or(middle()));
    setState(back);
    if (toMiddle)
        setCenter(point);
}
