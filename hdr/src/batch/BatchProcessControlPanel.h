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

/// The user's choices, as they are kept from one session to the next.
struct BatchUserOptData
{
    QString saveStyle = QStringLiteral("JPEG");
    int jpegQuality = 80;
    int photoCount = 3;
    bool saveFile = false;
    bool autoAlign = false;
    bool groupBySets = true;
    int gap = 10; ///< between groups, as its slider stands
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

/// Where a run's options are chosen: how photos become brackets, how these are merged, and where they go.
class BatchProcessControlPanel : public QWidget
{
    Q_OBJECT
public:
    explicit BatchProcessControlPanel(QWidget *parent = nullptr);

    /// The presets show this merge.
    void showPresetsOf(const ComposedDataSet &merge, const ExternalOptimizationParams &firstLook);
    /// What a run starts with; stores the choices.
    BatchOptions takeOptions();
    GroupEngine::GroupBy groupBy() const;
    /// Photos, or milliseconds.
    unsigned groupValue() const;
    /// Photos without a time have turned up.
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
