#pragma once

#include "ui/preferences/PreferencePane.h"

#include <QPointer>

class CopySetData;
class CopySetDataController;
class CopySetDataModel;
class QPushButton;
class QSortFilterProxyModel;
class QTreeView;

/// The choices of settings that a key copies. They are edited in copies, which replace them when the pane is saved.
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
    /// True if the user has accepted.
    bool ask(CopySetData *copySet);
    void removeCurrent();
    void enableButtons();

    const QPointer<CopySetDataController> m_controller; ///< as the program ends, it may go first
    QList<CopySetData *> m_copySets;
    std::unique_ptr<CopySetDataModel> m_model;
    QSortFilterProxyModel *m_sorted;
    QTreeView *m_view;
    QPushButton *m_edit;
    QPushButton *m_remove;
    bool m_isChanged = false;
};
