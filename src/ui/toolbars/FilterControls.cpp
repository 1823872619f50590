#include "ui/toolbars/FilterControls.h"

#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"
#include "ui/widgets/filter/FilterWidget.h"
#include "ui/widgets/panels/CFloatingTool.h"

#include <QToolButton>

FilterControls::FilterControls(QWidget *bar, QWidget *window)
    : QObject(bar)
    , m_button(new QToolButton(bar))
    , m_tool(new CFloatingTool(tr("Filter"), QStringLiteral("filter.tool"), window))
{
    m_button->setObjectName(QStringLiteral("Filter"));
    m_button->setCheckable(true);
    m_button->setFocusPolicy(Qt::NoFocus);
    auto *const filter = new FilterWidget;
    m_tool->setWidget(filter);
    m_tool->setFloatingTarget(m_button, CFloatingTool::BelowToo);
    connect(m_button, &QToolButton::toggled, m_tool, &QWidget::setVisible);
    connect(m_tool, &CHudWidget::closed, m_button, [this] { m_button->setChecked(false); });
    Desk::instance().actions.connect(ActionTable::FilterPanel, m_button, &QToolButton::toggle);
    connect(filter, &FilterWidget::customFilterChanged, this, &FilterControls::customFilterChanged);
    connect(&Desk::instance().browser, &ThumbFilter::orderChanged, filter, [filter] {
        if (!Desk::instance().browser.order().filter.isOn()) // for example by the hint that all photos are hidden
            filter->clear();
    });
    filter->generateFilter();
}

QString FilterControls::summary(const FilterSpec &filter)
{
    const struct
    {
        QString name;
        quint32 values;
    } groups[] = {{tr("Rating"), 0x7E}, {tr("Label"), 0x1F80}, {tr("Flag"), 0xE000}};
    QStringList names;
    for (const auto &[name, values] : groups) {
        if ((filter.mask & values) && (filter.mask & values) != values)
            names << name;
    }
    return names.isEmpty() ? QString() : tr("Filtering by ") + names.join(filter.matchAny ? tr(" or ") : tr(" and "));
}

void FilterControls::customFilterChanged(const FilterSpec &filter)
{
    const QString text = summary(filter);
    m_button->setIcon(drawnIcon(text.isEmpty() ? QStringLiteral("filter") : QStringLiteral("filter-on")));
    m_button->setToolTip(text.isEmpty() ? tr("Show Filter Tool") : text);
    Desk::instance().browser.setFilterSpec(filter);
    if (m_tool->isActiveWindow() && m_tool->underMouse()) // gives the keyboard focus back to the photos
        m_tool->parentWidget()->window()->activateWindow();
}
