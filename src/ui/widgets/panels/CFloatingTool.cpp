/*
 * Keeps a panel beside a target widget until the user drags it, and remembers in the settings
 * which of the two states holds. In the default state, a show, a resize or a revert asks
 * getDefaultPosition() for the place. After a drag, the position stored by the base class counts
 * instead.
 */
#include "ui/widgets/panels/CFloatingTool.h"

#include "core/settings/Globals.h"
#include "ui/widgets/buttons/CIconButton.h"
#include "ui/widgets/panels/CHudTitleBar.h"

#include <QGuiApplication>
#include <QScreen>
#include <QShowEvent>

static constexpr int s_screenMargin = 3;

// The base class sets m_settingsKey, so its constructor must run before the setting is read.
CFloatingTool::CFloatingTool(const QString &title, const QString &name, QWidget *parent, unsigned flags)
    : CHudWidget(title, name, parent, flags)
    , m_isAtDefault(globals->settings.value(m_settingsKey + QStringLiteral("/DefaultPos"), true).toBool())
{
}

IHudTitleBar *CFloatingTool::createTitleBar(const QString &title)
{
    auto *const bar = new CHudTitleBar(title, this, !(flags() & HudNoCloseButton));
    connect(bar->addButton(QStringLiteral("floatRevert"), tr("Revert to default position")), &CIconButton::clicked, this,
            &CFloatingTool::revertToDefaultPosition);
    return bar;
}

void CFloatingTool::setFloatingTarget(QWidget *target, int placement)
{
    m_target = target;
    m_placement = placement;
}

QPoint CFloatingTool::getDefaultPosition() const
{
    if (!m_target)
        return centerOnScreen(size());
    const QRect target(m_target->mapToGlobal(QPoint()), m_target->size());
    const QScreen *screen = QGuiApplication::screenAt(target.center());
    if (!screen)
        screen = QGuiApplication::primaryScreen();
    return positionBeside(target, frameSize(), screen->geometry(), m_placement);
}

QPoint CFloatingTool::positionBeside(const QRect &target, const QSize &size, const QRect &screen, int placement)
{
    // With a target 24 high at y 100 on a screen 1080 high at y 0, the panel goes below, at 126.
    // With the target at y 900, a panel 300 high goes above, at 597.
    const bool isBelow = (placement == Below || placement == BelowToo) && target.top() - screen.top() < screen.height() / 2;
    QPoint place(target.left(), isBelow ? target.top() + target.height() + 2 : target.top() - size.height() - 3);
    if (placement == Left)
        place = {target.left() - size.width() - 3, target.top()};
    else if (placement == Right)
        place = {target.left() + target.width() + 2, target.top()};
    // If the panel is larger than the screen, its top left corner is visible.
    const auto within = [](int at, int length, int first, int last) {
        // On a screen 1920 wide from x 0, last is 1919, so a panel 300 wide at x 1700 moves to
        // 1616.
        return at < first ? first + s_screenMargin : at + length > last ? qMax(first, last - s_screenMargin - length) : at;
    };
    return {within(place.x(), size.width(), screen.left(), screen.right()), within(place.y(), size.height(), screen.top(), screen.bottom())};
}

void CFloatingTool::setAtDefault(bool is)
{
    m_isAtDefault = is;
    globals->settings.setValue(m_settingsKey + QStringLiteral("/DefaultPos"), is);
}

void CFloatingTool::revertToDefaultPosition()
{
    setAtDefault(true);
    move(getDefaultPosition());
}

void CFloatingTool::dragged()
{
    setAtDefault(false);
}

void CFloatingTool::showEvent(QShowEvent *event)
{
    // A spontaneous show comes from the window system, and leaves the panel where it was.
    if (!event->spontaneous()) {
        if (m_isAtDefault)
            move(getDefaultPosition());
        else
            restorePosition();
    }
    CHudWidget::showEvent(event);
}

void CFloatingTool::resizeEvent(QResizeEvent *event)
{
    CHudWidget::resizeEvent(event);
    // A panel above its target must move when its height changes, or it would cover the target or
    // leave a gap.
    if (isVisible() && m_isAtDefault && m_target)
        move(getDefaultPosition());
}
