#pragma once

#include <QMenu>

/// The menu of the user's profiles for soft proofing. The one in use is checked.
class SoftProofingMenu : public QMenu
{
    Q_OBJECT

public:
    SoftProofingMenu(const QString &title, QWidget *parent);

    /// Connects the window's action that switches soft proofing, and updates the photos when its preferences change.
    /// The connections end when `owner` is deleted.
    static void connectAction(QObject *owner);

    /// Switches soft proofing on or off. Uses the last profile, or the first one of the user if there is none.
    static void toggleSoftProofing(bool on);

private:
    void fill();
};
