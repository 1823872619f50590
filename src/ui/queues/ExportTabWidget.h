#pragma once

#include <QTabBar>
#include <QTabWidget>

class QMenu;

/// Tabs of which the last is a "+" that opens a menu of what can be added.
class ExportTabBar : public QTabBar
{
    Q_OBJECT

public:
    explicit ExportTabBar(QWidget *parent = nullptr);

    QMenu *addTabMenu() const { return m_addMenu; }
    void setAddMenuEnable(bool on) { m_addMenuEnabled = on; }

protected:
    void mousePressEvent(QMouseEvent *event) override;

private:
    QMenu *const m_addMenu;
    bool m_addMenuEnabled = true;
};

/// One page for each output of a queue, followed by the "+" tab.
class ExportTabWidget : public QTabWidget
{
    Q_OBJECT

public:
    explicit ExportTabWidget(QWidget *parent = nullptr);

    QMenu *addTabMenu() const { return m_bar->addTabMenu(); }
    /// Returns false if the "+" tab exists already.
    bool createAddTab();
    /// Returns false if there is no "+" tab.
    bool removeAddTab();
    /// Disabled if the queue's outputs are fixed.
    void setAddTabEnable(bool on);
    /// The number of pages without the "+" tab.
    int pageCount() const { return count() - (m_addPage ? 1 : 0); }

protected:
    void tabInserted(int index) override;
    void tabRemoved(int index) override;

private:
    ExportTabBar *const m_bar;
    QWidget *m_addPage = nullptr;
    bool m_addTabEnabled = true;
};
