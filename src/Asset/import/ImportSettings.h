#pragma once

#include "core/values/BString.h"

#include <QStringList>

class XMPHelper;

/// What an import is to do. Its text form stands in the rows of import jobs and in the files of batch queues.
struct ImportSettings
{
    enum MoveCopy { Damaged = -1, Move = 0, Copy = 1, AddInPlace = 2 };
    enum Organize { LikeSource = 0, OneFolder = 1, ByTemplate = 2 };
    enum QueueType { Previews = 0, BatchQueue = 1, PrintQueue = 2, NoQueue = 3 };

    int moveCopy = Copy;
    QString importPath; ///< the folder with the photos
    QString disk;       ///< with that folder, if the import waits for it: see diskWith()
    QString libraryLoc; ///< where they go, as shown to the user
    quint64 libraryID = 0; ///< the row of the container that receives them
    QString libraryUuid;   ///< and its catalog
    int organize = LikeSource;
    QString folderTemplate;
    bool recurse = false;
    bool renameOn = false;
    QString fileTemplate;
    QString keywordList;      ///< for every new version; "," between keywords, ";" between levels
    QStringList folderFilter; ///< patterns of file names; empty for all files
    QStringList resultFolders; ///< that a batch makes beside photos, as paths from there
    QStringList movedFolders;  ///< likewise: into which it moves the photos themselves, so none there has to be moved
    QString jobName;
    int queueType = Previews; ///< where the new versions go next
    QString queueName;
    QStringList presetList; ///< files below the user's folder, without ".xmp"
    bool queueOnlyNewFiles = false;
    bool isAskedFor = true; ///< by the user, who hears which files were left out; else only the log does

    QString toString() const;
    /// Takes what the text has. It stands in a fixed order, and reading ends at the first thing that is missing.
    void fromString(const QString &text);

    void exportXMP(XMPHelper &packet) const;
    /// False when something is missing or out of range.
    bool importXMP(const XMPHelper &packet);

    /// The pattern that matches just this file name.
    static QString patternFor(const QString &fileName);
};
