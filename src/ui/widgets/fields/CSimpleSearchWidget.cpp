#include "ui/widgets/fields/CSimpleSearchWidget.h"

#include "ui/style/Icons.h"
#include "ui/widgets/fields/FieldKeys.h"

#include <QAction>
#include <QShortcut>
#include <QTimer>

CSimpleSearchWidget::CSimpleSearchWidget(QWidget *parent)
    : QLineEdit(parent)
{
    setPlaceholderText(tr("Search"));
    setToolTip(tr("Finds photos in all catalogs by name, keyword, place or camera"));
    setMaxLength(400); // a query can't have an unlimited number of words
    connect(this, &QLineEdit::returnPressed, this, &CSimpleSearchWidget::search);
    new QShortcut(Qt::Key_Down, this, this, [this] { clearFocus(); }, Qt::WidgetShortcut); // leads to the photos found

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

/// Until the user types another word, Ctrl+A and Ctrl+Z are for the photos found.
bool CSimpleSearchWidget::event(QEvent *event)
{
    if (isModified())
        return QLineEdit::event(event);
    if (FieldKeys::leave(QKeySequence::SelectAll, event)) {
        QTimer::singleShot(0, this, [this] { // after the thumbnails have taken the focus: a new word mustn't rate the photos
            setFocus();
            selectAll();
        });
        return true;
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
    setFocus(); // the thumbnails may have taken it
    selectAll();
}

void CSimpleSearchWidget::clear()
{
    emit choice.aboutToChange();
    setText(QString());
    emit choice.changed(false);
}
