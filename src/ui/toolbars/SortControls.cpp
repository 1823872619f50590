#include "ui/toolbars/SortControls.h"

#include "core/settings/Globals.h"
#include "ui/desk/Desk.h"
#include "ui/desk/SortFields.h"
#include "ui/style/Icons.h"

#include <QComboBox>
#include <QToolButton>

static const QString sortModeKey = QStringLiteral("/LastRun/SortMode"), sortDescendingKey = QStringLiteral("/LastRun/SortDescending");

SortControls::SortControls(QWidget *parent)
    : QObject(parent)
    , m_chooser(new QComboBox(parent))
    , m_order(new QToolButton(parent))
{
    ThumbFilter &browser = Desk::instance().browser;
    for (const SortField &field : SortFields::all())
        m_chooser->addItem(field.name);
    m_chooser->setMaxVisibleItems(m_chooser->count());
    m_chooser->setToolTip(tr("Select Sorting"));
    m_chooser->setFocusPolicy(Qt::NoFocus); // leaves the keyboard focus to the photos
    m_order->setObjectName(QStringLiteral("SortTool")); // the style sheet doesn't highlight it when it is checked
    m_order->setCheckable(true);
    m_order->setToolTip(tr("Sort Ascending or Descending"));
    m_order->setFocusPolicy(Qt::NoFocus);

    const int mode = globals->settings.value(sortModeKey, 0).toInt();
    browser.setSort1(mode >= 0 && mode < m_chooser->count() ? mode : 0);
    browser.setOrders(globals->settings.value(sortDescendingKey, false).toBool() ? SortOrder::Descending : SortOrder::Ascending);
    showOrder();
    connect(m_chooser, &QComboBox::activated, &browser, &ThumbFilter::setSort1);
    connect(m_order, &QToolButton::clicked, &browser, [&browser](bool on) { browser.setOrders(on ? SortOrder::Descending : SortOrder::Ascending); });
    connect(&browser, &ThumbFilter::orderChanged, this, [this] {
        showOrder();
        const ThumbOrder &order = Desk::instance().browser.order();
        globals->settings.setValue(sortModeKey, order.sort1);
        globals->settings.setValue(sortDescendingKey, order.isDescending);
    });
}

void SortControls::showOrder()
{
    const ThumbOrder &order = Desk::instance().browser.order();
    m_chooser->setCurrentIndex(order.sort1);
    m_order->setChecked(order.isDescending);
    m_order->setIcon(quietIcon(order.isDescending ? QStringLiteral("SortIn") : QStringLiteral("SortOut")));
}
