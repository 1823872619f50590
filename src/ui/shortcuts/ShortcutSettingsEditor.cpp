/*
 * Lets the user edit shortcuts in the cells of a list by pressing them. The text field turns key
 * events into the text of a shortcut, the widget around it adds the two buttons, and the delegate
 * carries the text between that widget and the model. The text is the only state that the delegate
 * reads back, so setModelData() has to parse it into a key sequence again.
 */
#include "ui/shortcuts/ShortcutSettingsEditor.h"

#include "core/settings/Globals.h"
#include "ui/shortcuts/HotkeyDialog.h"
#include "ui/style/Icons.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QHBoxLayout>
#include <QKeyEvent>
#include <QTreeView>

// Presses are taken here because QLineEdit::event() would let Tab move the focus. Accepted events
// don't go on to the parent widgets either.
bool ShortcutSettingsEditor::event(QEvent *event)
{
    switch (event->type()) {
    case QEvent::ShortcutOverride: // accepted, so that the key doesn't trigger an action
    case QEvent::KeyPress:
        if (event->type() == QEvent::KeyPress)
            keyPressed(*static_cast<QKeyEvent *>(event));
        event->accept();
        return true;
    case QEvent::KeyRelease:
        // The flag starts out true, so a release before the first press leaves the text from the
        // model alone.
        if (!m_isComplete)
            setText(HotkeyDialog::buildModifierString(static_cast<QKeyEvent *>(event)->modifiers()));
        event->accept();
        return true;
    default:
        return QLineEdit::event(event);
    }
}

void ShortcutSettingsEditor::keyPressed(const QKeyEvent &event)
{
    const QKeySequence key = HotkeyDialog::pressed(event);
    m_isComplete = !key.isEmpty();
    // Ctrl alone shows "Ctrl+", and K pressed with it shows "Ctrl+K" and completes the shortcut.
    // If Ctrl is released without K, the text becomes empty.
    setText(m_isComplete ? key.toString(QKeySequence::NativeText) : HotkeyDialog::buildModifierString(HotkeyDialog::heldWith(event)));
}

CShortcutWidget::CShortcutWidget(QWidget *parent)
    : QWidget(parent)
    , m_edit(new ShortcutSettingsEditor(this))
{
    auto *const line = new QHBoxLayout(this);
    line->setContentsMargins(0, 0, 0, 0);
    line->setSpacing(1);
    line->addWidget(m_edit, 100);
    const auto addButton = [&](const QIcon &icon, const QString &tip) {
        auto *const button = new CIconButton(this);
        button->setIcon(icon);
        button->setIconSize({13, 13});
        button->setToolTip(tip);
        line->addWidget(button);
        return button;
    };
    connect(addButton(QIcon(globals->systemHome + QLatin1String("/images/floatAccept.png")), tr("Accept")), &CIconButton::clicked, this, &CShortcutWidget::accepted);
    // This only empties the text. The model doesn't change until the editor's data is committed.
    connect(addButton(drawnIcon(QStringLiteral("floatClose")), tr("No shortcut")), &CIconButton::clicked, this, &CShortcutWidget::clear);
    setAttribute(Qt::WA_StyledBackground);
    // Hides the cell behind the editor, and fits the text into the rows, which are lower than other text fields
    setStyleSheet(QStringLiteral("CShortcutWidget { background: #292929; } QLineEdit { min-height: 0px; border: none; }"));
    setFocusPolicy(Qt::StrongFocus);
    // The view gives the focus to the whole widget, and the proxy hands it on to the field that
    // reads the keys.
    setFocusProxy(m_edit);
}

void ShortcutSettingsDelegate::installIn(QTreeView *list)
{
    list->setItemDelegate(new ShortcutSettingsDelegate(list));
    list->setEditTriggers(QTreeView::AllEditTriggers);
    list->setAlternatingRowColors(true);
    list->setRootIsDecorated(false);
    list->setUniformRowHeights(true);
    list->setItemsExpandable(false);
    list->setSortingEnabled(true);
    list->sortByColumn(0, Qt::AscendingOrder);
}

QSize ShortcutSettingsDelegate::sizeHint(const QStyleOptionViewItem &option, const QModelIndex &index) const
{
    constexpr int editorHeight = 22;
    // The width of 0 leaves the width to the base class; only the height is raised.
    return QStyledItemDelegate::sizeHint(option, index).expandedTo({0, editorHeight});
}

QWidget *ShortcutSettingsDelegate::createEditor(QWidget *parent, const QStyleOptionViewItem &, const QModelIndex &) const
{
    auto *const editor = new CShortcutWidget(parent);
    auto *const self = const_cast<ShortcutSettingsDelegate *>(this);
    connect(editor, &CShortcutWidget::accepted, self, [=] {
        // The text must be committed first, because the view discards the editor when it closes.
        emit self->commitData(editor);
        emit self->closeEditor(editor);
    });
    return editor;
}

void ShortcutSettingsDelegate::setEditorData(QWidget *editor, const QModelIndex &index) const
{
    if (index.column() == 1)
        static_cast<CShortcutWidget *>(editor)->setText(index.data().toString());
}

void ShortcutSettingsDelegate::setModelData(QWidget *editor, QAbstractItemModel *model, const QModelIndex &index) const
{
    if (index.column() != 1)
        return;
    // The texts "( none )" and "Ctrl+", without another key, are read as unknown keys
    QKeySequence key = QKeySequence::fromString(static_cast<CShortcutWidget *>(editor)->text(), QKeySequence::NativeText);
    // Both cases become an empty key, which removes the shortcut.
    if (key.isEmpty() || key[0].key() == Qt::Key_unknown)
        key = {};
    // An unchanged key isn't sent to the model. A changed one goes as portable text, since the
    // native text shown in the field depends on the platform and language.
    if (key != index.data(Qt::UserRole).value<QKeySequence>())
        model->setData(index, key.toString(QKeySequence::PortableText));
}
