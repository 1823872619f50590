#pragma once

#include <QFrame>

class DWidgetHeader;
class DWidgetPage;

/// A section of a side panel: a header that opens and closes it, and below it a content widget. The user can pin a
/// section, which keeps it at the top of the panel for all tabs. The section stores its state in the settings under its
/// name.
///
///     auto *section = new DWidget;
///     section->setWidget(new CatalogTree);    // its window title is the section's title, otherwise its object name
///
/// BToolBox::addWidget() creates the section for a widget.
class DWidget : public QFrame
{
    Q_OBJECT
public:
    explicit DWidget(QWidget *parent = nullptr, const char *name = nullptr, Qt::WindowFlags flags = {}, QWidget *titleWidget = nullptr);

    virtual QWidget *widget() const { return m_widget; }
    /// Puts a widget into the header, to the left of the pin.
    virtual void setTitleWidget(QWidget *widget);
    void setWidget(QWidget *widget);

    bool isOpen() const { return m_isOpen; }
    bool isPinned() const { return m_isPinned; }
    void hidePin(bool isHidden);

    /// True if the section is always as high as its content. Other pinned sections share the available height.
    bool fixedHeightWhenOpen() const { return m_hasFixedHeight; }
    void setFixedHeightWhenOpen(bool isFixed);

    /// The position among the pinned sections, or -1.
    int pinnedOrder() const { return m_pinnedOrder; }
    void setPinnedOrder(int order) { m_pinnedOrder = order; }
    /// Shows or hides the line below the content.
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

    // Set by the tool box that contains the section
    QString settingsGroup;
    bool hasLine = true;  ///< on its page; pinned sections have no line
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
    /// Hides the title and the content, for sections that have nothing to show.
    void setVisibilityForDisclose(bool isVisible);
};

/// A widget inside a section that has to change the section, for instance to put buttons into its header.
/// BToolBox::addWidget() calls addedToDWidget().
class DWidgetGuest
{
public:
    virtual ~DWidgetGuest() = default;
    virtual void addedToDWidget(DWidget *section) = 0;
};
