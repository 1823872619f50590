/*
 * Draws a frameless tool window that fades in and out, can be dragged and stores its position. One
 * animation, m_fade, serves showing, idling and closing, and m_isClosing tells its finished
 * handler whether to close the window. beginClose() therefore leads through the fade to close(),
 * closeEvent() and hideEvent(), which emits closed(). Call setWidget() before the first show, as
 * it also creates the title bar.
 */
#include "ui/widgets/panels/CHudWidget.h"

#include "core/settings/Globals.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/widgets/panels/CHudTitleBar.h"

#include <QGuiApplication>
#include <QMouseEvent>
#include <QPainter>
#include <QPainterPath>
#include <QScreen>
#include <QVBoxLayout>

using namespace std::chrono_literals;

static constexpr double s_radius = 7;
static constexpr double s_idleOpacity = 0.25;

CHudWidget::CHudWidget(const QString &title, const QString &name, QWidget *parent, unsigned flags)
    : QWidget(parent, Qt::Tool | Qt::FramelessWindowHint)
    , m_settingsKey(QStringLiteral("HudWidget/") + name)
    , m_flags(flags)
    , m_title(title)
    , m_fadesWhenIdle(flags & HudAlphaFades)
    , m_fade(this, "windowOpacity")
{
    QWidget::setWindowTitle(title);
    if (globals->style)
        globals->style->applyTo(this);
    auto *const column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(0);
    if (!(flags & HudFreeSize))
        column->setSizeConstraint(QLayout::SetFixedSize);
    m_fade.setDuration(200);
    m_fade.setEasingCurve(QEasingCurve::InOutQuad);
    // Stopping a fade halfway doesn't emit finished, so a closing fade that is interrupted doesn't
    // close the window.
    connect(&m_fade, &QPropertyAnimation::finished, this, [this] {
        if (m_isClosing)
            close();
    });
    m_idle.setSingleShot(true);
    m_idle.setInterval(7s);
    connect(&m_idle, &QTimer::timeout, this, &CHudWidget::beginShowLight);
}

IHudTitleBar *CHudWidget::createTitleBar(const QString &title)
{
    return new CHudTitleBar(title, this, !(m_flags & HudNoCloseButton));
}

void CHudWidget::setWidget(QWidget *widget)
{
    // Not in the constructor, as subclasses override createTitleBar().
    if (!m_titleBar && !(m_flags & HudNoTitleBar)) {
        m_titleBar = createTitleBar(m_title);
        layout()->addWidget(m_titleBar);
        connect(m_titleBar, &IHudTitleBar::closed, this, &CHudWidget::beginClose);
    }
    if (!widget || widget == m_widget)
        return;
    m_widget = widget;
    layout()->addWidget(widget);
}

void CHudWidget::setWindowTitle(const QString &title)
{
    // Kept for createTitleBar(), in case the title bar doesn't exist yet.
    m_title = title;
    QWidget::setWindowTitle(title);
    if (m_titleBar)
        m_titleBar->setTitle(title);
}

QString CHudWidget::windowTitle() const
{
    return m_title;
}

void CHudWidget::setFlags(unsigned flags)
{
    // XOR leaves the bits that differ: a change from 0x04 to 0x20 gives 0x24, which contains
    // HudRound, so the mask is rebuilt.
    const bool isReshaped = (flags ^ m_flags) & HudRound;
    m_flags = flags;
    if (isReshaped) {
        setMask(createMask(size()));
        update();
    }
}

// --- Position

QPoint CHudWidget::centerOnScreen(const QSize &size)
{
    // On a primary screen of 1920 x 1080 at 0, 0, the centre is 959, 539 and that of a 300 x 200
    // panel is 149, 99, which gives 810, 440.
    return QRect(QPoint(), size).translated(QGuiApplication::primaryScreen()->geometry().center() - QRect(QPoint(), size).center()).topLeft();
}

bool CHudWidget::isOnScreen(const QPoint &position)
{
    return QGuiApplication::screenAt(position);
}

void CHudWidget::restorePosition()
{
    const QPoint saved = globals->settings.value(m_settingsKey + QStringLiteral("/pos"), QPoint(-100, -100)).toPoint();
    // centerOnScreen() needs the final size. The fallback of -100, -100 leads to the centre as
    // long as no screen covers that point.
    adjustSize();
    move(isOnScreen(saved) ? saved : centerOnScreen(size()));
}

void CHudWidget::savePosition()
{
    if (globals)
        globals->settings.setValue(m_settingsKey + QStringLiteral("/pos"), pos());
}

void CHudWidget::mousePressEvent(QMouseEvent *event)
{
    if (event->button() != Qt::LeftButton)
        return;
    m_isDragging = true;
    m_hasMoved = false;
    // A panel at 100, 50 gripped at 130, 60 gives 30, 10. When the pointer reaches 200, 100, the
    // panel moves to 170, 90.
    m_grip = event->globalPosition().toPoint() - frameGeometry().topLeft();
}

void CHudWidget::mouseMoveEvent(QMouseEvent *event)
{
    if (!m_isDragging || !(event->buttons() & Qt::LeftButton))
        return;
    m_hasMoved = true;
    move(event->globalPosition().toPoint() - m_grip);
}

void CHudWidget::mouseReleaseEvent(QMouseEvent *event)
{
    // Releasing another button leaves the drag running. A click without movement ends it, but
    // stores nothing and doesn't call dragged().
    if (event->button() != Qt::LeftButton || !std::exchange(m_isDragging, false) || !m_hasMoved)
        return;
    savePosition();
    dragged();
}

void CHudWidget::dragged() {}

// --- Opacity

void CHudWidget::fadeTo(double opacity)
{
    // Starts from the current opacity, so that a fade which replaces another one doesn't jump.
    m_fade.stop();
    m_fade.setStartValue(windowOpacity());
    m_fade.setEndValue(opacity);
    m_fade.start();
}

void CHudWidget::beginShowNormal()
{
    m_isClosing = false;
    fadeTo(m_opacity);
}

void CHudWidget::beginShowLight()
{
    // A fade to the idle opacity would replace the closing one, and the window would then close
    // while still visible.
    if (!m_isClosing)
        fadeTo(s_idleOpacity);
}

void CHudWidget::beginClose()
{
    if (!isVisible())
        return;
    m_isClosing = true;
    m_idle.stop();
    fadeTo(0);
}

void CHudWidget::setAlpha(double opacity)
{
    m_opacity = opacity;
    if (isVisible())
        setWindowOpacity(opacity);
}

void CHudWidget::showEvent(QShowEvent *event)
{
    QWidget::showEvent(event);
    if (event->spontaneous())
        return;
    if (m_fadesWhenIdle)
        m_idle.start();
    // fadeTo() starts from the current opacity, so this must come first for the panel to fade in
    // from nothing.
    setWindowOpacity(0);
    beginShowNormal();
}

void CHudWidget::hideEvent(QHideEvent *event)
{
    QWidget::hideEvent(event);
    // Minimising by the window system is spontaneous and doesn't count as closing.
    if (event->spontaneous())
        return;
    m_fade.stop();
    m_idle.stop();
    m_isClosing = false;
    emit closed();
}

/// Always accepts the event, as the program may be closing all its windows.
void CHudWidget::closeEvent(QCloseEvent *event)
{
    savePosition();
    QWidget::closeEvent(event);
}

void CHudWidget::enterEvent(QEnterEvent *event)
{
    QWidget::enterEvent(event);
    // The pointer can't call back a panel that is closing.
    if (m_fadesWhenIdle && !m_isClosing) {
        m_idle.stop();
        beginShowNormal();
    }
    if (!m_isPinned)
        maximizeHud();
}

void CHudWidget::leaveEvent(QEvent *event)
{
    QWidget::leaveEvent(event);
    if (m_fadesWhenIdle)
        m_idle.start();
    if (!m_isPinned)
        minimizeHud();
}

void CHudWidget::minimizeHud()
{
    if (m_widget)
        m_widget->hide();
}

void CHudWidget::maximizeHud()
{
    if (m_widget)
        m_widget->show();
}

bool CHudWidget::event(QEvent *event)
{
    if (event->type() == QEvent::WindowDeactivate && m_flags & HudHideOnDeactivate) {
        // Hides at once, without a fade or closeEvent(), so the position isn't stored here.
        // hideEvent() still emits closed().
        hide();
        return true;
    }
    return QWidget::event(event);
}

void CHudWidget::keyPressEvent(QKeyEvent *event)
{
    if (event->key() == Qt::Key_Escape)
        beginClose();
    else
        QWidget::keyPressEvent(event);
}

// --- Shape

static QPainterPath outline(const QSizeF &size, bool isRound)
{
    QPainterPath path;
    const QRectF area = QRectF(QPointF(), size).adjusted(.5, .5, -.5, -.5);
    if (isRound)
        path.addEllipse(area);
    else
        path.addRoundedRect(area, s_radius, s_radius);
    return path;
}

QRegion CHudWidget::createMask(const QSize &size) const
{
    return QRegion(outline(size, m_flags & HudRound).toFillPolygon().toPolygon());
}

void CHudWidget::resizeEvent(QResizeEvent *)
{
    // The mask fits one size only, so a subclass that overrides this must call it.
    setMask(createMask(size()));
}

void CHudWidget::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.fillRect(rect(), QColor(0x27, 0x27, 0x27));
}
