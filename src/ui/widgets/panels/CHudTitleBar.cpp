/*
 * Lays out a title between two stretches, with buttons after the second one, and passes a click on
 * the close button on as closed().
 */
#include "ui/widgets/panels/CHudTitleBar.h"

#include "ui/style/Icons.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QHBoxLayout>
#include <QLabel>
#include <QPainter>

static constexpr int s_buttonSize = 13;

CHudTitleBar::CHudTitleBar(const QString &title, QWidget *parent, bool hasCloseButton)
    : IHudTitleBar(parent)
    , m_row(new QHBoxLayout(this))
    , m_title(new QLabel(title, this))
{
    m_title->setTextFormat(Qt::PlainText);
    m_row->setContentsMargins(4, 3, 4, 3);
    m_row->setSpacing(3);
    m_row->addStretch(1);
    m_row->addWidget(m_title);
    m_row->addStretch(1);
    if (hasCloseButton)
        connect(addButton(QStringLiteral("floatClose"), tr("Close")), &CIconButton::clicked, this, &IHudTitleBar::closed);
}

void CHudTitleBar::setTitle(const QString &title)
{
    m_title->setText(title);
}

QString CHudTitleBar::title() const
{
    return m_title->text();
}

CIconButton *CHudTitleBar::addButton(const QString &icon, const QString &toolTip)
{
    auto *const button = new CIconButton(this);
    button->setIcon(drawnIcon(icon));
    button->setIconSize(QSize(s_buttonSize, s_buttonSize));
    button->setToolTip(toolTip);
    button->setFocusPolicy(Qt::NoFocus);
    m_row->insertSpacing(0, s_buttonSize); // keeps the title centred
    // The spacing inserted first has shifted the title, so its index is looked up afresh. In
    // spacing, stretch, title, stretch, the title has index 2, and the first button goes to 4, the
    // end. A later button lands before it.
    m_row->insertWidget(m_row->indexOf(m_title) + 2, button);
    return button;
}

void CHudTitleBar::paintEvent(QPaintEvent *)
{
    QPainter(this).fillRect(rect(), QColor(0x1F, 0x1F, 0x1F));
}
