#pragma once

#include <QFrame>

class DWidget;
class QSplitter;
class QVBoxLayout;

/// Sections from top to bottom. Those that share the room stand in a splitter, which comes first.
class DWidgetContainer : public QFrame
{
    Q_OBJECT
public:
    explicit DWidgetContainer(QWidget *parent = nullptr);

    QSplitter *splitter() const { return m_splitter; }
    virtual void insertDWidget(DWidget *section, bool inLayout, int index);
    /// Puts the section behind those of the same or a lower position.
    void addDWidget(DWidget *section, int position);
    /// The sections below the splitter, or those in it.
    QList<DWidget *> dWidgets(bool fromLayout) const;
    int dWidgetCount() const;

public slots:
    /// Gives a section in the splitter the height it wants.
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
    /// The stretch below the sections: one at most.
    void enableSpacer();
    void disableSpacer();
    /// The user has moved a divider: the sections are to be as high again at the next start.
    void storeHeights();

public slots:
    void sizeChanged(QWidget *section) override;

signals:
    /// With nothing in it that could use more room, the panel is `height` high; otherwise the user says.
    void adjustPinPanel(bool isFixed, int height);
};
