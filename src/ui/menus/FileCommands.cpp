#include "ui/menus/FileCommands.h"

#include "CameraReader/CameraReaderFactory.h"
#include "catalog/connections/DbManager.h"
#include "core/settings/Globals.h"
#include "ui/desk/Desk.h"

#include <QFileDialog>

FileCommands::FileCommands(QWidget *window)
    : QObject(window)
    , m_window(window)
{
    ActionTable &actions = Desk::the().actions;
    actions.connect(ActionTable::NewCatalog, this, [](bool on) { DbManager::instance()->newCatalog(on); });
    actions.connect(ActionTable::OpenCatalog, this, [](bool on) { DbManager::instance()->openCatalog(on); });
    actions.connect(ActionTable::OpenFile, this, &FileCommands::fileOpen);
}

void FileCommands::fileOpen()
{
    const QString folderKey = QStringLiteral("/Dialogs/FileOpen/LastFolder"), filterKey = QStringLiteral("/Dialogs/FileOpen/LastFilter");
    SettingsStore &settings = globals->settings;
    QStringList filters{tr("All Files (*)")};
    CameraReaderFactory::buildFileFilterList(filters);
    auto *const dialog = new QFileDialog(m_window, tr("Select files to open"), settings.value(folderKey, settings.value(QStringLiteral("/Browser/dir"))).toString());
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    dialog->setFileMode(QFileDialog::ExistingFiles);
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
