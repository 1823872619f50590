#pragma once

#include <QWidget>

class QLabel;
class QSlider;
class QDoubleSpinBox;

/// A number with its name, a slider and a field. A double click on the name or the slider's thumb brings back where it began. With
/// decimals the field shows a tenth, a hundredth and so on of the number.
class NumberSlider : public QWidget
{
    Q_OBJECT
public:
    NumberSlider(const QString &name, int minimum, int maximum, int normal, int decimals = 0);

    int value() const;
    /// Emits nothing.
    void setValue(int value);
    /// Nor does this.
    void setMaximum(int maximum);
    QSlider *slider() const { return m_slider; }
    /// For numbers that are edits of the photo: a drag is one step, and no part of the one before.
    void makeDragsSteps();

signals:
    /// By the user.
    void valueChanged(int value);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void changeTo(int value);

    const int m_normal;
    const double m_unit; ///< what the field shows as 1
    QLabel *m_name;
    QDoubleSpinBox *m_field;
    QSlider *m_slider;
    quint64 m_stepBeforeDrag = 0;
};
