#pragma once

#include "core/values/BString.h"

#include <QEvent>
#include <QObject>

class QProgressBar;

/// Brings events from other rooms and threads to the windows. Only the main window has an object of this class, and any
/// thread may post the events below to it. (Changes of assets are reported by the asset hub.)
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

    /// Shows what the program is doing on the splash screen. Does nothing once the main window is visible.
    static void message(const BString &text);

protected:
    void customEvent(QEvent *event) override;

private:
    void showCameraProgress(int progress);

    QProgressBar *m_cameraProgress = nullptr;

public:
    // --- Neither program uses what follows

    /// Asks the user to free disk space, and waits for the answer. Not for the GUI thread.
    static void diskIsFull(const QString &text);
};

/// Deletes an object on the GUI thread.
class DeleteQObjectEvent : public QEvent
{
public:
    explicit DeleteQObjectEvent(QObject *object) : QEvent(Type(CEHandler::DeleteQObject)), object(object) {}
    QObject *const object;
};

/// The progress of a download from an attached camera in percent, or -1 if there is none.
class CameraEvent : public QEvent
{
public:
    explicit CameraEvent(int progress) : QEvent(Type(CEHandler::Camera)), progress(progress) {}
    const int progress;
};
