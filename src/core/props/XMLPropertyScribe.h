#pragma once

#include <QDomDocument>
#include <QList>
#include <QMetaProperty>
#include <QObject>
#include <QStringList>

class QIODevice;

/// Writes objects with their stored properties as XML, and reads them again. The class name becomes an element,
/// properties become attributes, and lists of texts become child elements. Use a scribe for one export only.
class CXMLPropertyScribe : public QObject
{
    Q_OBJECT
public:
    /// Uses this document without taking ownership, or creates its own.
    explicit CXMLPropertyScribe(QDomDocument *document = nullptr);
    ~CXMLPropertyScribe() override;

    virtual bool exportXML(const QObject *object);
    /// Reads the first object of the document into an existing object of the same class.
    virtual bool importXML(QObject *object);
    virtual bool exportXML(const QList<QObject *> &objects);
    /// Reads all objects of the class that `create` creates. The caller owns the objects that are appended.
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
