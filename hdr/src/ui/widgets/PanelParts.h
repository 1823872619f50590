// What the control panels on the left of the pages are made of.
#pragma once

#include <QFrame>
#include <QLabel>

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

/// Scrolls the controls of a panel. The wheel does just that, and turns none of them on the way.
QScrollArea *panelScroll(QWidget *controls);
