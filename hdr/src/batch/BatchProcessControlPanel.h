#pragma once

#include "base/DataContract.h"
#include "batch/BatchProcess.h"

#include <QWidget>

class HDRSlider;
class PresetsAccordion;
class QCheckBox;
class QComboBox;
class QLabel;
class QSpinBox;

/// The user's choices, which are stored between sessions.
struct BatchUserOptData
{
    QString saveStyle = QStringLiteral("JPEG");
    int jpegQuality = 80;
    int photoCount = 3;
    bool saveFile = false;
    bool autoAlign = false;
    bool groupBySets = true;
    int gap = 10; ///< between groups, as a position of the slider
    bool edgeBased = true;
    bool autoCrop = false;

    static constexpr DataContract<BatchUserOptData> contracts[] = {
        {"SaveStyle", &BatchUserOptData::saveStyle},
        {"JPEGQuality", &BatchUserOptData::jpegQuality},
        {"PhotoCount", &BatchUserOptData::photoCount},
        {"IsSaveFile", &BatchUserOptData::saveFile},
        {"IsAutoAlign", &BatchUserOptData::autoAlign},
        {"IsGroupBySets", &BatchUserOptData::groupBySets},
        {"TimeGap", &BatchUserOptData::gap},
        {"IsEdgeBased", &BatchUserOptData::edgeBased},
        {"IsAutoCrop", &BatchUserOptData::autoCrop},
    };
};

/// The options of a run: how photos are grouped into brackets, how these are merged, and where results are saved.
class BatchProcessControlPanel : public QWidget
{
    Q_OBJECT
public:
    explicit BatchProcessControlPanel(QWidget *parent = nullptr);

    /// Shows this merge in the previews of the presets.
    void showPresetsOf(const ComposedDataSet &merge, const ExternalOptimizationParams &firstLook);
    /// Returns the options for a run, and stores the user's choices.
    BatchOptions takeOptions();
    GroupEngine::GroupBy groupBy() const;
    /// Photos per bracket, or milliseconds.
    unsigned groupValue() const;
    /// Groups photos by number. For photos without a time.
    void groupBySets();

signals:
    void groupingChanged();

private:
    QLayout *makeSaving();
    QLayout *makeGrouping();
    QLayout *makeAlignment();
    void load();
    void browse();

    PresetsAccordion *m_presets;
    PresetLook m_look = BatchOptions().look;
    QLabel *m_folder;
    QComboBox *m_saveAs;
    QWidget *m_qualityRow;
    QSpinBox *m_quality;
    QCheckBox *m_saveHdr;
    QComboBox *m_groupBy;
    QWidget *m_setsRow;
    QComboBox *m_photoCount;
    QWidget *m_timeRow;
    QLabel *m_seconds;
    HDRSlider *m_gap;
    QCheckBox *m_autoAlign;
    QComboBox *m_method;
    QCheckBox *m_autoCrop;
};
