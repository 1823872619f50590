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

/// The choices of the merge page. It shows and tells what the user wants; the page does it.
class MergeControlPanel : public QWidget
{
    Q_OBJECT
public:
    explicit MergeControlPanel(QWidget *parent = nullptr);

    /// For a bracket whose first photo is this one.
    ComposeOptions composeOptions(const HDRBaseImage &first) const;
    ImageAlignEngine::AlignMethod alignMethod() const;
    bool isAutoCrop() const;
    /// Nothing until the user has chosen a brush.
    std::optional<GhostMasks::PaintMode> brush() const;
    int brushSize() const;
    QColor brushInColor() const;
    QColor brushOutColor() const;
    bool showsStrokes() const;
    void showStrokes();
    bool showsAlignment() const;

    /// Alignment and brushes need two photos, and times that no photo tells are for the user to set.
    void setPhotos(int count, bool allTimesKnown);
    /// In stops, from one exposure to the next.
    void setInterval(double stops);
    void setAligned(bool aligned);

    void saveUserOpt() const;

signals:
    void alignClicked();
    void autoBrushClicked();
    void clearClicked();
    /// Which brush, its size, the colours or whether strokes show.
    void brushChanged();
    void previewToggled();

private:
    void loadUserOpt();
    void enableEditing();

    CurveProfileBox *m_curve;
    QWidget *m_interval;
    QDoubleSpinBox *m_intervalBox;
    QSlider *m_intervalSlider;
    QWidget *m_editing; ///< what needs two photos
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
