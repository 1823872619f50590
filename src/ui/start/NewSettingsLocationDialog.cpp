#include "ui/start/NewSettingsLocationDialog.h"

#include "core/files/FileUtils.h"
#include "ui_SettingsLocationDialog.h"

#include <QDir>
#include <QFileDialog>
#include <QMessageBox>

static QString folderIn(const QLineEdit &edit)
{
    QString folder = QDir::fromNativeSeparators(edit.text());
    if (folder.endsWith(u'/'))
        folder.chop(1);
    return folder;
}

NewSettingsLocationDialog::NewSettingsLocationDialog(QWidget *parent)
    : QDialog(parent), m_form(std::make_unique<Ui::SettingsLocationDialog>())
{
    m_form->setupUi(this);
}

NewSettingsLocationDialog::~NewSettingsLocationDialog() = default;

void NewSettingsLocationDialog::setFolders(const QString &user, const QString &catalogs)
{
    m_form->m_settingsEdit->setText(QDir::toNativeSeparators(user));
    m_form->m_catalogEdit->setText(QDir::toNativeSeparators(catalogs));
}

QString NewSettingsLocationDialog::userFolder() const
{
    return folderIn(*m_form->m_settingsEdit);
}

QString NewSettingsLocationDialog::catalogFolder() const
{
    return folderIn(*m_form->m_catalogEdit);
}

void NewSettingsLocationDialog::accept()
{
    if (makeUsable(*m_form->m_settingsEdit) && makeUsable(*m_form->m_catalogEdit))
        QDialog::accept();
}

/// Creates the folder if necessary. Returns false after a message if it isn't writable, or if its path is relative:
/// such a path could mean another folder at the next start.
bool NewSettingsLocationDialog::makeUsable(QLineEdit &edit)
{
    const QString folder = folderIn(edit);
    const bool isForPreviews = &edit == m_form->m_settingsEdit; // previews are private
    if (QDir::isAbsolutePath(folder) && (isForPreviews ? makePrivateFolder(folder) : mkdirRecursive(folder)) && QFileInfo(folder).isWritable())
        return true;
    QMessageBox::warning(this, windowTitle(), tr("The folder \"%1\" cannot be created or written to. Please choose another one.").arg(edit.text()));
    edit.setFocus();
    edit.selectAll();
    return false;
}

void NewSettingsLocationDialog::browse(QLineEdit &edit, const QString &caption)
{
    const QString chosen = QFileDialog::getExistingDirectory(this, caption, edit.text(), QFileDialog::ShowDirsOnly);
    if (!chosen.isEmpty())
        edit.setText(chosen);
}

void NewSettingsLocationDialog::on_m_settingsBrowse_clicked()
{
    browse(*m_form->m_settingsEdit, tr("Choose Glintmark 2 settings location"));
}

void NewSettingsLocationDialog::on_m_catalogBrowse_clicked()
{
    browse(*m_form->m_catalogEdit, tr("Choose default catalog location"));
}
