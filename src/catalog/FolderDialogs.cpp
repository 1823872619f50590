// The user chooses a folder to open a catalog from, or to make one in.
#include "catalog/CatalogHooks.h"
#include "catalog/connections/DbManager.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "core/values/BUuid.h"

#include <QApplication>
#include <QDir>
#include <QFileDialog>
#include <QFileInfo>
#include <QMessageBox>

static const QString lastFolderKey = QStringLiteral("LastPrompt/dbLocation");

static QString startFolder()
{
    QString folder = globals->settings.value(lastFolderKey).toString();
    if (folder.isEmpty() || !QFileInfo(folder).isDir())
        folder = globals->catalogFolder;
    return QFileInfo(folder).isDir() || mkdirRecursive(folder) ? QDir(folder).absolutePath() : QString();
}

static void rememberParent(const QString &folder)
{
    globals->settings.setValue(lastFolderKey, QFileInfo(folder).absolutePath());
}

static void showStatus(const QString &text)
{
    if (const auto &show = CatalogHooks::instance().showStatus)
        show(text);
}

namespace {

/// For a folder that is still to be made, under the name that is typed in, or for an empty one.
class NewFolderDialog : public QFileDialog
{
public:
    NewFolderDialog(const QString &title, const QString &start) : QFileDialog(QApplication::activeWindow(), title, start)
    {
        setFileMode(AnyFile);
        setAcceptMode(AcceptSave);
        setOptions(ShowDirsOnly | DontUseNativeDialog); // others take only files
        setLabelText(FileName, DbManager::tr("Catalog:"));
        setLabelText(Accept, DbManager::tr("Create"));
    }
    QString folder() const { return QDir::cleanPath(selectedFiles().value(0)); }

protected:
    void accept() override
    {
        const bool isEmptyFolder = QFileInfo(folder()).isDir() && QDir(folder()).isEmpty(QDir::AllEntries | QDir::NoDotAndDotDot);
        isEmptyFolder ? QDialog::accept() : QFileDialog::accept(); // which goes into a folder with something in it
    }
};

}

void DbManager::openCatalog(bool)
{
    const QString start = startFolder();
    for (;;) {
        const QString folder = QFileDialog::getExistingDirectory(QApplication::activeWindow(), tr("Open existing Catalog Folder"), start);
        if (folder.isEmpty())
            return;
        qDebug() << "Trying to open " << folder;
        if (const DbIndex index = open(folder, true)) {
            mount(index);
            showStatus(tr("Opened Catalog: ") + folder);
            rememberParent(folder);
            return;
        }
        QMessageBox::critical(QApplication::activeWindow(), tr("Cannot open catalog."), tr("Unable to open a catalog at:\n") + folder);
    }
}

void DbManager::newCatalog(bool)
{
    NewFolderDialog dialog(tr("Create and Choose new Catalog Folder"), startFolder());
    if (dialog.exec() != QDialog::Accepted)
        return;
    const QString folder = dialog.folder();
    const QString title = tr("Cannot create a new catalog.");
    const bool isNew = !QFileInfo::exists(folder);
    if (isNew)
        mkdirRecursive(folder);
    if (!QDir(folder).isEmpty(QDir::AllEntries | QDir::NoDotAndDotDot)) {
        QMessageBox::critical(QApplication::activeWindow(), title,
                              tr("The folder specified for the new catalog is not empty.\n New Catalog cancelled.\n\n") + folder);
        return;
    }
    const QString name = QDir(folder).dirName();
    const DbIndex index = open(name, name, BUuid::createUuid(), folder, true, false, true);
    if (!index) {
        if (isNew)
            QDir().rmdir(folder);
        QMessageBox::critical(QApplication::activeWindow(), title,
                              tr("Unable to create new catalog file.\n New Catalog cancelled.\n\n") + folder);
        return;
    }
    mount(index);
    showStatus(tr("Created new catalog: ") + name);
    rememberParent(folder);
}
