/*
 * Holds what all kinds of queues share: the names by language, the making of file names, and the
 * head of the settings file. readHead() and writeHead() mirror each other, so a change to the keys
 * in one needs the same change in the other.
 */
#include "batch/queues/Queue.h"

#include "core/application/UserPrompt.h"
#include "core/settings/BSettings.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"

#include <QFileInfo>

Queue::~Queue() = default;

// Tries the interface language, then the name for all languages, then the first one in the map.
// The check for an empty map keeps first() from being called without an entry.
QString Queue::name() const
{
    const QString here = m_names.value(Globals::nameForLanguage(Preferences::current()->language));
    if (!here.isEmpty())
        return here;
    const QString everywhere = m_names.value(QString());
    return !everywhere.isEmpty() || m_names.isEmpty() ? everywhere : m_names.first();
}

void Queue::setName(const QString &name) { m_names = {{QString(), name}}; }

/// Replaces characters that would lead out of the folder or hide the file, or that have a meaning in the settings file.
QString Queue::buildFilename(const QString &folder, const QString &name, const QString &extension)
{
    constexpr int longest = 180; // in bytes; leaves room for a number and the extension
    QString safe;
    for (const QChar sign : name.simplified())
        safe += sign == u'/' || sign == u'\\' || sign == u'=' || !sign.isPrint() ? QChar(u'_') : sign;
    // An empty name becomes "_", and ".x" becomes "_.x".
    if (safe.isEmpty() || safe.startsWith(u'.'))
        safe.prepend(u'_');
    // Measured in UTF-8, as file systems limit bytes and not characters: 100 times "é" is 200
    // bytes and is cut to 90 letters.
    while (safe.toUtf8().size() > longest)
        safe.chop(safe.back().isLowSurrogate() ? 2 : 1);
    return globals->userHome + u'/' + folder + u'/' + safe + extension;
}

void Queue::readHead(BSettings &file)
{
    m_names.clear();
    for (const QString &key : file.entryList(QString()))
        if (key == u"name" || key.startsWith(u"name."))
            if (const QString name = file.readEntry(key); !name.isEmpty())
                m_names[key.section(u'.', 1)] = name;
    hotkey = QKeySequence::fromString(file.readEntry(QStringLiteral("hotkey")), QKeySequence::PortableText);
}

void Queue::writeHead(BSettings &file) const
{
    file.writeEntry(QStringLiteral("version"), s_version);
    // Old names go first. Otherwise, a language that has been dropped from the map would stay in
    // the file and return with the next readHead().
    for (const QString &key : file.entryList(QString()))
        if (key == u"name" || key.startsWith(u"name."))
            file.removeEntry(key);
    for (const auto &[language, name] : m_names.asKeyValueRange())
        file.writeEntry(language.isEmpty() ? QStringLiteral("name") : QLatin1String("name.") + language, name);
    file.writeEntry(QStringLiteral("hotkey"), hotkey.toString(QKeySequence::PortableText));
}

void Queue::refuse(const QString &file, const QString &text)
{
    const QString said = text.arg(QFileInfo(file).completeBaseName());
    qWarning().noquote() << file << "is left alone:" << said;
    UserPrompt::instance().showStatus(said);
}
