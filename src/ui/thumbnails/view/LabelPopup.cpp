#include "ui/thumbnails/view/LabelPopup.h"

#include "core/settings/Globals.h"
#include "ui/style/GlintmarkStyle.h"
#include "ui/thumbnails/view/Marks.h"

#include <QHBoxLayout>
#include <QScreen>
#include <QToolButton>

LabelPopup::LabelPopup(QWidget *parent) : QWidget(parent, Qt::Popup)
{
    if (globals->style)
        globals->style->applyTo(this);
    auto *const row = new QHBoxLayout(this);
    row->setSpacing(0);
    row->setContentsMargins({});
    row->setSizeConstraint(QLayout::SetMinimumSize);
    static const char *const files[] = {"nolabel", "red", "yellow", "green", "blue", "purple"};
    for (int label = 0; label <= 5; ++label) {
        auto *const button = new QToolButton(this);
        button->setIcon(QIcon(globals->systemHome + QStringLiteral("/images/action-%1.svg").arg(files[label])));
        button->setToolTip(tr("Label: ") + Marks::labelName(label));
        button->setAutoRaise(true);
        connect(button, &QToolButton::clicked, this, [this, label] { choose(label); });
        row->addWidget(button);
    }
}

void LabelPopup::open(const DbID &version, QPoint corner)
{
    m_version = version;
    adjustSize();
    const QPoint place = corner - QPoint(width(), height());
    const QRect screen = this->screen()->availableGeometry();
    move(std::max(place.x(), screen.left()), std::max(place.y(), screen.top()));
    show();
}

void LabelPopup::choose(int label)
{
    hide();
    Marks::setLabel(m_version, label);
}
