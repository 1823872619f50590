/*
 * Lays buttons out in a row, joins them in a button group and paints the shared frame behind them.
 * addButton() puts a button into both the layout and the group. paintEvent() takes the places from
 * the layout and the state from the buttons, and clicks are passed on from the group as two
 * overloads of one signal.
 */
#include "spare/widgets/IconGroupButton.h"

#include "ui/widgets/buttons/CIconButton.h"

#include <QHBoxLayout>
#include <QPainter>
#include <QPainterPath>

static constexpr int s_segmentMargin = 4;

IconGroupButton::IconGroupButton(QWidget *parent)
    : QWidget(parent)
    , m_row(new QHBoxLayout(this))
{
    m_row->setContentsMargins(2 * s_segmentMargin, s_segmentMargin, 2 * s_segmentMargin, s_segmentMargin);
    m_row->setSpacing(2 * s_segmentMargin);
    m_row->setSizeConstraint(QLayout::SetFixedSize);
    setAttribute(Qt::WA_Hover);
    setMouseTracking(true);
    connect(&m_group, &QButtonGroup::idClicked, this, qOverload<int>(&IconGroupButton::buttonClicked));
    connect(&m_group, &QButtonGroup::buttonClicked, this,
            [this](QAbstractButton *button) { emit buttonClicked(static_cast<CIconButton *>(button)); });
    // The checked segment is painted here and not by the button, so a toggle has to repaint the
    // whole row.
    connect(&m_group, &QButtonGroup::idToggled, this, qOverload<>(&QWidget::update));
}

void IconGroupButton::addButton(CIconButton *button, int id)
{
    // With a taken id the button is left unchanged and stays with the caller.
    if (m_group.button(id)) {
        qDebug("IconGroupButton::addButton - ID %d is already in use.", id);
        return;
    }
    button->setCheckable(true);
    button->setHighlightOnHover(false);
    m_row->addWidget(button);
    m_group.addButton(button, id);
}

CIconButton *IconGroupButton::checkedButton() const
{
    return static_cast<CIconButton *>(m_group.checkedButton());
}

CIconButton *IconGroupButton::button(int id) const
{
    return static_cast<CIconButton *>(m_group.button(id));
}

void IconGroupButton::paintEvent(QPaintEvent *)
{
    QPainter painter(this);
    painter.setRenderHint(QPainter::Antialiasing);
    QPainterPath pill;
    // The half pixel puts the thin outline on pixel centres, so that antialiasing does not blur
    // its straight parts.
    pill.addRoundedRect(QRectF(rect()).adjusted(.5, .5, -.5, -.5), height() / 2., height() / 2.);
    painter.fillPath(pill, QColor(0x29, 0x29, 0x29));
    painter.setClipPath(pill);
    const int count = m_row->count();
    for (int i = 0; i < count; ++i) {
        const auto *const button = static_cast<const QAbstractButton *>(m_row->itemAt(i)->widget());
        const QRect place = button->geometry();
        // Segments reach half the spacing beyond their button, the outer ones to the edge. Buttons
        // of width 24 start at 8 and 40: the first segment ends at 31 + 1 + 4 = 36, and the second
        // starts at 40 - 4 = 36.
        const int left = i == 0 ? 0 : place.left() - s_segmentMargin;
        const int right = i == count - 1 ? width() : place.right() + 1 + s_segmentMargin;
        const QRect segment(left, 0, right - left, height());
        if (button->isChecked())
            painter.fillRect(segment, QColor(0xB8, 0xB8, 0xB8));
        else if (button->isEnabled() && button->underMouse())
            painter.fillRect(segment, QColor(0x5C, 0x5C, 0x5C));
        if (i > 0)
            painter.fillRect(left, 0, 1, height(), QColor(0x4A, 0x4A, 0x4A));
    }
    painter.setClipping(false);
    painter.setPen(QColor(0x75, 0x75, 0x75));
    painter.drawPath(pill);
}
