#pragma once

#include <QList>
#include <QMetaProperty>
#include <QVariant>

class QObject;

/// A property that its class declares as stored, with its current value. Used by the scribes for XML and XMP.
class StoredProperty
{
public:
    enum Kind { Invalid, Text, TextList, Unsupported };

    /// Returns the properties in the order of their declaration, inherited ones first.
    static QList<StoredProperty> of(const QObject *object);

    const char *name() const { return m_property.name(); }
    const QMetaProperty &property() const { return m_property; }
    const QVariant &value() const { return m_value; }
    Kind kind() const;
    /// Returns an enumeration value by its name, and all other values as Qt converts them.
    QString text() const;
    bool setText(QObject *object, const QString &text) const;
    /// Logs why a scribe skips this property: it is neither a text nor a list of texts.
    void logSkipped(const char *scribe, const char *step) const;

private:
    QMetaProperty m_property;
    QVariant m_value;
};
