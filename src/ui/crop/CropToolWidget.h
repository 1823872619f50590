#pragma once

#include "ui/dialogs/crop/CropSettings.h"

#include <QSizeF>
#include <QWidget>

class OptionList;
class QCheckBox;
class QComboBox;
class QDoubleSpinBox;
class QToolButton;

/// The panel of the crop tool: the crop's shape, as an aspect ratio or in pixels.
class CropToolWidget : public QWidget
{
    Q_OBJECT

public:
    explicit CropToolWidget(QWidget *parent = nullptr);

    /// The file of shapes has changed.
    void reloadSettings();

private:
    enum Units { Aspect = 0, Pixels = 1 };

    void showCrop();
    QSizeF shownShape(const OptionList &options) const;
    int presetFor(const OptionList &options) const;
    void enableCrop(bool on);
    void selectSize(int index);
    /// In the units chosen. Without pixels for each unit of a ratio, the crop's longer side stays.
    void setSize(QSizeF size, const QString &text, float dpi = 0, const QString &name = tr("Custom"));
    double keptRatio();
    void rememberAspect(QSizeF crop);
    void swapDimensions();
    void unitsChanged(int units);
    void setLockAspect(bool lock);
    void saveCropPreset();

    QList<CropSettings> m_presets; ///< as in the list, after "Custom"
    // What the ratio was before the user went over to pixels, if it still matters, and its unit
    QSizeF m_aspect;
    float m_dpi = s_usualDpi;
    static constexpr float s_usualDpi = 300;

    QCheckBox *const m_enable;
    QComboBox *const m_preset;
    QDoubleSpinBox *const m_width;
    QDoubleSpinBox *const m_height;
    QComboBox *const m_units;
    QToolButton *const m_lock;
};
