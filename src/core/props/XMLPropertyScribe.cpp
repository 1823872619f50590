/*
 * Writes the stored properties of objects into a DOM tree and reads them back. Below a root with a
 * version, each object is an element named after its class, with its texts as attributes and its
 * lists of texts as StringList children. An export only builds the tree, which saveDocument() or
 * toByteArray() then turns into bytes; before an import, the tree must be filled, for example by
 * loadDocument(). A property that fails doesn't stop the others of its object, so a false result
 * can leave a partly filled element or object.
 */
#include "core/props/XMLPropertyScribe.h"

#include "core/files/SafeFile.h"
#include "core/props/StoredProperty.h"
#include "core/props/XmlText.h"
#include "core/values/Namespaces.h"

#include <QDebug>
#include <QFile>

#include <memory>

// A document that is passed in stays the caller's and must outlive the scribe. It also keeps its
// own document type, while a new one gets the type that beginImport() demands.
CXMLPropertyScribe::CXMLPropertyScribe(QDomDocument *document)
    : m_document(document ? document : new QDomDocument(QStringLiteral("PropertyScribe"))), m_ownsDocument(!document)
{
}

CXMLPropertyScribe::~CXMLPropertyScribe()
{
    if (m_ownsDocument)
        delete m_document;
}

QDomElement CXMLPropertyScribe::beginExport()
{
    QDomElement root = m_document->createElement(QStringLiteral("PropertyScribe"));
    root.setAttribute(QStringLiteral("xmlns"), QStringLiteral(GLINTMARK_NAMESPACE_BASE "/PropertyScribe/"));
    root.setAttribute(QStringLiteral("version"), 1);
    // A DOM document accepts only one root element, so it has room for a single export.
    m_document->appendChild(root);
    return root;
}

bool CXMLPropertyScribe::beginImport(QDomElement &root)
{
    // `root` is set even if the checks fail. A missing version reads as 0 and is refused.
    root = m_document->documentElement();
    return m_document->doctype().name() == QLatin1String("PropertyScribe")
        && root.attribute(QStringLiteral("version")).toInt() == 1;
}

bool CXMLPropertyScribe::exportXML(const QObject *object)
{
    QDomElement root = beginExport();
    return exportObject(object, root);
}

bool CXMLPropertyScribe::exportXML(const QList<QObject *> &objects)
{
    QDomElement root = beginExport();
    for (const QObject *object : objects) {
        // Stops at the first object that fails. Its element and those before it stay in the tree.
        if (!exportObject(object, root))
            return false;
    }
    return true;
}

bool CXMLPropertyScribe::importXML(QObject *object)
{
    QDomElement root;
    if (!object || !beginImport(root))
        return false;
    // Only the first element counts. If the root is empty, this is a null element, whose empty tag
    // name matches no class.
    QDomElement element = root.firstChildElement();
    return element.tagName() == QLatin1String(object->metaObject()->className()) && importObject(object, element);
}

bool CXMLPropertyScribe::importXML(QList<QObject *> &objects, QObject *(*create)())
{
    QDomElement root;
    if (!beginImport(root))
        return false;
    for (QDomElement element = root.firstChildElement(); !element.isNull(); element = element.nextSiblingElement()) {
        // The class name is known only from an object, so one is created for each element before
        // the tags are compared. Those that don't match are deleted again, and their elements are
        // skipped without an error.
        std::unique_ptr<QObject> object(create());
        if (!object || element.tagName() != QLatin1String(object->metaObject()->className()))
            continue;
        // The object that failed is deleted, but those read before it stay in the list.
        if (!importObject(object.get(), element))
            return false;
        // From here on, the caller owns the object.
        objects += object.release();
    }
    return true;
}

bool CXMLPropertyScribe::exportObject(const QObject *object, QDomElement &parent)
{
    if (!object)
        return false;
    QDomElement element = m_document->createElement(QLatin1String(object->metaObject()->className()));
    parent.appendChild(element);
    bool result = true;
    for (const StoredProperty &stored : StoredProperty::of(object)) {
        // Every QObject inherits this property. The import skips it as well.
        if (qstrcmp(stored.name(), "objectName") == 0)
            continue;
        switch (stored.kind()) {
        case StoredProperty::Text:
            element.setAttribute(QLatin1String(stored.name()), storableInXml(stored.text()));
            break;
        case StoredProperty::TextList:
            result &= exportStringList(element, stored.property(), stored.value().toStringList());
            break;
        case StoredProperty::Invalid:
        case StoredProperty::Unsupported:
            stored.logSkipped("XMLPropertyScribe", "exportXML");
            result = false;
            break;
        }
    }
    return result;
}

bool CXMLPropertyScribe::importObject(QObject *object, QDomElement &element)
{
    if (!object)
        return false;
    bool result = true;
    // The kind depends on the value that the object has now, not on the file, so a property must
    // already hold a valid value to be read.
    for (const StoredProperty &stored : StoredProperty::of(object)) {
        const QLatin1String name(stored.name());
        // Read-only properties are exported too, but passing over them here is no failure.
        if (!stored.property().isWritable() || name == QLatin1String("objectName"))
            continue;
        switch (stored.kind()) {
        case StoredProperty::TextList:
            // Unlike &&, this calls the function even after an earlier failure, so the remaining
            // lists are still read.
            result &= importStringList(object, element, stored.property());
            break;
        case StoredProperty::Text:
            // Without the attribute, the property keeps its value and the import can still
            // succeed.
            if (!element.hasAttribute(name)) {
                qDebug() << "XMLPropertyScribe importXML Warning:  Missing property '" << stored.name() << "'";
            } else if (!stored.setText(object, element.attribute(name))) {
                qDebug() << "XMLPropertyScribe importXML Error:  Could not set property '" << stored.name() << "'";
                result = false;
            }
            break;
        case StoredProperty::Invalid:
        case StoredProperty::Unsupported:
            stored.logSkipped("XMLPropertyScribe", "importXML");
            result = false;
            break;
        }
    }
    return result;
}

bool CXMLPropertyScribe::exportStringList(QDomElement &element, const QMetaProperty &property, const QStringList &list)
{
    // An empty list leaves no trace in the file. importStringList() turns the missing element into
    // an empty list again.
    if (list.isEmpty())
        return true;
    QDomElement texts = m_document->createElement(QStringLiteral("StringList"));
    texts.setAttribute(QStringLiteral("name"), QLatin1String(property.name()));
    element.appendChild(texts);
    for (const QString &text : list) {
        QDomElement item = m_document->createElement(QStringLiteral("li"));
        item.appendChild(m_document->createTextNode(storableInXml(text)));
        texts.appendChild(item);
    }
    return true;
}

bool CXMLPropertyScribe::importStringList(QObject *object, QDomElement &element, const QMetaProperty &property)
{
    const QString tag = QStringLiteral("StringList"), item = QStringLiteral("li");
    QDomElement texts = element.firstChildElement(tag);
    // An object has one StringList element per list, told apart by the name. If none matches,
    // `texts` ends as null, the loop below finds no items, and the property is set to an empty
    // list rather than left alone.
    while (!texts.isNull() && texts.attribute(QStringLiteral("name")) != QLatin1String(property.name()))
        texts = texts.nextSiblingElement(tag);
    QStringList list;
    for (QDomElement li = texts.firstChildElement(item); !li.isNull(); li = li.nextSiblingElement(item))
        list += li.text();
    if (property.write(object, list))
        return true;
    qDebug() << "CXMLPropertyScribe importStringList Error:  Could not set property '" << property.name() << "'";
    return false;
}

bool CXMLPropertyScribe::saveDocument(QString path)
{
    return SafeFile::writeSettings(path, toByteArray(4));
}

bool CXMLPropertyScribe::loadDocument(QString path)
{
    QFile file(path);
    // The file is passed unopened, since the other overload opens and closes it.
    if (loadDocument(&file))
        return true;
    // Adds the path to the log, which the overload for devices doesn't know.
    qDebug() << "   " << path;
    return false;
}

bool CXMLPropertyScribe::loadDocument(QIODevice *device)
{
    if (!device || !device->open(QIODevice::ReadOnly))
        return false;
    const QByteArray content = device->readAll();
    device->close();
    return parse(content, "CXMLPropertyScribe::loadDocument - Error reading: ");
}

QByteArray CXMLPropertyScribe::toByteArray(int indentation)
{
    return m_document->toByteArray(indentation);
}

bool CXMLPropertyScribe::fromByteArray(const QByteArray &bytes)
{
    return parse(bytes, "CXMLPropertyScribe::fromByteArray - Error reading byte array:");
}

bool CXMLPropertyScribe::parse(const QByteArray &bytes, const char *where)
{
    QString message;
    int line = 0, column = 0;
    // Checked before setContent() builds a tree. Line and column then stay 0 in the log, as only
    // the parser sets them.
    if (isXmlTooDeep(bytes))
        message = QStringLiteral("nested too deeply");
    else if (m_document->setContent(bytes, true, &message, &line, &column))
        return true;
    qDebug() << where << line << ":" << column << " " << message;
    return false;
}
