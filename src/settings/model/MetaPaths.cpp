#include "catalog/tables/OptionBrowseRows.h"
#include "options/list/HeldOptions.h"
#include "options/transfer/BrowseEntry.h"
#include "settings/model/Settings.h"

// Calls `callback` for each option that a layer contains and that has one of the flags.
template<class Callback> static void forOptions(const Settings &settings, unsigned flags, Callback callback)
{
    for (const SettingsLayer *layer : settings.layersByPos()) {
        if (!layer->options)
            continue;
        for (const OptionDefinition *option : heldOptions(*layer->options))
            if (option->flags & flags)
                callback(*option, *layer->options);
    }
}

QString Settings::multiMetaTypes() const
{
    QStringList types;
    forOptions(*this, OptionIsList, [&](const OptionDefinition &option, const OptionList &list) {
        types << u'\'' + getMetaType(list, option.id, option.owner) + u'\'';
    });
    return types.join(u',');
}

static void addAncestors(QMap<QString, MetaChildItem> &paths, MetaChildItem node, const QString &path)
{
    node.implied = true;
    for (qsizetype end = path.lastIndexOf(u';'); end > 0; end = path.lastIndexOf(u';', end - 1)) {
        node.name = path.left(end);
        paths[node.name] = node;
    }
}

/// Returns the levels of the date tree: "2024-05-01 10:30:00" is filed under 2024, 05, 01 and 10.
static QString dateLevels(const QString &date)
{
    QString levels = date.left(13).replace(u'-', u';');
    if (levels.size() > 10)
        levels[10] = u';';
    return levels;
}

void Settings::metaPaths(QMap<QString, MetaChildItem> &paths, bool withParents) const
{
    forOptions(*this, OptionIsBrowsable, [&](const OptionDefinition &option, const OptionList &list) {
        const MetaChildItem node = getMetaItem(list, option.id, option.owner);
        if (node.name.isEmpty())
            return;
        const bool isDate = option.owner == 0 && (option.name == u"Date" || option.name == u"DigitizedDateTime");
        if (!isDate && !(option.flags & OptionIsList)) {
            paths[node.name] = node;
            if (withParents)
                addAncestors(paths, node, node.name);
            return;
        }
        bool found = false;
        const QString value = list.getString(option.id, option.owner, found);
        if (value.isEmpty())
            return;
        paths[node.name] = node;
        for (const QString &element : (isDate ? dateLevels(value) : value).split(u','))
            addAncestors(paths, node, node.name + u';' + element);
    });
}
