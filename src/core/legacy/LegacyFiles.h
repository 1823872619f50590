// Files of the previous generation of the program, and settings files.
#pragma once

#include "core/xmp/XmpPacket.h"

#include <QKeySequence>
#include <QString>
#include <QStringList>
#include <QVariant>

#include <optional>

namespace zoltri {

/// The value of an option in a ".zol" sidecar: an int or a text.
struct LegacyValue
{
    int option;
    QVariant value;
};

/// Returns the content of an old sidecar, or nothing if it can't be read.
std::optional<QList<LegacyValue>> readZolFile(const QString &path);

/// Reads an old sidecar into an option list.
template <typename OptionList>
bool loadZolFile(const QString &path, OptionList *options)
{
    if (!options) {
        qDebug("No optionlist passed into loadZolFile");
        return false;
    }
    const auto values = readZolFile(path);
    for (const LegacyValue &found : values.value_or(QList<LegacyValue>())) {
        if (found.value.typeId() == QMetaType::Int)
            options->setInt(found.option, 0, found.value.toInt(), false);
        else
            options->setString(found.option, 0, found.value.toString(), false);
    }
    return values.has_value();
}

/// Returns the URI of the XMP namespace in which settings are stored.
QByteArray settingsNamespace();
/// Returns the packet of a settings file, or nothing if there is no file or no settings in it.
std::optional<XmpPacket> readSettingsFile(const QString &path);
/// Logs why settings couldn't be read from a packet.
void logSettingsError(const QString &path, const XmpError *error);

/// Reads a settings file, such as the defaults or the settings to apply on import.
template <typename Settings>
bool loadSettings(const QString &path, Settings *settings)
{
    if (!settings) {
        qDebug("No settings passed into loadSettings");
        return false;
    }
    std::optional<XmpPacket> packet = readSettingsFile(path);
    if (!packet)
        return false;
    const QByteArray uri = settingsNamespace();
    try {
        return settings->importXMP(*packet, XmpPacket::prefixOf(uri) + ":settings/", uri);
    } catch (const XmpError &error) {
        logSettingsError(path, &error);
    } catch (...) {
        logSettingsError(path, nullptr);
    }
    return false;
}

}

/// Returns a keyword list in its stored form: without spaces beside "," and ";", and without empty items.
QString trimKeywordList(const QString &keywords);

/// Reads a saved work queue: its name, its shortcut, and its files, which are appended to `files`.
bool readZ4WorkQueue(const QString &path, QStringList &files, QString &name, QKeySequence &shortcut);
