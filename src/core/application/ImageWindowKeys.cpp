#include "core/application/ImageWindowKeys.h"

#include <QAbstractItemView>
#include <QAbstractSpinBox>
#include <QApplication>
#include <QComboBox>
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

/// True for widgets in dialogs, pop-ups and slide shows, which have other keys. Floating panels belong to the main window.
static bool isElsewhere(const QObject *watched, const ImageWindow &main)
{
    const QWidget *const window = static_cast<const QWidget *>(watched)->window();
    return window != static_cast<const QWidget *>(main.mainWindow())->window() && window->windowType() != Qt::Tool;
}

/// True if a text field, an open list or a dialog uses Return and Escape itself. Text fields pass these keys on to
/// their parent widgets afterwards, and so does a list, which the key has already closed by then.
static bool isTaken(const QObject *watched, const ImageWindow &main)
{
    return isElsewhere(watched, main) || takesText(QApplication::focusWidget()) || QApplication::activePopupWidget() || QApplication::activeModalWidget();
}

/// Ignores empty key sequences: the action may have no shortcut, and events of input methods may have no key.
static bool isPanKey(const ImageWindow &window, const QKeyEvent &event)
{
    const QKeySequence key = window.panKey();
    return !key.isEmpty() && QKeySequence(event.keyCombination()) == key;
}

/// True if the pan key was released. Ignores modifiers such as Shift, which may have been pressed meanwhile.
static bool endsPanKey(const ImageWindow &window, const QKeyEvent &event)
{
    const QKeySequence key = window.panKey();
    return !key.isEmpty() && key[0].key() == event.key();
}

bool ImageWindowKeys::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::ApplicationDeactivate && m_window)
        m_window->endPanOverride(); // the release of the key will go to another program
    const bool isPress = event->type() == QEvent::KeyPress;
    // Qt sends each key event to the QWindow first, which doesn't tell whether a text field has the focus.
    if ((!isPress && event->type() != QEvent::KeyRelease) || !watched->isWidgetType())
        return false;
    const auto &key = static_cast<const QKeyEvent &>(*event);
    if (!m_window || !m_window->isReady() || (key.isAutoRepeat() && !(isPress && isPanKey(*m_window, key))))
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
        if (takesText(watched) || isElsewhere(watched, *m_window))
            return false;
        if (!event.isAutoRepeat())
            m_window->beginPanOverride();
        return qobject_cast<QAbstractItemView *>(watched) || qobject_cast<QComboBox *>(watched) || qobject_cast<QPushButton *>(watched);
    }
    const bool isEscape = event.key() == Qt::Key_Escape;
    if (!isEscape && event.key() != Qt::Key_Return && event.key() != Qt::Key_Enter)
        return false;
    if (m_window->isCropping() && !isTaken(watched, *m_window)) {
        isEscape ? m_window->cancelCrop() : m_window->choosePanTool();
        return true; // otherwise the thumbnail view would open the photo, too
    }
    if (isEscape && m_window->isPicking() && !isTaken(watched, *m_window)) {
        m_window->endPicking();
        return true;
    }
    return isEscape && watched == m_window->mainWindow() && m_window->clearImageOnlyMode();
}
