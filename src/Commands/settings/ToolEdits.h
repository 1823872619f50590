#pragma once

#include "options/list/OptionList.h"

#include <QVariantMap>

class ToolPhoto;

/// Edits of options that are given by their names in catalogs.
namespace ToolEdits {

OptionList fromValues(const QVariantMap &values);
/// Null if there is no such option.
const OptionDefinition *findOption(const QString &name);
/// Returns a text that is the same for values which users regard as equal.
QString textOf(const OptionList &options, const OptionDefinition &option);

/// Adds the options that can only be reset together with these.
QStringList withCompanions(const QStringList &options);
/// Returns all options with the values of a user's file, or with factory defaults if `file` can't be read.
OptionList defaults(const QString &file);
/// Returns all options of a photo after a reset: from the user's file for such photos, or else the factory defaults,
/// with the lens of the photo. Call it on a worker only.
OptionList afterReset(ToolPhoto &photo);

}
