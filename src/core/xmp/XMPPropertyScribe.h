#pragma once

#include "core/xmp/XmpPacket.h"

#include <QMetaProperty>
#include <QObject>
#include <QStringList>

/// Writes the stored properties of an object to an XMP packet, in a namespace of the program, and reads them again.
class CXMPPropertyScribe : public QObject
{
    Q_OBJECT
public:
    /// An empty prefix means that the name is used as the prefix.
    CXMPPropertyScribe(const QString &name, const QString &prefix);

    /// These functions continue after a property that fails, but then return false.
    bool exportXMP(QObject *object, XmpPacket &packet);
    bool importXMP(QObject *object, XmpPacket &packet);
    bool exportStringList(QObject *object, XmpPacket &packet, const QMetaProperty &property, const QStringList &list);
    bool importStringList(QObject *object, XmpPacket &packet, const QMetaProperty &property);

private:
    QByteArray m_uri;
    QString m_name;
    QByteArray m_prefix;
};
