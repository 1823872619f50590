#pragma once

#include "ui/tools/SettingsFile.h"

#include <QDockWidget>

class BToolBox;
class QMainWindow;
class SettingsForm;
class SettingsReceiver;

/// The tools panel: tabs with all tools that edit a photo. It is docked at the right of a main window, or floats.
///
///     SettingsWindow::init({});
///     (new SettingsWindow(this))->defaultSetup();
class SettingsWindow : public QDockWidget
{
    Q_OBJECT
public:
    explicit SettingsWindow(QMainWindow *parent);
    ~SettingsWindow() override;

    /// Registers the forms below a folder. Without a folder, registers those of the program and of its plug-ins.
    static void init(const QString &folder, const QString &plugin = {});
    static QList<SettingsFile> s_tools;

    /// Adds the tabs from the user's list, or the default tabs if there is none.
    void defaultSetup();
    /// Each text has the format "Detail: Detail/Sharpening, Detail/LocalContrast".
    void addTabs(const QStringList &tabs);
    BToolBox *toolBox() const { return m_box; }

public slots:
    void restoreDefaultPosition();
    void askedToFloat();
    void askedToShowHideFloating();
    void askedToBeVisible();

protected:
    bool focusNextPrevChild(bool next) override;

private:
    void addTab(const QString &name, const QStringList &tools);
    void addForm(const SettingsFile &file, const QString &tab, int position);
    void keepInPlace(const QWidget *layers);
    void addPhotoCount();
    void followFloating(bool isFloating);

    SettingsReceiver *const m_receiver;
    BToolBox *const m_box;
    QList<SettingsForm *> m_forms;
    int m_tabs = 0;

public:
    // --- Neither program uses what follows

    /// Returns the panel that has a tool with this name or title.
    static SettingsWindow *findByName(const QString &name, bool isTitle = false);
};
