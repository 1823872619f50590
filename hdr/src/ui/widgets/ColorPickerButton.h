#pragma once

#include <QTableWidget>
#include <QToolButton>

class QPushButton;

/// Draws the small squares that show colours.
namespace ColorWellHelper {

QPixmap createDecoratorBy(const QColor &color, bool framed);

}

/// A table of twenty colours to pick from.
class ColorWell : public QTableWidget
{
    Q_OBJECT
public:
    explicit ColorWell(QWidget *parent = nullptr);

    /// Selects the square of a colour. Returns false and clears the selection if there is none.
    bool select(const QColor &color);

signals:
    void colorChosen(const QColor &color);

protected:
    void initViewItemOption(QStyleOptionViewItem *option) const override;
};

/// A ColorWell, a button for any other colour, and the last colour that was chosen that way.
class Colorpicker : public QWidget
{
    Q_OBJECT
public:
    explicit Colorpicker(QWidget *parent = nullptr);

    /// Shows a colour as the picked one, and emits colorPicked().
    void setDefaultColor(const QColor &color);

signals:
    void colorPicked(const QColor &color);
    /// The user has picked the colour that is already shown.
    void colorRepicked();

private:
    void selectFromDialog();

    ColorWell *const m_well;
    QPushButton *const m_otherColor;
};

/// Shows a colour, and opens a picker to choose another.
class ColorPickerButton : public QToolButton
{
    Q_OBJECT
public:
    explicit ColorPickerButton(QWidget *parent = nullptr);

    void setDefaultColor(const QColor &color);
    /// Invalid until a colour is set.
    QColor pickedColor() const { return m_color; }

signals:
    void pickedColorChanged(const QColor &color);

private:
    void onColorPicked(const QColor &color);

    Colorpicker *const m_picker;
    QColor m_color;
};
