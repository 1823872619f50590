#pragma once

#include "ui/widgets/toolbox/DWidget.h"

#include <QPointer>

class CPresetsDataModel;
class CPresetsItem;
class QComboBox;
class QItemSelection;
class QPushButton;
class QToolButton;
class QTreeView;

/// The presets tool. A click on a preset applies it to the selected photos, or only selects it while the user manages
/// presets. The title has a list of favourites, and a button that creates a preset from the photo being edited.
class CPresetsWidget : public QWidget, public DWidgetGuest
{
    Q_OBJECT

public:
    explicit CPresetsWidget(QWidget *parent = nullptr);
    ~CPresetsWidget() override;

    void addedToDWidget(DWidget *section) override;

protected:
    void keyPressEvent(QKeyEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;

private:
    void createTitle();
    void createButtons();

    void apply(CPresetsItem *preset);
    void treeSelectionChanged(const QItemSelection &selected);
    void comboSelectionChanged(int entry);
    /// Clears the selection, so that a click on the same preset applies it again.
    void deselect();
    void menuUpdated();
    void expandPresets();
    void fitTree();

    void setManageMode(bool isOn);
    void addFolder();
    void removeSelected();
    void viewSelected();
    void addPresetDialog();

    CPresetsDataModel *const m_model;
    QTreeView *const m_tree;
    QPointer<QWidget> m_title;
    QComboBox *m_favourites = nullptr;
    QPushButton *m_manage = nullptr;
    QList<QToolButton *> m_manageButtons;
    QString m_applied; ///< name of the selected preset, if the latest step has applied it
    bool m_isIgnoringSelection = false;
};
