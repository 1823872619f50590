#pragma once

#include <QObject>

namespace GlintmarkStyle {

class Style;

/// Gives every dialog the program's look, wherever it was made: message boxes and questions of rooms that know no style,
/// and those that have no window to inherit it from. An event filter of the application.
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
