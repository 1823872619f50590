#pragma once

#include "Commands/versions/VersionCommand.h"

#include <QCoreApplication>

class ShotNames;

/// Renames versions by a template. If a version represents its master, the photo's file is renamed, too, with all files
/// that belong to it. Other catalogs that show the same file are updated.
class RenameVersionCommand : public VersionCommand
{
    Q_DECLARE_TR_FUNCTIONS(RenameVersionCommand)

public:
    /// `renameDerived`: renames the selected photos' masters and all their versions. `start`: the first [rseq] number.
    RenameVersionCommand(const SelectionList &selection, const QString &pattern, bool renameDerived, int start, const QString &jobName);
    /// Adds the file's extension to `name`, unless the template has already added it in upper or lower case.
    static QString withEnding(const QString &name, const QString &ending);
    void tell(bool forward) override;

private:
    /// A version and its new name, which for a master is also that of the file.
    struct Named
    {
        DbID version, master;
        QString file, name;
        bool isMaster;
    };
    bool prepare() override;
    bool findNames();
    /// Finds photos that need a temporary name first. Names that some photos give up can be given to others, but a file
    /// keeps both of its names until the catalog has stored the new one.
    void findTemporaryNames();
    bool planFiles(BUndoData &change, QList<Named> &names, ShotNames &shots);
    bool rename(BUndoData &change, const QList<Named> &renamed) const;
    bool planFollowing(BUndoData &change) const;
    bool follow(BUndoData &change) const;

    const QString m_pattern, m_jobName;
    const bool m_renamesDerived;
    const int m_start;
    bool m_isAnyAway = false; ///< a selected photo keeps its name, as its catalog is missing
    QList<Named> m_aside, m_named;
    std::vector<std::pair<MasterFileTableItem, MasterFileTableItem>> m_files; ///< rows before and after the step
    QMap<DbIndex, QList<FileMoves::Move>> m_moves; ///< by the catalog of the renamed photos
};
