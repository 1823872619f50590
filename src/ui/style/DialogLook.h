#pragma once

#include <QObject>

namespace GlintmarkStyle {

class Style;

/// Gives every dialog the program's look, including message boxes from rooms that don't know the style, and dialogs
/// without a parent. An event filter of the application.
class DialogLook : public QObject
{
    Q_OBJECT
public:
    explicit DialogLook(Style &style) : m_style(style) {}

    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    Style &m_style;
};

}
