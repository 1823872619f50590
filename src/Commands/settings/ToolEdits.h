#pragma once

#include "options/list/OptionList.h"

#include <QVariantMap>

class ToolPhoto;

/// Edits by the names that catalogs have for options.
namespace ToolEdits {

OptionList fromValues(const QVariantMap &values);
/// Null if there is none.
const OptionDefinition *findOption(const QString &name);
/// Equal for what users take for the same value.
QString textOf(const OptionList &options, const OptionDefinition &option);

/// Options that are only reset together.
QStringList withCompanions(const QStringList &options);
/// All options as a file of the user's has them, or else the factory.
OptionList defaults(const QString &file);
/// All options of a photo after a reset: the user's own file for such photos, or else the factory's, with the lens that it was taken
/// with. Only on a worker.
OptionList afterReset(ToolPhoto &photo);

}
