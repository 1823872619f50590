#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/desk/ThumbFilter.h"
#include "ui/desk/ViewModes.h"
#include "ui/organize/BrowsedFolder.h"

#include <QTimer>
#include <QWidget>

#include <array>

class ContainerSelectionController;
class MultiImageView;
class QLabel;
class QSplitter;
class QueueToolBox;
class ThumbView;

/// The working area of the main window: tool box, thumbnails and picture. Desk::instance().views tells which of these
/// panes are visible. Their layout is one of eight view modes, see ModeSettings. The last one is restored.
class UberWindow : public QWidget
{
    Q_OBJECT

public:
    using Panes = std::array<int, 3>; ///< a number for each ViewModes::Pane

    explicit UberWindow(QWidget *parent = nullptr);
    ~UberWindow() override;

    QueueToolBox *toolBox() const { return m_toolBox; }
    ThumbView *thumbView() const { return m_thumbView; }
    MultiImageView *viewer() const { return m_viewer; }

    // The layout of the panes
    int viewMode() const { return m_viewMode; }
    /// Returns the pane that contains the widget, or -1.
    int paneOf(const QWidget *widget) const;
    int layoutNumber() const { return m_layout; }
    const Panes &priorities() const { return m_priorities; }
    /// Call redoLayout() to apply it.
    void setArrangement(int layout, const Panes &priorities);
    void redoLayout();
    /// Keep the panes' sizes when the panes are moved.
    void saveWidgetSizes();
    void restoreWidgetSizes();

    void saveSettings();

public slots:
    void setView(int mode, bool force = false);
    void resetView();
    void saveView();
    void toggleOrientation();
    /// Shows only this container in the browser.
    void showContainer(const DbID &container);
    /// Shows a folder as if the user had chosen it in the tree of the disk.
    void showFolder(const QString &path);
    void refresh();

protected:
    void showEvent(QShowEvent *event) override;
    bool event(QEvent *event) override;
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    // Each function creates a complete pane.
    QWidget *createToolBoxPane();
    QWidget *createThumbnailPane();
    QWidget *createImagePane();
    void createHint();
    void showHint(const QString &text);

    void followPanes();
    void focusPhotos(bool isFolderClicked = false);
    void followBrowser();
    void placeToolBox();
    void placeHint();
    void restoreLastRun();

    BrowsedFolder m_browsedFolder;
    QueueToolBox *m_toolBox = nullptr;
    ContainerSelectionController *m_controller = nullptr;
    ThumbView *m_thumbView = nullptr;
    MultiImageView *m_viewer = nullptr;
    QLabel *m_hint = nullptr;
    QLabel *m_locked = nullptr; ///< tells above the thumbnails which metadata all shown photos have
    CatalogChores m_chores;

    QSplitter *m_outer = nullptr; ///< the tool box beside the other panes
    QSplitter *m_inner = nullptr;
    std::array<QWidget *, 3> m_panes{};

    int m_viewMode = -1;
    int m_layout = 2;
    Panes m_priorities{0, 1, 2};
    Panes m_paneSizes{};
    QTimer m_saveTimer;

    bool m_isFirstShow = true;

public:
    // --- Neither program uses what follows

    void setBrowseDir(const QString &path, bool show = true);
};
