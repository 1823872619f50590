#pragma once

#include <QObject>

#include <functional>

/// A node of a tree that is stored and shown as a whole, such as keywords or metadata fields.
class ITreeObject : public QObject
{
    Q_OBJECT
public:
    virtual int childCount() const = 0;
    /// Null if there is no such row.
    virtual ITreeObject *child(int row) const = 0;
    /// Inserts the node at the row, or appends it if the row is negative or too large. This node becomes its parent.
    virtual void addChild(ITreeObject *child, int row) = 0;
    /// The index of this node among its parent's children.
    virtual int row() const = 0;
    virtual ITreeObject *parent() const = 0;
};

/// Creates the child nodes while a tree is read. Only registered classes have children.
class CTreeObjectFactory
{
public:
    /// Returns a new node of the parent's class, not yet among its children. Null if the class isn't registered.
    static ITreeObject *create(ITreeObject *parent);
    static void registerClass(const QByteArray &className, std::function<ITreeObject *(ITreeObject *parent)> maker);
};
