#pragma once

#include <QKeySequence>
#include <QObject>

class QKeyEvent;

/// The functions of the main window that ImageWindowKeys calls. Implemented in src/ui/window.
class ImageWindow
{
public:
    virtual ~ImageWindow() = default;

    /// True once the window has been shown.
    virtual bool isReady() const = 0;
    virtual const QObject *mainWindow() const = 0;
    /// The shortcut of the action "Pan Override". Empty if it has none.
    virtual QKeySequence panKey() const = 0;
    virtual void beginPanOverride() = 0;
    virtual void endPanOverride() = 0;
    virtual bool isCropping() const = 0;
    /// True while a click in the picture picks its colour, as with the eyedropper for the white balance.
    virtual bool isPicking() const = 0;
    /// Selects the pan tool after the eyedropper, and otherwise the tool that the picker has interrupted.
    virtual void endPicking() = 0;
    /// Selects the pan tool, which applies the crop.
    virtual void choosePanTool() = 0;
    /// Restores the previous crop and selects the pan tool.
    virtual void cancelCrop() = 0;
    /// Returns false if the mode wasn't on.
    virtual bool clearImageOnlyMode() = 0;
    virtual void openFile(const QString &path) = 0;
};

/// Handles the keys that work in the whole program: the pan tool while its key is held, Return and Escape to end a
/// crop, and Escape to put away the eyedropper or to leave the image-only mode. Never takes keys from a text field.
class ImageWindowKeys : public QObject
{
    Q_OBJECT
public:
    using QObject::QObject;

    /// Null while there is no window.
    void setWindow(ImageWindow *window) { m_window = window; }

    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    bool keyPressed(QObject *watched, const QKeyEvent &event);

    ImageWindow *m_window = nullptr;
};
