#include "ui/style/GlintmarkStyle.h"

#include "core/settings/Preferences.h"
#include "ui/style/DummyPaletteEditingWidget.h"
#include "ui/style/Icons.h"

#include <QDockWidget>
#include <QFile>
#include <QMouseEvent>
#include <QPainter>
#include <QSlider>
#include <QStyleOption>
#include <QToolButton>
#include <QWidget>

namespace GlintmarkStyle {

Style::Style()
    : QProxyStyle(QStringLiteral("Fusion"))
{
}

Style *Style::makePlatformStyle()
{
    return new LinuxStyle;
}

int Style::styleHint(StyleHint hint, const QStyleOption *option, const QWidget *widget,
                     QStyleHintReturn *returnData) const
{
    if (hint == SH_EtchDisabledText || hint == SH_DitherDisabledText || hint == SH_DockWidget_ButtonsHaveFrame)
        return 0;
    if (hint == SH_Slider_AbsoluteSetButtons && s_hasMovedThumb)
        return Qt::LeftButton;
    return QProxyStyle::styleHint(hint, option, widget, returnData);
}

void Style::polish(QWidget *widget)
{
    QProxyStyle::polish(widget);
    if (qobject_cast<QSlider *>(widget))
        widget->installEventFilter(this);
    // The arrow for what has no room in a tool bar would be dark grey on black
    if (auto *const more = qobject_cast<QToolButton *>(widget); more && more->objectName() == QLatin1String("qt_toolbar_ext_button"))
        more->setIcon(drawnIcon(QStringLiteral("palette-slide-right")));
}

/// Moves a slider's thumb to where the user presses beside it, from where it follows the pointer. A press on the thumb
/// itself doesn't move it, while Qt alone would centre it under the pointer.
bool Style::eventFilter(QObject *watched, QEvent *event)
{
    auto *const slider = qobject_cast<QSlider *>(watched);
    if (slider && event->type() == QEvent::MouseButtonPress) {
        struct Slider : QSlider
        {
            using QSlider::initStyleOption;
        };
        QStyleOptionSlider option;
        (slider->*&Slider::initStyleOption)(&option);
        const QRect thumb = slider->style()->subControlRect(CC_Slider, &option, SC_SliderHandle, slider);
        const auto *const press = static_cast<QMouseEvent *>(event);
        s_hasMovedThumb = press->buttons() == Qt::LeftButton && slider->isEnabled() && slider->minimum() < slider->maximum()
            && !thumb.contains(press->position().toPoint());
        if (s_hasMovedThumb)
            slider->setSliderDown(true); // before it moves, so that this is part of the drag
    }
    return QProxyStyle::eventFilter(watched, event);
}

QIcon Style::standardIcon(StandardPixmap icon, const QStyleOption *option, const QWidget *widget) const
{
    if (qobject_cast<const QDockWidget *>(widget) && icon == SP_TitleBarCloseButton)
        return quietIcon(QStringLiteral("close16"));
    if (qobject_cast<const QDockWidget *>(widget) && icon == SP_TitleBarNormalButton)
        return quietIcon(QStringLiteral(":/images/windows-restore"));
    return QProxyStyle::standardIcon(icon, option, widget);
}

/// Draws the focus frame only for users who navigate with the keyboard. Fusion would always draw it, and as a button.
void Style::drawPrimitive(PrimitiveElement element, const QStyleOption *option, QPainter *painter, const QWidget *widget) const
{
    if (element != PE_FrameFocusRect) {
        QProxyStyle::drawPrimitive(element, option, painter, widget);
    } else if (option->state & State_KeyboardFocusChange) {
        painter->save();
        painter->setPen(QColor(0xB8, 0xB8, 0xB8));
        painter->setBrush(Qt::NoBrush);
        painter->drawRect(option->rect.adjusted(0, 0, -1, -1));
        painter->restore();
    }
}

QString Style::styleSheet()
{
    if (m_styleSheet.isNull()) {
        QFile file(QStringLiteral(":/stylesheets/stylesheet.css"));
        m_styleSheet = file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readAll()) : QStringLiteral("");
    }
    return m_styleSheet;
}

QPalette Style::palette()
{
    if (!m_paletteRead) {
        m_palette = DummyPaletteEditingWidget().palette();
        m_paletteRead = true;
    }
    return m_palette;
}

void Style::applyTo(QWidget *widget)
{
    const QString sheet = styleSheet();
    // Child widgets inherit the style sheet, and setting it again would take long.
    for (const QWidget *above = widget; !above->isWindow();) {
        above = above->parentWidget();
        if (above->styleSheet() == sheet)
            return;
    }
    widget->setStyleSheet(sheet);
    widget->setPalette(palette());
    widget->setStyle(this);
}

QString LinuxStyle::styleSheet()
{
    return Style::styleSheet() + (Preferences::current()->altRowColor ? QStringLiteral("QTreeView { qproperty-alternatingRowColors: true; }\n") : QString())
           + QStringLiteral("QWidget { font-size: %1px; }\nQLabel#dwidget_header_label { %2 }\n")
                 .arg(QString::number(Preferences::current()->smallUI ? 9 : 11), headingFont());
}

QString LinuxStyle::headingFont() const
{
    return QStringLiteral("font: bold %1px;").arg(Preferences::current()->smallUI ? 11 : 13);
}

QString LinuxStyle::toolbarFont() const
{
    return QStringLiteral("font-size: %1px;").arg(Preferences::current()->smallUI ? 11 : 13);
}

}
