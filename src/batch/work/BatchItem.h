#pragma once

#include "batch/outputs/OutputFormat.h"
#include "core/values/DbID.h"

class BatchJob;
class BatchQueue;

/// Tells whether an older file has the name that a photo's file should have got. UntilReplaced: "Replace existing
/// files" would replace that file, as it is a copy of the photo, or was created by the program.
enum class NameTaken { No, ForGood, UntilReplaced };

/// A version of a photo in a batch queue. Only the GUI thread changes it, and not while it is being processed.
struct BatchItem
{
    enum State { Waiting, Active };

    HID hid;        ///< the version's container entry
    DbID versionId;
    QString name;   ///< of the version, for lists
    MadeOutputs made = MadeOutputs::All;

    // Values from when it was sent
    std::shared_ptr<const OutputFormats> outputs;
    QString destDir;           ///< a template
    bool relativeDest = false; ///< relative to the photo's folder
    QString jobName;

    BatchQueue *queue = nullptr;
    std::shared_ptr<BatchJob> job;
    int number = 0;                ///< index in the job
    State state = Waiting;
    int cancels = 0; ///< the queue's cancellations when it got the item

    /// Its files, in the order of the outputs. Empty for outputs without a file. After a crash, an item has the names
    /// from before, and writes the same files again.
    QStringList paths;

    bool wasTried = false; ///< it has failed once, perhaps because its file was being renamed or its disk was missing

    // Set when it has ended
    QString problem;    ///< the photo's name and what went wrong; empty if nothing did
    bool hasFailed = false; ///< some of its files couldn't be created
    NameTaken nameTaken = NameTaken::No;
    bool wasAlreadyCopied = false; ///< a copy existed already, so none was made
};
