#pragma once

#include "ui/organize/BrowsedFolder.h"

#include <QWidget>

class ContainerSelectionController;
class MultiImageView;
class QSplitter;
class QueueToolBox;
class ThumbView;

/// The working area of the main window: the tool box, the thumbnails and the picture, side by side or above each other.
/// Desk::the().views says which of them are shown.
class UberWindow : public QWidget
{
    Q_OBJECT

public:
    explicit UberWindow(QWidget *parent = nullptr);
    ~UberWindow() override;

    QueueToolBox *toolBox() const { return m_toolBox; }
    ThumbView *thumbView() const { return m_thumbView; }
    MultiImageView *photo() const { return m_photo; }

private:
    // Each pane is made in one place, and is all that stands there.
    QWidget *createToolBoxPane();
    QWidget *createThumbnailPane();
    QWidget *createImagePane();
    void followPanes();

    BrowsedFolder m_browsedFolder;
    QueueToolBox *m_toolBox = nullptr;
    ContainerSelectionController *m_controller = nullptr;
    ThumbView *m_thumbView = nullptr;
    MultiImageView *m_photo = nullptr;

    QSplitter *m_outer = nullptr; ///< the tool box beside the others
    QSplitter *m_inner = nullptr;
    QWidget *m_panes[3] = {}; ///< by ViewModes::Pane
};
