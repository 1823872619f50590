#include "ui/queues/ExportTabWidget.h"

#include "ui/style/Icons.h"

#include <QMenu>
#include <QMouseEvent>

ExportTabBar::ExportTabBar(QWidget *parent) : QTabBar(parent), m_addMenu(new QMenu(this)) {}

void ExportTabBar::mousePressEvent(QMouseEvent *event)
{
    if (m_addMenuEnabled && tabAt(event->position().toPoint()) == count() - 1)
        m_addMenu->popup(event->globalPosition().toPoint());
    QTabBar::mousePressEvent(event);
}

ExportTabWidget::ExportTabWidget(QWidget *parent) : QTabWidget(parent), m_bar(new ExportTabBar(this)) { setTabBar(m_bar); }

bool ExportTabWidget::createAddTab()
{
    if (m_addPage)
        return false;
    m_addPage = new QWidget;
    const int index = addTab(m_addPage, quietIcon(QStringLiteral("addButton")), {});
    for (const QTabBar::ButtonPosition side : {QTabBar::RightSide, QTabBar::LeftSide})
        m_bar->setTabButton(index, side, nullptr);
    m_bar->setTabToolTip(index, tr("Add an output"));
    setTabEnabled(index, false);
    return true;
}

bool ExportTabWidget::removeAddTab()
{
    if (!m_addPage)
        return false;
    QWidget *const page = std::exchange(m_addPage, nullptr);
    removeTab(indexOf(page));
    delete page;
    return true;
}

void ExportTabWidget::setAddTabEnable(bool on)
{
    m_addTabEnabled = on;
    m_bar->setAddMenuEnable(on);
    on ? createAddTab() : removeAddTab();
}

void ExportTabWidget::tabInserted(int index)
{
    QTabWidget::tabInserted(index);
    const int addTab = m_addTabEnabled && m_addPage ? indexOf(m_addPage) : -1;
    if (addTab < 0 || addTab == index)
        return;
    QWidget *const inserted = widget(index);
    m_bar->moveTab(addTab, count() - 1);
    setCurrentWidget(inserted);
}

void ExportTabWidget::tabRemoved(int index)
{
    QTabWidget::tabRemoved(index);
    if (m_addTabEnabled && m_addPage && currentWidget() == m_addPage && index > 0)
        setCurrentIndex(index - 1);
}
