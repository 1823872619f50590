#pragma once

#include <QTableWidget>
#include <QToolButton>

class QPushButton;

/// The small squares that show colours.
namespace ColorWellHelper {

QPixmap createDecoratorBy(const QColor &color, bool framed);

}

/// Twenty colours to pick from.
class ColorWell : public QTableWidget
{
    Q_OBJECT
public:
    explicit ColorWell(QWidget *parent = nullptr);

    /// Selects the colour's square; false when there is none, and then no square is selected.
    bool select(const QColor &color);

signals:
    void colorChosen(const QColor &color);

protected:
    void initViewItemOption(QStyleOptionViewItem *option) const override;
};

/// The well, a way to any other colour, and the last one chosen that way.
class Colorpicker : public QWidget
{
    Q_OBJECT
public:
    explicit Colorpicker(QWidget *parent = nullptr);

    /// Shows a colour as the picked one, and tells.
    void setDefaultColor(const QColor &color);

signals:
    void colorPicked(const QColor &color);
    /// The one that is shown already will do.
    void colorRepicked();

private:
    void selectFromDialog();

    ColorWell *const m_well;
    QPushButton *const m_otherColor;
};

/// Shows a colour, and drops a picker down to choose another.
class ColorPickerButton : public QToolButton
{
    Q_OBJECT
public:
    explicit ColorPickerButton(QWidget *parent = nullptr);

    void setDefaultColor(const QColor &color);
    /// Invalid before the first one is set.
    QColor pickedColor() const { return m_color; }

signals:
    void pickedColorChanged(const QColor &color);

private:
    void onColorPicked(const QColor &color);

    Colorpicker *const m_picker;
    QColor m_color;
};
