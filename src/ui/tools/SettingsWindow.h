#pragma once

#include "ui/tools/SettingsFile.h"

#include <QDockWidget>

class BToolBox;
class QMainWindow;
class SettingsForm;
class SettingsReceiver;

/// The tools panel: tabs with all tools that edit a photo. It stands at the right of a main window, or floats.
///
///     SettingsWindow::init({});
///     (new SettingsWindow(this))->defaultSetup();
class SettingsWindow : public QDockWidget
{
    Q_OBJECT
public:
    explicit SettingsWindow(QMainWindow *parent);
    ~SettingsWindow() override;

    /// Notes the forms below a folder; without one, those that come with the program.
    static void init(const QString &folder, const QString &plugin = {});
    static QList<SettingsFile> s_tools;

    /// Fills it as the user's list of tabs says, or else with all tools.
    void defaultSetup();
    /// Each tab reads "Detail: Detail/Sharpening, Detail/LocalContrast".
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
    void followFloating(bool isFloating);

    SettingsReceiver *const m_receiver;
    BToolBox *const m_box;
    QList<SettingsForm *> m_forms;
    int m_tabs = 0;

public:
    // --- Neither program uses what follows

    /// The panel that holds a tool, by its name or its title.
    static SettingsWindow *findByName(const QString &name, bool isTitle = false);
};
