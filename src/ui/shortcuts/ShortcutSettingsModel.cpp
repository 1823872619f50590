/*
 * Holds the shortcuts of the actions as a table of two columns, applies them to the actions and
 * stores them as XML. The instance() works on the real actions, while a copy has only the keys, so
 * it can be edited freely until copyFrom() brings its rows back. Key changes pass through
 * setKey(), which keeps row, action and views in step. Stored keys without a matching row wait in
 * m_others until addAction() claims them or writeKeys() saves them again. Conflicts with folders
 * and other owners are settled through Hotkeys.
 */
#include "ui/shortcuts/ShortcutSettingsModel.h"

#include "core/application/UserPrompt.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "core/values/ShownTexts.h"
#include "ui/desk/Desk.h"

#include <QXmlStreamReader>
#include <QXmlStreamWriter>

ShortcutSettingsModel::ShortcutSettingsModel(QObject *parent) : QAbstractTableModel(parent) {}

// The copy drops the actions, so that setKey() changes only its rows and not the shortcuts in use.
// Its list of keys to take starts empty.
ShortcutSettingsModel::ShortcutSettingsModel(const ShortcutSettingsModel &other)
    : QAbstractTableModel(nullptr)
    , m_rows(other.m_rows)
    , m_others(other.m_others)
{
    for (Row &row : m_rows)
        row.action = nullptr;
}

ShortcutSettingsModel &ShortcutSettingsModel::instance()
{
    // The model belongs to the desk's views and is deleted with them. The pointer then becomes
    // null, and the next call builds a new model.
    static QPointer<ShortcutSettingsModel> s_model;
    if (!s_model) {
        s_model = new ShortcutSettingsModel(&Desk::instance().views);
        for (int id = 0; id < ActionTable::count; ++id) {
            QAction *const action = Desk::instance().actions[id];
            if (action && action->property("HasKey").toBool())
                s_model->addAction(action, action->objectName(), action->text());
        }
    }
    return *s_model;
}

// --- Rows

qsizetype ShortcutSettingsModel::find(const QString &name) const
{
    const auto row = std::ranges::find(m_rows, name, &Row::name);
    return row == m_rows.end() ? -1 : row - m_rows.begin();
}

void ShortcutSettingsModel::setKey(qsizetype row, const QKeySequence &key)
{
    m_rows[row].key = key;
    // Rows of a copy have no action, so only the row changes there.
    if (m_rows[row].action)
        m_rows[row].action->setShortcut(key);
    emit dataChanged(index(int(row), ShortcutColumn), index(int(row), ShortcutColumn));
}

void ShortcutSettingsModel::addAction(QAction *action, const QString &name, const QString &displayName)
{
    if (!action)
        return;
    // A known name means that the action replaces an earlier one. It gets the key of the row, so
    // the user's choice outlives the old action.
    if (const qsizetype row = find(name); row >= 0) {
        m_rows[row].action = action;
        action->setShortcut(m_rows[row].key);
        return;
    }
    const int row = rowCount();
    beginInsertRows({}, row, row);
    // The shortcut that the action has now is both the current key and the default for
    // resetToDefaults().
    m_rows.append({name, displayName.isEmpty() ? name : displayName, action->shortcut(), action->shortcut(), action});
    endInsertRows();
    // The file may have been read before this action existed. Its key then waited in m_others, and
    // is moved to the row here.
    if (const auto stored = m_others.constFind(name); stored != m_others.cend())
        setKey(row, QKeySequence::fromString(m_others.take(name), QKeySequence::PortableText));
}

QAction *ShortcutSettingsModel::getAction(const QString &name) const
{
    const qsizetype row = find(name);
    return row >= 0 ? m_rows[row].action.data() : nullptr;
}

bool ShortcutSettingsModel::setKeyforAction(const QString &name, const QKeySequence &key)
{
    const qsizetype row = find(name);
    if (row >= 0)
        setKey(row, key);
    return row >= 0;
}

QString ShortcutSettingsModel::keyInUse(const QKeySequence &key) const
{
    // An empty key is in use by nobody. Without this check it would match the first row that has
    // no shortcut.
    const auto row = key.isEmpty() ? m_rows.end() : std::ranges::find(m_rows, key, &Row::key);
    return row == m_rows.end() ? QString() : row->name;
}

void ShortcutSettingsModel::copyFrom(const ShortcutSettingsModel &other)
{
    m_others = other.m_others;
    // Say Ctrl+K was taken from a folder for an action, and the action then got another key.
    // Nobody in the edited model holds Ctrl+K any more, so the folder keeps it.
    for (const auto &[owner, key] : other.m_keysToTake) {
        if (Hotkeys::hotkeyInUse(key, &other)) // otherwise the user has changed it back
            takeKey(owner, key);
    }
    for (const Row &row : other.m_rows)
        setKeyforAction(row.name, row.key);
}

// Actions lose their key in this model at once. Other owners lose it at once only if this is the
// current model or if their kind is edited in the preferences too. Otherwise the request is noted,
// and copyFrom() carries it out when the edited model is applied.
void ShortcutSettingsModel::takeKey(const Hotkeys::Owner &owner, const QKeySequence &key)
{
    if (owner.isAction())
        setKeyforAction(owner.name, {});
    else if (this == &instance() || Hotkeys::isEditedInPreferences(owner.kind))
        Hotkeys::takeKey(owner, key);
    else
        m_keysToTake += {owner, key};
}

void ShortcutSettingsModel::takeAllKeys()
{
    for (const Row &row : std::as_const(m_rows)) {
        // Hotkeys searches the other kinds before the actions, so a folder with the same key is
        // found although the row holds the key as well. Rows without a key give an empty owner,
        // which counts as an action and is skipped.
        if (const Hotkeys::Owner owner = Hotkeys::hotkeyInUse(row.key, this); !owner.isAction())
            takeKey(owner, row.key);
    }
}

void ShortcutSettingsModel::resetToDefaults()
{
    // Stored keys would otherwise still be given to actions that are added later.
    m_others.clear();
    for (qsizetype row = 0; row < m_rows.size(); ++row)
        setKey(row, m_rows[row].defaultKey);
}

// --- Model interface

QVariant ShortcutSettingsModel::data(const QModelIndex &index, int role) const
{
    if (!index.isValid())
        return {};
    const Row &row = m_rows[index.row()];
    if (index.column() == ActionColumn) {
        if (role == Qt::DisplayRole)
            return withoutKeyMark(row.displayName);
        // The user role gives the name that identifies the action, not the text that is shown.
        return role == Qt::UserRole ? row.name : QVariant();
    }
    if (role == Qt::DisplayRole)
        return row.key.isEmpty() ? tr("( none )") : row.key.toString(QKeySequence::NativeText);
    // The delegate compares this key with the typed one to see whether anything has changed.
    return role == Qt::UserRole || role == Qt::EditRole ? QVariant(row.key) : QVariant();
}

QVariant ShortcutSettingsModel::headerData(int section, Qt::Orientation orientation, int role) const
{
    if (orientation != Qt::Horizontal || role != Qt::DisplayRole)
        return {};
    return section == ActionColumn ? tr("Action") : tr("Shortcut");
}

Qt::ItemFlags ShortcutSettingsModel::flags(const QModelIndex &index) const
{
    return index.column() == ShortcutColumn ? Qt::ItemIsEnabled | Qt::ItemIsSelectable | Qt::ItemIsEditable : Qt::ItemIsEnabled;
}

bool ShortcutSettingsModel::setData(const QModelIndex &index, const QVariant &value, int role)
{
    if (role != Qt::EditRole || !index.isValid() || index.column() != ShortcutColumn)
        return false;
    const QKeySequence key = value.userType() == qMetaTypeId<QKeySequence>() ? value.value<QKeySequence>()
                                                                            : QKeySequence::fromString(value.toString(), QKeySequence::PortableText);
    // The search uses this model, so keys that were changed or taken during editing count as they
    // stand here. An empty key has no owner, so removing a shortcut never asks.
    const Hotkeys::Owner owner = Hotkeys::hotkeyInUse(key, this);
    if (owner && owner.name != m_rows[index.row()].name) {
        // Actions are shown to the user by their text in the table, other owners by their own
        // name.
        const qsizetype row = owner.isAction() ? find(owner.name) : -1;
        const QString name = row >= 0 ? data(this->index(int(row), ActionColumn)).toString() : owner.name;
        // If the user declines, neither the row nor the other owner has been changed yet.
        if (!UserPrompt::instance().confirm(tr("Replace existing shortcut?"), QStringLiteral("ShortcutInUse"), tr("This shortcut is already assigned to %1").arg(name), tr("Replace")))
            return false;
        takeKey(owner, key);
    }
    setKey(index.row(), key);
    return true;
}

// --- File

QString ShortcutSettingsModel::userFile() { return globals->userHome + QLatin1String("/hotkeys.xml"); }

bool ShortcutSettingsModel::writeKeys(const QString &path) const
{
    // A model without rows leaves the file as it is and reports success.
    if (m_rows.isEmpty())
        return true;
    // Starting from m_others keeps the keys of actions that have no row now. The rows then
    // overwrite entries of the same name.
    QMap<QString, QString> keys = m_others;
    for (const Row &row : m_rows)
        keys[row.name] = row.key.toString(QKeySequence::PortableText);
    QByteArray text;
    QXmlStreamWriter xml(&text);
    xml.writeDTD(QStringLiteral("<!DOCTYPE Hotkeys>\n"));
    xml.setAutoFormatting(true); // not before writeDTD(), or the file would begin with an empty line
    xml.setAutoFormattingIndent(4);
    xml.writeStartElement(QStringLiteral("Hotkeys"));
    for (const auto &[name, key] : keys.asKeyValueRange()) {
        xml.writeEmptyElement(QStringLiteral("Action"));
        xml.writeAttribute(QStringLiteral("name"), name);
        xml.writeAttribute(QStringLiteral("keysequence"), key);
    }
    xml.writeEndDocument();
    QString problem;
    if (SafeFile::writeSettings(path, text, &problem))
        return true;
    UserPrompt::instance().warn(tr("Keyboard Shortcuts"), tr("The shortcuts could not be saved: %1").arg(problem));
    return false;
}

/// Returns the stored shortcut of an action, and removes it from `stored`. Older files have translated names.
static QKeySequence storedKey(QMap<QString, QString> &stored, const QString &name)
{
    // The current name wins if both are stored. Both entries are removed, so that what remains in
    // the map belongs to no row.
    const QString translated = QCoreApplication::translate("ActionTable", name.toUtf8().constData());
    const QString key = stored.contains(name) ? stored.value(name) : stored.value(translated);
    stored.remove(name);
    stored.remove(translated);
    const QKeySequence sequence = QKeySequence::fromString(key, QKeySequence::PortableText);
    // Text that can't be read as a key counts as no shortcut.
    return sequence.isEmpty() || sequence[0].key() == Qt::Key_unknown ? QKeySequence() : sequence;
}

// The whole file is read before any row changes, so a missing or broken file leaves the shortcuts
// as they were. Rows with an entry then get their keys, and the remaining rows are checked against
// these for conflicts.
void ShortcutSettingsModel::readKeys(const QString &path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) {
        qDebug().noquote() << "No custom shortcuts found at" << path;
        return;
    }
    QMap<QString, QString> stored;
    QXmlStreamReader xml(&file);
    while (!xml.atEnd()) {
        if (xml.readNext() == QXmlStreamReader::StartElement && xml.name() == QLatin1String("Action"))
            stored[xml.attributes().value(QLatin1String("name")).toString()] = xml.attributes().value(QLatin1String("keysequence")).toString();
    }
    if (xml.hasError()) {
        qDebug().noquote() << "Shortcuts can't be read:" << path << xml.errorString();
        return;
    }
    QSet<QString> given; // the user's shortcuts, which take precedence over the defaults of new actions
    QList<qsizetype> others;
    for (qsizetype row = 0; row < m_rows.size(); ++row) {
        const QString &name = m_rows[row].name;
        // An entry with an empty key counts as stored too, so a default that the user has removed
        // stays removed.
        if (!stored.contains(name) && !stored.contains(QCoreApplication::translate("ActionTable", name.toUtf8().constData()))) {
            others += row;
            continue;
        }
        setKey(row, storedKey(stored, name));
        given += m_rows[row].key.toString();
    }
    for (const qsizetype row : others) {
        // If the user gave Ctrl+K to one action and a new action has Ctrl+K as its default, the
        // new one loses it. This has to wait for the first loop, as the user's key may be in a
        // later row.
        if (!m_rows[row].key.isEmpty() && given.contains(m_rows[row].key.toString()))
            setKey(row, {});
    }
    // The entries left over belong to no row. They are kept for addAction() and writeKeys().
    m_others = stored;
}
