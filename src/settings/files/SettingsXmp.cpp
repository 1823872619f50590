// Settings in XMP packets. Sidecars, the clipboard, default settings, copy sets and presets use the same format.
#include "core/xmp/XmpPacket.h"
#include "options/list/HeldOptions.h"
#include "options/values/ValueText.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/model/Settings.h"

static const QByteArray packetPath = "zol:settings/";

static QString xmpText(bool value) { return value ? QStringLiteral("True") : QStringLiteral("False"); }

static void logXmpError(const char *operation, const XmpError &error)
{
    qDebug("%s:  XMP Error: %d, %s", operation, error.id(), error.what());
}

static std::optional<int> xmpNumber(const XmpPacket &packet, const QByteArray &ns, const QByteArray &path)
{
    bool isNumber = false;
    const int number = packet.get(ns, path).value_or(QString()).toInt(&isNumber);
    return isNumber ? std::optional(number) : std::nullopt;
}

bool Settings::exportXMP(XmpPacket &packet, const QByteArray &path, const QByteArray &ns, const CarriedByLayer &carried) const
{
    const XmpPacket::Turn turn;
    packet.set(ns, path + "zset:settingsVersion", QString::number(currentVersion));
    packet.set(ns, path + "zset:respectsTransform", xmpText(respectsTransform));
    packet.set(ns, path + "zset:curLayer", QString::number(curLayer));
    for (const auto &[id, layer] : layersByID) {
        const QByteArray item = packet.appendStruct(ns, path + "zset:layers", XmpPacket::Sequence);
        layer.saveXMP(packet, item + '/', ns, carried.value(id));
    }
    return true;
}

bool SettingsLayer::saveXMP(XmpPacket &packet, const QByteArray &path, const QByteArray &ns, const CarriedOptions &carried) const
try {
    packet.make(ns, path + "zlay:options", XmpPacket::Struct);
    packet.set(ns, path + "zlay:layerId", QString::number(id));
    packet.set(ns, path + "zlay:layerPos", QString::number(position));
    packet.set(ns, path + "zlay:name", name);
    packet.set(ns, path + "zlay:enabled", xmpText(enabled()));
    for (const SettingsRegion *region : regionsByPos())
        region->saveXMP(packet, packet.appendStruct(ns, path + "zlay:regions", XmpPacket::Sequence) + '/', ns);
    if (options)
        exportXMP(*options, packet, path + "zlay:options/", ns, carried);
    return true;
} catch (const XmpError &error) {
    logXmpError("SettingsLayer::saveXMP", error);
    return false;
}

bool Settings::importXMP(const XmpPacket &packet, const QByteArray &path, const QByteArray &ns, CarriedByLayer *carried)
try {
    const XmpPacket::Turn turn;
    settingsVersion = xmpNumber(packet, ns, path + "zset:settingsVersion").value_or(0);
    respectsTransform = boolFromText(packet.get(ns, path + "zset:respectsTransform").value_or(QString()));
    if (!canRead(settingsVersion)) {
        qDebug("Error - Unable to load setting created with a later version of Zoltri.");
        auto defaults = OptionList::factoryDefaults();
        defaults.clearMetaData();
        addMainLayer(defaults);
        return true;
    }
    curLayer = xmpNumber(packet, ns, path + "zset:curLayer").value_or(curLayer);
    const int count = packet.count(ns, path + "zset:layers");
    for (int n = 1; n <= count; ++n) {
        SettingsLayer layer;
        CarriedOptions ofLayer;
        layer.loadXMP(packet, path + "zset:layers[" + QByteArray::number(n) + "]/", n == 1, ns, settingsVersion, &ofLayer);
        if (layer.id < 0)
            layer.id = layersByID.nextID();
        if (n > 1 && layersByID.contains(layer.id))
            continue; // the file is damaged; a second main layer would lack the metadata
        layer.position = freePosition(layer);
        const int id = layer.id;
        if (id == SettingsLayer::mainID && !layer.options)
            layer.options.emplace();
        if (carried)
            carried->insert(id, ofLayer);
        layersByID.insert_or_assign(id, std::move(layer));
    }
    repairCurrentLayer();
    return true;
} catch (const XmpError &error) {
    logXmpError("Settings::importXMP", error);
    return false;
}

bool SettingsLayer::loadXMP(const XmpPacket &packet, const QByteArray &path, bool first, const QByteArray &ns,
                            int settingsVersion, CarriedOptions *carried)
try {
    if (packet.has(ns, path + "zlay:options")) {
        options.emplace();
        importXMP(*options, packet, path + "zlay:options", ns, settingsVersion, carried);
        for (const OptionDefinition *option : heldOptions(*options))
            if (!first && option->flags & OptionNotLayered)
                options->clear(option->id, option->owner);
    }
    id = xmpNumber(packet, ns, path + "zlay:layerId").value_or(id);
    position = xmpNumber(packet, ns, path + "zlay:layerPos").value_or(position);
    const std::optional<QString> stored = packet.get(ns, path + "zlay:name");
    name = stored ? *stored : shownName();
    if (const std::optional<QString> text = packet.get(ns, path + "zlay:enabled"))
        setEnabled(boolFromText(*text));

    const bool inverts = options && options->get(Options::invertRegions);
    const int count = packet.count(ns, path + "zlay:regions");
    for (int n = 1; n <= count; ++n) {
        const QByteArray item = path + "zlay:regions[" + QByteArray::number(n) + "]/";
        const std::optional<QString> type = packet.get(ns, item + "zreg:type");
        if (!type)
            continue;
        std::unique_ptr<SettingsRegion> region = SettingsRegion::create(*type);
        if (!region)
            qDebug("Don't know how to create region of type : %s", qPrintable(*type));
        else if (region->loadXMP(packet, item, ns)) {
            region->setInvertsAlpha(inverts);
            addRegion(std::move(region));
        }
    }
    return true;
} catch (const XmpError &error) {
    logXmpError("SettingsLayer::loadXMP", error);
    return false;
}

bool Settings::writeToString(QString &text) const
{
    if (layersByID.empty())
        return false;
    const XmpPacket::Turn turn;
    registerXMP();
    XmpPacket packet;
    exportXMP(packet, packetPath, XmpNamespaces::topLevel.uri);
    text = QString::fromUtf8(packet.serialize());
    return true;
}

bool Settings::readFromString(const QString &text)
try {
    const XmpPacket::Turn turn;
    registerXMP();
    const XmpPacket packet(text.toUtf8());
    return packet.has(XmpNamespaces::topLevel.uri, "settings") && importXMP(packet, packetPath, XmpNamespaces::topLevel.uri);
} catch (const XmpError &error) {
    qDebug("Settings::readFromString() XMP error : %s", error.what());
    return false;
}
