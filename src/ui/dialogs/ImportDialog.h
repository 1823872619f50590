#pragma once

#include "Asset/import/ImportSettings.h"
#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QDialog>

class QCheckBox;
class QGroupBox;
class QLabel;
class QMenu;
class PresetList;
class QPushButton;
class QTextEdit;

/// Asks which folder to import, and into which catalog. The photos stay in their folder. The dialog stores the answers.
///
///     auto *const dialog = new ImportDialog(window, folder);
///     connect(dialog, &QDialog::accepted, this, [dialog] { ImportDialog::queue({dialog->importSettings()}); });
///     dialog->open();
class ImportDialog : public QDialog
{
    Q_OBJECT

public:
    /// Used in place of a folder if the files are already selected.
    static const QString selectedFiles;

    /// Deletes itself when it is closed. `catalog`: the proposed one; by default the one used last.
    explicit ImportDialog(QWidget *parent, const QString &source = {}, DbIndex catalog = 0);

    /// Valid once the dialog is accepted.
    const ImportSettings &importSettings() const { return m_settings; }

    /// Asks for the missing arguments and the settings, and imports the folder.
    static void importFolder(QWidget *window, QString folder = {}, DbIndex catalog = 0);
    /// Sets the catalog that the next import proposes.
    static void propose(DbIndex catalog);
    static DbIndex proposed();
    /// True if the selected photos are on a memory card, to judge by the one that is shown.
    static bool isSelectionOnCard();
    /// Starts the import of one or more folders into one catalog. Accesses databases, so call it on a worker thread.
    static void queue(const QList<ImportSettings> &folders);

public slots:
    void accept() override;

protected:
    void mousePressEvent(QMouseEvent *event) override;

private:
    void chooseSource();
    void setSource(const QString &folder);
    void fillCatalogs();
    void setCatalog(DbIndex catalog);
    void showState();

    ImportSettings m_settings;
    bool m_isMemoryCard = false;
    DbIndex m_catalog = 0;
    QPushButton *const m_sourceButton, *const m_catalogButton, *const m_okButton;
    QMenu *const m_catalogs;
    QCheckBox *const m_recurse;
    QLabel *const m_note;
    QGroupBox *const m_options;
    QTextEdit *const m_keywords;
    PresetList *const m_presets;
    CatalogChores m_chores;
};
