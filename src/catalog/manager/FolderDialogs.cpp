// DbManager: the user creates, opens and closes catalogs.
#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/ThreadedDbConnection.h"
#include "catalog/jobs/CatalogChores.h"
#include "catalog/manager/DbManager.h"
#include "core/application/UserPrompt.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "core/values/BUuid.h"

#include <QDir>
#include <QFileInfo>

static const QString lastFolderKey = QStringLiteral("LastPrompt/dbLocation");

static QString startFolder()
{
    QString folder = globals->settings.value(lastFolderKey).toString();
    if (folder.isEmpty() || !QFileInfo(folder).isDir())
        folder = globals->catalogFolder;
    return QFileInfo(folder).isDir() ? QDir(folder).absolutePath() : QString(); // the disk may be missing
}

static void rememberParent(const QString &folder)
{
    globals->settings.setValue(lastFolderKey, QFileInfo(folder).absolutePath());
}

/// Opens or closes a catalog on a worker, and mounts it if it was opened. That may take long, for example on a network
/// drive, and may include questions to the user. Later calls wait meanwhile, as each catalog takes the next free slot.
void DbManager::queueCatalogWork(const std::function<DbIndex()> &work, const std::function<void(DbIndex)> &then)
{
    m_toOpen.append({work, then});
    if (m_toOpen.size() == 1)
        openNext();
}

CatalogChores &DbManager::chores()
{
    if (!m_chores)
        m_chores = std::make_unique<CatalogChores>();
    return *m_chores;
}

void DbManager::openNext()
{
    const auto index = std::make_shared<DbIndex>(0);
    ++m_opening;
    const auto work = [this, open = m_toOpen.first().first, index] {
        *index = open();
        if (*index)
            storeMounted(spec(*index).id, true);
    };
    chores().run(work, [this, index] {
        --m_opening;
        const auto then = m_toOpen.takeFirst().second;
        if (!m_toOpen.isEmpty())
            openNext();
        showMounted(*index);
        then(*index);
    }, true);
}

void DbManager::closeCatalog(DbIndex index)
{
    if (!hideMounted(index))
        return;
    // Close it in the same queue in which catalogs are opened, as the user may open this one again at once.
    const auto close = [this, index]() -> DbIndex {
        storeMounted(spec(index).id, false);
        threadedConnection(index)->closeWhenUnused();
        return 0;
    };
    queueCatalogWork(close, [](DbIndex) {});
}

void DbManager::openCatalog(bool)
{
    const QString folder = UserPrompt::instance().chooseFolder(tr("Open existing Catalog Folder"), startFolder());
    if (folder.isEmpty())
        return;
    qDebug() << "Trying to open " << folder;
    const auto isReadOnly = std::make_shared<bool>(); // as a catalog of another user may be
    const auto openIt = [this, folder, isReadOnly]() -> DbIndex {
        const QFileInfo base(CatalogFolder(folder).file(CatalogFolder::mainFile));
        *isReadOnly = !QFileInfo(folder).isWritable() || (base.exists() && !base.isWritable());
        return *isReadOnly ? 0 : open(folder, true);
    };
    queueCatalogWork(openIt, [this, folder, isReadOnly](DbIndex index) {
        if (index) {
            UserPrompt::instance().showStatus(tr("Opened Catalog: ") + folder);
            rememberParent(folder);
            emit catalogOpened(index);
        } else {
            const QString reason = *isReadOnly ? QLatin1String(" (") + tr("can't be written to") + u')' : QString();
            UserPrompt::instance().warn(tr("Cannot open catalog."), tr("Unable to open a catalog at:\n") + folder + reason);
            openCatalog(true);
        }
    });
}

void DbManager::newCatalog(bool)
{
    const QString folder = UserPrompt::instance().chooseFolder(tr("Create and Choose new Catalog Folder"), startFolder(), true);
    if (folder.isEmpty())
        return;
    const QString name = QDir(folder).dirName();
    const auto complaint = std::make_shared<QString>();
    const auto create = [this, folder, name, complaint]() -> DbIndex {
        const bool isNew = !QFileInfo::exists(folder);
        if (isNew)
            mkdirRecursive(folder);
        if (!QDir(folder).isEmpty(QDir::AllEntries | QDir::NoDotAndDotDot)) {
            *complaint = tr("The folder specified for the new catalog is not empty.\n New Catalog cancelled.\n\n");
            return 0;
        }
        const DbIndex index = open(name, name, BUuid::createUuid(), folder, true, false, true);
        if (!index) {
            if (isNew)
                QDir().rmdir(folder);
            *complaint = tr("Unable to create new catalog file.\n New Catalog cancelled.\n\n");
        }
        return index;
    };
    queueCatalogWork(create, [this, name, folder, complaint](DbIndex index) {
        if (index) {
            UserPrompt::instance().showStatus(tr("Created new catalog: ") + name);
            rememberParent(folder);
            emit catalogMade(index);
        } else {
            UserPrompt::instance().warn(tr("Cannot create a new catalog."), *complaint + folder);
        }
    });
}
