/*
 * Reads the presets folder into a tree of items, and creates and renames the files behind it.
 * Favourites and expanded folders are flags of the items, and are stored in the global settings as
 * lists of relative paths. A reload builds a new tree and deletes the old items, so pointers to
 * items don't outlive it: methods that reload work out their paths first and return those.
 * m_menuItems points into the tree and has to be rebuilt along with it.
 */
#include "settings/presets/CPresetsController.h"

#include "core/files/FileUtils.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "settings/model/Settings.h"

#include <QDir>

// Weak, so that this variable doesn't keep the presets alive after the last caller has let go.
static std::weak_ptr<CPresetsController> s_shownPresets;

std::shared_ptr<CPresetsController> CPresetsController::instance()
{
    std::shared_ptr<CPresetsController> presets = s_shownPresets.lock();
    // std::make_shared() couldn't reach the private constructor.
    if (!presets)
        s_shownPresets = presets = std::shared_ptr<CPresetsController>(new CPresetsController);
    return presets;
}

void CPresetsController::reloadShown()
{
    if (const std::shared_ptr<CPresetsController> presets = s_shownPresets.lock())
        presets->reloadPresets();
}

BString CPresetsController::presetsHome() { return globals->userHome + QLatin1String("/Presets"); }

CPresetsController::CPresetsController() { checkAndCreate(presetsHome()); }

// --- The tree

static void loadPresetsItem(CPresetsItem &folder)
{
    const QDir dir(folder.path());
    // QDir::AllDirs lists folders whatever their names. Otherwise the filter "*.xmp" would drop
    // them.
    for (const QFileInfo &file : dir.entryInfoList({QStringLiteral("*.xmp")}, QDir::Files | QDir::AllDirs | QDir::NoDotAndDotDot, QDir::Name)) {
        if (file.isDir() && folder.parent)
            continue; // folders can't be nested
        // Only the last suffix is cut off: "Soft.v2.xmp" becomes "Soft.v2". Folders keep their
        // full names.
        folder.children.push_back(std::make_unique<CPresetsItem>(file.isDir() ? file.fileName() : file.completeBaseName(), &folder, file.isDir()));
        if (file.isDir())
            loadPresetsItem(*folder.children.back());
    }
    // Folders come first, then names regardless of case. The stable sort keeps the order of QDir
    // for names that differ only in case.
    std::ranges::stable_sort(folder.children, [](const auto &a, const auto &b) {
        return a->isFolder != b->isFolder ? a->isFolder : a->name.compare(b->name, Qt::CaseInsensitive) < 0;
    });
}

// Visits an item before its children, but not the given folder itself.
template <class Work> static void forEachPreset(CPresetsItem &folder, const Work &work)
{
    for (const auto &child : folder.children) {
        work(*child);
        forEachPreset(*child, work);
    }
}

static QStringList readPresetPaths(const QString &array)
{
    QStringList paths;
    for (const QVariantMap &preset : globals->settings.list(QLatin1String("Presets/") + array))
        paths << preset[QStringLiteral("path")].toString();
    return paths;
}

static void writePresetPaths(const QString &array, const QStringList &paths)
{
    QList<QVariantMap> presets;
    for (const QString &path : paths)
        presets += QVariantMap{{QStringLiteral("path"), path}};
    globals->settings.setList(QLatin1String("Presets/") + array, presets);
}

static const QString s_favourites = QStringLiteral("MenuItems"), s_expanded = QStringLiteral("Expanded");

// The lists belong together by index, so `to` needs an entry for each one in `from`. Works on the
// stored list, and thus also while no presets are in use.
void CPresetsController::followFiles(const QStringList &from, const QStringList &to)
{
    // Turns "Presets/Portraits/Soft.xmp" below the user's folder into "Presets/Portraits/Soft",
    // the form in which favourites are stored.
    const auto presetOf = [](const QString &file) { return QDir(globals->userHome).relativeFilePath(file).section(u'.', 0, -2); };
    QStringList favourites = readPresetPaths(s_favourites);
    for (qsizetype i = 0; i < from.size(); ++i)
        if (const qsizetype place = favourites.indexOf(presetOf(from[i])); place >= 0)
            favourites[place] = presetOf(to[i]);
    // Has to be stored before the reload, which reads the favourites from there.
    writePresetPaths(s_favourites, favourites);
    reloadShown();
}

void CPresetsController::loadPresets()
{
    // Must be set before findItem() is called below, as that would start loading again without a
    // root. The old items are deleted here, so m_menuItems is invalid until updateMenuItems().
    m_root = std::make_unique<CPresetsItem>(QStringLiteral("Presets"), nullptr, true);
    loadPresetsItem(*m_root);
    // With nothing stored yet, the presets in the first item become favourites and that item is
    // expanded. Both lists are then stored.
    if (!globals->settings.contains(QStringLiteral("Presets")) && !m_root->children.empty()) {
        CPresetsItem &first = *m_root->children.front();
        for (const auto &preset : first.children)
            preset->showsInMenu = true;
        updateMenuItems();
        exportMenuItems();
        setItemExpanded(&first, true);
        return;
    }
    // Paths without an item are skipped, and folders never become favourites.
    for (const QString &path : readPresetPaths(s_favourites))
        if (CPresetsItem *const item = findItem(path))
            item->showsInMenu = !item->isFolder;
    for (const QString &path : readPresetPaths(s_expanded))
        if (CPresetsItem *const item = findItem(path))
            item->isExpanded = true;
    updateMenuItems();
}

CPresetsItem *CPresetsController::getPresetsRoot()
{
    if (!m_root)
        loadPresets();
    return m_root.get();
}

void CPresetsController::reloadPresets()
{
    // Emitted while the old items still exist, so that receivers can let go of their pointers.
    emit aboutToReload();
    loadPresets();
    emit reloaded();
    emit menuUpdated();
}

CPresetsItem *CPresetsController::findItem(const QString &relativePath)
{
    CPresetsItem *found = getPresetsRoot();
    if (relativePath == found->name)
        return found;
    CPresetsItem *result = nullptr;
    // The walk can't be stopped early, so `result` guards the first match.
    forEachPreset(*found, [&](CPresetsItem &item) {
        if (!result && item.relativePath() == relativePath)
            result = &item;
    });
    return result;
}

// --- Favourites and expanded folders

const QList<CPresetsItem *> &CPresetsController::menuItems()
{
    getPresetsRoot();
    return m_menuItems;
}

void CPresetsController::updateMenuItems()
{
    m_menuItems.clear();
    forEachPreset(*m_root, [this](CPresetsItem &item) {
        if (item.showsInMenu)
            m_menuItems << &item;
    });
}

void CPresetsController::exportMenuItems() const
{
    QStringList paths;
    for (const CPresetsItem *const item : m_menuItems)
        paths << item->relativePath();
    writePresetPaths(s_favourites, paths);
}

void CPresetsController::setItemShowsInMenu(CPresetsItem *item, bool shows)
{
    item->showsInMenu = shows;
    // exportMenuItems() writes m_menuItems, so the list must be up to date first.
    updateMenuItems();
    exportMenuItems();
    emit itemChanged(item);
    emit menuUpdated();
}

// Stores the paths of all expanded items again, not only this one.
void CPresetsController::setItemExpanded(CPresetsItem *item, bool isExpanded)
{
    item->isExpanded = isExpanded;
    QStringList paths;
    forEachPreset(*m_root, [&paths](const CPresetsItem &folder) {
        if (folder.isExpanded)
            paths << folder.relativePath();
    });
    writePresetPaths(s_expanded, paths);
}

// --- Names

static bool isTaken(const QString &name, const CPresetsItem &folder)
{
    // Asks the disk and not the tree, so hidden files count too. A preset and a folder can't share
    // a name, and "soft" collides with "Soft.xmp".
    const QStringList names = QDir(folder.path()).entryList(QDir::AllEntries | QDir::Hidden | QDir::NoDotAndDotDot);
    return names.contains(name + QLatin1String(".xmp"), Qt::CaseInsensitive) || names.contains(name, Qt::CaseInsensitive);
}

// Without a folder, only the form of the name is checked, not whether it is taken.
QString CPresetsController::problemOfName(const QString &name, const CPresetsItem *folder) const
{
    // Imports and queues store their presets in lists separated by commas.
    static const QString forbidden = QStringLiteral("<>:\"/\\|?*,");
    const auto isForbidden = [](QChar character) { return forbidden.contains(character) || character.category() == QChar::Other_Control; };
    if (name.trimmed().isEmpty())
        return tr("Please type a name.");
    if (name.startsWith(u'.') || std::ranges::any_of(name, isForbidden))
        return tr("A name can't begin with a dot or contain any of these characters: %1").arg(QLatin1String("< > : \" / \\ | ? * ,"));
    // The limit is in bytes: 101 times "ä" is too long, because each takes two.
    if (name.toUtf8().size() > 200)
        return tr("This name is too long.");
    return folder && isTaken(name, *folder) ? tr("\"%1\" already exists.").arg(name) : QString();
}

bool CPresetsController::setItemName(CPresetsItem *item, const QString &name)
{
    // The old path is needed for renaming, and filePath() changes with the name.
    const QString wanted = name.trimmed(), before = item->name, path = item->filePath();
    // The user may see a translated name
    if (wanted == before || wanted == item->displayName())
        return true;
    // If only the case changes, the item's own file would count as taken, so that check is left
    // out.
    const bool isOtherCase = wanted.compare(before, Qt::CaseInsensitive) == 0;
    if (!item->parent || !problemOfName(wanted, isOtherCase ? nullptr : item->parent).isEmpty())
        return false;
    // Set before renaming, because filePath() then gives the target. A failure puts the old name
    // back.
    item->name = wanted;
    if (!QFile::rename(path, item->filePath())) {
        item->name = before;
        return false;
    }
    // Stored paths contain the name, also those of presets in a renamed folder. Both lists are
    // therefore written again, the second by setting the expanded state to its present value.
    exportMenuItems();
    setItemExpanded(item, item->isExpanded);
    emit itemChanged(item);
    emit menuUpdated();
    return true;
}

// If "Soft" is taken, tries "Soft 2", then "Soft 3". Without a folder, the name is returned as it
// is.
QString CPresetsController::freeName(const QString &name, const CPresetsItem *folder)
{
    QString free = name;
    for (int number = 2; folder && isTaken(free, *folder); ++number)
        free = name + u' ' + QString::number(number);
    return free;
}

// --- New presets and folders

QString CPresetsController::addFolder()
{
    const CPresetsItem &root = *getPresetsRoot();
    // Worked out before the reload, which deletes `root`.
    const QString name = freeName(tr("Untitled Folder"), &root), path = root.relativePath() + u'/' + name;
    const bool isMade = QDir(root.path()).mkdir(name);
    reloadPresets();
    return isMade ? path : QString();
}

QString CPresetsController::addSettings(const Settings &settings, const QString &name, const CPresetsItem *folder)
{
    const CPresetsItem &parent = folder ? *folder : *getPresetsRoot();
    // Checked without the folder, because a taken name only gets a number. An invalid one is
    // replaced.
    const QString wanted = problemOfName(name, nullptr).isEmpty() ? name.trimmed() : tr("Untitled");
    // This item never joins the tree. It only derives the paths from its parent, and the reload
    // then creates the real one.
    const CPresetsItem preset(freeName(wanted, &parent), const_cast<CPresetsItem *>(&parent));
    const QString path = preset.relativePath();
    QString packet, problem;
    if (!settings.writeToString(packet) || !SafeFile::writeSettings(preset.filePath(), packet.toUtf8(), &problem)) {
        qDebug() << "Error writing new Preset:" << preset.filePath() << problem;
        return {};
    }
    // Deletes the old tree, so a `folder` from it is invalid for the caller after success.
    reloadPresets();
    return path;
}
