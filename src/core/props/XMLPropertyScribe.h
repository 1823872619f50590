#pragma once

#include <QDomDocument>
#include <QList>
#include <QMetaProperty>
#include <QObject>
#include <QStringList>

class QIODevice;

/// Stores objects as XML by their stored properties and builds them again: the class name becomes an element, properties
/// become attributes, lists of texts become elements inside. One scribe serves one export.
class CXMLPropertyScribe : public QObject
{
    Q_OBJECT
public:
    /// Works on the given document, which stays the caller's, or on one of its own.
    explicit CXMLPropertyScribe(QDomDocument *document = nullptr);
    ~CXMLPropertyScribe() override;

    virtual bool exportXML(const QObject *object);
    /// Reads the first object of the document into an existing one of its class.
    virtual bool importXML(QObject *object);
    virtual bool exportXML(const QList<QObject *> &objects);
    /// Reads every object of the class that `create` makes; the caller owns what is appended.
    virtual bool importXML(QList<QObject *> &objects, QObject *(*create)());
    virtual bool saveDocument(QString path);
    virtual bool loadDocument(QString path);
    virtual bool loadDocument(QIODevice *device);
    virtual QByteArray toByteArray(int indentation);
    virtual bool fromByteArray(const QByteArray &bytes);

protected:
    virtual QDomElement beginExport();
    virtual bool beginImport(QDomElement &root);
    virtual bool exportObject(const QObject *object, QDomElement &parent);
    virtual bool importObject(QObject *object, QDomElement &element);
    virtual bool exportStringList(QDomElement &element, const QMetaProperty &property, const QStringList &list);
    virtual bool importStringList(QObject *object, QDomElement &element, const QMetaProperty &property);

private:
    bool parse(const QByteArray &bytes, const char *where);

    QDomDocument *m_document;
    bool m_ownsDocument;

public:
    // --- Neither program uses what follows

    virtual QDomDocument *domDocument() { return m_document; }
};
