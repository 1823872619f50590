#pragma once

#include "EngineAdapt/AdjustmentsEngine.h"

#include <QWidget>

#include <functional>

class QButtonGroup;
class QCheckBox;
class QComboBox;
class QLabel;
class QPushButton;
class QSlider;
class QVBoxLayout;

/// The choices of the adjustments page. It tells at every change, while a slider is dragged too; showing options tells
/// nothing.
class AdjustmentsControlPanel : public QWidget
{
    Q_OBJECT
public:
    explicit AdjustmentsControlPanel(QWidget *parent = nullptr);

    const AdjustmentsOptions &options() const { return m_options; }
    void setOptions(const AdjustmentsOptions &options);
    /// For another merge.
    void reset();
    /// Off: the picture shows the merge as it is.
    bool showsResults() const;

    /// The colour under the dropper.
    void showSample(const QColor &color);
    /// The user wants this colour, of the picture before white balance, to be white.
    void setWhitePoint(const QColor &color);

signals:
    void changed();
    void autoWhiteClicked();
    void dropperToggled(bool on);

private:
    struct Row
    {
        QSlider *slider;
        std::function<int(const AdjustmentsOptions &)> value;
    };
    void addRow(QVBoxLayout *column, const QString &name, int minimum, int maximum, std::function<int(const AdjustmentsOptions &)> value,
                std::function<void(AdjustmentsOptions &, int)> setValue);
    static AdjustmentsOptions defaultOptions();
    void showOptions();

    AdjustmentsOptions m_options = defaultOptions();
    QList<Row> m_rows;
    bool m_isShowing = false;
    QCheckBox *m_results;
    QButtonGroup *m_colors;
    QCheckBox *m_balance;
    QPushButton *m_dropper;
    QLabel *m_sample;
    QWidget *m_balanceRows;
    QWidget *m_vibrancyRow;
    QComboBox *m_mode;
    QWidget *m_natural;
    QWidget *m_creative;
};
