#pragma once

#include "batch/outputs/OutputFormat.h"
#include "core/values/DbID.h"

class BatchJob;
class BatchQueue;

/// Whether an older file has a name that a photo's file should have got. "Replace existing files" replaces only the program's own files, and copies of
/// the photo itself.
enum class NameTaken { No, ForGood, UntilReplaced };

/// One photo's version on its way through a batch queue. Only the GUI thread changes it, and not while it is in work.
struct BatchItem
{
    enum State { Waiting, Active };

    HID hid;        ///< the version's entry
    DbID versionId;
    QString name;   ///< of the version, for lists
    MadeOutputs made = MadeOutputs::All;

    // As they were when it was sent
    std::shared_ptr<const OutputFormats> outputs;
    QString destDir;           ///< a template
    bool relativeDest = false; ///< to the photo's folder
    QString jobName;

    BatchQueue *queue = nullptr;
    std::shared_ptr<BatchJob> job;
    int number = 0;                ///< in the job
    State state = Waiting;
    int cancels = 0; ///< how often the queue had been cancelled when it got the item

    /// Its files, in the order of the outputs; empty where there is none. An item that a crash has interrupted has them from the
    /// start, and writes these again.
    QStringList paths;

    bool wasTried = false; ///< in vain: its file may just have had another name

    // Once it has ended
    QString problem;    ///< names the photo, and says what went wrong; empty: nothing
    bool hasFailed = false; ///< not all of its files could be made
    NameTaken nameTaken = NameTaken::No;
    bool wasThere = false; ///< its copy; none was made
};
