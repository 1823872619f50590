#include "ui/menus/FileCommands.h"

#include "Asset/metadata/MetadataTree.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/manager/DbManager.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "frame/FileDialog.h"
#include "ui/desk/Desk.h"

#include <QTextStream>

FileCommands::FileCommands(QWidget *window)
    : QObject(window)
    , m_window(window)
{
    ActionTable &actions = Desk::instance().actions;
    actions.connect(ActionTable::NewCatalog, this, [](bool on) { DbManager::instance()->newCatalog(on); });
    actions.connect(ActionTable::OpenCatalog, this, [](bool on) { DbManager::instance()->openCatalog(on); });
    actions.connect(ActionTable::OpenFile, this, &FileCommands::fileOpen);
}

void FileCommands::fileOpen()
{
    const QString folderKey = QStringLiteral("/Dialogs/FileOpen/LastFolder"), filterKey = QStringLiteral("/Dialogs/FileOpen/LastFilter");
    SettingsStore &settings = globals->settings;
    QStringList filters{tr("All Files (*)"), tr("Older work queues (*.work)")};
    CameraReaderFactory::buildFileFilterList(filters);
    auto *const dialog = new FileDialog(m_window, tr("Select files to open"), FileDialog::ExistingFiles,
                                        settings.value(folderKey, settings.value(QStringLiteral("/Browser/dir"))).toString());
    dialog->setNameFilters(filters);
    dialog->selectNameFilter(settings.value(filterKey, filters.last()).toString());
    connect(dialog, &QFileDialog::filesSelected, this, [=, this](const QStringList &files) {
        if (files.isEmpty())
            return;
        globals->settings.setValue(folderKey, QFileInfo(files.first()).absolutePath());
        globals->settings.setValue(filterKey, dialog->selectedNameFilter());
        emit filesChosen(files);
    });
    dialog->open();
}

void FileCommands::importKeywords(DbIndex catalog)
{
    auto *const dialog = new FileDialog(m_window, tr("Select a list of keywords"), FileDialog::ExistingFile, {}, tr("Text Files (*.txt);;All Files (*)"));
    connect(dialog, &QFileDialog::fileSelected, this, [=, this](const QString &path) {
        // Also shown if the catalog's disk is removed meanwhile
        const auto problem = std::make_shared<QString>(tr("the catalog can't be written to"));
        m_chores.run([=] {
            QFile file(path);
            if (!file.open(QIODevice::ReadOnly)) {
                *problem = file.errorString();
                return;
            }
            QTextStream list(&file);
            if (MetadataTree::importKeywords(list, {catalog, 0}))
                problem->clear();
        }, [=] {
            if (problem->isEmpty())
                UserPrompt::instance().showStatus(tr("The keywords have been imported. They are suggested as you type."));
            else
                UserPrompt::instance().warn(tr("Import Keywords"), tr("The keywords of \"%1\" could not be imported: %2").arg(path, *problem));
        }, true);
    });
    dialog->open();
}
