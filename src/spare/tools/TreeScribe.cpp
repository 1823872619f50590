/*
 * Writes and reads a tree of objects by recursion, leaving the properties of each node to the base
 * class.
 */
#include "spare/tools/TreeScribe.h"

#include "spare/tools/ITreeObject.h"

#include <memory>

bool TreeScribe::exportObject(const QObject *object, QDomElement &parent)
{
    const bool result = CXMLPropertyScribe::exportObject(object, parent);
    if (const auto *tree = qobject_cast<const ITreeObject *>(object)) {
        // Relies on the base class having appended this object's element last, since the children
        // go into it.
        QDomElement element = parent.lastChildElement();
        for (int i = 0; i < tree->childCount(); ++i)
            exportObject(tree->child(i), element);
    }
    return result;
}

bool TreeScribe::importObject(QObject *object, QDomElement &element)
{
    bool result = CXMLPropertyScribe::importObject(object, element);
    auto *tree = qobject_cast<ITreeObject *>(object);
    if (!tree)
        return result;
    const QLatin1String tag(object->metaObject()->className());
    for (QDomElement below = element.firstChildElement(tag); result && !below.isNull(); below = below.nextSiblingElement(tag)) {
        // The child joins the tree after its own subtree has loaded. On failure it is deleted
        // here, while siblings added before stay.
        std::unique_ptr<ITreeObject> child(CTreeObjectFactory::create(tree));
        result = importObject(child.get(), below);
        if (result)
            tree->addChild(child.release(), -1);
    }
    return result;
}
