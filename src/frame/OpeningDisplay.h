#pragma once

#include <QtGlobal>

/// Exists while the application object is created.
///
/// Frameless windows are moved and resized by the program, which Wayland doesn't allow. So this class chooses X11 if
/// there is an X server, unless the user has chosen a platform. Without a display, Qt would abort and advise to
/// reinstall the program. Instead, the program prints what it needs, and ends.
class OpeningDisplay
{
public:
    explicit OpeningDisplay(const char *program);
    ~OpeningDisplay();
    Q_DISABLE_COPY_MOVE(OpeningDisplay)

private:
    const bool m_choosesX;
};
