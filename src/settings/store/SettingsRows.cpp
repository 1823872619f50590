#include "options/list/HeldOptions.h"
#include "options/list/OptionNames.h"
#include "options/list/PluginOptionGroups.h"
#include "options/transfer/BrowseEntry.h"
#include "options/values/ValueText.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/model/Settings.h"

static QString rowText(bool value) { return value ? QStringLiteral("true") : QStringLiteral("false"); }

static QString optionText(const OptionDefinition &option, const OptionList &list)
{
    bool found = false;
    switch (option.type) {
    case OptionTable::IntOption: return QString::number(list.getInt(option.id, option.owner, found));
    case OptionTable::DoubleOption: return numberText(list.getDouble(option.id, option.owner, found));
    case OptionTable::BoolOption: return list.getBool(option.id, option.owner, found) ? QStringLiteral("1") : QStringLiteral("0");
    case OptionTable::StringOption: return list.getString(option.id, option.owner, found);
    case OptionTable::VariantOption: return myVarToString(list.getVariant(option.id, option.owner, found));
    }
    return {};
}

static bool sameOptionValue(const OptionDefinition &option, const OptionList &a, const OptionList &b)
{
    bool found = false;
    switch (const int id = option.id, owner = option.owner; option.type) {
    case OptionTable::IntOption: return a.getInt(id, owner, found) == b.getInt(id, owner, found);
    case OptionTable::DoubleOption: return a.getDouble(id, owner, found) == b.getDouble(id, owner, found);
    case OptionTable::BoolOption: return a.getBool(id, owner, found) == b.getBool(id, owner, found);
    default: return optionText(option, a) == optionText(option, b);
    }
}

/// Empty if the option belongs to a plug-in that isn't loaded.
static QString optionRowName(const OptionDefinition &option)
{
    if (option.owner == 0)
        return option.name;
    const QString group = PluginOptionGroups::installed ? PluginOptionGroups::installed->groupName(option.owner) : QString();
    return group.isEmpty() ? QString() : group + u'.' + option.name;
}

static QString regionRowName(const SettingsRegion &region)
{
    return regionRow + QString::number(region.id) + u'-' + region.regionText();
}

namespace {

/// Adds rows to a map. If the map isn't empty at first, only updates the values of existing rows.
class SettingsRowWriter
{
public:
    SettingsRowWriter(QMultiMap<int, NewSettingsItem> &rows, quint64 settings)
        : m_rows(rows), m_settings(settings), m_replaces(!rows.isEmpty())
    {
    }
    bool replaces() const { return m_replaces; }

    void add(int layer, const QString &name, const QString &value, const QString &oldValue)
    {
        NewSettingsItem row;
        row.name = name;
        row.value = value;
        row.oldValue = oldValue;
        add(layer, row);
    }
    /// `value` is empty if the layer is removed.
    void addOption(int layer, const OptionDefinition &option, const OptionList &list, const std::optional<QString> &value,
                   const QString &oldValue)
    {
        NewSettingsItem row;
        row.name = optionRowName(option);
        if (row.name.isEmpty())
            return;
        row.meta = option.flags & OptionIsMetadata;
        row.multi = option.flags & OptionIsList;
        if (row.meta)
            row.metaName = getMetaName(list, option.id, option.owner);
        const QStringList before = row.multi ? oldValue.split(u',') : QStringList(oldValue);
        for (const QString &element : !value ? before : row.multi ? value->split(u',') : QStringList(*value)) {
            row.value = value ? element : QString();
            row.oldValue = !row.multi ? oldValue : before.contains(element) ? element : QString();
            add(layer, row);
        }
    }

private:
    void add(int layer, NewSettingsItem row)
    {
        row.settingsID = m_settings;
        row.layer = layer;
        if (!m_replaces) {
            m_rows.insert(layer, row);
            return;
        }
        for (auto old = m_rows.find(layer); old != m_rows.end() && old.key() == layer; ++old) {
            if (old->name == row.name) {
                old->value = row.value;
                return;
            }
        }
    }

    QMultiMap<int, NewSettingsItem> &m_rows;
    const quint64 m_settings;
    const bool m_replaces;
};

}

/// Returns a new list as a change. As rows only contain what is added, elements that the new list lacks are removed by
/// name.
static QString asListChange(const QString &list, const QString &before)
{
    QStringList elements = list.split(u',', Qt::SkipEmptyParts);
    for (const QString &element : before.split(u',', Qt::SkipEmptyParts)) {
        if (!elements.contains(element))
            elements += u'-' + element;
    }
    return elements.join(u',');
}

/// Returns the change without removed elements that the list didn't have. Otherwise an undo would add them.
static QString effectiveListChange(const QString &change, const QString &before)
{
    const QStringList held = before.split(u',');
    QStringList elements = change.split(u',');
    elements.removeIf([&held](const QString &element) { return element.startsWith(u'-') && !held.contains(element.mid(1)); });
    return elements.join(u',');
}

/// Returns the text for a layer's row. Local layers contain only options that the user has changed there. In a change
/// of such a layer, an empty text means that it doesn't have the option.
static QString heldText(const OptionDefinition &option, const OptionList &list, int layer)
{
    return layer == SettingsLayer::mainID || option.flags & OptionIsList || list.contains(option.id, option.owner) ? optionText(option, list) : QString();
}

static void writeLayerRows(SettingsRowWriter &rows, const SettingsLayer &layer, const SettingsLayer *before, bool isChange,
                           bool replacesLists)
{
    const int id = layer.id;
    if (layer.options) {
        const OptionList *old = before && before->options ? &*before->options : nullptr;
        for (const OptionDefinition *held : heldOptions(*layer.options)) {
            const OptionDefinition &option = *held;
            if (old && (id == SettingsLayer::mainID || old->contains(option.id, option.owner)) && sameOptionValue(option, *layer.options, *old))
                continue;
            const QString oldText = old ? heldText(option, *old, id) : QString();
            QString text = optionText(option, *layer.options);
            if (option.flags & OptionIsList && replacesLists)
                text = asListChange(text, oldText);
            else if (option.flags & OptionIsList && old)
                text = effectiveListChange(text, oldText);
            rows.addOption(id, option, *layer.options, text, oldText);
        }
    }
    if (layer.removedOptions && before && before->options) {
        // Rows can't remove an option from the main layer. Its default value has the same effect.
        for (const OptionDefinition *held : heldOptions(*layer.removedOptions)) {
            const OptionDefinition &option = *held;
            if (!before->options->contains(option.id, option.owner))
                continue;
            const QString oldText = optionText(option, *before->options), text = heldText(option, OptionList(), id);
            if (text != oldText)
                rows.addOption(id, option, *before->options, option.flags & OptionIsList ? asListChange(text, oldText) : text, oldText);
        }
    }

    // In a comparison with another layer, an unset position, name or enabled flag means that it doesn't change.
    if (!before)
        rows.add(id, layerIDRow, QString::number(id), QString::number(id));
    if (!before || (layer.position >= 0 && layer.position != before->position))
        rows.add(id, layerPositionRow, QString::number(layer.position), QString::number((before ? *before : layer).position));
    if (!before || (!layer.name.isEmpty() && layer.name != before->name))
        rows.add(id, layerNameRow, layer.name, (before ? *before : layer).name);
    if (!before || (!layer.keepsEnabled && layer.enabled() != before->enabled()))
        rows.add(id, layerEnabledRow, rowText(layer.enabled()), rowText((before ? *before : layer).enabled()));
    if (!before && isChange)
        rows.add(id, newLayerRow, QString::number(id), QStringLiteral("-1"));

    for (const SettingsRegion *region : layer.regionsByPos()) {
        const SettingsRegion *old = before ? before->regionsByID.byID(region->id) : nullptr;
        if (old == region)
            continue;
        if (old && old->type() != region->type()) {
            rows.add(id, regionRowName(*old), QString(), old->toString());
            old = nullptr;
        }
        const QString text = region->toString();
        const QString oldText = old ? old->toString() : QString();
        if (text != oldText)
            rows.add(id, regionRowName(*region), text, oldText);
    }
    for (const int deleted : layer.delRegions) {
        const SettingsRegion *old = before ? before->regionsByID.byID(deleted) : nullptr;
        if (old && !layer.regionsByID.contains(deleted))
            rows.add(id, regionRowName(*old), QString(), old->toString());
    }
}

static void writeDeletedLayerRows(SettingsRowWriter &rows, int id, const SettingsLayer &layer)
{
    for (const OptionDefinition *option : heldOptions(*layer.options))
        rows.addOption(id, *option, *layer.options, std::nullopt, optionText(*option, *layer.options));
    rows.add(id, layerIDRow, QString(), QString::number(layer.id));
    rows.add(id, layerPositionRow, QString(), QString::number(layer.position));
    rows.add(id, layerNameRow, QString(), layer.name);
    rows.add(id, layerEnabledRow, QString(), rowText(layer.enabled()));
    for (const SettingsRegion *region : layer.regionsByPos())
        rows.add(id, regionRowName(*region), QString(), region->toString());
}

bool Settings::toSettingsItems(QMultiMap<int, NewSettingsItem> &rows, DbID settings, bool writeCurLayer,
                               const Settings *reference) const
{
    SettingsRowWriter writer(rows, settings.id);
    for (const auto &[id, layer] : layersByID)
        writeLayerRows(writer, layer, reference && !writer.replaces() ? reference->layerByID(id) : nullptr, reference, replacesLists);
    for (const int id : delLayers) {
        const SettingsLayer *deleted = reference ? reference->layerByID(id) : nullptr;
        if (deleted && deleted->options)
            writeDeletedLayerRows(writer, id, *deleted);
    }

    const bool sameCurrent = reference && reference->curLayer == curLayer;
    if (!sameCurrent && (curLayer != -1 || writeCurLayer))
        writer.add(-1, currentLayerRow, QString::number(curLayer), reference ? QString::number(reference->curLayer) : QString());
    writer.add(-1, versionRow, QString::number(currentVersion), QString::number(currentVersion));
    writer.add(-1, transformRow, rowText(respectsTransform), rowText(respectsTransform));
    return true;
}

/// Returns a list element for the change that undoes the row: an added element is removed, and a removed one added.
static QString undoneElement(const NewSettingsItem &row)
{
    if (!row.oldValue.isEmpty() || row.value.isEmpty())
        return row.oldValue;
    return row.value.startsWith(u'-') ? row.value.mid(1) : u'-' + row.value;
}

bool SettingsLayer::fromSettingsItems(const QList<NewSettingsItem> &rows, bool fromDefaults, bool newValues)
{
    if (!options)
        options = fromDefaults ? OptionList::factoryDefaults() : OptionList();
    const bool isWhole = std::ranges::any_of(rows, [](const NewSettingsItem &row) { return row.name == layerIDRow; });
    QMap<QString, QString> regionTexts;
    for (const NewSettingsItem &row : rows) {
        const QString &value = newValues ? row.value : row.oldValue;
        if (!row.name.startsWith(u'-')) {
            const OptionKey key = OptionKey::fromName(*options->table(), row.name);
            const OptionDefinition *option = key.id < 0 ? nullptr : options->table()->definition(key.id, key.owner);
            const bool list = option && option->flags & OptionIsList;
            if (option && !list && !isWhole && row.layer > mainID && value.isEmpty()) {
                if (!removedOptions)
                    removedOptions.emplace();
                removedOptions->add(option->id, option->owner);
            } else {
                options->addOptionRow(row.name, list && !newValues ? undoneElement(row) : value);
            }
        } else if (row.name == layerIDRow && !value.isEmpty()) {
            id = value.toInt();
        } else if (row.name == layerPositionRow && !value.isEmpty()) {
            position = value.toInt();
        } else if (row.name == layerNameRow) {
            name = value;
        } else if (row.name == layerEnabledRow) {
            m_enabled = !value.isEmpty() && value != u'0' && value.compare(QLatin1String("false"), Qt::CaseInsensitive) != 0;
            keepsEnabled = false;
        } else if (row.name.startsWith(regionRow) && !value.isEmpty()) {
            regionTexts[row.name] = value;
        } else if (row.name.startsWith(regionRow)) {
            bool isNumber = false;
            const int region = row.name.section(u'-', 2, 2).toInt(&isNumber);
            if (isNumber)
                delRegions.append(region);
        }
    }
    if (id == -1 && !rows.isEmpty())
        id = rows.first().layer;

    const bool inverts = options->get(Options::invertRegions);
    for (const auto &[rowName, text] : regionTexts.asKeyValueRange()) {
        if (std::unique_ptr<SettingsRegion> region = SettingsRegion::create(rowName.section(u'-', -1))) {
            region->fromString(text);
            region->setInvertsAlpha(inverts);
            addRegion(std::move(region));
        }
    }
    return true;
}

bool Settings::fromSettingsItems(const QMultiMap<int, NewSettingsItem> &rows, DbID, bool complete, bool newValues)
{
    settingsVersion = currentVersion;
    respectsTransform = false;
    for (const int key : rows.uniqueKeys()) {
        // QMultiMap returns the rows of a key in reverse order, but lists should keep theirs.
        QList<NewSettingsItem> layerRows = rows.values(key);
        std::ranges::reverse(layerRows);

        if (key < 0) {
            for (const NewSettingsItem &row : layerRows) {
                const QString &value = newValues ? row.value : row.oldValue;
                if (row.name == currentLayerRow)
                    curLayer = value.isEmpty() ? -1 : value.toInt();
                else if (row.name == versionRow)
                    settingsVersion = row.value.toInt();
                else if (row.name == transformRow)
                    respectsTransform = boolFromText(row.value);
            }
            continue;
        }

        // On one side of the change, the layer doesn't exist.
        const bool isAbsent = std::ranges::any_of(layerRows, [&](const NewSettingsItem &row) {
            return (row.name == newLayerRow && !newValues)
                || (key > 0 && row.name == layerIDRow && (newValues ? row.value : row.oldValue).isEmpty());
        });
        if (isAbsent) {
            delLayers.append(key);
            continue;
        }

        SettingsLayer layer;
        layer.keepsEnabled = !complete;
        layer.curRegion = complete ? 0 : -1;
        layer.fromSettingsItems(layerRows, key == SettingsLayer::mainID && complete, newValues);
        if (layersByID.contains(layer.id))
            layer.id = layersByID.nextID();
        if (layer.position < 0 && layer.id == SettingsLayer::mainID)
            layer.position = 0;
        if (complete || layer.position >= 0)
            layer.position = freePosition(layer);
        // An empty name is kept, too.
        const auto isName = [](const NewSettingsItem &row) { return row.name == layerNameRow; };
        if (complete && layer.position > 0 && std::ranges::none_of(layerRows, isName))
            layer.name = layer.shownName();
        const int id = layer.id;
        layersByID.insert_or_assign(id, std::move(layer));
    }
    if (complete && !mainLayer()) // its rows are lost, or came from a damaged sidecar
        addMainLayer(OptionList::factoryDefaults());
    if (complete)
        repairCurrentLayer();
    return true;
}
