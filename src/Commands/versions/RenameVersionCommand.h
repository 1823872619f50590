#pragma once

#include "Commands/versions/VersionCommand.h"

#include <QCoreApplication>

class ShotNames;

/// Names versions by a template. Those that stand for a master give its file the name too, with what belongs to it. Other catalogs
/// that show the same file follow.
class RenameVersionCommand : public VersionCommand
{
    Q_DECLARE_TR_FUNCTIONS(RenameVersionCommand)

public:
    /// `renameDerived`: takes the masters of the selected photos, and names all their versions. `start` is for [rseq].
    RenameVersionCommand(const SelectionList &selection, const QString &pattern, bool renameDerived, int start, const QString &jobName);
    /// A file keeps its ending, in the case that the template gives it.
    static QString withEnding(const QString &name, const QString &ending);
    void tell(bool forward) override;

private:
    /// A version with its new name, which for a master is that of the file.
    struct Named
    {
        DbID version, master;
        QString file, name;
        bool isMaster;
    };
    bool prepare() override;
    bool findNames();
    /// Names that some of the photos give up are free for the others. But a file keeps both of its names until the catalog has stored the
    /// new one, so these photos get yet others first.
    void findWhoStepsAside();
    bool planFiles(BUndoData &change, QList<Named> &names, ShotNames &shots);
    bool rename(BUndoData &change, const QList<Named> &renamed) const;
    bool planFollowing(BUndoData &change) const;
    bool follow(BUndoData &change) const;

    const QString m_pattern, m_jobName;
    const bool m_renamesDerived;
    const int m_start;
    bool m_isAnyAway = false; ///< a selected photo whose catalog's disk isn't there: it keeps its name
    QList<Named> m_aside, m_named;
    std::vector<std::pair<MasterFileTableItem, MasterFileTableItem>> m_files; ///< before and after
    QMap<DbIndex, QList<FileMoves::Move>> m_moves; ///< by the catalog whose photos are renamed
};
