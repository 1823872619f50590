#include "core/application/ImageWindowKeys.h"

#include <QAbstractSpinBox>
#include <QApplication>
#include <QComboBox>
#include <QDialog>
#include <QKeyEvent>
#include <QLineEdit>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QTextEdit>

static bool takesText(const QObject *object)
{
    const auto *combo = qobject_cast<const QComboBox *>(object);
    return qobject_cast<const QLineEdit *>(object) || qobject_cast<const QTextEdit *>(object)
        || qobject_cast<const QPlainTextEdit *>(object) || qobject_cast<const QAbstractSpinBox *>(object)
        || (combo && combo->isEditable());
}

/// Dialogs and pop-ups keep the pan key to themselves: there Space presses buttons.
static bool isInDialog(const QObject *watched)
{
    const QWidget *const window = static_cast<const QWidget *>(watched)->window();
    return qobject_cast<const QDialog *>(window) || window->windowType() == Qt::Popup;
}

/// Return and Escape have a use of their own in fields, open lists and dialogs. Fields hand them on to the widgets around them
/// afterwards, and so does a list, which that key has closed by then.
static bool isTaken(const QObject *watched)
{
    return static_cast<const QWidget *>(watched)->window()->windowType() == Qt::Popup || takesText(QApplication::focusWidget())
        || QApplication::activePopupWidget() || QApplication::activeModalWidget();
}

/// Empty key sequences don't count: the action may have no shortcut, and events of input methods may have no key.
static bool isPanKey(const ImageWindow &window, const QKeyEvent &event)
{
    const QKeySequence key = window.panKey();
    return !key.isEmpty() && QKeySequence(event.keyCombination()) == key;
}

/// Whether the pan key itself was released. Other keys, such as Shift, may be held by then.
static bool endsPanKey(const ImageWindow &window, const QKeyEvent &event)
{
    const QKeySequence key = window.panKey();
    return !key.isEmpty() && key[0].key() == event.key();
}

bool ImageWindowKeys::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::ApplicationDeactivate && m_window)
        m_window->endPanOverride(); // another program will get the key's release
    const bool isPress = event->type() == QEvent::KeyPress;
    // Each key is first shown to the window behind the widgets, which knows nothing of text fields.
    if ((!isPress && event->type() != QEvent::KeyRelease) || !watched->isWidgetType())
        return false;
    const auto &key = static_cast<const QKeyEvent &>(*event);
    if (key.isAutoRepeat() || !m_window || !m_window->isReady())
        return false;
    if (isPress)
        return keyPressed(watched, key);
    if (endsPanKey(*m_window, key))
        m_window->endPanOverride();
    return false;
}

bool ImageWindowKeys::keyPressed(QObject *watched, const QKeyEvent &event)
{
    if (isPanKey(*m_window, event)) {
        if (takesText(watched) || isInDialog(watched))
            return false;
        m_window->beginPanOverride();
        return qobject_cast<QComboBox *>(watched) || qobject_cast<QPushButton *>(watched);
    }
    const bool isEscape = event.key() == Qt::Key_Escape;
    if (!isEscape && event.key() != Qt::Key_Return && event.key() != Qt::Key_Enter)
        return false;
    if (m_window->isCropping() && !isTaken(watched)) {
        isEscape ? m_window->cancelCrop() : m_window->choosePanTool();
        return true; // else the thumbnails would open the photo as well
    }
    return isEscape && watched == m_window->mainWindow() && m_window->clearImageOnlyMode();
}
