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

/// The tool that gives presets to photos: a click does it. Its header has the user's favourites, and a button that makes a preset of the
/// photo being edited. While the user manages them, a click only selects.
class CPresetsWidget : public QWidget, public DWidgetGuest
{
    Q_OBJECT

public:
    explicit CPresetsWidget(QWidget *parent = nullptr);
    ~CPresetsWidget() override;

    void addedToDWidget(DWidget *section) override;

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;

private:
    void createTitle();
    void createButtons();

    void apply(CPresetsItem *preset);
    void treeSelectionChanged(const QItemSelection &selected);
    void comboSelectionChanged(int entry);
    /// So that a click on the same preset applies it once more.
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
    QString m_applied; ///< the preset that is selected, since it was the latest step
    bool m_isIgnoringSelection = false;
};
