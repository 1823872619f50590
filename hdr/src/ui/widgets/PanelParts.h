// Parts of the control panels on the left of the pages.
#pragma once

#include <QFrame>
#include <QLabel>
#include <QVBoxLayout>

class QScrollArea;

/// `look`: the name of the label in the style sheet.
inline QLabel *panelText(const QString &text, const QString &look = {})
{
    auto *label = new QLabel(text);
    label->setWordWrap(true);
    label->setProperty("name", look);
    return label;
}

inline QFrame *panelLine()
{
    auto *line = new QFrame;
    line->setFixedHeight(1);
    line->setStyleSheet(QStringLiteral("background: #1E1E1E"));
    return line;
}

/// Creates a column that fills the widget to its edges.
inline QVBoxLayout *panelColumn(QWidget *widget, int spacing = 0)
{
    auto *column = new QVBoxLayout(widget);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(spacing);
    return column;
}

/// Creates a row with a name or another widget on the left, and a control on the right.
inline QHBoxLayout *panelRow(QWidget *left, QWidget *right, int leftShare = 9, int rightShare = 4)
{
    if (auto *const name = qobject_cast<QLabel *>(left))
        name->setBuddy(right); // for screen readers
    auto *row = new QHBoxLayout;
    row->addWidget(left, leftShare);
    row->addWidget(right, rightShare);
    return row;
}

/// Scrolls the controls of a panel, to which all have been added. The mouse wheel only scrolls, and never changes a
/// control under the pointer.
QScrollArea *panelScroll(QWidget *controls);
