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

/// The controls of the adjustments page. Emits changed() for each change by the user, even while a slider is dragged,
/// but not when a look is set.
class AdjustmentsControlPanel : public QWidget
{
    Q_OBJECT
public:
    explicit AdjustmentsControlPanel(QWidget *parent = nullptr);

    const ExternalOptimizationParams &getExternalOptimizationParams() const { return m_look; }
    void setOptions(const ExternalOptimizationParams &look);
    /// Call it for a new bracket. "Reset" returns to this look.
    void reset(const ExternalOptimizationParams &first);
    /// Call it for another merge of the same bracket. Keeps the user's changes, and adapts presets to the new look.
    void setFirstLook(const ExternalOptimizationParams &first);
    bool isChanged() const { return m_look != m_first; }
    /// Shows this merge in the previews of the presets.
    void showPresetsOf(const ComposedDataSet &merge);
    PresetsAccordion *presets() const { return m_presets; }
    /// If false, the image shows the merge without adjustments.
    bool showsResults() const;

    /// Shows the colour under the dropper.
    void showSample(const QColor &color);
    /// Sets the white balance so that a colour becomes white. `color`: as in the image before white balance.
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
    PresetLook m_preset; ///< the last one that the user has picked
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
