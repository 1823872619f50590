// The tool bars of pages that show an image. They create their actions, and the pages connect them.
#pragma once

#include "ui/widgets/StatusBar.h"

class HDRImageViewer;
class PanAction;
class ZoomSlider;

struct ImageViewingToolBarActions
{
    QAction *zoomNormalAction = nullptr;
    QAction *fitWindowAction = nullptr;
    QAction *zoomOutAction = nullptr;
    QAction *zoomInAction = nullptr;
    ZoomSlider *zoomSlider = nullptr;
    PanAction *panAction = nullptr;
};

struct ImageManipulateToolBarActions
{
    QAction *rotateLeftAction = nullptr;
    QAction *rotateRightAction = nullptr;
    QAction *undoAction = nullptr;
    QAction *redoAction = nullptr;
};

/// Zoom, fit and pan.
class ImageViewingToolBar : public HDRToolBar
{
    Q_OBJECT
public:
    enum PanPlace {
        PanStandsRightSide, ///< on the right; its button opens a small image
        FitViewNextToPan, ///< beside "Fit to Window"; it is one of the page's tools
    };
    explicit ImageViewingToolBar(PanPlace pan, QWidget *parent = nullptr);

    const ImageViewingToolBarActions &toolBarActions() const { return m_actions; }
    /// Call it once.
    void connectViewer(HDRImageViewer *viewer);

private:
    ImageViewingToolBarActions m_actions;
};

/// For pages that only show photos.
class ColoredPanRightSideToolBar : public ImageViewingToolBar
{
public:
    explicit ColoredPanRightSideToolBar(QWidget *parent = nullptr) : ImageViewingToolBar(PanStandsRightSide, parent) {}
};

/// For pages with tools.
class FitViewNextToColoredPan : public ImageViewingToolBar
{
public:
    explicit FitViewNextToColoredPan(QWidget *parent = nullptr) : ImageViewingToolBar(FitViewNextToPan, parent) {}
};

/// Quarter turns, undo and redo.
class ColoredImageManipulateToolBar : public HDRToolBar
{
    Q_OBJECT
public:
    explicit ColoredImageManipulateToolBar(QWidget *parent = nullptr);

    const ImageManipulateToolBarActions &toolBarActions() const { return m_actions; }

private:
    ImageManipulateToolBarActions m_actions;
};
