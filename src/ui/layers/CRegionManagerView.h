#pragma once

#include "ui/desk/CursorModes.h"
#include "ui/desk/ToolPage.h"

#include <QWidget>

class CRegionDataModel;
class CRegionManager;
class ILayerContextView;
class QButtonGroup;
class QGroupBox;
class QLabel;
class QToolButton;
class QTreeView;

/// The layers panel: the tree of adjustment layers and their regions, the buttons to edit them, and the controls for
/// the selected layer or region.
class CRegionManagerView : public QWidget
{
    Q_OBJECT

public:
    CRegionManagerView(QWidget *parent, CRegionManager *manager);

    /// Creates the hint for tools that are disabled because of the selected layer.
    static QLabel *makeOtherLayerHint();

    /// Shows the manager's current layers.
    void updateControls();

protected:
    void keyPressEvent(QKeyEvent *event) override;

private:
    void addLayer();
    void addHealCloneLayer();
    void duplicateLayer();
    void invertLayer();
    void deleteSelected();
    void setRegionMode(CursorModes::cursorModes mode);
    void changeCursorMode(CursorModes::cursorModes mode);
    void selectCurrent(const QModelIndex &index);
    void updateTreeSelection();
    void updateContextBox();

    CRegionManager *const m_manager;
    CRegionDataModel *const m_model;
    QToolButton *m_addLayer, *m_healClone, *m_duplicate, *m_invert, *m_delete;
    QButtonGroup *const m_modes; ///< the IDs are cursor modes
    QTreeView *const m_tree;
    QGroupBox *const m_contextBox;
    ILayerContextView *m_contextView = nullptr;
    ILayerContextView *m_opacity = nullptr; ///< of the layer, above the controls of a brush without strokes
    QLabel *const m_healHint;
    QLabel *const m_help;
    CursorModes::cursorModes m_regionMode = CursorModes::CircleRegionMode; ///< the tool for regions that was used last
};

/// Creates the layers panel, as a page of the tools panel.
QList<ToolPage> layersPages(QWidget *parent);
