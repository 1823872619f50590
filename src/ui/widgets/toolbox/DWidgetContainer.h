#pragma once

#include <QFrame>

class DWidget;
class QSplitter;
class QVBoxLayout;

/// A column of sections. Those that share the available height are in a splitter at the top.
class DWidgetContainer : public QFrame
{
    Q_OBJECT
public:
    explicit DWidgetContainer(QWidget *parent = nullptr);

    QSplitter *splitter() const { return m_splitter; }
    virtual void insertDWidget(DWidget *section, bool inLayout, int index);
    /// Inserts the section after those with the same or a lower position.
    void addDWidget(DWidget *section, int position);
    /// Returns the sections below the splitter, or those in the splitter if `fromLayout` is false.
    QList<DWidget *> dWidgets(bool fromLayout) const;
    int dWidgetCount() const;

public slots:
    /// Sets the height of a section in the splitter to its size hint.
    virtual void sizeChanged(QWidget *section);

protected:
    QVBoxLayout *column() const { return m_column; }

private:
    QVBoxLayout *m_column;
    QSplitter *m_splitter;
};

/// The sections of one tab.
class DWidgetPage : public DWidgetContainer
{
    Q_OBJECT
public:
    explicit DWidgetPage(QWidget *parent = nullptr);

    void setPageIndex(int index) { m_pageIndex = index; }
    int pageIndex() const { return m_pageIndex; }
    void insertDWidget(DWidget *section, bool inLayout, int index) override;

private:
    int m_pageIndex = -1;
};

/// The sections that the user has pinned, from all tabs.
class BToolBoxPinPanel : public DWidgetContainer
{
    Q_OBJECT
public:
    explicit BToolBoxPinPanel(QWidget *parent = nullptr);

    void pinDWidget(DWidget *section);
    void unpinDWidget(DWidget *section);
    bool hasPinnedWidgets() const { return dWidgetCount() > 0; }
    /// Add and remove the stretch below the sections. There is at most one.
    void enableSpacer();
    void disableSpacer();
    /// Stores the heights of the sections for the next start, after the user has moved a divider.
    void storeHeights();

public slots:
    void sizeChanged(QWidget *section) override;

signals:
    /// `isFixed`: no section can use more height, so the panel is `height` high. Otherwise, the user sets the height.
    void adjustPinPanel(bool isFixed, int height);
};
