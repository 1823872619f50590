#include "core/settings/LocaleMapper.h"

#include "core/settings/Globals.h"

#include <QDir>
#include <QFileInfo>
#include <QSettings>

static QString localeFileOf(const QString &folder)
{
    return QDir(folder).filePath(QStringLiteral("locale.txt"));
}

LocaleMapper::LocaleMapper(QString folder, QString extension) : m_folder(folder), m_extension(extension)
{
    const QString path = localeFileOf(folder);
    if (!QFileInfo::exists(path))
        return;
    QSettings file(path, QSettings::IniFormat);
    for (const QString &name : file.childGroups()) {
        file.beginGroup(name);
        for (const QString &code : file.childKeys()) {
            // QSettings returns a name with a comma as a list, unless it is quoted.
            m_names[name][code] = file.value(code, name).toStringList().join(QLatin1String(", "));
        }
        file.endGroup();
    }
}

QString LocaleMapper::translate(QString name) const
{
    return m_names.value(name).value(Globals::nameForLanguage(globals ? globals->language : 0), name);
}

void LocaleMapper::createDefaultFile(QString folder, QString extension)
{
    const QDir dir(folder);
    const auto files = dir.entryInfoList({QLatin1String("*.") + extension}, QDir::Files, QDir::Name | QDir::IgnoreCase);
    if (!dir.exists() || files.isEmpty())
        return;
    QStringList names{QFileInfo(dir.absolutePath()).fileName()};
    for (const QFileInfo &file : files)
        names += file.completeBaseName();
    QSettings mapping(localeFileOf(folder), QSettings::IniFormat);
    for (const QString &name : names) {
        mapping.beginGroup(name);
        for (const char *code : {"de", "en", "fr", "it", "ja", "nl"}) {
            const QLatin1String language(code);
            mapping.setValue(language, language == QLatin1String("en") ? name : language + QLatin1Char('-') + name);
        }
        mapping.endGroup();
    }
}
