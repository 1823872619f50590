#pragma once

#include "presets/ExternalOptimizationParams.h"

#include <QWidget>

class PresetsAccordion;
class QButtonGroup;
class QCheckBox;
class QComboBox;
class QLabel;
class QPushButton;
class QSlider;
class QVBoxLayout;

/// The choices of the adjustments page. It tells at every change, while a slider is dragged too; showing a look tells
/// nothing.
class AdjustmentsControlPanel : public QWidget
{
    Q_OBJECT
public:
    explicit AdjustmentsControlPanel(QWidget *parent = nullptr);

    const ExternalOptimizationParams &getExternalOptimizationParams() const { return m_look; }
    void setOptions(const ExternalOptimizationParams &look);
    /// For another bracket. "Reset" leads back to this look.
    void reset(const ExternalOptimizationParams &first);
    /// For another merge of the same bracket: what the user has changed stays, and one of our presets goes by the new look.
    void setFirstLook(const ExternalOptimizationParams &first);
    bool isChanged() const { return m_look != m_first; }
    /// The presets show this merge.
    void showPresetsOf(const ComposedDataSet &merge);
    PresetsAccordion *presets() const { return m_presets; }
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
    using Look = ExternalOptimizationParams;
    struct Row
    {
        QSlider *slider;
        int Look::*value;
    };
    void addRow(QVBoxLayout *column, const QString &name, int minimum, int maximum, int Look::*value);
    void showLook();
    Look presetLook() const;

    Look m_first;
    Look m_look;
    PresetLook m_preset; ///< the last one that was picked
    QList<Row> m_rows;
    bool m_isShowing = false;
    QCheckBox *m_results;
    PresetsAccordion *m_presets;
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
