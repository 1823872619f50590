#pragma once

#include <QString>

/// The form of a tool.
struct SettingsFile
{
    QString path;
    QString folder; ///< relative to the folder of all forms
    QString name;   ///< the tool's untranslated name
    QString plugin; ///< the plug-in whose options the tool edits; empty for the program's own
};
