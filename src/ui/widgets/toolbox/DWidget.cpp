/*
 * Builds a section from a header and a frame with the content, and keeps its state in the
 * settings. The signals of the header arrive at setOpen() and setPinned(), which store the new
 * state and then apply it; setOpenHelper() applies the open state without storing it. The settings
 * key contains the name of the section or its content, so this name has to be set before a state
 * is read, and has to be unique in its settings group. The size of a pinned section is stored as
 * well, for sizeHint() and restorePinnedSize().
 */
#include "ui/widgets/toolbox/DWidget.h"

#include "core/settings/Globals.h"
#include "frame/WheelScrolls.h"
#include "ui/widgets/toolbox/DWidgetHeader.h"

#include <QStyle>
#include <QTreeView>
#include <QVBoxLayout>

namespace {

const QLatin1String openedKey("/Opened");
const QLatin1String pinnedKey("/Pinned");
const QLatin1String pinnedOrderKey("/PinnedOrder");
const QLatin1String pinnedSizeKey("/PinnedSize");

}

DWidget::DWidget(QWidget *parent, const char *name, Qt::WindowFlags flags, QWidget *titleWidget)
    : QFrame(parent, flags)
    , m_header(new DWidgetHeader(this))
    , m_frame(new QFrame(this))
{
    setObjectName(QLatin1String(name));
    m_frame->setProperty("underline", true);
    auto *content = new QVBoxLayout(m_frame);
    content->setContentsMargins(0, 0, 0, 0);
    auto *column = new QVBoxLayout(this);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(0);
    column->addWidget(m_header);
    column->addWidget(m_frame);

    if (titleWidget)
        m_header->addExtraTitleWidget(titleWidget);
    connect(m_header, &DWidgetHeader::openStateChanged, this, &DWidget::setOpen);
    connect(m_header, &DWidgetHeader::pinnedStateChanged, this, &DWidget::setPinned);
    // Not setOpen(), which would overwrite the state stored by the last run.
    setOpenHelper(true);
}

void DWidget::setWidget(QWidget *widget)
{
    m_widget = widget;
    // The title is read once, here, so it has to be set on the widget before this call.
    m_header->setTitleText(widget->windowTitle().isEmpty() ? widget->objectName() : widget->windowTitle());
    widget->setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Expanding);
    m_frame->layout()->addWidget(widget);
}

void DWidget::setTitleWidget(QWidget *widget)
{
    if (!widget)
        return;
    m_header->addExtraTitleWidget(widget);
    new WheelScrolls(m_header);
}

QWidget *DWidget::titleWidget() const
{
    return m_header->titleWidget();
}

void DWidget::hidePin(bool isHidden)
{
    m_header->hidePin(isHidden);
}

void DWidget::setVisibilityForDisclose(bool isVisible)
{
    // Changes only what is shown: m_isOpen and the stored state stay as they are.
    m_header->setVisibilityForDisclose(isVisible);
    if (m_widget)
        m_widget->setVisible(isVisible);
}

void DWidget::setFixedHeightWhenOpen(bool isFixed)
{
    m_hasFixedHeight = isFixed;
    setOpenHelper(m_isOpen);
}

void DWidget::showLine(bool isShown)
{
    if (m_frame->property("underline").toBool() == isShown)
        return;
    m_frame->setProperty("underline", isShown);
    m_frame->style()->unpolish(m_frame); // makes the style sheet read the property again
    m_frame->style()->polish(m_frame);
}

void DWidget::setOpen(bool isOpen)
{
    saveOpenedState(isOpen);
    setOpenHelper(isOpen);
}

void DWidget::setOpenHelper(bool isOpen)
{
    m_isOpen = isOpen;
    m_header->setOpen(isOpen);
    m_frame->setVisible(isOpen);
    setSizePolicy(QSizePolicy::Preferred, isOpen && !m_hasFixedHeight ? QSizePolicy::Expanding : QSizePolicy::Fixed);
    // A closed section is limited to its header, which is item 0 of the layout.
    setMaximumHeight(isOpen ? QWIDGETSIZE_MAX : layout()->itemAt(0)->sizeHint().height());
    updateGeometry();
    emit sizeChanged(this);
}

void DWidget::setPinned(bool isPinned)
{
    if (!isPinned && !m_isPinned)
        return;
    savePinnedState(isPinned);
    // A pinned tree can be lower than its rows and needs a scroll bar of its own. On a page, the
    // scroll area around it does the scrolling.
    if (auto *tree = qobject_cast<QTreeView *>(m_widget))
        tree->setVerticalScrollBarPolicy(isPinned ? Qt::ScrollBarAsNeeded : Qt::ScrollBarAlwaysOff);
    m_isPinned = isPinned;
    m_header->setPinned(isPinned);
    // Has to precede the signal, as a receiver may move the section to another layout, where it
    // loses its pinned height.
    if (!isPinned && m_isOpen)
        writePinnedSize();
    emit pinned(this, isPinned);
    if (isPinned)
        restorePinnedSize();
}

/// A pinned section has the height that the user has given it, so that its panel reserves this height.
QSize DWidget::sizeHint() const
{
    if (m_widget && m_widget->maximumHeight() == 0)
        return {1, 1};
    const QSize hint = QFrame::sizeHint(), saved = m_isPinned && m_isOpen && !m_hasFixedHeight ? savedPinnedSize() : QSize();
    // Only the height is taken over. A hint of 250 by 90 and a stored size of 300 by 180 give 250
    // by 180. With nothing stored, the saved size is empty and the hint stands.
    return saved.isEmpty() ? hint : QSize(hint.width(), saved.height());
}

void DWidget::showEvent(QShowEvent *event)
{
    QFrame::showEvent(event);
    setOpenHelper(m_isOpen); // the height of the header is only known now
}

QString DWidget::settingsKey() const
{
    // The section's own name comes first; the content's name is used only if that is empty.
    const QString name = !objectName().isEmpty() || !m_widget ? objectName() : m_widget->objectName();
    return QStringLiteral("LastRun/") + settingsGroup + QLatin1Char('/') + name;
}

bool DWidget::getSavedOpenedState() const
{
    return globals->settings.value(settingsKey() + openedKey, true).toBool();
}

bool DWidget::getSavedPinnedState() const
{
    return globals->settings.value(settingsKey() + pinnedKey, false).toBool();
}

int DWidget::getSavedPinnedOrder(int defaultOrder) const
{
    // Any negative order becomes -1, which BToolBoxContainer::restorePinned() takes as not pinned.
    return qMax(-1, globals->settings.value(settingsKey() + pinnedOrderKey, defaultOrder).toInt());
}

void DWidget::savePinnedOrder(int order)
{
    globals->settings.setValue(settingsKey() + pinnedOrderKey, order);
}

void DWidget::saveOpenedState(bool isOpen)
{
    globals->settings.setValue(settingsKey() + openedKey, isOpen);
}

void DWidget::savePinnedState(bool isPinned)
{
    globals->settings.setValue(settingsKey() + pinnedKey, isPinned);
}

QSize DWidget::savedPinnedSize() const
{
    return globals->settings.value(settingsKey() + pinnedSizeKey, QSize(0, 0)).toSize();
}

void DWidget::writePinnedSize()
{
    // The height of a closed section is that of its header and mustn't replace the one it had
    // while open.
    if (m_isOpen)
        globals->settings.setValue(settingsKey() + pinnedSizeKey, size());
}

void DWidget::restorePinnedSize()
{
    const QSize size = savedPinnedSize();
    if (m_isOpen && !size.isEmpty())
        resize(size);
}
