#pragma once

#include <QObject>

class QMainWindow;

/// Adds the tools with handles over the picture to the viewer, and their panels to the window. The panels for crops and
/// red eyes are visible while their tool is selected.
class PictureTools : public QObject
{
    Q_OBJECT

public:
    /// The panels become dock widgets of `window`.
    explicit PictureTools(QMainWindow *window);
};
