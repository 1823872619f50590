// What the control panels on the left of the pages are made of.
#pragma once

#include <QFrame>
#include <QLabel>
#include <QVBoxLayout>

class QScrollArea;

/// `look` is the name by which the style sheet knows it.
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

/// A column that fills the widget to its edges.
inline QVBoxLayout *panelColumn(QWidget *widget, int spacing = 0)
{
    auto *column = new QVBoxLayout(widget);
    column->setContentsMargins(0, 0, 0, 0);
    column->setSpacing(spacing);
    return column;
}

/// A name or other widget on the left, a control on the right.
inline QHBoxLayout *panelRow(QWidget *left, QWidget *right, int leftShare = 9, int rightShare = 4)
{
    auto *row = new QHBoxLayout;
    row->addWidget(left, leftShare);
    row->addWidget(right, rightShare);
    return row;
}

/// Scrolls the controls of a panel. The wheel does just that, and turns none of them on the way.
QScrollArea *panelScroll(QWidget *controls);
