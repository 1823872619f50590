#include "Commands/settings/ToolEdits.h"

#include "Commands/settings/ToolPhoto.h"
#include "lens/LensDB.h"
#include "options/list/OptionNames.h"
#include "settings/files/DefaultSettings.h"
#include "settings/model/ChosenSettings.h"

OptionList ToolEdits::fromValues(const QVariantMap &values)
{
    OptionList options;
    for (const auto &[name, value] : values.asKeyValueRange())
        if (const OptionDefinition *const option = findOption(name))
            options.setValue(option->id, option->owner, option->type == OptionTable::IntOption ? QVariant(qRound(value.toDouble())) : value);
    return options;
}

const OptionDefinition *ToolEdits::findOption(const QString &name)
{
    const OptionKey key = OptionKey::fromName(*OptionList::s_table, name);
    return key.id < 0 ? nullptr : OptionList::s_table->definition(key.id, key.owner);
}

QString ToolEdits::textOf(const OptionList &options, const OptionDefinition &option)
{
    bool found = false;
    const QVariant value = options.getValue(option.id, option.owner, found);
    if (option.type == OptionTable::DoubleOption)
        return QString::number(value.toDouble(), 'g', 6);
    return option.type == OptionTable::VariantOption ? myVarToString(value) : value.toString();
}

QStringList ToolEdits::withCompanions(const QStringList &options)
{
    QStringList all = options;
    for (const QStringList &group : companions())
        if (std::ranges::any_of(group, [&](const QString &option) { return options.contains(option); }))
            all += group;
    all.removeDuplicates();
    return all;
}

OptionList ToolEdits::defaults(const QString &file)
{
    auto settings = Settings::withMainLayer();
    if (defaultsExists(file) && loadDefaults(&settings, file) != 0)
        settings = Settings::withMainLayer();
    settings.mergeWithDefaults();
    return *settings.mainLayer()->options;
}

OptionList ToolEdits::afterReset(ToolPhoto &photo)
{
    QMap<DbID, BString> files;
    OptionList options = defaults(ResetAllSettingsNames({photo.id}, files) ? files.value(photo.id) : BString());
    if (const std::shared_ptr<const ExifList> exif = photo.exif(); exif && lensDB)
        lensDB->getSettingsFromEXIF(*exif, options, true);
    photo.adapt(options);
    return options;
}
