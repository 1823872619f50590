#include "ui/toolbars/ThumbZoomBar.h"

#include "core/settings/Preferences.h"
#include "ui/style/Icons.h"

#include <QEvent>
#include <QLabel>
#include <QLayout>
#include <QSlider>

ThumbZoomBar::ThumbZoomBar(QWidget *parent)
    : QToolBar(parent)
    , m_first(new QLabel(this))
    , m_slider(new QSlider(this))
    , m_last(new QLabel(this))
{
    setWindowTitle(tr("Thumb Zoom Toolbar"));
    setObjectName(QStringLiteral("ThumbZoomBar"));
    setMovable(false);
    setAutoFillBackground(true);
    layout()->setSpacing(2);
    m_slider->setRange(106, 300);
    m_slider->setPageStep(32);
    m_slider->setToolTip(tr("Thumbnail Size"));
    m_slider->setFocusPolicy(Qt::NoFocus);
    for (QLabel *const label : {m_first, m_last}) {
        label->setAlignment(Qt::AlignCenter);
        label->setMargin(1);
    }
    addWidget(m_first);
    addWidget(m_slider);
    addWidget(m_last);
    setOrientation(Qt::Horizontal);
}

/// Removes the margins of the style, which would cut off the icons.
bool ThumbZoomBar::event(QEvent *event)
{
    const bool isTaken = QToolBar::event(event);
    if (event->type() == QEvent::StyleChange)
        layout()->setContentsMargins({});
    return isTaken;
}

void ThumbZoomBar::setOrientation(Qt::Orientation orientation)
{
    QToolBar::setOrientation(orientation);
    m_slider->setOrientation(orientation);
    const bool isHorizontal = orientation == Qt::Horizontal;
    m_slider->setMinimumSize(isHorizontal ? 100 : 0, isHorizontal ? 0 : 55);
    m_slider->setMaximumSize(isHorizontal ? 100 : QWIDGETSIZE_MAX, isHorizontal ? QWIDGETSIZE_MAX : 55);
    // The small icon is at the end for small thumbnails
    const int size = Preferences::current()->smallUI ? 14 : 18;
    const QPixmap small = quietIcon(QStringLiteral("thumb-small")).pixmap(size), large = quietIcon(QStringLiteral("thumb")).pixmap(size);
    m_first->setPixmap(isHorizontal ? small : large);
    m_last->setPixmap(isHorizontal ? large : small);
}
