#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QStringList>
#include <QVariant>

class BaseOptionList;
class OptionList;
struct OptionDefinition;
class VersionAsset;

/// The metadata fields that users see and edit: those in a version's settings, those of the photo's file, and file
/// names. Each field is identified by its stored name.
///
///     for (const QString &field : IptcDataDisplay::properties())
///         print(IptcDataDisplay::getDisplayName(field), IptcDataDisplay::getDisplayValue(field, version));
class IptcDataDisplay
{
public:
    /// The control for editing a field.
    enum ControlType { Label, SingleLine, MultiLine, DateTime, Combo, Rating, LabelControl, TagControl, Keyword };

    /// Returns all fields: those of the settings, those of the file, then the others.
    static const QStringList &properties();
    // Empty if no field has this name
    static QString getDisplayName(const QString &name);
    static QString getGroupName(const QString &name);
    /// Returns the name for lists, such as "IPTC:Title".
    static QString getFullName(const QString &name);
    /// Returns false if there is no such field. `type` is then Label, and `readOnly` true.
    static bool getControlType(const QString &name, ControlType &type, bool &readOnly);

    // The value that a version has, as text for users or as it is stored. In a worker's run, these functions wait until
    // the data is loaded. On the GUI thread, they never wait: see LoadedMetadata.
    static QString getDisplayValue(const QString &name, const AssetPtr<VersionAsset> &version);
    static QString getUnModulatedDisplayValue(const QString &name, const AssetPtr<VersionAsset> &version);

    /// Returns the value in this list. Invalid if the list has none.
    static QVariant variantValue(const BaseOptionList *list, const QString &name);
    /// Stores a value that the user has entered.
    static void setOptionListValue(OptionList *list, const QString &name, const QVariant &value);

    /// Returns the texts of all values that a field has in a catalog, the most frequent first. Call it on a worker, as
    /// it reads many rows.
    static QStringList autoCompleteList(const QString &name, DbIndex catalog);

private:
    enum Source { Settings, File, Others };
    static Source sourceOf(const QString &name);
    static const OptionDefinition *definitionOf(const QString &name);
    static QVariant storedValue(const QString &name, const AssetPtr<VersionAsset> &version);
};
