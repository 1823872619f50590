// Files of the program's earlier generation, and settings files.
#pragma once

#include "core/xmp/XmpPacket.h"

#include <QKeySequence>
#include <QString>
#include <QStringList>
#include <QVariant>

#include <optional>

namespace zoltri {

/// An option's value as a ".zol" sidecar holds it: an int or a text.
struct LegacyValue
{
    int option;
    QVariant value;
};

/// What an old sidecar says; nothing when it cannot be read.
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

/// The namespace of settings files and its property that holds a version's settings.
QByteArray settingsNamespace();
/// The packet of a settings file; nothing when there is none or it holds no settings.
std::optional<XmpPacket> readSettingsFile(const QString &path);
/// Says in the log why settings could not be taken from a packet.
void logSettingsError(const QString &path, const XmpError *error);

/// Reads a settings file, such as the defaults or those applied on import.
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

/// Brings a keyword list into the one form that is stored: no blanks beside "," and ";", no empty items.
QString trimKeywordList(const QString &keywords);

/// Reads a saved work queue: its name, shortcut and files, which are appended.
bool readZ4WorkQueue(const QString &path, QStringList &files, QString &name, QKeySequence &shortcut);
