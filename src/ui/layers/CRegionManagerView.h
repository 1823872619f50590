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

/// The layers panel: adjustment layers and their regions as a tree, what can be done with them, and the controls of the one that is
/// selected.
class CRegionManagerView : public QWidget
{
    Q_OBJECT

public:
    CRegionManagerView(QWidget *parent, CRegionManager *manager);

    /// For tools that are off because of the layer.
    static QLabel *makeOtherLayerHint();

    /// Shows what the manager has.
    void updateControls();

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
    QButtonGroup *const m_modes; ///< by cursor mode
    QTreeView *const m_tree;
    QGroupBox *const m_contextBox;
    ILayerContextView *m_contextView = nullptr;
    QLabel *const m_healHint;
    QLabel *const m_help;
    CursorModes::cursorModes m_regionMode = CursorModes::CircleRegionMode; ///< the last one chosen
};

/// The panel, for the tools panel.
QList<ToolPage> layersPages(QWidget *parent);
