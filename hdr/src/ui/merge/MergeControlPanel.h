#pragma once

#include "EngineAdapt/ComposeOptions.h"
#include "EngineAdapt/ImageAlignEngine.h"
#include "ui/merge/GhostMasks.h"

#include <QWidget>

class ColorPickerButton;
class CurveProfileBox;
class QButtonGroup;
class QCheckBox;
class QComboBox;
class QDoubleSpinBox;
class QPushButton;
class QSlider;
class QSpinBox;

/// The controls of the merge page. The panel only shows the user's choices and reports them; the page does the work.
class MergeControlPanel : public QWidget
{
    Q_OBJECT
public:
    explicit MergeControlPanel(QWidget *parent = nullptr);

    /// Returns the options for a bracket whose first photo is `first`.
    ComposeOptions composeOptions(const HDRBaseImage &first) const;
    ImageAlignEngine::AlignMethod alignMethod() const;
    bool isAutoCrop() const;
    /// Empty until the user selects a brush.
    std::optional<GhostMasks::PaintMode> brush() const;
    int brushSize() const;
    QColor brushInColor() const;
    QColor brushOutColor() const;
    bool showsStrokes() const;
    void showStrokes();
    bool showsAlignment() const;

    /// Enables alignment and brushes for two photos or more. Shows the EV interval if a photo has no exposure time.
    void setPhotos(int count, bool allTimesKnown);
    /// In stops between neighbouring exposures.
    void setInterval(double stops);
    void setAligned(bool aligned);

    void saveUserOpt() const;

signals:
    void alignClicked();
    void autoBrushClicked();
    void clearClicked();
    /// The selected brush, its size, a colour or the visibility of the strokes has changed.
    void brushChanged();
    void previewToggled();

private:
    void loadUserOpt();
    void enableEditing();

    CurveProfileBox *m_curve;
    QWidget *m_interval;
    QDoubleSpinBox *m_intervalBox;
    QSlider *m_intervalSlider;
    QWidget *m_editing; ///< controls that need at least two photos
    QComboBox *m_method;
    QCheckBox *m_autoCrop;
    QPushButton *m_align;
    QButtonGroup *m_brushes;
    ColorPickerButton *m_inColor;
    ColorPickerButton *m_outColor;
    QSpinBox *m_brushSize;
    QCheckBox *m_strokes;
    QCheckBox *m_preview;
    int m_count = 0;
};
