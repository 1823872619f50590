#pragma once

#include <QWidget>

class CRGBStatusWidget;
class QHBoxLayout;
class QToolButton;

/// The right part of the status bar: the colour under the pointer, and switches of the image view.
class ColorStatusWidget : public QWidget
{
    Q_OBJECT
public:
    explicit ColorStatusWidget(QWidget *parent = nullptr);

    CRGBStatusWidget *rgbWidget() const { return m_rgb; }

private:
    QToolButton *addSwitch(const char *name, int action, const QString &toolTip, const QIcon &icon);

    QHBoxLayout *m_row;
    CRGBStatusWidget *m_rgb;
};
