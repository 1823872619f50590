#pragma once

#include <QKeySequence>
#include <QObject>

class QKeyEvent;

/// What the keys below do to the windows; the main window fills it in.
class ImageWindow
{
public:
    virtual ~ImageWindow() = default;

    /// Whether the windows exist and have been shown once.
    virtual bool isReady() const = 0;
    virtual const QObject *mainWindow() const = 0;
    /// The key of the action "Pan Override"; empty when there is none.
    virtual QKeySequence panKey() const = 0;
    virtual void beginPanOverride() = 0;
    virtual void endPanOverride() = 0;
    virtual bool isCropping() const = 0;
    /// Back to the pan tool, which ends the crop.
    virtual void choosePanTool() = 0;
    /// The same, with the crop that was there before.
    virtual void cancelCrop() = 0;
    /// False when the mode wasn't on.
    virtual bool clearImageOnlyMode() = 0;
    virtual void openFile(const QString &path) = 0;
};

/// Watches the keys of the whole program: the pan tool while its key is held, Return and Escape that end a crop, Escape that
/// leaves the image-only mode. Typing into a field always goes to the field.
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
