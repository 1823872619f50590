#include "ui/dialogs/CatalogPathRemapDialog.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "core/values/ShownTexts.h"

#include <QDialogButtonBox>
#include <QDir>
#include <QInputDialog>
#include <QLabel>
#include <QMenu>
#include <QPushButton>
#include <QScrollArea>
#include <QUuid>
#include <QVBoxLayout>

// Keys of properties, followed by the path's id. The first two are in the catalog, the last is in the root database.
static const QString s_folderKey = QStringLiteral("remap||"), s_noteKey = QStringLiteral("remap-note||"), s_localKey = QStringLiteral("remap|%1|");
static const QString s_lastFolder = QStringLiteral("LastSelection/lastMovableCatalog");

CatalogPathRemapDialog::CatalogPathRemapDialog(DbIndex catalog, QWidget *parent)
    : QDialog(parent), m_catalog(catalog), m_missing(new QMenu(this)), m_emptyNote(new QLabel(this)), m_rows(new QVBoxLayout)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowModality(Qt::WindowModal);
    setWindowTitle(tr("Set Movable Catalog Paths"));
    auto *const all = new QVBoxLayout(this);
    auto *const area = new QScrollArea(this);
    auto *const content = new QWidget(area);
    content->setLayout(m_rows);
    area->setWidget(content);
    area->setWidgetResizable(true);
    area->setFrameShape(QFrame::NoFrame);
    area->setStyleSheet(QStringLiteral("QScrollArea { background: transparent; }"));
    area->viewport()->setAutoFillBackground(false);
    content->setAutoFillBackground(false);
    all->addWidget(area);
    m_emptyNote->setWordWrap(true);
    m_emptyNote->setText(tr("<center><b>No Movable Catalog Paths Set</b></center>\n<p>A Movable Catalog Path tells the catalog where a folder is "
                            "now: after it was renamed or moved, or on another computer.</p>\n<p>Click the 'Add' button, and choose the missing folder.</p>"));
    m_rows->addWidget(m_emptyNote);
    m_rows->addStretch();

    auto *const buttons = new QDialogButtonBox(QDialogButtonBox::Ok | QDialogButtonBox::Cancel, this);
    QPushButton *const add = buttons->addButton(tr("Add"), QDialogButtonBox::ActionRole);
    add->setAutoDefault(false);
    all->addWidget(buttons);
    connect(add, &QPushButton::clicked, this, [this, add] {
        if (m_missing->actions().size() < 2) // a menu with just "Another Folder..." isn't useful
            addPath();
        else
            m_missing->popup(add->mapToGlobal(QPoint(0, add->height())));
    });
    connect(buttons, &QDialogButtonBox::accepted, this, &CatalogPathRemapDialog::store);
    connect(buttons, &QDialogButtonBox::rejected, this, &CatalogPathRemapDialog::reject);
    setMinimumWidth(500);
    resize(600, 300);

    const auto paths = std::make_shared<Paths>();
    m_chores.run([paths, catalog] { *paths = read(catalog); }, [this, paths] {
        for (const auto &path : *paths)
            addRow(path);
    });
    const auto missing = std::make_shared<QStringList>();
    m_chores.run([missing, catalog] { *missing = missingFolders(catalog); }, [this, missing] {
        for (const QString &folder : *missing) {
            QAction *const action = m_missing->addAction(tr("Missing: %1").arg(QString(folder).replace(u'&', QLatin1String("&&"))));
            connect(action, &QAction::triggered, this, [this, action, folder] { findMissing(action, folder); });
        }
        if (!missing->isEmpty())
            m_missing->addAction(tr("Another Folder..."), this, &CatalogPathRemapDialog::addPath);
    }, true);
}

void CatalogPathRemapDialog::addRow(const std::shared_ptr<MovablePath> &path)
{
    m_paths.push_back(path);
    m_emptyNote->hide();
    auto *const row = new QWidget(this);
    auto *const grid = new QGridLayout(row);
    grid->setColumnStretch(0, 1);
    const auto addLabel = [&](int line) {
        auto *const label = new QLabel(row);
        label->setWordWrap(true);
        label->setTextFormat(Qt::PlainText);
        label->setTextInteractionFlags(Qt::TextSelectableByMouse);
        grid->addWidget(label, line, 0);
        return label;
    };
    const auto addButton = [&](int line, int column, int columns, const QString &text, const QString &toolTip) {
        auto *const button = new QPushButton(text, row);
        button->setToolTip(toolTip);
        button->setAutoDefault(false);
        grid->addWidget(button, line, column, 1, columns);
        return button;
    };
    QLabel *const note = addLabel(0), *const folder = addLabel(1), *const local = addLabel(2);
    QFont large = note->font();
    large.setPointSizeF(large.pointSizeF() + 1);
    note->setFont(large);
    QPushButton *const edit = addButton(0, 1, 2, {}, tr("Add descriptive text to identify the images stored here."));
    QPushButton *const set = addButton(2, 1, 1, tr("Set..."), tr("Browse"));
    QPushButton *const clear = addButton(2, 2, 1, tr("Clear"), tr("Clear Local Path; use Catalog Path instead"));
    auto *const line = new QFrame(row);
    line->setFrameShape(QFrame::HLine);
    grid->addWidget(line, 3, 0, 1, 3);
    m_rows->insertWidget(m_rows->count() - 1, row);

    const auto show = [=] {
        note->setText(path->note.isEmpty() ? tr("(No Note Set)") : path->note);
        edit->setText(path->note.isEmpty() ? tr("Add Note") : tr("Edit Note"));
        folder->setText(labelled(tr("Catalog"), path->catalogFolder));
        local->setText(labelled(tr("Local"), path->localFolder));
        clear->setEnabled(!path->localFolder.isEmpty());
    };
    show();
    connect(edit, &QPushButton::clicked, this, [=, this] {
        bool isConfirmed = false;
        const QString text = QInputDialog::getText(this, tr("Edit Description"), tr("Enter a description for this path."), QLineEdit::Normal, path->note, &isConfirmed);
        if (isConfirmed)
            path->note = text;
        show();
    });
    connect(set, &QPushButton::clicked, this, [=] {
        const QString start = path->localFolder.isEmpty() ? globals->settings.value(s_lastFolder).toString() : path->localFolder;
        if (const QString chosen = UserPrompt::instance().chooseFolder(tr("Select a local directory"), start); !chosen.isEmpty())
            path->localFolder = chosen;
        show();
    });
    connect(clear, &QPushButton::clicked, this, [=] {
        path->localFolder.clear();
        show();
    });
}

void CatalogPathRemapDialog::addPath()
{
    const QString start = globals->settings.value(s_lastFolder, globals->settings.value(QStringLiteral("Browser/lastselectedpath"))).toString();
    const QString folder = UserPrompt::instance().chooseFolder(tr("Select a local directory"), start);
    if (folder.isEmpty())
        return;
    globals->settings.setValue(s_lastFolder, folder);
    if (const QString path = QDir(folder).absolutePath(); std::ranges::none_of(m_paths, [&](const auto &known) { return known->catalogFolder == path; }))
        addFolder(path);
}

void CatalogPathRemapDialog::addFolder(const QString &folder, const QString &localFolder)
{
    addRow(std::make_shared<MovablePath>(MovablePath{QUuid::createUuid().toString(), folder, localFolder, {}, true}));
}

void CatalogPathRemapDialog::findMissing(QAction *entry, const QString &folder)
{
    QString start = folder;
    while (!QFileInfo::exists(start))
        start = QFileInfo(start).path();
    const QString now = UserPrompt::instance().chooseFolder(tr("Where is \"%1\" now?").arg(folder), start);
    if (now.isEmpty())
        return;
    addFolder(folder, now);
    m_missing->removeAction(entry); // the button "Set..." of the new row does the same
}

void CatalogPathRemapDialog::store()
{
    setEnabled(false);
    // This message is also shown if the catalog's disk is removed meanwhile.
    const auto problem = std::make_shared<QString>(tr("The catalog can't be changed."));
    m_chores.run([problem, catalog = m_catalog, paths = m_paths] { *problem = write(catalog, paths); }, [this, problem] {
        setEnabled(true);
        if (problem->isEmpty())
            accept();
        else
            UserPrompt::instance().warn(windowTitle(), *problem);
    });
}

// --- Databases

static QString localKey(DbIndex catalog, const QString &id) { return s_localKey.arg(DbManager::instance()->guid(catalog).toString()) + id; }

/// Updates which photos are shown as missing.
static void updateMissingPhotos(DbIndex catalog)
{
    BSqlQuery query(catalog, false);
    query.exec(QStringLiteral("SELECT id FROM MasterFile WHERE remove = 0"));
    while (query.next())
        if (const AssetPtr<ImageMasterAsset> photo = livingMaster({catalog, query.number(0)}))
            photo->fileExistsHint(QFileInfo::exists(photo->filePathName()));
}

CatalogPathRemapDialog::Paths CatalogPathRemapDialog::read(DbIndex catalog)
{
    const InfoTable &info = CatalogTables::instance().infoTable;
    Paths paths;
    for (const auto &[key, folder] : info.properties(catalog, s_folderKey + u'%')) {
        const QString id = key.mid(s_folderKey.size());
        paths.push_back(std::make_shared<MovablePath>(MovablePath{id, folder.toString(), info.property(DbManager::instance()->rootConnection(), localKey(catalog, id)).toString(),
                                                                  info.property(catalog, s_noteKey + id).toString()}));
    }
    return paths;
}

QStringList CatalogPathRemapDialog::missingFolders(DbIndex catalog)
{
    BSqlQuery query(catalog, false);
    query.exec(QStringLiteral("SELECT DISTINCT pathId FROM MasterFile WHERE remove = 0"));
    QMap<QString, QString> missing; // by the topmost missing folder
    while (query.next()) {
        const BString stored = CatalogTables::instance().pathTable.getNameRecursive(DbID{catalog, query.number(0)});
        const QString folder = DbManager::instance()->expandFilesystemPath(catalog, stored);
        const bool hasRow = stored.startsWith(u'{'); // the path is already movable and can be changed with "Set..."
        if (hasRow || stored.startsWith(QLatin1String("__CATALOG_ROOT__")) || QFileInfo::exists(folder))
            continue;
        QString top = folder;
        for (QString above = QFileInfo(top).path(); !QFileInfo::exists(above); above = QFileInfo(above).path())
            top = above;
        QString &shared = missing[top];
        if (shared.isEmpty())
            shared = folder;
        while (!(folder + u'/').startsWith(shared + u'/'))
            shared = QFileInfo(shared).path();
    }
    return missing.values();
}

/// Makes a folder movable: its row gets the id, and becomes the root of all folders below. Returns an error message, or
/// an empty text if the folder is movable now.
QString CatalogPathRemapDialog::makeMovable(DbIndex catalog, const MovablePath &path)
{
    const QString failed = tr("The catalog can't be changed.");
    PathTable &table = CatalogTables::instance().pathTable;
    const BString stored = DbManager::instance()->compressFilesystemPath(catalog, path.catalogFolder);
    if (stored.startsWith(QLatin1String("__CATALOG_ROOT__")))
        return tr("This folder is inside the catalog and moves with it: %1").arg(path.catalogFolder);
    PathTableItem row;
    // Photos may have been added with the plain path while another movable path led elsewhere.
    if (table.doesPathExist(row, catalog, path.catalogFolder) || table.doesPathExist(row, catalog, stored)) {
        row.nodeName = path.id;
        row.parentID = {catalog, 0};
        return table.updateItem(row) ? QString() : failed;
    }
    return table.getItemOrAdd(row, catalog, path.id) ? QString() : failed;
}

QString CatalogPathRemapDialog::write(DbIndex catalog, const Paths &paths)
{
    CatalogTables &tables = CatalogTables::instance();
    QString problem;
    const bool isWritten = BSqlQuery(catalog, true).inTransaction([&] {
        return std::ranges::all_of(paths, [&](const auto &path) {
            problem = path->isNew ? makeMovable(catalog, *path) : QString();
            return problem.isEmpty() && tables.infoTable.setProperty(catalog, s_folderKey + path->id, path->catalogFolder)
                && tables.infoTable.setProperty(catalog, s_noteKey + path->id, path->note);
        });
    });
    if (!isWritten)
        return problem.isEmpty() ? tr("The catalog can't be changed.") : problem;
    SimpleDbConnection &root = DbManager::instance()->rootConnection();
    bool isStored = true;
    for (const auto &path : paths) {
        const QString key = localKey(catalog, path->id);
        isStored &= path->localFolder.isEmpty() ? tables.infoTable.removeProperty(root, key) : tables.infoTable.setProperty(root, key, path->localFolder);
    }
    DbManager::instance()->loadPathRemappings(catalog);
    for (const auto &path : paths) {
        PathTableItem row;
        if (!std::exchange(path->isNew, false) || !tables.pathTable.doesPathExist(row, catalog, path->id))
            continue;
        if (const AssetPtr<PathAsset> folder{PathAllocator::instance()->findAsset(row.id)})
            folder->follow(row);
    }
    updateMissingPhotos(catalog);
    return isStored ? QString() : tr("The movable paths were saved in the catalog, but this computer's folders could not be saved.");
}
