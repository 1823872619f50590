#pragma once

#include <QDialog>

#include <QMap>

class PreferencePane;
class QListWidget;
class QStackedWidget;

/// The dialog for all preferences of the program. Its panes are created each time it is opened.
///
///     auto *const dialog = new PreferencesDialog(window);
///     dialog->setCurrentPane(PreferencesDialog::ePaneCropping);
///     dialog->open();
class PreferencesDialog : public QDialog
{
    Q_OBJECT

public:
    enum ePrefPane {
        ePaneGeneral = 0, ePaneDisplay, ePaneColor, ePaneCache, ePaneRename, ePaneSequences, ePaneKeyboard, ePaneSoftProofing,
        ePaneCopySets = 9, ePaneDefaultSettings, ePaneCropping, ePaneExternalEditor, ePanePerformance, ePaneHardwareAcceleration, ePaneDevelopment
    };

    /// Deletes itself when it is closed.
    explicit PreferencesDialog(QWidget *parent);

    /// Does nothing if there is no such pane.
    void setCurrentPane(ePrefPane pane);
    /// `name`: as in the table of panes. For callers that don't know this class.
    void setCurrentPane(const QString &name);

    void accept() override;
    void reject() override;

public slots:
    virtual void apply();

private:
    struct Pane
    {
        ePrefPane id;
        const char *name;
        int saveRank;
        PreferencePane *(*make)(QWidget *parent);
    };
    static const Pane panes[];

    bool wantsRestart() const;
    void finish();
    void remember();

    QListWidget *const m_listBox;
    QStackedWidget *const m_widgetStack;
    QMap<int, PreferencePane *> m_bySaveRank;
};
