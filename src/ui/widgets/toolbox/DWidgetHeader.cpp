#include "ui/widgets/toolbox/DWidgetHeader.h"

#include <QHBoxLayout>
#include <QLabel>
#include <QMouseEvent>
#include <QToolButton>

namespace {

QToolButton *switchButton(const char *name, const QString &offFile, const QString &onFile, QWidget *parent)
{
    auto *button = new QToolButton(parent);
    button->setObjectName(QLatin1String(name));
    QIcon icon;
    icon.addFile(offFile, QSize(), QIcon::Normal, QIcon::Off);
    icon.addFile(onFile, QSize(), QIcon::Normal, QIcon::On);
    button->setIcon(icon);
    button->setIconSize(QSize(16, 16));
    button->setCheckable(true);
    button->setAutoRaise(true);
    return button;
}

}

DWidgetHeader::DWidgetHeader(QWidget *parent)
    : QFrame(parent)
    , m_row(new QHBoxLayout(this))
    , m_disclose(switchButton("dwidget_disclose", QStringLiteral(":/images/triangle.svg"), QStringLiteral(":/images/triangle-expanded.svg"), this))
    , m_title(new QLabel(this))
    , m_pin(switchButton("dwidget_pin", QStringLiteral(":/images/pin.svg"), QStringLiteral(":/images/pinned.svg"), this))
{
    setObjectName(QStringLiteral("DWidgetHeader"));
    m_title->setObjectName(QStringLiteral("dwidget_header_label"));
    m_title->setTextFormat(Qt::PlainText);
    m_disclose->setToolTip(tr("Open or close"));
    m_pin->setToolTip(tr("Keep at the top of every tab"));
    m_disclose->setChecked(true);

    m_row->setContentsMargins(4, 4, 4, 4);
    m_row->setSpacing(6);
    m_row->addWidget(m_disclose);
    m_row->addWidget(m_title);
    m_row->addStretch(1);
    m_row->addWidget(m_pin);

    connect(m_disclose, &QToolButton::clicked, this, &DWidgetHeader::openStateChanged);
    connect(m_pin, &QToolButton::clicked, this, &DWidgetHeader::pinnedStateChanged);
}

void DWidgetHeader::setOpen(bool isOpen)
{
    m_disclose->setChecked(isOpen);
}

void DWidgetHeader::setPinned(bool isPinned)
{
    m_pin->setChecked(isPinned);
}

void DWidgetHeader::setTitleText(const QString &text)
{
    m_title->setText(text);
    m_disclose->setAccessibleName(text);
}

QString DWidgetHeader::titleText() const
{
    return m_title->text();
}

void DWidgetHeader::addExtraTitleWidget(QWidget *widget)
{
    if (m_titleWidget && m_titleWidget != widget)
        m_titleWidget->deleteLater();
    m_titleWidget = widget;
    m_row->insertWidget(m_row->indexOf(m_pin), widget);
    widget->show();
}

void DWidgetHeader::hidePin(bool isHidden)
{
    m_pin->setHidden(isHidden);
}

void DWidgetHeader::setVisibilityForDisclose(bool isVisible)
{
    m_disclose->setVisible(isVisible);
    m_title->setVisible(isVisible);
    if (m_titleWidget)
        m_titleWidget->setVisible(isVisible);
}

void DWidgetHeader::mousePressEvent(QMouseEvent *event)
{
    if (event->button() == Qt::LeftButton && !m_title->isHidden() && m_title->geometry().contains(event->pos()))
        m_disclose->click();
    else
        QFrame::mousePressEvent(event);
}
