#pragma once

#include <QDialog>
#include <QKeySequence>

class QKeyEvent;
class QLabel;
class QPushButton;

/// Has the user press the new key of a folder, a queue or the like; none takes it away. One that something else has isn't accepted.
///
///     auto *const dialog = new HotkeyDialog(window);
///     connect(dialog, &QDialog::accepted, this, [=] { FolderShortcuts::instance().setKey(name, dialog->sequence()); });
///     dialog->open();
class HotkeyDialog : public QDialog
{
    Q_OBJECT

public:
    /// Deletes itself when it is closed.
    explicit HotkeyDialog(QWidget *parent);

    QKeySequence sequence() const { return m_sequence; }
    /// The one that is held; empty while only keys such as Ctrl are. Shift isn't part of it where it only makes another character.
    static QKeySequence pressed(const QKeyEvent &event);
    /// The keys such as Ctrl that are down now that one of them was pressed.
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
