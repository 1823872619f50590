#include "core/props/StoredProperty.h"

#include <QMetaEnum>
#include <QObject>

QList<StoredProperty> StoredProperty::of(const QObject *object)
{
    QList<StoredProperty> all;
    const QMetaObject *meta = object->metaObject();
    for (int i = 0; i < meta->propertyCount(); ++i) {
        StoredProperty stored;
        stored.m_property = meta->property(i);
        if (!stored.m_property.isStored())
            continue;
        stored.m_value = stored.m_property.read(object);
        all += stored;
    }
    return all;
}

StoredProperty::Kind StoredProperty::kind() const
{
    if (!m_value.isValid())
        return Invalid;
    // Every list of texts also "converts" to a text: ask for it first.
    if (m_value.typeId() == QMetaType::QStringList)
        return TextList;
    return m_property.isEnumType() || m_value.canConvert<QString>() ? Text : Unsupported;
}

QString StoredProperty::text() const
{
    return m_property.isEnumType() ? QString::fromUtf8(m_property.enumerator().valueToKey(m_value.toInt()))
                                   : m_value.toString();
}

bool StoredProperty::setText(QObject *object, const QString &text) const
{
    return m_property.write(object, m_property.isEnumType()
                                        ? QVariant(m_property.enumerator().keyToValue(text.toUtf8().constData()))
                                        : QVariant(text));
}
