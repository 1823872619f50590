#pragma once

#include <QDialog>
#include <QKeySequence>

class QKeyEvent;
class QLabel;
class QPushButton;

/// Lets the user press a new shortcut for a folder, a queue or the like. An empty one removes the shortcut. Those that
/// are in use can't be accepted.
///
///     auto *const dialog = new HotkeyDialog(window);
///     connect(dialog, &QDialog::accepted, this, [=] { queue->hotkey = dialog->sequence(); });
///     dialog->open();
class HotkeyDialog : public QDialog
{
    Q_OBJECT

public:
    /// Deletes itself when it is closed.
    explicit HotkeyDialog(QWidget *parent);

    QKeySequence sequence() const { return m_sequence; }
    /// Returns the pressed shortcut. Empty while only modifiers are down. Omits Shift if it only changes the character.
    static QKeySequence pressed(const QKeyEvent &event);
    /// Returns the modifiers that are down, including the one that was just pressed.
    static Qt::KeyboardModifiers heldWith(const QKeyEvent &event);
    static QString buildModifierString(Qt::KeyboardModifiers held);

protected:
    void keyPressEvent(QKeyEvent *event) override;
    void keyReleaseEvent(QKeyEvent *event) override;

private:
    bool isUnique(const QKeySequence &sequence) const;

    QKeySequence m_sequence;
    QLabel *const m_text;
    QPushButton *m_ok;
};
