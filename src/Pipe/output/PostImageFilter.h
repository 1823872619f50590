#pragma once

#include "Pipe/core/PipeFilter.h"
#include "Pipe/core/PipeSettings.h"
#include "core/values/BString.h"

#include <QRect>

/// How a picture is processed for output.
class PostImageExtraPipeSettings : public ExtraPipeSettings
{
public:
    /// In pixels of the edited picture, including the corners. (0, 0) to (-1, -1) means the whole picture.
    QRect crop;
    double scale = 1.0;
    BString outputProfile; ///< the colours are converted if both profiles are set
    BString inputProfile;
    bool sharpens = false;
    double sharpenRadius = 1.0;
    int sharpenThreshold = 1; ///< for differences, in units of 128
    int sharpenAmount = 1;    ///< in per cent
};

/// Crops, scales, converts and sharpens the edited picture for a file or a page.
class PostImageFilter : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("PostImage"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &pipe) const override;
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &pipe) const override;
    QSize size(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const override;
    QTransform transform(const ProcessingSettings &, const PipeSettings &pipe, const QSize &input) const override;
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override;
    void run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const override;
};
