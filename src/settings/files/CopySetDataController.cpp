#include "settings/files/CopySetDataController.h"

#include "core/application/UserPrompt.h"
#include "core/files/FileUtils.h"
#include "core/files/SafeFile.h"
#include "core/legacy/LegacyFiles.h"
#include "core/settings/Globals.h"
#include "core/xmp/XmpPacket.h"
#include "metadata/sets/UserFile.h"
#include "options/xmp/XmpNamespaces.h"

#include <QDir>
#include <QWidget>

static constexpr XmpNamespace copySetNamespace = {"copyset", "zoltricopyset"};

CopySetDataController::CopySetDataController() : m_names(copySetHome(), QStringLiteral("xmp"))
{
    load();
    registerActions();
}

CopySetDataController::~CopySetDataController() { qDeleteAll(m_copySets); }

BString CopySetDataController::copySetHome() { return globals->userHome + QLatin1String("/CopySets"); }

static QString copySetPath(const CopySetData &copySet)
{
    return CopySetDataController::copySetHome() + u'/' + copySet.name + QLatin1String(".xmp");
}

void CopySetDataController::load()
{
    qDeleteAll(m_copySets);
    m_copySets.clear();
    const QDir folder(copySetHome());
    for (const QFileInfo &file : folder.entryInfoList({QStringLiteral("*.xmp")}, QDir::Files, QDir::Name | QDir::IgnoreCase)) {
        if (CopySetData *copySet = read(file.filePath()))
            m_copySets.append(copySet);
    }
}

CopySetData *CopySetDataController::read(const QString &path) const
try {
    const XmpPacket::Turn turn;
    registerXMP();
    XmpPacket::registerNamespace(copySetNamespace.uri, copySetNamespace.prefix);
    const std::optional<XmpPacket> packet = zoltri::readSettingsFile(path);
    auto settings = std::make_unique<Settings>();
    if (!packet || !settings->importXMP(*packet, "zol:settings/", XmpNamespaces::topLevel.uri) || !Settings::canRead(settings->settingsVersion))
        return nullptr;
    auto *copySet = new CopySetData;
    copySet->name = QFileInfo(path).completeBaseName();
    copySet->displayName = m_names.translate(copySet->name);
    copySet->settings = std::move(settings);
    copySet->shortcut = UserFile::storedKey(packet->get(copySetNamespace.uri, "Hotkey").value_or(QString()));
    bool isNumber = false;
    const int layers = packet->get(copySetNamespace.uri, "CopyLayers").value_or(QString()).toInt(&isNumber);
    if (isNumber)
        copySet->copyLayers(layers);
    return copySet;
} catch (const XmpError &error) {
    qDebug() << "XMP Error: " << error.id() << "," << error.what();
    return nullptr;
}

bool CopySetDataController::save(const CopySetData *copySet)
try {
    QString text, problem;
    if (!copySet)
        return false;
    const XmpPacket::Turn turn;
    if (copySet->settings && copySet->settings->writeToString(text)) {
        XmpPacket packet(text.toUtf8());
        XmpPacket::registerNamespace(copySetNamespace.uri, copySetNamespace.prefix);
        packet.set(copySetNamespace.uri, "Hotkey", copySet->shortcut.toString(QKeySequence::PortableText));
        packet.set(copySetNamespace.uri, "CopyLayers", QString::number(copySet->layers));
        checkAndCreate(copySetHome());
        if (SafeFile::writeSettings(copySetPath(*copySet), packet.serialize(), &problem))
            return true;
    }
    qDebug() << "CopySetDataController::save - Error saving" << problem;
    return false;
} catch (const XmpError &error) {
    qDebug() << "CopySetDataController::save - Error saving" << error.what();
    return false;
}

void CopySetDataController::addList(const QList<CopySetData *> &copySets)
{
    QStringList stale;
    for (const CopySetData *old : std::as_const(m_copySets))
        stale << copySetPath(*old);
    for (CopySetData *old : std::exchange(m_copySets, {})) {
        old->registerShortcut(nullptr);
        delete old;
    }
    QStringList failed;
    for (CopySetData *copySet : copySets) {
        if (!copySet)
            continue;
        m_copySets.append(copySet);
        copySet->modified = !save(copySet);
        if (copySet->modified)
            failed << copySet->displayName;
        stale.removeAll(copySetPath(*copySet));
    }
    // Delete old files last, and only if all copy sets were saved: a renamed one may only exist under its old name.
    for (const QString &path : std::as_const(stale)) {
        if (failed.isEmpty())
            QFile::remove(path);
    }
    registerActions();
    if (!failed.isEmpty())
        UserPrompt::instance().warn(tr("Copy Sets"), tr("These copy sets could not be saved: %1").arg(failed.join(QLatin1String(", "))));
}

void CopySetDataController::registerActions()
{
    for (CopySetData *copySet : std::as_const(m_copySets)) {
        if (!copySet->shortcut.isEmpty())
            setCopySetHotkey(copySet->shortcut, copySet, false);
    }
}

bool CopySetDataController::setCopySetHotkey(const QKeySequence &key, CopySetData *copySet, bool warn)
{
    CopySetHost *const host = CopySetHost::instance();
    if (!copySet || !host)
        return false;
    copySet->registerShortcut(nullptr); // otherwise its own key would count as used
    QString holder;
    if (!key.isEmpty() && host->hotkeyInUse(key, holder)) {
        if (warn)
            UserPrompt::instance().warn(tr("The shortcut was not set."), tr("The shortcut %1 is being used by %2").arg(key.toString(), holder));
        qDebug() << "The shortcut " << key.toString() << "is in use by " << holder;
        copySet->shortcut = {};
        return false;
    }
    copySet->shortcut = key;
    if (!key.isEmpty())
        copySet->registerShortcut(new QShortcut(key, host->window()));
    return true;
}

void CopySetDataController::setHotkeyForCopySet(const QString &displayName, const QKeySequence &key)
{
    for (CopySetData *copySet : m_edited ? *m_edited : m_copySets) {
        if (copySet->displayName != displayName)
            continue;
        if (m_edited)
            setItemHotkey(copySet, key);
        else
            setCopySetHotkey(key, copySet, false);
        return;
    }
}

void CopySetDataController::setItemHotkey(CopySetData *copySet, const QKeySequence &key)
{
    copySet->modified = copySet->modified || copySet->shortcut != key;
    copySet->shortcut = key;
}

QString CopySetDataController::copySetNameForHotkey(const QKeySequence &key) const
{
    for (const CopySetData *copySet : m_edited ? *m_edited : m_copySets) {
        if (!key.isEmpty() && copySet->shortcut == key)
            return QLatin1String("CopySet|") + copySet->displayName;
    }
    return {};
}

bool CopySetDataController::hotkeyInUse(const QKeySequence &key, QString &holder) const
{
    holder.clear();
    // Copy sets whose shortcut was refused don't count.
    const bool isTaken = m_edited || std::ranges::any_of(m_copySets, [&](const CopySetData *copySet) {
        return copySet->registeredShortcut() && copySet->registeredShortcut()->key() == key;
    });
    if (isTaken)
        holder = copySetNameForHotkey(key);
    return !holder.isEmpty();
}
