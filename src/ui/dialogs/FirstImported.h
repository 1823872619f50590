#pragma once

#include "Asset/import/ImportSettings.h"
#include "catalog/jobs/CatalogChores.h"

#include <QObject>

struct WorkStatus;

/// Has the browser show what is being imported, as soon as the first photos are in the catalog. Who has selected or changed something since
/// he began the import goes on with that: his next key would go to another photo. Deletes itself.
///
/// `areCopies`: of a card's photos. They are imported one by one, from the import's path or folders below it: the first of them counts.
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
    bool m_isOutdated = false; ///< what it is looking at
    bool m_hasEnded = false;
};
