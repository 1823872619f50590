#include "ui/widgets/ToolWidgets.h"

#include "base/HDRException.h"

#include <QMenu>
#include <QMouseEvent>
#include <QPainter>
#include <QWidgetAction>

void ToolPopButton::addToolWidget(QWidget *widget)
{
    auto *menu = new QMenu(this);
    auto *action = new QWidgetAction(menu);
    action->setDefaultWidget(widget);
    menu->addAction(action);
    setMenu(menu);
    connect(menu, &QMenu::aboutToShow, this, &ToolPopButton::aboutshowMenu);
}

void ToolPopButton::hideMenu()
{
    if (menu())
        menu()->hide();
}

void HDRToolComboBox::showPopup()
{
    auto *menu = new QMenu;
    menu->setAttribute(Qt::WA_DeleteOnClose);
    for (int i = 0; i < count(); ++i) {
        QAction *action = menu->addAction(itemText(i), this, [this, i] {
            setCurrentIndex(i);
            emit activated(i);
        });
        action->setCheckable(true);
        action->setChecked(i == currentIndex());
    }
    menu->popup(QCursor::pos());
}

namespace {

// The strip has its own units: the width is the range of values plus half a marker on each side, the height ten rows.
constexpr double markerHalf = 2;
constexpr double stripUnits = 100 + 2 * markerHalf;
constexpr double stripRows = 10;
constexpr double markerTop = 4;
constexpr double markerBottom = 9;

}

SamplingSlideWidget::SamplingSlideWidget(QWidget *parent) : QWidget(parent)
{
    setMouseTracking(true);
}

void SamplingSlideWidget::setBlackValue(int value)
{
    if (value < 0 || value > 50)
        throw InvalidArgumentException(QStringLiteral("invalid black value"));
    m_black = value;
    update();
}

void SamplingSlideWidget::setWhiteValue(int value)
{
    if (value < 51 || value > 100)
        throw InvalidArgumentException(QStringLiteral("invalid white value"));
    m_white = value;
    update();
}

void SamplingSlideWidget::reset()
{
    setBlackValue(0);
    setWhiteValue(100);
}

double SamplingSlideWidget::valueAt(const QPointF &point) const
{
    return point.x() * stripUnits / width() - markerHalf;
}

int *SamplingSlideWidget::markerAt(const QPointF &point)
{
    const double row = point.y() * stripRows / height();
    if (row < markerTop || row > markerBottom)
        return nullptr;
    const double value = valueAt(point);
    int *const nearest = std::abs(value - m_black) < std::abs(value - m_white) ? &m_black : &m_white;
    return std::abs(value - *nearest) <= markerHalf ? nearest : nullptr;
}

void SamplingSlideWidget::mousePressEvent(QMouseEvent *event)
{
    if (event->button() != Qt::LeftButton)
        return;
    m_dragged = markerAt(event->position());
    m_valueBefore = m_dragged ? *m_dragged : 0;
}

void SamplingSlideWidget::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_dragged) {
        setCursor(markerAt(event->position()) ? Qt::SizeHorCursor : Qt::ArrowCursor);
        return;
    }
    const int value = qRound(valueAt(event->position()));
    *m_dragged = m_dragged == &m_black ? std::clamp(value, 0, 50) : std::clamp(value, 51, 100);
    update();
}

void SamplingSlideWidget::mouseReleaseEvent(QMouseEvent *event)
{
    const int *const dragged = std::exchange(m_dragged, nullptr);
    setCursor(markerAt(event->position()) ? Qt::SizeHorCursor : Qt::ArrowCursor);
    if (!dragged || *dragged == m_valueBefore)
        return;
    if (dragged == &m_black)
        emit blackValueChanged(m_black);
    else
        emit whiteValueChanged(m_white);
}

void SamplingSlideWidget::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(width() / stripUnits, height() / stripRows);
    painter.translate(markerHalf, 0);
    QPen outline(Qt::black);
    outline.setCosmetic(true);
    painter.setPen(outline);
    QLinearGradient greys(0, 0, 100, 0);
    greys.setStops({{0, Qt::black}, {0.5, Qt::gray}, {1, Qt::white}});
    painter.setBrush(greys);
    painter.drawRect(QRectF(0, 2, 100, 3));
    for (const auto &[value, color] : {std::pair(m_black, Qt::black), std::pair(m_white, Qt::white)}) {
        painter.setBrush(color);
        painter.drawPolygon(QPolygonF{{double(value), markerTop}, {value - markerHalf, markerBottom}, {value + markerHalf, markerBottom}});
    }
}

void ShadowWidget::paintEvent(QPaintEvent *)
{
    QLinearGradient shadow(0, 0, 0, height());
    shadow.setStops({{0, QColor(27, 27, 27)}, {1, QColor(47, 47, 47)}});
    QPainter(this).fillRect(rect(), shadow);
}
