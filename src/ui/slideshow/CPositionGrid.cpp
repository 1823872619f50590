#include "ui/slideshow/CPositionGrid.h"

#include "slideshow/CSlideshowSettings.h"

#include <QButtonGroup>
#include <QGridLayout>
#include <QPainter>
#include <QRadioButton>

CPositionGrid::CPositionGrid(QWidget *parent) : QWidget(parent), m_buttons(new QButtonGroup(this)), m_position(CSlideshowSettings::kCenter)
{
    setToolTip(tr("Position Grid"));
    setWhatsThis(tr("The Position Grid widget lets you choose one of nine positions."));
    auto *const grid = new QGridLayout(this);
    grid->setSpacing(0);
    grid->setContentsMargins(3, 3, 3, 3);
    grid->setSizeConstraint(QLayout::SetFixedSize);
    const QStringList names{tr("Top left"), tr("Top"), tr("Top right"), tr("Left"), tr("Center"), tr("Right"), tr("Bottom left"), tr("Bottom"), tr("Bottom right")};
    for (int i = 0; i < names.size(); ++i) {
        auto *const button = new QRadioButton(this);
        button->setMaximumSize(18, 20);
        button->setAccessibleName(names[i]);
        m_buttons->addButton(button, CSlideshowSettings::positions[i]);
        grid->addWidget(button, i / 3, i % 3);
    }
    connect(m_buttons, &QButtonGroup::idClicked, this, &CPositionGrid::setPosition);
}

void CPositionGrid::setPosition(int position)
{
    QAbstractButton *const button = m_buttons->button(position);
    if (!button || position == m_position)
        return;
    button->setChecked(true);
    m_position = position;
    emit positionChanged(position);
}

void CPositionGrid::paintEvent(QPaintEvent *event)
{
    QWidget::paintEvent(event);
    QPainter painter(this);
    painter.setPen(QColor(132, 132, 132));
    painter.drawRoundedRect(0, 0, width() - 1, height() - 1, 3, 3);
}
