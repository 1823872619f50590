#pragma once

#include "Pipe/core/PipeFilter.h"

#include <QSharedPointer>

class BImage;
class ICCProfile;

/// Converts a picture from the colours of its source to the linear working space. Rendered files are converted at the
/// beginning; raw data late, so that the steps before work on the values of the sensor.
class CameraRgbToWsFilter : public PipeFilter
{
public:
    enum eType { Raw = 0, Rendered = 1 };

    explicit CameraRgbToWsFilter(eType type) : m_type(type) {}

    QString name() const override;
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override;
    quint16 whitePoint(const ProcessingSettings &, const PipeSettings &) const override { return 65535; }
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override;
    std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &tile) const override;

private:
    /// For profiles that contain more than a matrix.
    static void runLegacy(const PipeSettings &, BImage &image, const QSharedPointer<ICCProfile> &profile);

    const eType m_type;
};
