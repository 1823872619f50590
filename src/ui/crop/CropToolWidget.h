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

    /// Reads the list of presets again.
    void reloadSettings();

private:
    enum Units { Aspect = 0, Pixels = 1 };

    void showCrop();
    QSizeF shownShape(const OptionList &options) const;
    int presetFor(const OptionList &options) const;
    void enableCrop(bool on);
    void selectSize(int index);
    /// Sets the size in the selected units. Without a `dpi` (pixels per unit), a ratio's longer side keeps its length.
    void setSize(QSizeF size, const QString &text, float dpi = 0, const QString &name = tr("Custom"));
    double keptRatio();
    void rememberAspect(QSizeF crop);
    void swapDimensions();
    void unitsChanged(int units);
    void setLockAspect(bool lock);
    void saveCropPreset();

    QList<CropSettings> m_presets; ///< in the order of the list, where they follow "Custom"
    // The ratio before the user switched to pixels, and its pixels per unit. Empty if the crop has changed since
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
