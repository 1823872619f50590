#pragma once

#include <QString>

/// The form of a tool.
struct SettingsFile
{
    QString path;
    QString folder; ///< below that of all forms
    QString name;   ///< of the tool, never translated
    QString plugin; ///< whose options it edits; empty for the program's own
};
