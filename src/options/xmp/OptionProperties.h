// An option list in the program's own XMP namespace: one simple property for each value it holds.
#pragma once

#include <QHash>
#include <QList>
#include <QString>

class BaseOptionList;
class XmpPacket;

/// A property of a plug-in that isn't loaded, kept so that rewriting a sidecar doesn't lose it.
struct CarriedOption
{
    QString name; ///< with its prefix, as the packet gave it
    QString value;
};
using CarriedOptions = QList<CarriedOption>;
using CarriedByLayer = QHash<int, CarriedOptions>;

/// `path` ends in "/".
void exportXMP(const BaseOptionList &list, XmpPacket &packet, const QByteArray &path, const QByteArray &ns,
               const CarriedOptions &carried = {});
/// The list holds nothing else afterwards. `carried` receives the properties of plug-ins that aren't loaded.
void importXMP(BaseOptionList &list, const XmpPacket &packet, const QByteArray &path, const QByteArray &ns, int settingsVersion,
               CarriedOptions *carried = nullptr);
