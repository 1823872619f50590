#include "ui/widgets/fields/CSimpleSearchWidget.h"

#include "settings/files/CopiedSettings.h"
#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"
#include "ui/widgets/fields/FieldKeys.h"

#include <QAction>
#include <QKeyEvent>
#include <QShortcut>

CSimpleSearchWidget::CSimpleSearchWidget(QWidget *parent)
    : QLineEdit(parent)
{
    setPlaceholderText(tr("Search"));
    setToolTip(tr("Finds photos in all catalogs by name, keyword, place or camera"));
    setMaxLength(400); // a query can't have an unlimited number of words
    connect(this, &QLineEdit::returnPressed, this, &CSimpleSearchWidget::search);
    new QShortcut(Qt::Key_Down, this, this, [this] { clearFocus(); }, Qt::WidgetShortcut); // leads to the photos found
    connect(this, &QLineEdit::selectionChanged, this, [this] { m_isMarkedBySearch = false; });

    QAction *const end = addAction(quietIcon(QStringLiteral("close16")), TrailingPosition);
    end->setToolTip(tr("End the search"));
    end->setVisible(false);
    connect(this, &QLineEdit::textChanged, end, [end](const QString &text) { end->setVisible(!text.isEmpty()); });
    connect(end, &QAction::triggered, this, [this] { // as if the user deletes the text and presses Return
        selectAll();
        del();
        emit returnPressed();
        setFocus(); // lets the user type another word
    });
}

void CSimpleSearchWidget::setState(const QVariant &state)
{
    setText(state.toString());
    clearFocus(); // the next keys are for the photos found
}

/// Returns the action for the photos if this key is meant for them right after a search.
static QAction *actionForPhotos(const QKeyEvent &key)
{
    if (!(key.modifiers() & (Qt::ControlModifier | Qt::AltModifier | Qt::MetaModifier)))
        return nullptr; // begins another word, even if the user has chosen this letter as a shortcut
    const ActionTable &actions = Desk::instance().actions;
    for (const int id : {ActionTable::SelectAll, ActionTable::CopySettings, ActionTable::PasteSettings}) {
        QAction *const action = actions[id];
        if (action && action->isEnabled() && action->shortcut() == QKeySequence(key.keyCombination()))
            return id != ActionTable::PasteSettings || CopiedSettings::get() ? action : nullptr;
    }
    return nullptr;
}

/// Until the user types another word, Ctrl+Z is for the photos found. So are Ctrl+A, Ctrl+C and Ctrl+V, unless the user
/// has changed what is marked.
bool CSimpleSearchWidget::event(QEvent *event)
{
    if (isModified())
        return QLineEdit::event(event);
    if (m_isMarkedBySearch && event->type() == QEvent::KeyPress) {
        const auto &key = *static_cast<QKeyEvent *>(event);
        if (QAction *const action = actionForPhotos(key)) {
            if (!key.isAutoRepeat())
                action->trigger();
            markWord();
            return true;
        }
    }
    return FieldKeys::leave(QKeySequence::Undo, event) || QLineEdit::event(event);
}

/// Keeps the focus, so that the user can type another word. Return without another word leads to the photos found.
void CSimpleSearchWidget::search()
{
    if (text().isEmpty() || !isModified()) {
        clearFocus();
        return;
    }
    emit choice.aboutToChange();
    emit choice.changed(false);
    markWord();
}

void CSimpleSearchWidget::markWord()
{
    setFocus(); // the thumbnails may have taken it, but a new word mustn't rate the photos
    selectAll();
    m_isMarkedBySearch = true;
}

void CSimpleSearchWidget::clear()
{
    emit choice.aboutToChange();
    setText(QString());
    emit choice.changed(false);
}
