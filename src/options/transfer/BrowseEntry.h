#pragma once

#include <QString>

#include <optional>

class BaseOptionList;

/// The node of the metadata browser's tree that an option has, whatever the list holds. Empty if it has none.
QString getMetaName(const BaseOptionList &list, int id, int owner);
/// The kind of a list option's entries there; empty for others.
QString getMetaType(const BaseOptionList &list, int id, int owner);

/// The path and kind under which the metadata browser files a value.
struct BrowseEntry
{
    QString path;
    const char *type;

    // Of the built-in option `id`, below the prefix. Nothing when the list doesn't hold it or it is blank. Dates and
    // texts have a place of their own where the prefix is empty.
    static std::optional<BrowseEntry> ofDate(const BaseOptionList &list, int id, const QString &prefix);
    static std::optional<BrowseEntry> ofInteger(const BaseOptionList &list, int id, const QString &prefix);
    static std::optional<BrowseEntry> ofRational(const BaseOptionList &list, int id, const QString &prefix);
    static std::optional<BrowseEntry> ofString(const BaseOptionList &list, int id, const QString &prefix,
                                               const QString &valueLabel);
};
