#pragma once

#include "EngineAdapt/ImageAlignEngine.h"
#include "batch/GroupEngine.h"
#include "presets/ExternalOptimizationParams.h"

#include <functional>
#include <optional>

class ProgressDelegate;

/// What a run does with each bracket.
struct BatchOptions
{
    enum FileType { Jpeg, Tiff8, Tiff16 };

    std::optional<ImageAlignEngine::AlignMethod> align;
    bool autoCrop = false;
    PresetLook look{{}, true}; ///< to begin with, each bracket's first look
    QString directory;
    FileType type = Jpeg;
    int quality = 80;
    bool saveHdr = false; ///< the merge itself, as well
};

/// What became of the brackets: a line for each, which begins with its first photo.
struct BatchProcessResult
{
    QString directory;
    int totalCount = 0;
    QStringList saved;
    QStringList problems;

    QString toString() const;
};

/// Merges one bracket after another and saves each under the name of its first photo, with "-HDR" behind it; no file is ever written
/// over. A bracket that fails is noted, and the run goes on; a cancel ends it after the brackets that are done.
class BatchProcess
{
public:
    /// Hears which bracket begins, and the path of its first photo.
    using Begins = std::function<void(int index, const QString &path)>;

    static BatchProcessResult run(const QList<GroupEngine::Group> &groups, const BatchOptions &options, ProgressDelegate &delegate,
                                  const Begins &begins);
    /// The first half of what a run does with a bracket; also tells of its brightest photo.
    static ComposedDataSet merge(const GroupEngine::Group &group, const BatchOptions &options, ProgressDelegate &delegate,
                                 HDRBaseImage *brightest = nullptr);
};
