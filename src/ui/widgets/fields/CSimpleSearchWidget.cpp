#include "ui/widgets/fields/CSimpleSearchWidget.h"

#include "ui/desk/Desk.h"
#include "ui/desk/ThumbDataAsset.h"
#include "ui/style/Icons.h"
#include "ui/widgets/fields/FieldKeys.h"

#include <QAction>

CSimpleSearchWidget::CSimpleSearchWidget(QWidget *parent)
    : QLineEdit(parent)
{
    setPlaceholderText(tr("Search"));
    setToolTip(tr("Finds photos in all catalogs by name, keyword, place or camera"));
    setMaxLength(400); // a query can't have an unlimited number of words
    connect(this, &QLineEdit::returnPressed, this, &CSimpleSearchWidget::search);
    connect(this, &QLineEdit::returnPressed, this, &QWidget::clearFocus); // the next keys are for the photos found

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

/// Leaves Undo to the program if the browser shows no photos and the text wasn't edited since the last search.
bool CSimpleSearchWidget::event(QEvent *event)
{
    if (isModified() || Desk::instance().browser.list()->total || !FieldKeys::leave(QKeySequence::Undo, event))
        return QLineEdit::event(event);
    clearFocus(); // the next keys are for the photos that Undo brings back
    return true;
}

void CSimpleSearchWidget::search()
{
    if (text().isEmpty())
        return;
    emit choice.aboutToChange();
    emit choice.changed(false);
}

void CSimpleSearchWidget::clear()
{
    emit choice.aboutToChange();
    setText(QString());
    emit choice.changed(false);
}
