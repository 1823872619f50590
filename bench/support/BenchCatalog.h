// Starts the program's parts up to src/Asset, with an empty user catalog.
#pragma once

#include "Asset/CatalogAssets.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/jobs/XmpManager.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "tasks/ShutDown.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tests/catalog/UserFolder.h"

#include <QCoreApplication>

// Sets up and takes down what benchmarks on the catalog share. The constructor fills the option
// and metadata tables, creates the task system, starts the temporary user folder and then installs
// the catalog's assets. The destructor first lets go of the resources, then destroys the job
// managers, shuts down the tasks and finally stops the user folder, which thus stays available to
// everything before it. Create it after the application object if the benchmark has its own.
class BenchCatalog
{
public:
    static constexpr DbIndex catalog = 2;

    BenchCatalog()
    {
        if (!QCoreApplication::instance()) { // benchmarks with windows create their own
            // QCoreApplication keeps a reference to the count and uses the arguments later, so all
            // of them must live as long as the application.
            static int argumentCount = 1;
            static char program[] = "bench", *arguments[] = {program, nullptr};
            static QCoreApplication application(argumentCount, arguments);
        }
        qInstallMessageHandler([](QtMsgType type, const QMessageLogContext &, const QString &text) {
            if (type != QtDebugMsg)
                fprintf(stderr, "%s\n", qPrintable(text));
        });
        if (!OptionList::s_table)
            OptionList::buildFactoryDefaults();
        if (!ExifList::s_table)
            ExifList::buildFactoryDefaults();
        m_resources = std::make_unique<ResourceManager>();
        MemoryManager::instance();
        AssetHub::instance();
        m_user.start();
        CatalogAssets::install();
    }
    ~BenchCatalog()
    {
        m_resources.reset();
        PreviewManager::destroy();
        XmpManager::destroy();
        ImportManager::destroy();
        // Null, because the resources were already released above.
        shutDownTasks(nullptr);
        m_user.stop();
    }
    Q_DISABLE_COPY_MOVE(BenchCatalog)

    QString file(const QString &name) const { return m_user.file(name); }

private:
    std::unique_ptr<ResourceManager> m_resources;
    UserFolder m_user;
};
