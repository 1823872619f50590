/*
 * Takes a snapshot of an object's stored properties and converts their values to text and back.
 * of() reads each value once, kind() tells whether it can be written as a text or as a list of
 * texts, and text() formats it. setText() writes to the object only, so the snapshot keeps the old
 * value.
 */
#include "core/props/StoredProperty.h"

#include <QDebug>
#include <QFont>
#include <QMetaEnum>
#include <QObject>

QList<StoredProperty> StoredProperty::of(const QObject *object)
{
    QList<StoredProperty> all;
    const QMetaObject *meta = object->metaObject();
    for (int i = 0; i < meta->propertyCount(); ++i) {
        StoredProperty stored;
        stored.m_property = meta->property(i);
        // Checked before the read, so that the getters of properties that aren't stored don't run.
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
    // Check this first, as Qt can also convert a list of texts to a text.
    if (m_value.typeId() == QMetaType::QStringList)
        return TextList;
    return m_property.isEnumType() || m_value.canConvert<QString>() ? Text : Unsupported;
}

/// Writes the ten fields that files have always had, with the font weights of that time. Qt can still read this format,
/// but now writes another one.
static QString fontText(const QFont &font)
{
    // A bold 10 point font "Sans" without other settings gives "Sans,10,-1,5,75,0,0,0,0,0". The
    // pixel size is -1 because the size was set in points.
    return QStringLiteral("%1,%2,%3,%4,%5,%6,%7,%8,%9,0")
        .arg(font.family())
        .arg(font.pointSizeF())
        .arg(font.pixelSize())
        .arg(font.styleHint())
        .arg(font.bold() ? 75 : 50)
        .arg(font.style())
        .arg(font.underline())
        .arg(font.strikeOut())
        .arg(font.fixedPitch());
}

QString StoredProperty::text() const
{
    if (m_value.typeId() == QMetaType::QFont)
        return fontText(m_value.value<QFont>());
    // A number without a key in the enumeration gives an empty text, as valueToKey() then returns
    // null.
    return m_property.isEnumType() ? QString::fromUtf8(m_property.enumerator().valueToKey(m_value.toInt()))
                                   : m_value.toString();
}

bool StoredProperty::setText(QObject *object, const QString &text) const
{
    // For other types, write() converts the text to the type of the property and returns false if
    // it can't.
    return m_property.write(object, m_property.isEnumType()
                                        ? QVariant(m_property.enumerator().keyToValue(text.toUtf8().constData()))
                                        : QVariant(text));
}

void StoredProperty::logSkipped(const char *scribe, const char *step) const
{
    if (kind() == Invalid)
        qDebug() << qPrintable(QStringLiteral("%1 %2 Error:  Property '").arg(QLatin1String(scribe), QLatin1String(step))) << name() << "' is not valid.";
    else
        qDebug() << qPrintable(QLatin1String(scribe) + QLatin1String(" Error:  Type not supported: ")) << m_value.typeName() << " for property '" << name() << "'";
}
