#pragma once

#include <QList>
#include <QMetaProperty>
#include <QVariant>

class QObject;

/// A property that its class declares as stored, with its present value: what both scribes walk over.
class StoredProperty
{
public:
    enum Kind { Invalid, Text, TextList, Unsupported };

    /// In the order of declaration, inherited ones first.
    static QList<StoredProperty> of(const QObject *object);

    const char *name() const { return m_property.name(); }
    const QMetaProperty &property() const { return m_property; }
    const QVariant &value() const { return m_value; }
    Kind kind() const;
    /// Enumerations by the name of their value, anything else as Qt writes it.
    QString text() const;
    bool setText(QObject *object, const QString &text) const;
    /// Says in the log why a scribe passes over it, which is neither a text nor a list of texts.
    void tellPassedOver(const char *scribe, const char *step) const;

private:
    QMetaProperty m_property;
    QVariant m_value;
};
