#pragma once

#include "core/values/BString.h"

#include <QEvent>
#include <QObject>

class QProgressBar;

/// Brings to the windows what other rooms and threads have for them. There is one, the main window's; any thread may post
/// it the events below. (News of assets come by the asset hub.)
class CEHandler : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    enum EventType {
        RepaintCurves = 1030,
        Camera = 1034,
        EndProgram = 1035,
        MakeMenuBar = 1036,
        DeleteQObject = 1042,
    };

    /// Shows on the splash screen what the program is doing, until there is a window.
    static void message(const BString &text);

protected:
    void customEvent(QEvent *event) override;

private:
    void showCameraProgress(int progress);

    QProgressBar *m_cameraProgress = nullptr;

public:
    // --- Neither program uses what follows

    /// Has the user make room on the disk, and waits for his answer. Not for the GUI thread.
    static void diskIsFull(const QString &text);
};

/// Deletes an object where it lives.
class DeleteQObjectEvent : public QEvent
{
public:
    explicit DeleteQObjectEvent(QObject *object) : QEvent(Type(CEHandler::DeleteQObject)), object(object) {}
    QObject *const object;
};

/// How far a download from an attached camera has come: 0 to 100, or -1 when there is none.
class CameraEvent : public QEvent
{
public:
    explicit CameraEvent(int progress) : QEvent(Type(CEHandler::Camera)), progress(progress) {}
    const int progress;
};
