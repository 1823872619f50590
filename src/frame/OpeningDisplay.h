#pragma once

#include <QtGlobal>

/// Stands while the application object is made.
///
/// Frameless windows are moved and sized by their program, which Wayland doesn't allow: where there is an X server too, that is
/// taken, unless the user has chosen. And without a display Qt aborts, and advises to install the program anew: instead the program
/// says what it needs, and ends.
class OpeningDisplay
{
public:
    explicit OpeningDisplay(const char *program);
    ~OpeningDisplay();
    Q_DISABLE_COPY_MOVE(OpeningDisplay)

private:
    const bool m_choosesX;
};
