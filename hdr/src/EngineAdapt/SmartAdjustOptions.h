#pragma once

#include "HDREngine/smartfix/SmartAdjust.h"

#include <QSharedDataPointer>

struct SmartAdjustOptionsData : QSharedData
{
    HDREngine::SmartAdjust record;
};

/// The settings of smart photo fix. If an analysis has suggested them, they contain its results. Copies share the data
/// until one is changed. Values out of range are stored, but rejected when they are applied.
class SmartAdjustOptions
{
public:
    SmartAdjustOptions() = default;
    explicit SmartAdjustOptions(HDREngine::SmartAdjust record);

    int blackPoint() const { return record().blackPoint; }
    int whitePoint() const { return record().whitePoint; }
    int brightness() const { return record().brightness; }
    int shadow() const { return record().shadow; }
    int highlight() const { return record().highlight; }
    int saturation() const { return record().saturation; }

    SmartAdjustOptions &setBlackPoint(int value) { return set(&HDREngine::SmartAdjust::blackPoint, value); }
    SmartAdjustOptions &setWhitePoint(int value) { return set(&HDREngine::SmartAdjust::whitePoint, value); }
    SmartAdjustOptions &setBrightness(int value) { return set(&HDREngine::SmartAdjust::brightness, value); }
    SmartAdjustOptions &setShadow(int value) { return set(&HDREngine::SmartAdjust::shadow, value); }
    SmartAdjustOptions &setHighlight(int value) { return set(&HDREngine::SmartAdjust::highlight, value); }
    SmartAdjustOptions &setSaturation(int value) { return set(&HDREngine::SmartAdjust::saturation, value); }

    /// Returns the default values if nothing was set.
    const HDREngine::SmartAdjust &record() const;

private:
    SmartAdjustOptions &set(int HDREngine::SmartAdjust::*field, int value);

    QSharedDataPointer<SmartAdjustOptionsData> m_data;
};
