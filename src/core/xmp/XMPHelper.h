#pragma once

#include "core/xmp/XmpPacket.h"

#include <QVariant>

/// A packet of simple named values in one namespace. Register the namespace and set `nameSpace` before you use any
/// value. If a value is missing, read() returns false and leaves the output unchanged. A text that isn't a number is
/// read as 0.
class XMPHelper : public XmpPacket
{
public:
    using XmpPacket::XmpPacket;
    virtual ~XMPHelper() = default;

    QByteArray nameSpace;

    void write(const QString &name, const QVariant &value) { set(nameSpace, name.toUtf8(), value.toString()); }

    bool read(const QString &name, float &value) const { return convert(name, value, [](const QString &t) { return t.toFloat(); }); }
    bool read(const QString &name, unsigned long long &value) const { return convert(name, value, [](const QString &t) { return t.toULongLong(); }); }
    bool read(const QString &name, int &value) const { return convert(name, value, [](const QString &t) { return t.toInt(); }); }
    bool read(const QString &name, bool &value) const
    {
        return convert(name, value, [](const QString &t) { return t.contains(QLatin1String("true"), Qt::CaseInsensitive); });
    }
    bool read(const QString &name, QString &value) const { return convert(name, value, [](const QString &t) { return t; }); }

private:
    template <typename T, typename Convert>
    bool convert(const QString &name, T &value, Convert from) const
    {
        const std::optional<QString> text = get(nameSpace, name.toUtf8());
        if (text)
            value = from(*text);
        return text.has_value();
    }
};
