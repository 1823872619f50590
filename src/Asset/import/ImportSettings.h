#pragma once

#include "core/values/BString.h"

#include <QStringList>

class XMPHelper;

/// The parameters of an import. Stored as text in the rows of import jobs, and in the files of batch queues.
struct ImportSettings
{
    enum MoveCopy { Damaged = -1, Move = 0, Copy = 1, AddInPlace = 2 };
    enum Organize { LikeSource = 0, OneFolder = 1, ByTemplate = 2 };
    enum QueueType { Previews = 0, BatchQueue = 1, PrintQueue = 2, NoQueue = 3 };

    int moveCopy = Copy;
    QString importPath; ///< the folder with the photos
    QString disk;       ///< the disk of that folder, if the import waits for it; see diskId()
    QString libraryLoc; ///< the target folder, as shown to the user
    quint64 libraryID = 0; ///< the row of the target container
    QString libraryUuid;   ///< the catalog of that container
    int organize = LikeSource;
    QString folderTemplate;
    bool recurse = false;
    bool renameOn = false;
    QString fileTemplate;
    QString keywordList;      ///< for every new version; "," between keywords, ";" between levels
    QStringList folderFilter; ///< file name patterns; empty for all files
    QStringList resultFolders; ///< where a batch writes its results, relative to the photos
    QStringList movedFolders;  ///< likewise: where it moves photos, which needn't be moved again
    QString jobName;
    int queueType = Previews; ///< what to do with the new versions
    QString queueName;
    QStringList presetList; ///< files below the user's folder, without ".xmp"
    bool queueOnlyNewFiles = false;
    bool isAskedFor = true; ///< by the user, who is told which files were left out; otherwise only logged

    QString toString() const;
    /// Reads the text. The values have a fixed order, and reading ends at the first one that is missing.
    void fromString(const QString &text);

    void exportXMP(XMPHelper &packet) const;
    /// False if a value is missing or out of range.
    bool importXMP(const XMPHelper &packet);

    /// Returns the pattern that matches this file name.
    static QString patternFor(const QString &fileName);
};
