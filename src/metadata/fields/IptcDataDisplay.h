#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QStringList>
#include <QVariant>

class BaseOptionList;
class OptionList;
struct OptionDefinition;
class VersionAsset;

/// The metadata fields that people see and edit: those that a version's settings hold, those of the photo's file, and names of files.
/// Each is known by the name under which it is stored.
///
///     for (const QString &field : IptcDataDisplay::properties())
///         print(IptcDataDisplay::getDisplayName(field), IptcDataDisplay::getDisplayValue(field, version));
class IptcDataDisplay
{
public:
    /// What a field is edited with.
    enum ControlType { Label, SingleLine, MultiLine, DateTime, Combo, Rating, LabelControl, TagControl, Keyword };

    /// All fields: of the settings, of the file, then the others.
    static const QStringList &properties();
    // Empty for a name that no field has
    static QString getDisplayName(const QString &name);
    static QString getGroupName(const QString &name);
    /// "IPTC:Title", as lists show a field.
    static QString getFullName(const QString &name);
    /// False, with a label that can't be edited, if there is no such field.
    static bool getControlType(const QString &name, ControlType &type, bool &readOnly);

    // What a version has there, for people and as it is stored. A worker's run waits for what isn't loaded; the GUI thread never
    // does: see LoadedMetadata.
    static QString getDisplayValue(const QString &name, const AssetPtr<VersionAsset> &version);
    static QString getUnModulatedDisplayValue(const QString &name, const AssetPtr<VersionAsset> &version);

    /// What the list itself holds; invalid if it holds nothing there.
    static QVariant variantValue(const BaseOptionList *list, const QString &name);
    /// Takes what the user has entered.
    static void setOptionListValue(OptionList *list, const QString &name, const QVariant &value);

    /// What people read of the values that the field has in a catalog, the most frequent first. For workers, as it reads many rows.
    static QStringList autoCompleteList(const QString &name, DbIndex catalog);

private:
    enum Source { Settings, File, Others };
    static Source sourceOf(const QString &name);
    static const OptionDefinition *definitionOf(const QString &name);
    static QVariant storedValue(const QString &name, const AssetPtr<VersionAsset> &version);
};
