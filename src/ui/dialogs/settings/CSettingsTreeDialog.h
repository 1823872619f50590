#pragma once

#include "settings/files/CopySetData.h"

#include <QDialog>

#include <functional>

class CSettingsLayersWidget;
class CSettingsTreeController;
class CSettingsTreeModel;
class QLabel;
class QLineEdit;
class QPushButton;
class QTabWidget;
class QTreeView;

/// Asks which settings are meant: by default those of the photo being edited, beginning with what the user has changed.
///
///     auto *const dialog = new CSettingsTreeDialog(window, false);
///     dialog->setAttribute(Qt::WA_DeleteOnClose);
///     connect(dialog, &QDialog::accepted, this, [=] { use(dialog->copyEnabledSettings()); });
///     dialog->open();
class CSettingsTreeDialog : public QDialog
{
    Q_OBJECT

public:
    CSettingsTreeDialog(QWidget *parent, bool hasName);
    /// Calls `open` once the edited photo has what was just typed, unless he has turned to another one.
    static void afterTyping(QObject *owner, const std::function<void()> &open);

    QString filename() const;
    void filename(const QString &name);
    /// Says what is wrong with a name, or nothing.
    void setNameRule(const std::function<QString(const QString &)> &problemOf);

    /// Chosen is in the beginning what differs from these; what belongs to one photo alone never does. Of defaults, which all later photos
    /// begin with, that is more than of copies.
    void setImportSettings(const Settings &reference, bool forDefaults = false);
    /// Also offers the photo's local layers, if it has any.
    void doShowLayerSelection();
    /// Only shows what a preset does.
    void viewOnlyMode(const Settings &settings);
    void copySetMode(const Settings &settings, CopySetData::CopyLayers layers);

    /// Of a photo, for others.
    Settings copyEnabledSettings() const;
    void copyEnabledLayers(Settings *settings) const;
    CopySetData::CopyLayers copySetSelectedLayer() const;

protected:
    void hideEvent(QHideEvent *event) override;

private:
    QWidget *createTree();
    void expandEnabledGroups();
    void enableButtons();

    CSettingsTreeController *const m_controller;
    bool m_isOfPhoto = false;
    CSettingsTreeModel *const m_model;
    QTreeView *const m_tree;
    QTabWidget *const m_tabs;
    CSettingsLayersWidget *const m_layers;
    QLineEdit *m_name = nullptr;
    QLabel *m_nameProblem = nullptr;
    QPushButton *const m_all, *const m_none, *const m_reset, *const m_ok, *const m_cancel;
    std::function<QString(const QString &)> m_problemOfName;
};
