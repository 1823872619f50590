#include "options/xmp/OptionProperties.h"

#include "core/legacy/LegacyFiles.h"
#include "core/xmp/XmpPacket.h"
#include "options/list/HeldOptions.h"
#include "options/list/OptionList.h"
#include "options/list/OptionNames.h"
#include "options/values/ValueText.h"
#include "options/xmp/XmpNamespaces.h"

#include <QDebug>

void exportXMP(const BaseOptionList &list, XmpPacket &packet, const QByteArray &path, const QByteArray &ns,
               const CarriedOptions &carried)
{
    const XmpPacket::Turn turn;
    const QByteArray prefix = XmpPacket::prefixOf(XmpNamespaces::options.uri) + ':';
    for (const OptionDefinition *option : heldOptions(list)) {
        const QString name = xmpOptionName(*option);
        if (name.isEmpty()) {
            qDebug("Invalid settings name in XMP export ignored. id: %d", option->id);
            continue;
        }
        bool found = false;
        const QVariant value = list.getValue(option->id, option->owner, found);
        if (!value.isValid())
            continue;
        try {
            const QByteArray property = path + prefix + name.toUtf8();
            packet.remove(ns, property);
            packet.set(ns, property, variantToString(value));
        } catch (const XmpError &error) {
            qDebug() << "exportXMP -  XMP Error " << error.id() << ", " << error.what();
        }
    }
    for (const CarriedOption &option : carried)
        packet.set(ns, path + option.name.toUtf8(), option.value);
}

namespace {
/// The valid range of a crop value. -1 means that it was never set.
struct CropRange
{
    const char *name;
    double lowest;
    double highest;
    bool mayBeUnset;
};
}

static constexpr CropRange cropRanges[] = {
    // Rounding may put a crop at the edge slightly outside.
    {"cropleft", -1e-6, HUGE_VAL, true},    {"croptop", -1e-6, HUGE_VAL, true}, {"cropwidth", 1e-14, HUGE_VAL, false},
    {"cropheight", 1e-14, HUGE_VAL, false}, {"cropdpi", 0, 5e7, true},          {"croppercent", 0, 1 + 1e-6, false},
};

static constexpr const char *clearedWithBadCrop[] = {"cropon", "croplocked", "cropstyle", "cropleft", "croptop",
                                                     "cropwidth", "cropheight", "cropdpi", "cropmenuitem", "croppercent"};

static bool isSoundCropValue(const QString &name, const QString &text)
{
    for (const CropRange &range : cropRanges) {
        if (name != QLatin1String(range.name))
            continue;
        bool readable = false;
        const double value = numberFromText(text, &readable);
        return readable && ((range.mayBeUnset && value == -1) || (value >= range.lowest && value <= range.highest));
    }
    return true;
}

void importXMP(BaseOptionList &list, const XmpPacket &packet, const QByteArray &path, const QByteArray &ns, int settingsVersion,
               CarriedOptions *carried)
{
    constexpr int lastVersionWithSplitDates = 65;
    const QList<XmpPacket::Node> properties = packet.children(ns, path);
    list.clearAll();
    if (carried)
        carried->clear();

    const OptionTable &table = *list.table();
    const bool settings = &table == OptionList::s_table;
    const bool splitDates = settings && settingsVersion <= lastVersionWithSplitDates;
    QString date, time;
    bool cropIsSound = true;
    for (const XmpPacket::Node &property : properties) {
        const QString fullName = QString::fromUtf8(property.path);
        const QString name = fullName.mid(fullName.indexOf(u':') + 1);
        const OptionKey key = OptionKey::fromXmpName(table, name);
        if (key.isOfAbsentPlugin() && carried)
            carried->append({fullName, property.value});

        const OptionDefinition *option = key.id < 0 ? nullptr : table.definition(key.id, key.owner);
        const bool builtIn = settings && key.owner == 0;
        const bool iptc = builtIn && option && option->groupKey == QLatin1String("IPTC");
        const bool blank = property.value.trimmed().isEmpty();
        if (splitDates && (iptc || name == QLatin1String("Time"))) {
            if (blank)
                continue;
            if (name == QLatin1String("Date"))
                date = property.value;
            else if (name == QLatin1String("Time"))
                time = property.value;
            else
                list.setString(key.id, 0, property.value, false);
            continue;
        }
        if (!option)
            continue;

        QString text = property.value;
        if (builtIn && name == QLatin1String("keywordlist"))
            text = trimKeywordList(text);
        if (iptc && blank && (name == QLatin1String("Date") || name == QLatin1String("DigitizedDateTime")))
            continue;
        if (builtIn)
            cropIsSound = isSoundCropValue(name, text) && cropIsSound;
        list.setFromText(*option, text);
    }

    if (!date.isEmpty()) {
        if (time.isEmpty() && !date.contains(u':'))
            time = QStringLiteral("00:00:00");
        list.setString(QStringLiteral("Date"), 0, (date + u' ' + time).trimmed());
    }
    if (!cropIsSound) {
        qDebug("bad crop values in xmp. clearing crop values");
        for (const char *name : clearedWithBadCrop)
            list.clear(list.idFromName(QLatin1String(name), 0), 0);
    }
}
