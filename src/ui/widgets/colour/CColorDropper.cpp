/*
 * Picks a colour from the application's own windows with a round magnifier beside the pointer.
 * While shown, it holds mouse and keyboard; each mouse move places it anew and renders the pixels
 * around the pointer into m_seen, which paintEvent() enlarges. Releasing a button takes the centre
 * pixel, Escape an invalid colour, and both go through end(), which hides the widget and emits
 * closed().
 */
#include "ui/widgets/colour/CColorDropper.h"

#include <QApplication>
#include <QMouseEvent>
#include <QPainter>
#include <QScreen>

static constexpr int s_size = 35, s_gap = 20, s_pixels = 7;

CColorDropper::CColorDropper(QWidget *parent)
    : QWidget(parent, Qt::Tool | Qt::FramelessWindowHint)
    , m_companion(s_size, s_gap)
{
    setFixedSize(s_size, s_size);
    setMask(QRegion(rect(), QRegion::Ellipse));
    setCursor(Qt::PointingHandCursor);
    // Without this, moves would arrive only while a button is held.
    setMouseTracking(true);
}

void CColorDropper::showEvent(QShowEvent *event)
{
    QWidget::showEvent(event);
    m_picked = QColor();
    follow(QCursor::pos(), false);
    // Until the user picks a colour or cancels, the magnifier receives all clicks and keys.
    grabMouse(cursor());
    grabKeyboard();
}

void CColorDropper::hideEvent(QHideEvent *event)
{
    QWidget::hideEvent(event);
    // Done here and not in end(), so that the grabs end however the widget is hidden.
    releaseMouse();
    releaseKeyboard();
}

void CColorDropper::follow(const QPoint &pointer, bool isFollowing)
{
    const QScreen *screen = QGuiApplication::screenAt(pointer);
    if (!screen)
        screen = QGuiApplication::primaryScreen();
    move(m_companion.place(pointer, size(), screen->availableGeometry(), isFollowing));
    // Stays null if no other widget of the application is under the pointer; a release then gives
    // an invalid colour.
    m_seen = QImage();
    if (const QWidget *const widget = QApplication::widgetAt(pointer); widget && widget != this) {
        QWidget *const window = widget->window(); // renders the whole window, as the widget may be transparent
        // Starts 3 pixels left of and above the pointer, whose own pixel is thus at (3, 3), where
        // mouseReleaseEvent() reads it.
        const QRect around(window->mapFromGlobal(pointer) - QPoint(s_pixels / 2, s_pixels / 2), QSize(s_pixels, s_pixels));
        m_seen = QImage(s_pixels, s_pixels, QImage::Format_RGB32);
        m_seen.fill(Qt::black);
        // Beyond the window's edge, the image stays black. With the pointer at x = 1, the square
        // starts at -2, so the rendered part is shifted right by 2.
        const QRect inside = around & window->rect();
        window->render(&m_seen, inside.topLeft() - around.topLeft(), inside);
    }
    update();
}

void CColorDropper::end(const QColor &picked)
{
    m_picked = picked;
    hide();
    emit closed();
}

void CColorDropper::mouseMoveEvent(QMouseEvent *event)
{
    follow(event->globalPosition().toPoint(), true);
}

void CColorDropper::mouseReleaseEvent(QMouseEvent *event)
{
    follow(event->globalPosition().toPoint(), true);
    end(m_seen.isNull() ? QColor() : m_seen.pixelColor(s_pixels / 2, s_pixels / 2));
}

void CColorDropper::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Escape)
        end(QColor());
    else
        passOn(event);
}

void CColorDropper::keyReleaseEvent(QKeyEvent *event) { passOn(event); }

/// Forwards a key to the focus widget of the parent's window, as if the magnifier weren't there.
void CColorDropper::passOn(QKeyEvent *event)
{
    const QWidget *const window = parentWidget() ? parentWidget()->window() : nullptr;
    if (QWidget *const widget = window ? window->focusWidget() : nullptr)
        QCoreApplication::sendEvent(widget, event);
}

void CColorDropper::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.fillRect(rect(), Qt::black);
    painter.drawImage(rect(), m_seen);
    // A cross that leaves the centre pixel free. Its bright outline makes it visible on dark colours.
    constexpr int middle = s_size / 2, gap = s_size / s_pixels / 2 + 1;
    // Each pixel is enlarged to 5 by 5. The arms end at 14 and resume at 20, around the centre
    // block from 15 to 19.
    const QLine cross[] = {{0, middle, middle - gap, middle}, {middle + gap, middle, s_size, middle},
                           {middle, 0, middle, middle - gap}, {middle, middle + gap, middle, s_size}};
    painter.setPen(QPen(QColor(255, 255, 255, 90), 3));
    painter.drawLines(cross, 4);
    painter.setPen(Qt::black);
    painter.drawLines(cross, 4);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.setPen(QPen(QColor(0xB8, 0xB8, 0xB8), 2));
    painter.drawEllipse(rect().adjusted(1, 1, -1, -1));
}
