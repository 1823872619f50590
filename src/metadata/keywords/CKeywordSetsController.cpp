/*
 * Rewrites the paths in the keyword sets after a keyword was renamed, moved or removed, and stores
 * the sets only if an entry was affected.
 */
#include "metadata/keywords/CKeywordSetsController.h"

void CKeywordSetsController::updateKeywordPath(const QString &before, const QString &now)
{
    List sets = list();
    bool isOther = false;
    for (NamedSet &set : sets) {
        QStringList entries;
        for (const QString &path : std::as_const(set.entries)) {
            // For ";a", the entry ";a;b" is meant, but ";ab" isn't: the path has to end there or
            // go on with ";".
            const bool isMeant = path.startsWith(before) && (path.size() == before.size() || path[before.size()] == u';');
            isOther = isOther || isMeant;
            if (!isMeant)
                entries += path;
            else if (!now.isEmpty())
                entries += now + path.mid(before.size());
        }
        if (isOther) {
            // The new path may already have been in the set.
            entries.removeDuplicates();
            set.entries = entries;
        }
    }
    if (isOther)
        setList(sets);
}
