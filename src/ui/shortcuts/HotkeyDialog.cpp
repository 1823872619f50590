/*
 * Shows the pressed keys as a shortcut, which can be accepted only if nothing else is found to use
 * it. Each press goes through pressed(), which yields an empty sequence for modifiers alone; the
 * text then lists the modifiers that are down. For a full shortcut, isUnique() decides whether the
 * OK button is enabled. The static functions need no dialog, and ShortcutSettingsEditor uses them
 * too.
 */
#include "ui/shortcuts/HotkeyDialog.h"

#include "ui/shortcuts/Hotkeys.h"
#include "ui/widgets/ClosingButtons.h"

#include <QFormLayout>
#include <QKeyEvent>
#include <QLabel>
#include <QMenuBar>
#include <QPushButton>

HotkeyDialog::HotkeyDialog(QWidget *parent)
    : QDialog(parent)
    , m_text(new QLabel(tr("none"), this))
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(tr("Set shortcut"));
    auto *const form = new QFormLayout(this);
    form->addRow(tr("New shortcut:"), m_text);
    m_text->setMinimumWidth(220);
    QDialogButtonBox *const buttons = closingButtons(this);
    form->addRow(buttons);
    m_ok = buttons->button(QDialogButtonBox::Ok);
    for (QAbstractButton *const button : buttons->buttons()) {
        button->setFocusPolicy(Qt::NoFocus); // so that the dialog gets all keys
        // A button's own shortcut, such as Alt+O, would otherwise press the button instead of
        // reaching the dialog.
        button->setShortcut({});
    }
}

static bool isModifier(int key) { return key == Qt::Key_Shift || key == Qt::Key_Control || key == Qt::Key_Alt || key == Qt::Key_AltGr; }

QKeySequence HotkeyDialog::pressed(const QKeyEvent &event)
{
    if (isModifier(event.key()) || event.key() == 0 || event.key() == Qt::Key_unknown)
        return {};
    Qt::KeyboardModifiers held = event.modifiers() & (Qt::ShiftModifier | Qt::ControlModifier | Qt::AltModifier);
    const QString text = event.text();
    // Shift and 1 on a US keyboard arrive as the key "!", so Shift is dropped and the shortcut is
    // "!". Shift+A keeps Shift because A is a letter, and Ctrl+Shift+1 keeps both because Shift
    // isn't the only modifier.
    if (held == Qt::ShiftModifier && text.size() == 1 && text[0].isPrint() && !text[0].isLetter() && !text[0].isSpace())
        held = {};
    return QKeySequence(QKeyCombination(held, Qt::Key(event.key())));
}

Qt::KeyboardModifiers HotkeyDialog::heldWith(const QKeyEvent &event)
{
    return event.modifiers() | (event.key() == Qt::Key_Shift ? Qt::ShiftModifier : event.key() == Qt::Key_Control ? Qt::ControlModifier : Qt::AltModifier);
}

QString HotkeyDialog::buildModifierString(Qt::KeyboardModifiers held)
{
    return (held & Qt::ControlModifier ? tr("Ctrl+") : QString()) + (held & Qt::AltModifier ? tr("Alt+") : QString())
        + (held & Qt::ShiftModifier ? tr("Shift+") : QString());
}

void HotkeyDialog::keyPressEvent(QKeyEvent *event)
{
    m_sequence = pressed(*event);
    if (m_sequence.isEmpty()) {
        m_text->setText(buildModifierString(heldWith(*event)));
        m_ok->setEnabled(false);
        return;
    }
    const bool isFree = isUnique(m_sequence);
    m_text->setText(m_sequence.toString(QKeySequence::NativeText) + (isFree ? QString() : tr(" (already in use)")));
    m_ok->setEnabled(isFree);
}

void HotkeyDialog::keyReleaseEvent(QKeyEvent *event)
{
    // A complete shortcut stays in the text; only a list of modifiers shrinks as they are
    // released.
    if (m_sequence.isEmpty())
        m_text->setText(buildModifierString(event->modifiers()));
}

bool HotkeyDialog::isUnique(const QKeySequence &sequence) const
{
    // A menu titled "&File" opens with Alt+F, which is a mnemonic and not the shortcut of an
    // action, so the titles are checked separately.
    const QMenuBar *const menus = parentWidget() ? parentWidget()->window()->findChild<QMenuBar *>() : nullptr;
    const QList<QAction *> titles = menus ? menus->actions() : QList<QAction *>();
    return !Hotkeys::hotkeyInUse(sequence) && std::ranges::none_of(titles, [&](const QAction *menu) { return QKeySequence::mnemonic(menu->text()) == sequence; });
}
