#pragma once

#include "ui/preferences/PreferencePane.h"

#include <QPointer>

class CopySetData;
class CopySetDataController;
class CopySetDataModel;
class QPushButton;
class QSortFilterProxyModel;
class QTreeView;

/// The copy sets: selections of settings that a shortcut copies. The pane edits copies, which replace them on saving.
class CopySetPreferencesWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit CopySetPreferencesWidget(QWidget *parent);
    ~CopySetPreferencesWidget() override;

    void saveSettings() override;

private:
    CopySetData *current() const;
    void add();
    void edit();
    /// Lets the user edit a copy set. Returns false if the user cancels.
    bool ask(CopySetData *copySet);
    void removeCurrent();
    void enableButtons();

    const QPointer<CopySetDataController> m_controller; ///< may be deleted before this widget at shutdown
    QList<CopySetData *> m_copySets;
    std::unique_ptr<CopySetDataModel> m_model;
    QSortFilterProxyModel *m_sorted;
    QTreeView *m_view;
    QPushButton *m_edit;
    QPushButton *m_remove;
    bool m_isChanged = false;
};
