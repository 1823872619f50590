#pragma once

#include <QObject>

class QMainWindow;

/// Gives the viewer the tools that lie over the picture, and the window their panels. Those of crops and red eyes are there while their
/// tool is in use.
class PictureTools : public QObject
{
    Q_OBJECT

public:
    /// The panels dock in that window.
    explicit PictureTools(QMainWindow *window);
};
