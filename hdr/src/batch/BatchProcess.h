#pragma once

#include "EngineAdapt/ImageAlignEngine.h"
#include "batch/GroupEngine.h"
#include "presets/ExternalOptimizationParams.h"

#include <functional>
#include <optional>

class ProgressDelegate;

/// The options of a run, which apply to every bracket.
struct BatchOptions
{
    enum FileType { Jpeg, Tiff8, Tiff16 };

    std::optional<ImageAlignEngine::AlignMethod> align;
    bool autoCrop = false;
    PresetLook look{{}, true}; ///< the default is each bracket's first look
    QString directory;
    FileType type = Jpeg;
    int quality = 80;
    bool saveHdr = false; ///< also saves the merge itself
};

/// The result of a run, with one line for each bracket, which begins with the name of its first photo.
struct BatchProcessResult
{
    QString directory;
    int totalCount = 0;
    QStringList saved;
    QStringList problems;

    QString toString() const;
};

/// Merges one bracket after another, and saves each under the name of its first photo with "-HDR" appended. Never
/// overwrites a file. If a bracket fails, the result says so and the run continues. A cancel keeps finished files.
class BatchProcess
{
public:
    /// Called when a bracket begins, with the path of its first photo.
    using Begins = std::function<void(int index, const QString &path)>;

    static BatchProcessResult run(const QList<GroupEngine::Group> &groups, const BatchOptions &options, ProgressDelegate &delegate,
                                  const Begins &begins);
    /// Reads, aligns and merges a bracket: the first half of the work. Also returns the data of its brightest photo.
    static ComposedDataSet merge(const GroupEngine::Group &group, const BatchOptions &options, ProgressDelegate &delegate,
                                 HDRBaseImage *brightest = nullptr);
};
