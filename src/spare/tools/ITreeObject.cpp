/*
 * Keeps a table from class names to functions that make child nodes, which create() searches by
 * the parent's actual class.
 */
#include "spare/tools/ITreeObject.h"

#include <QHash>

static QHash<QByteArray, std::function<ITreeObject *(ITreeObject *)>> &treeObjectMakers()
{
    // Constructed on first use, so classes can register during static initialization.
    static QHash<QByteArray, std::function<ITreeObject *(ITreeObject *)>> makers;
    return makers;
}

ITreeObject *CTreeObjectFactory::create(ITreeObject *parent)
{
    // An unknown class yields an empty function, and so null below.
    const auto maker = parent ? treeObjectMakers().value(parent->metaObject()->className()) : nullptr;
    return maker ? maker(parent) : nullptr;
}

void CTreeObjectFactory::registerClass(const QByteArray &className, std::function<ITreeObject *(ITreeObject *)> maker)
{
    // Replaces an earlier maker of the same class.
    treeObjectMakers().insert(className, std::move(maker));
}
