#pragma once

#include "core/values/DbID.h"

#include <QHash>
#include <QMainWindow>

class QLabel;
class SinglePhotoController;

/// The main window inside the frame: menus, status bar and the table of the program's actions.
class ZoltriMainWindow : public QMainWindow
{
    Q_OBJECT
public:
    /// The numbers under which actions are known throughout the program.
    enum Actions {
        NewCatalog = 1,
        OpenCatalog = 2,
        FullScreen = 44,
        FullScreenMenu = 45,
        Exit = 59,
        AddHalfStop = 94,
        AddThirdStop = 95,
        AddTenthStop = 96,
        SubtractHalfStop = 97,
        SubtractThirdStop = 98,
        SubtractTenthStop = 99,
        NoExposure = 100,
        Rotate0 = 106,
        RotateLeft90 = 107,
        Rotate180 = 108,
        RotateRight90 = 109,
        NextImage = 120,
        PreviousImage = 121,
        OpenFile = 135,
    };

    explicit ZoltriMainWindow(QWidget *parent = nullptr);
    ~ZoltriMainWindow() override;

    /// The action of that number, or null.
    QAction *action(Actions id) const { return m_actions.value(id); }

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
    void chooseFiles();
    qsizetype shownNumber() const;
    void showPhoto(qsizetype number);
    void updateStatus();

    QHash<int, QAction *> m_actions;
    SinglePhotoController *m_photo = nullptr;
    QList<QPair<DbID, HID>> m_opened; ///< versions, and the entries that show them
    QLabel *m_status = nullptr;
};
