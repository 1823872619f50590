/*
 * Writes a small tree of objects to XML and reads it back through a byte array. The nodes expose
 * their name as a Qt property, and the reader creates them by class name through the factory, so
 * the class has to be registered before the import.
 */
#include "spare/tools/ITreeObject.h"
#include "spare/tools/TreeScribe.h"
#include "support/TestMain.h"

class TreeNode : public ITreeObject
{
    Q_OBJECT
    Q_PROPERTY(QString name MEMBER name)
public:
    explicit TreeNode(const QString &name = {}, TreeNode *parent = nullptr) : name(name), above(parent) {}
    // Each node owns its children, so the nodes on the heap go with the root on the stack.
    ~TreeNode() override { qDeleteAll(children); }

    int childCount() const override { return int(children.size()); }
    ITreeObject *child(int row) const override { return children.value(row); }
    // Appends and ignores the requested row, so children keep the order in which they are added.
    void addChild(ITreeObject *child, int) override { children += static_cast<TreeNode *>(child); }
    int row() const override { return above ? int(above->children.indexOf(this)) : 0; }
    ITreeObject *parent() const override { return above; }

    QString name;
    TreeNode *above;
    QList<TreeNode *> children;
};

class TreeScribeTest : public QObject
{
    Q_OBJECT

private slots:
    void storesATree()
    {
        // Sets only the parent. The new node gets into the parent's list through addChild().
        CTreeObjectFactory::registerClass("TreeNode", [](ITreeObject *parent) { return new TreeNode({}, static_cast<TreeNode *>(parent)); });
        TreeNode top("top");
        for (const char *name : {"first", "second"})
            top.addChild(new TreeNode(name, &top), -1);
        top.children[1]->addChild(new TreeNode("below", top.children[1]), -1);
        TreeScribe out, in;
        QVERIFY(out.exportXML(&top));
        QVERIFY(in.fromByteArray(out.toByteArray(0)));
        TreeNode read;
        QVERIFY(in.importXML(&read));
        QCOMPARE(read.name, "top");
        QCOMPARE(read.childCount(), 2);
        QCOMPARE(read.children[0]->childCount(), 0);
        QCOMPARE(read.children[1]->name, "second");
        QCOMPARE(read.children[1]->children.value(0)->name, "below");
    }
};

GLINTMARK_TEST(TreeScribeTest)
#include "TreeScribeTest.moc"
