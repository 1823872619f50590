#include "ui/dialogs/ImportDialog.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "core/files/FileUtils.h"
#include "core/legacy/LegacyFiles.h"
#include "core/settings/Globals.h"
#include "tasks/requestors/AssetHub.h"
#include "ui/desk/Desk.h"
#include "ui/dialogs/FirstImported.h"
#include "ui/dialogs/presets/PresetList.h"
#include "ui/widgets/ClosingButtons.h"

#include <QCheckBox>
#include <QDir>
#include <QGridLayout>
#include <QGroupBox>
#include <QLabel>
#include <QMenu>
#include <QMouseEvent>
#include <QPushButton>
#include <QRegularExpression>
#include <QStandardPaths>
#include <QTextEdit>
#include <QUuid>

const QString ImportDialog::selectedFiles = QStringLiteral("::selectedFiles::");

static const QString s_importKeys = QStringLiteral("Dialogs/Import/"), s_lastSource = QStringLiteral("LastPrompt/importSrcDirName");

ImportDialog::ImportDialog(QWidget *parent, const QString &source, DbIndex catalog)
    : QDialog(parent), m_sourceButton(new QPushButton(this)), m_catalogButton(new QPushButton(this)), m_okButton(new QPushButton(tr("Begin Import"), this)),
      m_catalogs(new QMenu(this)), m_recurse(new QCheckBox(tr("Include images from subfolders"), this)),
      m_note(new QLabel(this)), m_options(new QGroupBox(tr("Apply Import Settings"), this)), m_keywords(new QTextEdit(m_options)), m_presets(new PresetList(m_options))
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowModality(Qt::ApplicationModal);
    setWindowTitle(tr("Import Photos"));
    const auto add = [](QGridLayout *rows, int row, int column, const QString &name, QWidget *control, Qt::Alignment alignment = Qt::AlignVCenter) {
        auto *const label = new QLabel(name);
        label->setBuddy(control);
        rows->addWidget(label, row, column, alignment);
        rows->addWidget(control, row, column + 1);
    };
    auto *const rows = new QGridLayout(this);
    rows->setColumnStretch(1, 1);
    rows->setColumnStretch(3, 1);
    add(rows, 0, 0, tr("Source Folder:"), m_sourceButton);
    add(rows, 0, 2, tr("Import into Catalog:"), m_catalogButton);
    rows->addWidget(m_recurse, 1, 1, 1, 3);
    m_recurse->setToolTip(tr("Import the selected folder and all subfolders"));
    m_note->setWordWrap(true);
    rows->addWidget(m_note, 2, 0, 1, 4);
    rows->addWidget(m_options, 3, 0, 1, 4);
    rows->setRowStretch(3, 1);

    m_options->setCheckable(true);
    auto *const options = new QGridLayout(m_options);
    m_keywords->setAcceptRichText(false);
    m_keywords->setTabChangesFocus(true);
    m_keywords->setToolTip(tr("Type keywords that you want to apply to your images when they are imported.\n\nUse a semicolon \";\" to create a "
                              "sublevel, like \"Weddings;Bride\""));
    add(options, 0, 0, tr("Keywords:"), m_keywords, Qt::AlignTop);
    add(options, 1, 0, tr("Presets:"), m_presets, Qt::AlignTop);

    QDialogButtonBox *const buttons = closingButtons(this, QDialogButtonBox::Cancel);
    buttons->addButton(m_okButton, QDialogButtonBox::AcceptRole);
    rows->addWidget(buttons, 4, 0, 1, 4);
    m_okButton->setDefault(true);
    resize(549, 380);

    connect(m_sourceButton, &QPushButton::clicked, this, &ImportDialog::chooseSource);
    m_catalogButton->setMenu(m_catalogs);
    connect(m_catalogs, &QMenu::aboutToShow, this, &ImportDialog::fillCatalogs);
    // Select a catalog that the user opens in this dialog.
    connect(DbManager::instance(), &DbManager::databaseMounted, this, &ImportDialog::setCatalog);

    const SettingsStore &stored = globals->settings;
    m_options->setChecked(stored.value(s_importKeys + "importOptions", false).toBool());
    m_recurse->setChecked(stored.value(s_importKeys + "Recurse", true).toBool());
    m_keywords->setPlainText(trimKeywordList(stored.value(s_importKeys + "KeywordEdit").toString()));
    m_presets->setPresets(stored.value(s_importKeys + "Presets").toString().split(u',', Qt::SkipEmptyParts));
    setCatalog(DbManager::instance()->isMounted(catalog) ? catalog : proposed());
    setSource(source);
}

/// A click into the unchecked group checks it.
void ImportDialog::mousePressEvent(QMouseEvent *event)
{
    if (!m_options->geometry().contains(event->position().toPoint()) || m_options->isChecked()) {
        QDialog::mousePressEvent(event);
        return;
    }
    m_options->setChecked(true);
    m_keywords->setFocus();
}

void ImportDialog::chooseSource()
{
    const QString start = m_settings.importPath.isEmpty()
        ? globals->settings.value(s_lastSource, QStandardPaths::writableLocation(QStandardPaths::PicturesLocation)).toString()
        : QString(m_settings.importPath);
    const QString folder = UserPrompt::instance().chooseFolder(tr("Select a directory to import from"), start);
    if (folder.isEmpty())
        return;
    globals->settings.setValue(s_lastSource, folder);
    setSource(folder);
}

static bool isOnCardOrCamera(const QString &path)
{
    static const QRegularExpression camera(QStringLiteral("/gvfs/(gphoto2|mtp|afc):|/kio-fuse.*/DCIM(/|$)")); // as GNOME and Plasma mount them
    return path.contains(camera) || isOnCard(path + u'/');
}

bool ImportDialog::isSelectionOnCard()
{
    const AssetPtr<VersionAsset> shown = Desk::instance().photo.version();
    return shown && isOnCardOrCamera(shown->filePathName());
}

void ImportDialog::setSource(const QString &folder)
{
    m_settings.importPath = folder;
    m_isMemoryCard = folder == selectedFiles ? isSelectionOnCard() : isOnCardOrCamera(folder);
    showState();
    if (m_isMemoryCard || folder.isEmpty() || !isOnCardOrCamera(folder + QLatin1String("/DCIM")))
        return;
    const auto holdsCard = std::make_shared<bool>();
    m_chores.run([holdsCard, folder] { *holdsCard = QDir(folder).exists(QStringLiteral("DCIM")); }, [this, holdsCard, folder] {
        m_isMemoryCard |= *holdsCard && m_settings.importPath == folder;
        showState();
    }, true);
}

void ImportDialog::fillCatalogs()
{
    m_catalogs->clear();
    for (const DbIndex catalog : DbManager::instance()->mountedCatalogs()) {
        QAction *const entry = m_catalogs->addAction(QString(DbManager::instance()->spec(catalog).name).replace(u'&', QLatin1String("&&")));
        entry->setCheckable(true);
        entry->setChecked(catalog == m_catalog);
        connect(entry, &QAction::triggered, this, [this, catalog] { setCatalog(catalog); });
    }
    m_catalogs->addSeparator();
    for (const int id : {ActionTable::OpenCatalog, ActionTable::NewCatalog})
        if (QAction *const action = Desk::instance().actions[id])
            m_catalogs->addAction(action);
}

void ImportDialog::setCatalog(DbIndex catalog)
{
    m_catalog = catalog;
    showState();
}

void ImportDialog::showState()
{
    const QString source = m_settings.importPath;
    const bool isChosen = source == selectedFiles;
    m_sourceButton->setEnabled(!isChosen);
    m_sourceButton->setText(isChosen ? tr("(Selected files)") : source.isEmpty() ? tr("(No folder selected)") : QDir(source).dirName().replace(u'&', QLatin1String("&&")));
    m_recurse->setEnabled(!isChosen);
    if (isChosen)
        m_recurse->setChecked(false);
    m_catalogButton->setText(m_catalog ? QString(DbManager::instance()->spec(m_catalog).name).replace(u'&', QLatin1String("&&")) : tr("Choose Location"));
    m_okButton->setEnabled(m_catalog && !source.isEmpty());

    QString note = tr("The photos stay where they are. The catalog remembers where that is.");
    if (!m_catalog)
        note = tr("At least one catalog must be open for you to import images into.\n\nYou can open an existing catalog by using the File->Open Catalog "
                  "menu option or you can create a new catalog by using the File->New Catalog menu option.");
    else if (m_isMemoryCard)
        note = tr("These photos are on a memory card and stay there. If you erase the card, they are lost. To copy them to your disk, use File > "
                  "Download...");
    m_note->setText(note);
}

void ImportDialog::accept()
{
    const DbSpec catalog = DbManager::instance()->spec(m_catalog);
    const QString keywords = trimKeywordList(m_keywords->toPlainText().replace(u'、', u',')); // the comma of Japanese input methods
    m_settings.moveCopy = ImportSettings::AddInPlace;
    m_settings.libraryLoc = u'/' + catalog.name;
    m_settings.libraryID = 1; // always the root of the catalog
    m_settings.libraryUuid = catalog.guid.toString();
    m_settings.recurse = m_recurse->isChecked();
    m_settings.keywordList = m_options->isChecked() ? keywords : QString();
    m_settings.presetList = m_options->isChecked() ? m_presets->presets() : QStringList();

    SettingsStore &stored = globals->settings;
    stored.setValue(s_importKeys + "LibraryLoc", QString(m_settings.libraryLoc));
    stored.setValue(s_importKeys + "LibraryID", QStringLiteral("1"));
    stored.setValue(s_importKeys + "LibraryUuid", m_settings.libraryUuid);
    stored.setValue(s_importKeys + "importOptions", m_options->isChecked());
    stored.setValue(s_importKeys + "KeywordEdit", keywords);
    stored.setValue(s_importKeys + "Presets", m_presets->presets().join(u','));
    if (m_recurse->isEnabled())
        stored.setValue(s_importKeys + "Recurse", m_recurse->isChecked());
    QDialog::accept();
}

void ImportDialog::propose(DbIndex catalog) { globals->settings.setValue(s_importKeys + "LibraryUuid", DbManager::instance()->guid(catalog).toString()); }

DbIndex ImportDialog::proposed()
{
    const DbIndex last = DbManager::indexOf(QUuid(globals->settings.value(s_importKeys + "LibraryUuid").toString()));
    return DbManager::instance()->isMounted(last) ? last : DbManager::instance()->mountedCatalogs().value(0);
}

void ImportDialog::queue(const QList<ImportSettings> &folders)
{
    for (const ImportSettings &settings : folders) {
        const QUuid job = QUuid::createUuid();
        CatalogTables::instance().importJobTable.createJob({job, 0, QUuid(settings.libraryUuid), false, settings.toString()}, job);
    }
    const DbIndex catalog = folders.isEmpty() ? 0 : DbManager::indexOf(QUuid(folders.first().libraryUuid));
    if (catalog && !DbManager::instance()->openCatalogs().contains(catalog)) // the import waits for the catalog's disk
        onGuiThread(AssetHub::instance(), [reason = DbManager::away(DbManager::instance()->spec(catalog)).reason] {
            UserPrompt::instance().warn(tr("Import Photos"), reason);
        });
}

void ImportDialog::importFolder(QWidget *window, QString folder, DbIndex catalog)
{
    if (folder.isEmpty()) {
        const QString key = QStringLiteral("Browser/lastselectedpath"), pictures = QStandardPaths::writableLocation(QStandardPaths::PicturesLocation);
        folder = UserPrompt::instance().chooseFolder(tr("Select a folder containing photos that you want to import into a catalog."),
                                                globals->settings.value(key, pictures).toString());
        if (folder.isEmpty()) {
            Commander::the()->showMessage(tr("Import cancelled"), 1.0, false);
            return;
        }
        globals->settings.setValue(key, folder);
    }
    auto *const dialog = new ImportDialog(window, folder, catalog);
    connect(dialog, &QDialog::accepted, window, [dialog, window] {
        const ImportSettings settings = dialog->importSettings();
        Commander::the()->showMessage(tr("Importing from ") + settings.importPath, 3.0, false);
        new FirstImported(settings, window);
        dialog->m_chores.run([settings] { queue({settings}); }, [] {}); // continues after the dialog is closed
    });
    connect(dialog, &QDialog::rejected, window, [] { Commander::the()->showMessage(tr("Import cancelled"), 1.0, true); });
    dialog->open();
}
