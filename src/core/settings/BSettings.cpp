#include "core/settings/BSettings.h"

#include "core/files/SafeFile.h"

#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QLibraryInfo>
#include <QMap>
#include <QSet>

using BSettingsGroup = QMap<QString, QString>;

/// The groups of one file.
struct BSettingsHeading
{
    QMap<QString, BSettingsGroup> groups;
    bool isLoaded = false;
    bool isReadable = true; ///< false if there is a file that can't be read, which must not be replaced

    void read(const QString &path);
    QByteArray toText() const;
};

/// The parts of a full key.
struct BSettingsKey
{
    QString heading;
    QString group;
    QString key;
};

namespace {

QString encodedValue(const QString &value)
{
    if (value.isNull())
        return QStringLiteral("\\0");
    return QString(value).replace(QLatin1Char('\\'), QLatin1String("\\\\")).replace(QLatin1Char('\n'), QLatin1String("\\n"));
}

/// Decodes a value. If it ends with a single backslash, it continues on the next line.
QString decodedValue(QString text, const QStringList &lines, qsizetype &next)
{
    QString value = QStringLiteral("");
    for (qsizetype i = 0; i < text.size(); ++i) {
        if (text.at(i) != QLatin1Char('\\')) {
            value += text.at(i);
        } else if (++i < text.size()) {
            if (text.at(i) == QLatin1Char('0'))
                value = QString();
            else
                value += text.at(i) == QLatin1Char('n') ? QLatin1Char('\n') : text.at(i);
        } else if (next < lines.size()) {
            value += QLatin1Char('\n');
            text = lines.at(next++);
            i = -1;
        }
    }
    return value;
}

QString groupKey(const QString &groupPath, const QString &key)
{
    const QLatin1Char slash('/');
    if (groupPath.isEmpty() || groupPath == slash)
        return key.startsWith(slash) ? key : slash + key;
    return groupPath.endsWith(slash) || key.startsWith(slash) ? groupPath + key : groupPath + slash + key;
}

bool isValidFullKey(const QString &key)
{
    return key.startsWith(QLatin1Char('/')) && !key.contains(QLatin1Char('=')) && !key.contains(QLatin1Char('\r'))
        && !key.contains(QLatin1Char('\n'));
}

}

void BSettingsHeading::read(const QString &path)
{
    isLoaded = true;
    QFile file(path);
    if (!file.exists())
        return;
    isReadable = file.open(QIODevice::ReadOnly);
    const QByteArray content = isReadable ? file.readAll() : QByteArray();
    isReadable = isReadable && file.error() == QFile::NoError;

    QStringList lines = QString::fromUtf8(content).split(QLatin1Char('\n'));
    if (lines.last().isEmpty())
        lines.removeLast();
    for (QString &line : lines) {
        if (line.endsWith(QLatin1Char('\r')))
            line.chop(1);
    }
    BSettingsGroup *group = nullptr;
    for (qsizetype next = 0; next < lines.size();) {
        QString line = lines.at(next++);
        if (line.isEmpty() || line.startsWith(QLatin1Char('#')))
            continue;
        if (line.startsWith(QLatin1Char('['))) {
            line.remove(0, 1);
            if (line.endsWith(QLatin1Char(']')))
                line.chop(1);
            group = &groups[line];
            continue;
        }
        const qsizetype equals = line.indexOf(QLatin1Char('='));
        if (group && equals >= 0)
            group->insert(line.left(equals).trimmed(), decodedValue(line.mid(equals + 1), lines, next));
    }
}

QByteArray BSettingsHeading::toText() const
{
    QString text;
    for (auto group = groups.begin(); group != groups.end(); ++group) {
        if (group->isEmpty())
            continue;
        text += QLatin1Char('[') + group.key() + QLatin1String("]\n");
        for (auto entry = group->begin(); entry != group->end(); ++entry)
            text += entry.key() + QLatin1Char('=') + encodedValue(entry.value()) + QLatin1Char('\n');
        text += QLatin1Char('\n');
    }
    return text.toUtf8();
}

class BSettingsPrivate
{
public:
    QString folder;
    QMap<QString, BSettingsHeading> headings;
    QStringList openGroups;
    QStringList searchPaths{QLibraryInfo::path(QLibraryInfo::SettingsPath), QDir::homePath() + QLatin1String("/.qt")};
    bool modified = false;
    bool useGlobalPaths = true;

    QStringList partsOf(const QString &group, const QString &key) const
    {
        const QString full = groupKey(group, key);
        return isValidFullKey(full) ? full.split(QLatin1Char('/'), Qt::SkipEmptyParts) : QStringList();
    }
    static bool resolve(const QStringList &parts, BSettingsKey &key)
    {
        if (parts.size() < 2)
            return false;
        key.heading = parts.at(0);
        key.group = parts.size() == 2 ? QStringLiteral("General") : parts.at(1);
        key.key = parts.mid(parts.size() == 2 ? 1 : 2).join(QLatin1Char('/'));
        return true;
    }
    BSettingsHeading &heading(const QString &name)
    {
        BSettingsHeading &heading = headings[name];
        if (!heading.isLoaded)
            heading.read(folder + QLatin1Char('/') + name);
        return heading;
    }
    /// Returns the keys of a group below a path, without that path.
    QStringList keysBelow(const QStringList &parts)
    {
        const QString group = parts.size() > 1 ? parts.at(1) : QStringLiteral("General");
        const QString path = parts.mid(2).join(QLatin1Char('/'));
        const QString prefix = path.isEmpty() ? path : path + QLatin1Char('/');
        QStringList keys;
        for (const QString &key : heading(parts.at(0)).groups.value(group).keys()) {
            if (key.startsWith(prefix))
                keys += key.mid(prefix.size());
        }
        return keys;
    }
};

BSettings::BSettings() : d(std::make_unique<BSettingsPrivate>()) {}

BSettings::BSettings(Format) : BSettings() {}

BSettings::~BSettings()
{
    sync();
}

void BSettings::setFilename(const QString &path)
{
    const QFileInfo info(path);
    d->folder = info.absolutePath();
    beginGroup(info.fileName());
}

bool BSettings::sync()
{
    if (!d->modified)
        return true;
    bool written = !d->folder.isEmpty();
    for (auto heading = d->headings.begin(); written && heading != d->headings.end(); ++heading)
        written = heading->isReadable && SafeFile::writeSettings(d->folder + QLatin1Char('/') + heading.key(), heading->toText());
    d->modified = !written;
    return written;
}

void BSettings::beginGroup(const QString &group)
{
    d->openGroups += group;
}

void BSettings::endGroup()
{
    if (!d->openGroups.isEmpty())
        d->openGroups.removeLast();
}

QString BSettings::group() const
{
    QString path;
    for (const QString &group : d->openGroups)
        path += group.startsWith(QLatin1Char('/')) ? group : QLatin1Char('/') + group;
    return path;
}

void BSettings::resetGroup()
{
    d->openGroups.clear();
}

QString BSettings::readEntry(const QString &key, const QString &def, bool *ok)
{
    BSettingsKey at;
    bool found = BSettingsPrivate::resolve(d->partsOf(group(), key), at);
    QString value = def;
    if (found) {
        const BSettingsGroup entries = d->heading(at.heading).groups.value(at.group);
        found = entries.contains(at.key);
        if (found)
            value = entries.value(at.key);
    }
    if (ok)
        *ok = found;
    return value;
}

int BSettings::readNumEntry(const QString &key, int def, bool *ok)
{
    const QString text = readEntry(key, QString::number(def), ok);
    if (text.simplified().isEmpty())
        return def;
    bool isNumber = false;
    const int number = text.toInt(&isNumber);
    if (isNumber)
        return number;
    qWarning("BSettings::readNumEntry: '%s' is not a number", text.toLocal8Bit().constData());
    if (ok)
        *ok = false;
    return def;
}

double BSettings::readDoubleEntry(const QString &key, double def, bool *ok)
{
    const QString text = readEntry(key, QString::number(def, 'g', 6), ok);
    bool isNumber = false;
    const double number = text.toDouble(&isNumber);
    if (isNumber)
        return number;
    if (!text.isEmpty())
        qWarning("BSettings::readDoubleEntry: '%s' is not a number", text.toLocal8Bit().constData());
    if (ok)
        *ok = false;
    return def;
}

bool BSettings::readBoolEntry(const QString &key, bool def, bool *ok)
{
    const QString text = readEntry(key, def ? QStringLiteral("true") : QStringLiteral("false"), ok);
    if (text.toLower() == QLatin1String("true") || text == QLatin1String("1"))
        return true;
    if (text.toLower() == QLatin1String("false") || text == QLatin1String("0"))
        return false;
    if (!text.isEmpty())
        qWarning("BSettings::readBoolEntry: '%s' is not 'true' or 'false'", text.toLocal8Bit().constData());
    if (ok)
        *ok = false;
    return def;
}

QStringList BSettings::readListEntry(const QString &key, bool *ok)
{
    const QString value = readEntry(key, QString(), ok);
    QStringList list;
    QString element;
    bool escaped = false;
    for (qsizetype i = 0; i < value.size(); ++i) {
        const QChar c = value.at(i);
        if (escaped) {
            escaped = false;
            if (c == QLatin1Char('e')) {
                list += element;
                element = QStringLiteral("");
            } else if (c == QLatin1Char('0')) {
                element = QString();
            } else {
                element += c;
            }
        } else if (c == QLatin1Char('^')) {
            escaped = true;
        } else {
            element += c;
            if (i + 1 == value.size())
                list += element;
        }
    }
    return list;
}

QStringList BSettings::readListEntry(const QString &key, const QChar &separator, bool *ok)
{
    return readEntry(key, QString(), ok).split(separator, Qt::SkipEmptyParts);
}

bool BSettings::writeEntry(const QString &key, const QString &value)
{
    BSettingsKey at;
    if (!BSettingsPrivate::resolve(d->partsOf(group(), key), at))
        return false;
    d->heading(at.heading).groups[at.group][at.key] = value;
    d->modified = true;
    return true;
}

bool BSettings::writeEntry(const QString &key, const char *value)
{
    return writeEntry(key, QString::fromUtf8(value));
}

bool BSettings::writeEntry(const QString &key, int value)
{
    return writeEntry(key, QString::number(value));
}

bool BSettings::writeEntry(const QString &key, double value)
{
    return writeEntry(key, QString::number(value, 'g', 6));
}

bool BSettings::writeEntry(const QString &key, bool value)
{
    return writeEntry(key, value ? QStringLiteral("true") : QStringLiteral("false"));
}

bool BSettings::writeEntry(const QString &key, const QStringList &value)
{
    QString text;
    for (QString element : value)
        text += (element.isNull() ? QStringLiteral("^0") : element.replace(QLatin1Char('^'), QLatin1String("^^")))
            + QLatin1String("^e");
    return writeEntry(key, text);
}

bool BSettings::writeEntry(const QString &key, const QStringList &value, const QChar &separator)
{
    return writeEntry(key, value.join(separator));
}

bool BSettings::removeEntry(const QString &key)
{
    BSettingsKey at;
    if (!BSettingsPrivate::resolve(d->partsOf(group(), key), at))
        return false;
    auto &groups = d->heading(at.heading).groups;
    if (groups.contains(at.group)) {
        groups[at.group].remove(at.key);
        d->modified = true;
    }
    return true;
}

QStringList BSettings::entryList(const QString &key) const
{
    const QStringList parts = d->partsOf(group(), key);
    QStringList entries = parts.isEmpty() ? QStringList() : d->keysBelow(parts);
    entries.removeIf([](const QString &name) { return name.contains(QLatin1Char('/')); });
    return entries;
}

QStringList BSettings::subkeyList(const QString &key) const
{
    const QStringList parts = d->partsOf(group(), key);
    QStringList subkeys;
    if (parts.size() == 1) {
        subkeys = d->headings.keys();
        subkeys.removeAll(QStringLiteral("General"));
    } else if (!parts.isEmpty()) {
        for (const QString &name : d->keysBelow(parts)) {
            const qsizetype slash = name.indexOf(QLatin1Char('/'));
            if (slash >= 0 && !subkeys.contains(name.left(slash)))
                subkeys += name.left(slash);
        }
    }
    return subkeys;
}

void BSettings::insertSearchPath(System kind, const QString &path)
{
    if (kind == Unix && isValidFullKey(path))
        d->searchPaths.insert(d->searchPaths.indexOf(d->searchPaths.last()), path);
}

void BSettings::removeSearchPath(System, const QString &path)
{
    if (isValidFullKey(path) && path != d->searchPaths.first() && path != d->searchPaths.last())
        d->searchPaths.removeAll(path);
}

void BSettings::setPath(const QString &domain, const QString &product, Scope scope)
{
    d->useGlobalPaths = scope == Global;
    const QString prefix = scope == Global ? QLibraryInfo::path(QLibraryInfo::SettingsPath) + QLatin1Char('/')
                                           : QDir::homePath() + QLatin1String("/.");
    const qsizetype dot = domain.lastIndexOf(QLatin1Char('.'));
    insertSearchPath(Unix, prefix + domain.left(dot < 0 ? domain.size() : dot) + QLatin1Char('/') + product);
}

QDateTime BSettings::lastModificationTime(const QString &key)
{
    BSettingsKey at;
    QDateTime latest;
    if (!BSettingsPrivate::resolve(d->partsOf(group(), key), at))
        return latest;
    for (const QString &path : d->searchPaths.mid(d->useGlobalPaths ? 0 : 1)) {
        const QFileInfo file(path + QLatin1Char('/') + at.heading + QLatin1String("rc"));
        if (file.exists() && (!latest.isValid() || file.lastModified() > latest))
            latest = file.lastModified();
    }
    return latest;
}
