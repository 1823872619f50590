#pragma once

#include <QFrame>

class DWidgetHeader;
class DWidgetPage;

/// A section of a side panel: a header that opens and closes it, and below it the widget that the section is for. The user can pin it,
/// which keeps it at the top of the panel whatever tab is chosen. It remembers all that under its name in the settings store.
///
///     auto *section = new DWidget;
///     section->setWidget(new CatalogTree);    // its window title is the section's title, otherwise its object name
///
/// A BToolBox makes them for the widgets it is given.
class DWidget : public QFrame
{
    Q_OBJECT
public:
    explicit DWidget(QWidget *parent = nullptr, const char *name = nullptr, Qt::WindowFlags flags = {}, QWidget *titleWidget = nullptr);

    virtual QWidget *widget() const { return m_widget; }
    /// Stands in the header, before the pin.
    virtual void setTitleWidget(QWidget *widget);
    void setWidget(QWidget *widget);

    bool isOpen() const { return m_isOpen; }
    bool isPinned() const { return m_isPinned; }
    void hidePin(bool isHidden);

    /// Such a section is as high as its content; others share the room that there is when they are pinned.
    bool fixedHeightWhenOpen() const { return m_hasFixedHeight; }
    void setFixedHeightWhenOpen(bool isFixed);

    /// Its place among the pinned sections; -1 if it has none.
    int pinnedOrder() const { return m_pinnedOrder; }
    void setPinnedOrder(int order) { m_pinnedOrder = order; }
    /// The line below the content.
    void showLine(bool isShown);

    QString settingsKey() const;
    bool getSavedOpenedState() const;
    bool getSavedPinnedState() const;
    int getSavedPinnedOrder(int defaultOrder) const;
    void savePinnedOrder(int order);
    void saveOpenedState(bool isOpen);
    void savePinnedState(bool isPinned);
    void writePinnedSize();
    void restorePinnedSize();

    QSize sizeHint() const override;

    // Of the tool box that the section belongs to
    QString settingsGroup;
    bool hasLine = true;  ///< on its page; there is none where it is pinned
    int position = -1;    ///< on its page
    DWidgetPage *page = nullptr;

public slots:
    void setOpen(bool isOpen);
    void setPinned(bool isPinned);

signals:
    void pinned(DWidget *section, bool isPinned);
    void sizeChanged(QWidget *section);

protected:
    void showEvent(QShowEvent *event) override;
    void setOpenHelper(bool isOpen);

private:
    QSize savedPinnedSize() const;

    DWidgetHeader *m_header;
    QFrame *m_frame;
    QWidget *m_widget = nullptr;
    bool m_isPinned = false;
    bool m_isOpen = true;
    int m_pinnedOrder = -1;
    bool m_hasFixedHeight = false;

public:
    // --- Neither program uses what follows

    QWidget *titleWidget() const;
    /// For sections that show nothing now: without, there is neither title nor content.
    void setVisibilityForDisclose(bool isVisible);
};

/// A widget inside a section that has something to do there, such as putting buttons into its header. BToolBox::addWidget() calls it.
class DWidgetGuest
{
public:
    virtual ~DWidgetGuest() = default;
    virtual void addedToDWidget(DWidget *section) = 0;
};
