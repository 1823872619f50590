// Dublin Core, Photoshop, IPTC Core, XMP rights, EXIF and hierarchical keywords. The form of each property is stated
// with its option in FactoryCatalogue.cpp.
#include "options/xmp/StandardMetadata.h"

#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "core/xmp/XmpPacket.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"
#include "options/values/LanguageTag.h"
#include "options/xmp/GpsPosition.h"
#include "options/xmp/StandardTags.h"
#include "options/xmp/XmpNamespaces.h"

#include <QDebug>
#include <QRegularExpression>
#include <QSet>

#include <set>

using XmpNamespaces::dublinCore;
using XmpNamespaces::lightroom;

/// The property in which other programs store the urgency. This program's own property begins with a lower-case letter.
static constexpr char s_urgencyOfOthers[] = "photoshop:Urgency";

/// Calls `step` and catches XmpError, so that an error in one property doesn't affect the others.
template<class Step> static bool attemptXmp(const char *caller, const QString &what, Step step)
{
    try {
        step();
        return true;
    } catch (const XmpError &error) {
        qDebug() << caller << "XMP Error" << what << error.id() << ", " << error.what();
        return false;
    }
}

static QStringList trimmedParts(const QString &text, QChar separator)
{
    QStringList parts;
    for (const QString &part : text.split(separator)) {
        if (!part.trimmed().isEmpty())
            parts.append(part.simplified());
    }
    return parts;
}

/// Returns the packet's keywords in ascending order, then those of `mine` that these leave. Empty if none is new.
static QString keywordsFromPacket(const XmpPacket &packet, const QStringList &mine, bool keepMine)
{
    QSet<QString> left(mine.begin(), mine.end());
    QSet<QString> levelsSeen;
    std::set<QString> added;
    for (const char *name : {"hierarchicalSubject", "HierarchicalSubject"}) {
        for (const QString &item : packet.items(lightroom.uri, name)) {
            QString keyword = item.simplified();
            keyword.replace(u'|', u';').replace(QLatin1String("; "), QLatin1String(";"));
            const QStringList levels = trimmedParts(keyword, u';');
            if (!levels.isEmpty() && !left.contains(keyword)) {
                added.insert(keyword);
                for (const QString &level : levels)
                    left.remove(level);
            }
            levelsSeen.unite(QSet<QString>(levels.begin(), levels.end()));
        }
    }
    for (const QString &item : packet.items(dublinCore.uri, "subject")) {
        const QString keyword = item.simplified();
        if (keyword.isEmpty() || levelsSeen.contains(keyword) || left.contains(keyword))
            continue;
        levelsSeen.insert(keyword);
        added.insert(keyword);
    }
    if (added.empty())
        return QString();
    QStringList all(added.begin(), added.end());
    for (const QString &keyword : mine) {
        if (keepMine && left.contains(keyword))
            all.append(keyword);
    }
    return all.join(u',');
}

static void removeKeywords(XmpPacket &packet)
{
    // Some programs capitalise the name. A keyword that is left there would be read again later.
    packet.remove(lightroom.uri, "hierarchicalSubject");
    packet.remove(lightroom.uri, "HierarchicalSubject");
    packet.remove(dublinCore.uri, "subject");
}

/// True if the packet has keywords with commas, such as "Paris, France", and no keyword was edited. They are kept then,
/// as this program uses commas to separate keywords.
static bool holdsUneditedCommas(const XmpPacket &packet, const QString &keywords)
{
    const auto parts = [](const QString &text) {
        const QStringList all = trimmedParts(text, u',');
        return QSet<QString>(all.begin(), all.end());
    };
    const QStringList items = packet.items(dublinCore.uri, "subject") + packet.items(lightroom.uri, "hierarchicalSubject");
    return std::ranges::any_of(items, [](const QString &item) { return item.contains(u','); })
        && parts(keywordsFromPacket(packet, {}, false)) == parts(keywords);
}

static void writeKeywords(XmpPacket &packet, const QString &keywords)
{
    if (keywords.isEmpty() || holdsUneditedCommas(packet, keywords))
        return;
    removeKeywords(packet);
    QSet<QString> written;
    for (QString keyword : keywords.simplified().split(u',', Qt::SkipEmptyParts)) {
        keyword.replace(u';', u'|');
        packet.append(lightroom.uri, "hierarchicalSubject", keyword);
        for (const QString &level : keyword.split(u'|', Qt::SkipEmptyParts)) {
            if (!written.contains(level)) {
                packet.append(dublinCore.uri, "subject", level);
                written.insert(level);
            }
        }
    }
}

static void writeCategories(XmpPacket &packet, const QString &categories)
{
    packet.remove(XmpNamespaces::photoshop.uri, "SupplementalCategories");
    for (const QString &category : categories.split(u',', Qt::SkipEmptyParts))
        packet.append(XmpNamespaces::photoshop.uri, "SupplementalCategories", category);
}

void encodeStandardXMP(const OptionList &list, XmpPacket &packet)
{
    const XmpPacket::Turn turn;
    const auto attempt = [](const QString &what, auto write) { attemptXmp("encodeStandardXMP -", what, write); };
    for (const OptionDefinition &option : list.table()->definitions()) {
        attempt(option.name, [&] {
            switch (option.xmpForm) {
            case XmpForm::Text:
            case XmpForm::Number:
            case XmpForm::ColorLabel: writeStdXmpTag(list, packet, option.name); break;
            case XmpForm::LanguageText: writeXmpAltLangTag(list, packet, option.name); break;
            case XmpForm::OrderedList: writeXmpOrderedStringArray(list, packet, option.name); break;
            case XmpForm::UnorderedList: writeXmpUnorderedStringArray(list, packet, option.name); break;
            case XmpForm::ContactField: writeXmpStructTag(list, packet, option.name); break;
            case XmpForm::Date: writeXMPDateTag(list, packet, option.name); break;
            case XmpForm::ReadOnlyDate:
            case XmpForm::None: break;
            }
        });
    }
    attempt(QStringLiteral("dc:source"), [&] { writeStdXmpTag(list, packet, Options::Source.name, "dc:source"); });
    attempt(QStringLiteral("urgency"), [&] { writeStdXmpTag(list, packet, Options::Priority.name, s_urgencyOfOthers); });
    attempt(QStringLiteral("keywords"), [&] { writeKeywords(packet, list.get(Options::keywordlist)); });
    if (const auto categories = list.held(Options::SupplementalCategory))
        attempt(QStringLiteral("categories"), [&] { writeCategories(packet, *categories); });
    attempt(QStringLiteral("GPS"), [&] { writeGPSToXMP(list, packet); });
}

void clearStandardXMP(const OptionList &list, XmpPacket &packet, const QStringList &edited)
{
    const XmpPacket::Turn turn;
    for (const QString &name : edited) {
        const OptionDefinition *const option = list.table()->definition(list.idFromName(name, 0), 0);
        if (name == Options::keywordlist.name)
            removeKeywords(packet);
        else if (name == Options::SupplementalCategory.name)
            writeCategories(packet, {});
        const bool isPosition = option && option->groupKey == QLatin1String("GPS");
        if (!option || (option->xmpForm == XmpForm::None && !isPosition))
            continue;
        const bool isList = option->xmpForm == XmpForm::OrderedList || option->xmpForm == XmpForm::UnorderedList;
        if (!isList && !withoutLanguageTag(list.getString(name)).trimmed().isEmpty())
            continue; // the new value replaces the old one
        const XmpPropertyPath property(option->description);
        if (!property.uri.isEmpty())
            packet.remove(property.uri, option->xmpForm == XmpForm::ContactField ? XmpPacket::fieldPath(property.name, property.uri, property.field) : property.name);
        if (name == Options::Source.name)
            packet.remove(dublinCore.uri, "source");
        else if (name == Options::Priority.name)
            packet.remove(XmpNamespaces::photoshop.uri, "Urgency");
    }
}

/// Adds missing seconds to a date such as "2011-05-04T10:20+02:00", as other functions don't recognise such dates.
static QString dateWithSeconds(const QString &xmpDate)
{
    static const QRegularExpression pattern(QStringLiteral("^([0-9]{4}-[0-9]{2}-[0-9]{2}T[0-9]{2}:[0-9]{2})(?!:|[0-9])"));
    return QString(xmpDate).replace(pattern, QStringLiteral("\\1:00"));
}

/// Returns the value for an option from its property, in the form in which the list stores it. Empty if there is none.
static QString textFromPacket(const XmpPacket &packet, const OptionDefinition &option)
{
    const XmpPropertyPath property(option.description);
    // Other programs only change their own property.
    if (option.name == Options::Priority.name)
        if (const QString urgency = packet.get(XmpNamespaces::photoshop.uri, "Urgency").value_or(QString()).trimmed(); !urgency.isEmpty())
            return urgency;
    switch (option.xmpForm) {
    case XmpForm::LanguageText: {
        QByteArray language;
        const QByteArray preferred = Globals::nameForLanguage(Preferences::current()->language).toUtf8();
        const QString text =
            packet.localizedText(property.uri, property.name, preferred, "x-default", &language).value_or(QString());
        // A language without a region, such as "de", isn't recognised as a tag, and would become part of the title.
        const QString tagged = QString::fromUtf8(language) + u'|' + text;
        return text.trimmed().isEmpty() ? QString() : hasLanguageTag(tagged) ? tagged : QLatin1String("x-default|") + text;
    }
    case XmpForm::OrderedList:
    case XmpForm::UnorderedList: return packet.items(property.uri, property.name).join(u',');
    case XmpForm::ContactField:
        return packet.get(property.uri, XmpPacket::fieldPath(property.name, property.uri, property.field)).value_or(QString());
    case XmpForm::Date:
    case XmpForm::ReadOnlyDate:
        return BModulator().fromISODateToSQLDate(dateWithSeconds(packet.get(property.uri, property.name).value_or(QString()).trimmed()));
    default: return packet.get(property.uri, property.name).value_or(QString()).trimmed();
    }
}

static QString categoriesFromPacket(const XmpPacket &packet, const QStringList &mine, bool keepMine)
{
    QStringList all;
    for (const QString &item : packet.items(XmpNamespaces::photoshop.uri, "SupplementalCategories")) {
        const QString category = item.simplified();
        if (!category.isEmpty() && !mine.contains(category))
            all.append(category);
    }
    if (!all.isEmpty() && keepMine)
        all += mine;
    return all.join(u',');
}

bool importExternalMeta(OptionList &list, const XmpPacket &packet, bool overwrite, bool mergeLists)
{
    const XmpPacket::Turn turn;
    bool sound = true;
    const auto attempt = [&](const QString &what, auto read) {
        sound = attemptXmp("importExternalMeta -", what, read) && sound;
    };
    const auto store = [&](const OptionDefinition &option, const QString &text) {
        if (text.trimmed().isEmpty() || (!overwrite && list.contains(option.id, 0)))
            return;
        if (option.xmpForm == XmpForm::ColorLabel)
            list.setInt(option.id, 0, BModulator().fromXmpString(text, option.id, option.type, list.table()).toInt(), false);
        else
            list.setValue(option.id, 0, text);
    };
    for (const OptionDefinition &option : list.table()->definitions()) {
        if (option.xmpForm != XmpForm::None)
            attempt(option.name, [&] { store(option, textFromPacket(packet, option)); });
    }
    attempt(QStringLiteral("dc:source"), [&] {
        store(*list.table()->definition(Options::Source.id, 0), packet.get(dublinCore.uri, "source").value_or(QString()));
    });

    const auto storeList = [&](const Option<QString> &option, auto fromPacket) {
        const bool holds = list.contains(option);
        if (holds && !overwrite && !mergeLists)
            return;
        const QStringList mine = holds && mergeLists ? trimmedParts(list.get(option), u',') : QStringList();
        const QString text = fromPacket(packet, mine, !overwrite);
        if (!text.isEmpty())
            list.set(option, text);
    };
    attempt(QStringLiteral("keywords"), [&] { storeList(Options::keywordlist, keywordsFromPacket); });
    attempt(QStringLiteral("categories"), [&] { storeList(Options::SupplementalCategory, categoriesFromPacket); });
    readGPSFromXMP(list, packet);
    return sound;
}
