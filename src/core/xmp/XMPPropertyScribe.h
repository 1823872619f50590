#pragma once

#include "core/xmp/XmpPacket.h"

#include <QMetaProperty>
#include <QObject>
#include <QStringList>

/// Stores an object's stored properties in an XMP packet, in a namespace of the program's own, and reads them back.
class CXMPPropertyScribe : public QObject
{
    Q_OBJECT
public:
    /// Without a prefix, the name serves as one.
    CXMPPropertyScribe(const QString &name, const QString &prefix);

    /// Both go on after a property that fails and then return false.
    bool exportXMP(QObject *object, XmpPacket &packet);
    bool importXMP(QObject *object, XmpPacket &packet);
    bool exportStringList(QObject *object, XmpPacket &packet, const QMetaProperty &property, const QStringList &list);
    bool importStringList(QObject *object, XmpPacket &packet, const QMetaProperty &property);

private:
    QByteArray m_uri;
    QString m_name;
    QByteArray m_prefix;
};
