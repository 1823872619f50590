#pragma once

#include <QHash>
#include <QMainWindow>

/// The main window inside the frame: menus, status bar and the table of the program's actions.
class ZoltriMainWindow : public QMainWindow
{
    Q_OBJECT
public:
    /// The numbers under which actions are known throughout the program.
    enum Actions { NewCatalog = 1, OpenCatalog = 2, FullScreen = 44, FullScreenMenu = 45, Exit = 59 };

    explicit ZoltriMainWindow(QWidget *parent = nullptr);
    ~ZoltriMainWindow() override;

    /// The action of that number, or null.
    QAction *action(Actions id) const { return m_actions.value(id); }

    /// Called by the frame, which is the window that gets closed.
    void closeEvent(QCloseEvent *event) override;

public slots:
    /// Comes with the files that another start of the program was given, joined by "||".
    void openSig(const QString &message);

private:
    QAction *createAction(Actions id, const QString &text, const QKeySequence &shortcut = {});
    void createMenus();

    QHash<int, QAction *> m_actions;
};
