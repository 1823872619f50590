/*
 * Reads old sidecars, XMP settings files and saved work queues into plain values. A sidecar's text
 * first becomes a table of groups and keys. Known entries are then picked from it, checked and
 * given the number of an option, so unknown keys and unusable values drop out without an error.
 * Settings files are only checked for their namespace here; the template in the header imports
 * them and logs errors through the same function.
 */
#include "core/legacy/LegacyFiles.h"

#include "core/files/FileUtils.h"
#include "core/values/Namespaces.h"

#include <QDebug>
#include <QFile>
#include <QHash>
#include <QTextStream>

namespace {

using LegacyGroups = QHash<QString, QHash<QString, QString>>;

// Entries before the first group header are dropped. The first "=" splits a line, so "A=b=c" gives
// the key "A" and the text "b=c". An entry without a key or a text is skipped, and a repeated key
// overwrites the earlier text.
LegacyGroups readLegacyGroups(const QString &text)
{
    LegacyGroups groups;
    std::optional<QString> current;
    for (const QString &raw : text.split(QLatin1Char('\n'))) {
        const QString line = raw.trimmed();
        const qsizetype close = line.indexOf(QLatin1Char(']')), equals = line.indexOf(QLatin1Char('='));
        if (line.startsWith(QLatin1Char('['))) {
            if (close > 0) {
                current = line.mid(1, close - 1).trimmed();
                // Creates an empty group, or keeps the entries of a group whose header appears
                // again.
                groups[*current];
            }
        } else if (current && equals > 0 && equals + 1 < line.size()) {
            groups[*current][line.left(equals)] = line.mid(equals + 1);
        }
    }
    return groups;
}

enum class LegacyForm { Text, Language, Keywords };

struct LegacyField
{
    const char *key;
    int option;
    LegacyForm form;
};

// The keys are looked up exactly as spelt here, so an entry whose spelling is changed would no
// longer be found in the files.
constexpr LegacyField iptcFields[] = {
    {"BYLINE", 132, LegacyForm::Text},
    {"BYLINETITLE", 133, LegacyForm::Text},
    {"CAPTION", 136, LegacyForm::Language},
    {"CAPTIONWRIT", 137, LegacyForm::Text},
    {"CATAGORY", 130, LegacyForm::Text},
    {"CITY", 138, LegacyForm::Text},
    {"COPYRIGHT", 134, LegacyForm::Language},
    {"COUNTRY", 140, LegacyForm::Text},
    {"COUNTRYCODE", 141, LegacyForm::Text},
    {"CREDIT", 135, LegacyForm::Text},
    {"HEADLINE", 142, LegacyForm::Text},
    {"IMAGENAME", 128, LegacyForm::Language},
    {"INSTRUCTIONS", 143, LegacyForm::Text},
    {"KEYWORDS", 170, LegacyForm::Keywords},
    {"PRIORITY", 129, LegacyForm::Text},
    {"REFERENCE", 144, LegacyForm::Text},
    {"SOURCE", 145, LegacyForm::Text},
    {"STATE", 139, LegacyForm::Text},
    {"SUPCAT", 131, LegacyForm::Text},
};

constexpr int ratingOption = 171;
constexpr int tagOption = 2;

QString inLegacyForm(QString text, LegacyForm form)
{
    switch (form) {
    case LegacyForm::Language: return QLatin1String("x-default|") + text;
    // Semicolons become commas first, so each keyword ends up as an item of its own: "a; b,c"
    // becomes "a,b,c".
    case LegacyForm::Keywords: return trimKeywordList(text.replace(QLatin1Char(';'), QLatin1Char(',')));
    case LegacyForm::Text: break;
    }
    return text;
}

}

std::optional<QList<zoltri::LegacyValue>> zoltri::readZolFile(const QString &path)
{
    QFile file(path);
    if (!openWholeFile(file))
        return std::nullopt;
    const LegacyGroups groups = readLegacyGroups(QString::fromLocal8Bit(file.readAll()));

    QList<LegacyValue> values;
    const auto general = groups.value(QStringLiteral("nogroup"));
    bool isNumber = false;
    const int rating = general.value(QStringLiteral("Rating")).toInt(&isNumber);
    // A missing or unreadable rating also gives 0, so only isNumber tells it from a real 0.
    if (isNumber && rating >= 0 && rating <= 5)
        values += LegacyValue{ratingOption, rating};
    const QString tag = general.value(QStringLiteral("tag")).toLower();
    if (tag == QLatin1String("true") || tag == QLatin1String("false"))
        values += LegacyValue{tagOption, int(tag == QLatin1String("true"))};

    const auto iptc = groups.value(QStringLiteral("iptc"));
    for (const LegacyField &field : iptcFields) {
        const QString text = iptc.value(QLatin1String(field.key));
        if (!text.isEmpty() && text != QLatin1String("\\0"))
            values += LegacyValue{field.option, inLegacyForm(text, field.form)};
    }
    return values;
}

QByteArray zoltri::settingsNamespace()
{
    return QByteArrayLiteral(GLINTMARK_NAMESPACE_BASE "ZoltriToplevel/5.0/");
}

void zoltri::logSettingsError(const QString &path, const XmpError *error)
{
    if (error)
        qDebug() << "XMP Error: " << error->id() << ", " << error->what() << path;
    else
        qDebug() << "Unknown XMP Error." << path;
}

std::optional<XmpPacket> zoltri::readSettingsFile(const QString &path)
{
    QFile file(path);
    if (!openWholeFile(file)) {
        qDebug() << "File does not exist or could not be opened: " << path;
        return std::nullopt;
    }
    const QByteArray content = file.readAll();
    // readAll() also returns an empty array if reading fails, so this covers both cases.
    if (content.isEmpty()) {
        qDebug() << "Error reading Settings file: " << path;
        return std::nullopt;
    }
    try {
        // Declared before the packet, so it outlives the packet even if an exception leaves the
        // block.
        const XmpPacket::Turn turn;
        XmpPacket packet(content);
        const QByteArray uri = settingsNamespace();
        // loadSettings() builds its path from this prefix, which therefore must not be empty.
        if (!XmpPacket::prefixOf(uri).isEmpty() && packet.has(uri, "settings"))
            return packet;
    } catch (const XmpError &error) {
        logSettingsError(path, &error);
    }
    return std::nullopt;
}

QString trimKeywordList(const QString &keywords)
{
    // For example, "a ; b,, c" becomes "a ;b,, c" here. The loop then trims the pieces and the
    // empty item is gone, which gives "a;b,c".
    const QString folded = keywords.simplified().replace(QLatin1String("; "), QLatin1String(";"));
    const QStringList items = folded.split(QLatin1Char(','), Qt::SkipEmptyParts);
    if (items.isEmpty())
        return folded;
    QStringList kept;
    for (const QString &item : items) {
        QStringList pieces;
        for (const QString &piece : item.split(QLatin1Char(';'), Qt::SkipEmptyParts)) {
            if (!piece.simplified().isEmpty())
                pieces += piece.simplified();
        }
        if (!pieces.isEmpty())
            kept += pieces.join(QLatin1Char(';'));
    }
    return kept.join(QLatin1Char(','));
}

// The first line is the name, the second the shortcut, and the rest are files. If the file ends
// early, the outputs for the missing lines keep their old values.
bool readZ4WorkQueue(const QString &path, QStringList &files, QString &name, QKeySequence &shortcut)
{
    QFile file(path);
    if (!openWholeFile(file)) {
        qDebug() << "readZ4WorkQueue couldn't open file " << path;
        return false;
    }
    QTextStream text(&file);
    if (!text.atEnd())
        name = text.readLine();
    if (!text.atEnd())
        shortcut = QKeySequence(text.readLine());
    while (!text.atEnd())
        files += text.readLine();
    return true;
}
