#include "ui/widgets/toolbox/DWidgetContainer.h"

#include "ui/widgets/toolbox/DWidget.h"

#include <QSplitter>
#include <QVBoxLayout>

#include <algorithm>

DWidgetContainer::DWidgetContainer(QWidget *parent)
    : QFrame(parent)
    , m_column(new QVBoxLayout(this))
    , m_splitter(new QSplitter(Qt::Vertical, this))
{
    m_column->setContentsMargins(0, 0, 0, 0);
    m_column->setSpacing(2);
    m_splitter->setChildrenCollapsible(false);
    m_column->addWidget(m_splitter, 1); // takes all the height, and leaves none to the stretch below
    m_splitter->hide();
}

void DWidgetContainer::insertDWidget(DWidget *section, bool inLayout, int index)
{
    if (inLayout)
        m_column->insertWidget(index + 1, section);
    else
        m_splitter->insertWidget(index, section);
    m_splitter->setVisible(m_splitter->count() > 0);
}

void DWidgetContainer::addDWidget(DWidget *section, int position)
{
    const QList<DWidget *> present = dWidgets(true);
    const auto next = std::find_if(present.begin(), present.end(),
                                   [&](const DWidget *other) { return other->position > position && !other->isPinned(); });
    insertDWidget(section, true, int(next - present.begin()));
}

QList<DWidget *> DWidgetContainer::dWidgets(bool fromLayout) const
{
    QList<DWidget *> sections;
    const int count = fromLayout ? m_column->count() : m_splitter->count();
    for (int i = 0; i < count; ++i) {
        if (auto *section = qobject_cast<DWidget *>(fromLayout ? m_column->itemAt(i)->widget() : m_splitter->widget(i)))
            sections += section;
    }
    return sections;
}

int DWidgetContainer::dWidgetCount() const
{
    return int(findChildren<DWidget *>().size());
}

void DWidgetContainer::sizeChanged(QWidget *section)
{
    const int index = m_splitter->indexOf(section);
    if (index < 0)
        return;
    QList<int> sizes = m_splitter->sizes();
    sizes[index] = section->sizeHint().height();
    m_splitter->setSizes(sizes);
    updateGeometry();
}

DWidgetPage::DWidgetPage(QWidget *parent)
    : DWidgetContainer(parent)
{
    setObjectName(QStringLiteral("btoolbox_page"));
    column()->addStretch(1);
}

void DWidgetPage::insertDWidget(DWidget *section, bool, int index)
{
    section->setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Fixed);
    section->widget()->setSizePolicy(QSizePolicy::Preferred, QSizePolicy::Fixed);
    DWidgetContainer::insertDWidget(section, true, index);
    updateGeometry();
}

BToolBoxPinPanel::BToolBoxPinPanel(QWidget *parent)
    : DWidgetContainer(parent)
{
    setObjectName(QStringLiteral("btoolbox_pinpanel"));
    connect(splitter(), &QSplitter::splitterMoved, this, &BToolBoxPinPanel::storeHeights);
}

void BToolBoxPinPanel::storeHeights()
{
    for (DWidget *const section : dWidgets(false))
        section->writePinnedSize();
}

void BToolBoxPinPanel::pinDWidget(DWidget *section)
{
    const bool isFixed = section->fixedHeightWhenOpen();
    if (!isFixed) {
        section->setSizePolicy(QSizePolicy::Preferred, QSizePolicy::MinimumExpanding);
        section->widget()->setSizePolicy(QSizePolicy::Preferred, QSizePolicy::MinimumExpanding);
    }
    const QList<DWidget *> region = dWidgets(isFixed);
    if (section->pinnedOrder() < 0) {
        int last = 0;
        for (const DWidget *other : region)
            last = qMax(last, other->pinnedOrder());
        section->setPinnedOrder(last + 1);
    }
    section->savePinnedOrder(section->pinnedOrder());
    const auto next = std::find_if(region.begin(), region.end(),
                                   [&](const DWidget *other) { return other->pinnedOrder() > section->pinnedOrder(); });
    insertDWidget(section, isFixed, int(next - region.begin()));
    section->show();
    sizeChanged(section);
}

void BToolBoxPinPanel::unpinDWidget(DWidget *section)
{
    section->setPinnedOrder(-1);
    sizeChanged(section);
}

void BToolBoxPinPanel::enableSpacer()
{
    if (!column()->itemAt(column()->count() - 1)->spacerItem())
        column()->addStretch();
}

void BToolBoxPinPanel::disableSpacer()
{
    const int last = column()->count() - 1;
    if (column()->itemAt(last)->spacerItem())
        delete column()->takeAt(last);
}

void BToolBoxPinPanel::sizeChanged(QWidget *section)
{
    DWidgetContainer::sizeChanged(section);
    const QList<DWidget *> sections = findChildren<DWidget *>();
    const bool isFixed = std::none_of(sections.begin(), sections.end(), [](const DWidget *other) { return other->isOpen(); })
                         || std::all_of(sections.begin(), sections.end(), [](const DWidget *other) { return other->fixedHeightWhenOpen(); });
    const int height = isFixed ? sizeHint().height() : QWIDGETSIZE_MAX;
    setMaximumHeight(height);
    setSizePolicy(QSizePolicy::Preferred, isFixed ? QSizePolicy::Fixed : QSizePolicy::Preferred);
    emit adjustPinPanel(isFixed, height);
    updateGeometry();
}
