#pragma once

#include <QString>

#include <optional>

class BaseOptionList;

/// Returns the option's node in the metadata browser's tree, even if the list lacks the option. Empty if it has none.
QString getMetaName(const BaseOptionList &list, int id, int owner);
/// Returns the type of a list option's entries in that tree. Empty for other options.
QString getMetaType(const BaseOptionList &list, int id, int owner);

/// The path and type by which the metadata browser files a value.
struct BrowseEntry
{
    QString path;
    const char *type;

    // `id`: a built-in option. `prefix`: the start of the path; if it is empty, dates and texts are filed under a
    // default path. Returns nothing if the list lacks the option or its value is blank.
    static std::optional<BrowseEntry> ofDate(const BaseOptionList &list, int id, const QString &prefix);
    static std::optional<BrowseEntry> ofInteger(const BaseOptionList &list, int id, const QString &prefix);
    static std::optional<BrowseEntry> ofRational(const BaseOptionList &list, int id, const QString &prefix);
    static std::optional<BrowseEntry> ofString(const BaseOptionList &list, int id, const QString &prefix,
                                               const QString &valueLabel);
};
