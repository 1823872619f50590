#pragma once

#include <QList>
#include <QString>
#include <QStringList>

/// A journal of moved files that can put them back. A photograph moves with its companions: whatever in its folder has
/// the same name before the extension, or the photograph's full name before a further one.
class FileMoves
{
public:
    struct Move
    {
        QString from;
        QString to;
    };

    /// Absolute paths by name, the master itself among them when it exists.
    static QStringList companionsOf(const QString &master);
    /// Where a master and its companions go in a folder. When any of their names is taken there, all of them get the
    /// same number: "IMG_0042(1).CR2", "IMG_0042(1).XMP".
    static QList<Move> planFor(const QString &master, const QString &folder);

    /// Moves one file to a free name and notes it; false leaves everything as it was.
    bool move(const QString &from, const QString &to);
    /// Moves all of a plan, or nothing.
    bool moveAll(const QList<Move> &plan);
    /// Undoes the moves, the last one first. What cannot go back (its old name is taken) stays noted, and the result is
    /// false.
    bool putBack();
    /// Forgets the moves: they stand.
    void keep() { m_done.clear(); }

    const QList<Move> &done() const { return m_done; }

private:
    QList<Move> m_done;
};
