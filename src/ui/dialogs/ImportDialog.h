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

/// Asks what is to be imported, and into which catalog; the photos stay where they are. It remembers the answers.
///
///     auto *const dialog = new ImportDialog(window, folder);
///     connect(dialog, &QDialog::accepted, this, [dialog] { ImportDialog::queue({dialog->importSettings()}); });
///     dialog->open();
class ImportDialog : public QDialog
{
    Q_OBJECT

public:
    /// In place of a folder: files that are already chosen.
    static const QString selectedFiles;

    /// Deletes itself when it is closed. It proposes this catalog, or the one used last.
    explicit ImportDialog(QWidget *parent, const QString &source = {}, DbIndex catalog = 0);

    /// Once it is accepted.
    const ImportSettings &importSettings() const { return m_settings; }

    /// Asks for all that isn't known yet, and imports the folder.
    static void importFolder(QWidget *window, QString folder = {}, DbIndex catalog = 0);
    /// The catalog for the next import, unless another one is chosen by then.
    static void propose(DbIndex catalog);
    static DbIndex proposed();
    /// Has an import begin, of one folder or several, into one catalog. Waits for databases: for workers.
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
