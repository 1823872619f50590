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

/// Asks the user to choose settings. By default, these are the settings of the photo being edited, and those that the
/// user has changed are initially chosen.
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
    /// Calls `open` when the edited photo has the text that was just typed, unless another photo is edited by then.
    static void afterTyping(QObject *owner, const std::function<void()> &open);

    QString filename() const;
    void filename(const QString &name);
    /// `problemOf`: returns an error message for a name, or an empty text.
    void setNameRule(const std::function<QString(const QString &)> &problemOf);

    /// Initially chooses the settings that differ from `reference`, except for those that belong to one photo alone.
    /// `forDefaults`: as for presets, excludes more of these than for copies.
    void setImportSettings(const Settings &reference, bool forDefaults = false);
    /// Also shows the photo's local layers, if there are any.
    void doShowLayerSelection();
    /// Shows the settings of a preset, which the user can't change.
    void viewOnlyMode(const Settings &settings);
    void copySetMode(const Settings &settings, CopySetData::CopyLayers layers);

    /// Returns the chosen settings. If they are from a photo, converts them for other photos.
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
