#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "ui/desk/Desk.h"

#include <QMainWindow>

class FolderList;
class QLabel;
class SinglePhotoController;
class ThumbView;

/// The main window inside the frame: menus, folders, the photo over its neighbours, and status bar.
class ZoltriMainWindow : public QMainWindow
{
    Q_OBJECT
public:
    using Actions = ActionTable::Actions;
    using enum ActionTable::Actions;

    explicit ZoltriMainWindow(QWidget *parent = nullptr);
    ~ZoltriMainWindow() override;

    /// The action of that number, or null.
    QAction *action(Actions id) const { return Desk::the().actions[id]; }

    /// Photos that lie in no catalog. The first is shown, and the user can step through them.
    void openFiles(const QStringList &files);

    /// Called by the frame, which is the window that gets closed.
    void closeEvent(QCloseEvent *event) override;

public slots:
    /// Comes with the files that another start of the program was given, joined by "||".
    void openSig(const QString &message);

private:
    QAction *createAction(Actions id, const QString &text, const QKeySequence &shortcut = {});
    void createMenus();
    void createEditMenu();
    void createPanes();
    void importFolder();
    void chooseFiles();
    qsizetype shownNumber() const;
    void showPhoto(qsizetype number);
    void stepBy(int photos);
    void updateStatus();

    SinglePhotoController *m_photo = nullptr;
    FolderList *m_folders = nullptr;
    ThumbView *m_thumbs = nullptr;
    QList<QPair<DbID, HID>> m_opened; ///< versions, and the entries that show them
    QLabel *m_status = nullptr;
    bool m_closesSoon = false;
    CatalogChores m_chores;
};
