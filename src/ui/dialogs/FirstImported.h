#pragma once

#include "Asset/import/ImportSettings.h"
#include "catalog/jobs/CatalogChores.h"

#include <QObject>

struct WorkStatus;

/// Makes the browser show the photos of an import as soon as the first ones are in the catalog. Does nothing if the
/// user is typing, has opened a menu, or has selected or changed something since the import began, as the next key or
/// click would then be for another photo. Deletes itself.
///
/// `areCopies`: the photos are copied from a card. Such photos are imported one by one, from the import's path or from
/// folders below it. The first of these imports is the one to be shown.
class FirstImported : public QObject
{
public:
    FirstImported(const ImportSettings &import, QObject *parent, bool areCopies = false);

private:
    struct Place;

    void follow(const WorkStatus &status);
    void look();

    ImportSettings m_import;
    const bool m_areCopies;
    const quint64 m_lastStep;
    CatalogChores m_chores;
    bool m_isLooking = false;
    bool m_isOutdated = false; ///< the import has made progress since the current search began
    bool m_hasEnded = false;
};
