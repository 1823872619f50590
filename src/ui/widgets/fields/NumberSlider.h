#pragma once

#include <QWidget>

class QLabel;
class QSlider;
class QDoubleSpinBox;

/// A number with its name, a slider and a field. A double click on the name or on the slider's thumb restores the
/// default. With `decimals`, the field shows a tenth, a hundredth and so on of the number.
class NumberSlider : public QWidget
{
    Q_OBJECT
public:
    NumberSlider(const QString &name, int minimum, int maximum, int normal, int decimals = 0);

    int value() const;
    /// Doesn't emit valueChanged().
    void setValue(int value);
    /// Doesn't emit valueChanged() either.
    void setMaximum(int maximum);
    QSlider *slider() const { return m_slider; }
    /// Makes each drag of the slider an undo step of its own. For numbers that are edits of the photo.
    void makeDragsSteps();

signals:
    /// Emitted when the user changes the value.
    void valueChanged(int value);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void changeTo(int value);

    const int m_normal;
    const double m_unit; ///< the value that the field shows as 1
    QLabel *m_name;
    QDoubleSpinBox *m_field;
    QSlider *m_slider;
    quint64 m_stepBeforeDrag = 0;
};
