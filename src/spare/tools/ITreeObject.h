#pragma once

#include <QObject>

#include <functional>

/// A node of a tree that is stored and shown as a whole: keywords, metadata fields.
class ITreeObject : public QObject
{
    Q_OBJECT
public:
    virtual int childCount() const = 0;
    /// Null outside 0 .. childCount().
    virtual ITreeObject *child(int row) const = 0;
    /// Inserts the node at the row, or appends it when the row is negative or too large; this node becomes its parent.
    virtual void addChild(ITreeObject *child, int row) = 0;
    /// This node's place among its parent's children.
    virtual int row() const = 0;
    virtual ITreeObject *parent() const = 0;
};

/// Makes the children of a tree that is being read. Only classes that registered have any.
class CTreeObjectFactory
{
public:
    /// A new node of the parent's class, not yet among its children; null when there is no such class.
    static ITreeObject *create(ITreeObject *parent);
    static void registerClass(const QByteArray &className, std::function<ITreeObject *(ITreeObject *parent)> maker);
};
