#include "core/xmp/XMPPropertyScribe.h"

#include "core/props/StoredProperty.h"
#include "core/values/Namespaces.h"

#include <QDebug>

CXMPPropertyScribe::CXMPPropertyScribe(const QString &name, const QString &prefix)
    : m_uri(GLINTMARK_NAMESPACE_BASE + name.toUtf8() + "/1.0/"), m_name(name)
{
    m_prefix = XmpPacket::registerNamespace(m_uri, (prefix.isEmpty() ? name : prefix).toUtf8());
}

bool CXMPPropertyScribe::exportXMP(QObject *object, XmpPacket &packet)
{
    if (!object)
        return false;
    bool result = true;
    const QList<StoredProperty> properties = StoredProperty::of(object);
    try {
        const XmpPacket::Turn turn;
        for (const StoredProperty &stored : properties) {
            switch (stored.kind()) {
            case StoredProperty::Text:
                packet.set(m_uri, stored.name(), stored.text());
                break;
            case StoredProperty::TextList:
                result &= exportStringList(object, packet, stored.property(), stored.value().toStringList());
                break;
            case StoredProperty::Invalid:
            case StoredProperty::Unsupported:
                stored.logSkipped("XMPPropertyScribe", "exportXMP");
                result = false;
                break;
            }
        }
    } catch (const XmpError &error) {
        qDebug() << "CXMPPropertyScribe::exportXMP:  XMP Error: " << error.id() << ", " << error.what();
        return false;
    }
    return result;
}

bool CXMPPropertyScribe::exportStringList(QObject *, XmpPacket &packet, const QMetaProperty &property,
                                          const QStringList &list)
{
    try {
        for (const QString &text : list)
            packet.append(m_uri, property.name(), text, XmpPacket::Sequence);
    } catch (const XmpError &error) {
        qDebug() << "XMPPropertyScribe exportStringList Error:  XMP Error: " << error.id() << ", " << error.what();
        return false;
    }
    return true;
}

bool CXMPPropertyScribe::importXMP(QObject *object, XmpPacket &packet)
{
    if (!object)
        return false;
    bool result = true;
    try {
        for (const StoredProperty &stored : StoredProperty::of(object)) {
            switch (stored.kind()) {
            case StoredProperty::Text: {
                const std::optional<QString> text = packet.get(m_uri, stored.name());
                if (!text)
                    qDebug() << "XMPPropertyScribe importXMP Error:  Error getting property '" << stored.name() << "'";
                else if (!stored.setText(object, *text))
                    qDebug() << "XMPPropertyScribe importXMP Error:  Could not set property '" << stored.name() << "'";
                else
                    break;
                result = false;
                break;
            }
            case StoredProperty::TextList:
                result &= importStringList(object, packet, stored.property());
                break;
            case StoredProperty::Invalid:
            case StoredProperty::Unsupported:
                stored.logSkipped("XMPPropertyScribe", "importXMP");
                result = false;
                break;
            }
        }
    } catch (const XmpError &error) {
        qDebug() << "CXMPPropertyScribe::importXMP:  XMP Error: " << error.id() << ", " << error.what();
        return false;
    }
    return result;
}

bool CXMPPropertyScribe::importStringList(QObject *object, XmpPacket &packet, const QMetaProperty &property)
{
    try {
        if (property.write(object, packet.items(m_uri, property.name())))
            return true;
        qDebug() << "XMPPropertyScribe importStringList Error:  Could not set property '" << property.name() << "'";
    } catch (const XmpError &error) {
        qDebug() << "XMPPropertyScribe importStringList Error:  XMP Error: " << error.id() << ", " << error.what();
    }
    return false;
}
