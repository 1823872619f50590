#pragma once

#include "PluginData_0.h"

#include <QVector>

/// The histogram of a photo after a step, available to plug-ins as the data "ZoltriBuiltin:histogram_<step>". All
/// values are 0 until it was computed. Never change the order of these functions.
class HistogramData : public PluginData_0
{
public:
    // The counts of 256 equal ranges of values
    virtual const QVector<quint32> &redBins() const = 0;
    virtual const QVector<quint32> &greenBins() const = 0;
    virtual const QVector<quint32> &blueBins() const = 0;
    virtual const QVector<quint32> &lumaBins() const = 0;
    virtual quint32 totalSamples() const = 0;
    // The highest count of a bin
    virtual quint32 maxRed() const = 0;
    virtual quint32 maxGreen() const = 0;
    virtual quint32 maxBlue() const = 0;
    virtual quint32 maxLuma() const = 0;
    virtual int minRedValue() const = 0;
    virtual int minGreenValue() const = 0;
    virtual int minBlueValue() const = 0;
    virtual int minLumaValue() const = 0;
    virtual int maxRedValue() const = 0;
    virtual int maxGreenValue() const = 0;
    virtual int maxBlueValue() const = 0;
    virtual int maxLumaValue() const = 0;
};
