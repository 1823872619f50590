// An option list in the program's own XMP namespace: one simple property per option.
#pragma once

#include <QHash>
#include <QList>
#include <QString>

class BaseOptionList;
class XmpPacket;

/// A property of a plug-in that isn't loaded. Kept so that it isn't lost when a sidecar is rewritten.
struct CarriedOption
{
    QString name; ///< with its prefix, as in the packet
    QString value;
};
using CarriedOptions = QList<CarriedOption>;
using CarriedByLayer = QHash<int, CarriedOptions>;

/// `path` ends in "/".
void exportXMP(const BaseOptionList &list, XmpPacket &packet, const QByteArray &path, const QByteArray &ns,
               const CarriedOptions &carried = {});
/// Removes all other options from the list. `carried` receives the properties of plug-ins that aren't loaded.
void importXMP(BaseOptionList &list, const XmpPacket &packet, const QByteArray &path, const QByteArray &ns, int settingsVersion,
               CarriedOptions *carried = nullptr);
