#pragma once

#include <QMenu>

/// The user's profiles for soft proofing, of which one is in use.
class SoftProofingMenu : public QMenu
{
    Q_OBJECT

public:
    SoftProofingMenu(const QString &title, QWidget *parent);

    /// Has the window's action switch soft proofing on and off, and photos shown anew.
    static void connectAction(QObject *owner);

    /// With the profile that was used last, or else the first of the user's.
    static void toggleSoftProofing(bool on);

private:
    void fill();
};
