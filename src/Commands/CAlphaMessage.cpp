#include "Commands/CAlphaMessage.h"

#include "core/application/GuiThread.h"

#include <QGuiApplication>
#include <QPainter>
#include <QPainterPath>
#include <QScreen>

static constexpr double s_messageOpacity = 0.75;
static constexpr int s_messageMargin = 10;

CAlphaMessage::CAlphaMessage(QWidget *parent, const QFont &font, msgPosition position)
    : QWidget(parent, Qt::Tool | Qt::FramelessWindowHint | Qt::X11BypassWindowManagerHint | Qt::WindowTransparentForInput
                          | Qt::WindowDoesNotAcceptFocus)
    , m_font(font), m_position(position), m_fade(750)
{
    setAttribute(Qt::WA_ShowWithoutActivating);
    m_hold.setSingleShot(true);
    m_fade.setUpdateInterval(20);
    connect(&m_hold, &QTimer::timeout, &m_fade, &QTimeLine::start);
    connect(&m_fade, &QTimeLine::valueChanged, this, [this](qreal faded) { setWindowOpacity((1 - faded) * s_messageOpacity); });
    connect(&m_fade, &QTimeLine::finished, this, &QWidget::hide);
}

void CAlphaMessage::showMessage(const QString &text, double seconds)
{
    if (isGuiThread())
        doShowMessage(text, seconds);
    else
        onGuiThread(this, [this, text, seconds] { doShowMessage(text, seconds); });
}

void CAlphaMessage::doShowMessage(const QString &text, double seconds)
{
    m_fade.stop();
    m_text = text;
    setWindowOpacity(s_messageOpacity);
    resize(messageSize() + 2 * QSize(s_messageMargin, s_messageMargin));
    positionInParent();
    show();
    m_hold.start(int(seconds * 1000));
    update();
}

/// Returns the widget inside which the message is placed. Null stands for the screen.
static const QWidget *shownBelow(const QWidget *parent)
{
    return parent && !parent->isVisible() ? parent->window() : parent; // a hidden widget may have an outdated position
}

QSize CAlphaMessage::area() const
{
    const QWidget *const below = shownBelow(parentWidget());
    return below ? below->size() : QGuiApplication::primaryScreen()->size();
}

QSize CAlphaMessage::messageSize() const
{
    const int widest = std::max(100, area().width() - 4 * s_messageMargin);
    return QFontMetrics(m_font, this).boundingRect(QRect(0, 0, widest, QWIDGETSIZE_MAX), Qt::TextWordWrap, m_text).size();
}

void CAlphaMessage::positionInParent()
{
    const QWidget *const below = shownBelow(parentWidget());
    const QSize area = this->area();
    const int middle = area.width() / 2 - width() / 2, right = area.width() - width();
    const int top = height(), bottom = area.height() - height();
    const QPoint places[] = {{middle, bottom}, {0, bottom}, {right, bottom}, {middle, top}, {0, top}, {right, top},
                             {middle, area.height() / 2 - height() / 2}};
    move(below ? below->mapToGlobal(places[m_position]) : places[m_position]);
}

void CAlphaMessage::resizeEvent(QResizeEvent *)
{
    QPainterPath shape;
    shape.addRoundedRect(rect(), s_messageMargin, s_messageMargin);
    setMask(shape.toFillPolygon().toPolygon());
}

void CAlphaMessage::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.fillRect(rect(), QColor(60, 60, 60));
    painter.setFont(m_font);
    const QRect text = rect().adjusted(s_messageMargin, s_messageMargin, -s_messageMargin, -s_messageMargin);
    painter.setPen(Qt::black);
    painter.drawText(text.translated(1, 1), Qt::TextWordWrap, m_text);
    painter.setPen(palette().color(QPalette::BrightText));
    painter.drawText(text, Qt::TextWordWrap, m_text);
}
