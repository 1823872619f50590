#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "Commands/SelectionCommand.h"

class SelectionTest : public QObject
{
    Q_OBJECT

private slots:
    void someoneStaysHot();
    void undoBringsBackThePhoto();

private:
    static SelectionRecord item(quint64 number, unsigned flags = 0) { return {{1, number}, {}, {1, 100 + number}, flags}; }
    static QString selected(const SelectionList &list)
    {
        QString text;
        for (const SelectionRecord &record : list.selectedList())
            text += QString::number(record.hid.hid) + (record.flags & SelectionRecord::Hot ? "! " : " ");
        return text.trimmed();
    }
};

void SelectionTest::someoneStaysHot()
{
    SelectionList list;
    SelectionList::Records told;
    connect(&list, qOverload<const SelectionList::Records &, const SelectionList::Records &, const SelectionList::Records &>(&SelectionList::selectionChanged),
            this, [&](const auto &, const auto &, const SelectionList::Records &changed) { told = changed; });
    const auto change = [&](const std::function<void()> &what) {
        list.beginChange();
        what();
        list.endChange();
        return selected(list);
    };
    QCOMPARE(change([&] { list.setList({item(1), item(2, SelectionRecord::Hot), item(3)}); }), "1 2! 3");
    QCOMPARE(change([&] { list.removeItem({1, 2}); }), "1 3!");
    QCOMPARE(change([&] { list.setHot({1, 1}, true); }), "1! 3");
    QCOMPARE(told.size(), 2); // who becomes hot, and who was it
    QCOMPARE(change([&] { list.addItem(item(1)); }), "3 1!");
    QCOMPARE(change([&] {
        list.setList({});
        list.addItem(item(7));
        list.addItem(item(6));
        list.setHot({1, 1}, true);
    }), "7! 6");
    QCOMPARE(change([&] { list.setHot({1, 6}, false); }), "7 6");
}

void SelectionTest::undoBringsBackThePhoto()
{
    PhotoCatalog photos;
    QList<AssetPtr<VersionAsset>> versions;
    for (const char *name : {"a.jpg", "b.jpg"}) {
        photos.addPhoto(name);
        versions << PhotoCatalog::addVersion(photos.master(name));
    }
    Commander &stack = *Commander::the();
    const auto choose = [&](int number) {
        const SelectionRecord chosen{{1, quint64(number + 1)}, {}, versions[number]->dbId(), SelectionRecord::Visible | SelectionRecord::Hot};
        QVERIFY(stack.push(new SelectionCommand("Selection", [=](SelectionList &list) { list.setList({chosen}); })));
    };
    choose(0);
    choose(1); // the first may still be loading
    QTRY_VERIFY(stack.hotness() == versions[1]);
    QVERIFY(stack.hotPhoto()->hasFile());
    stack.undo();
    QTRY_VERIFY(stack.hotness() == versions[0]);
    stack.undo();
    QVERIFY(!stack.hotness());
    stack.redo();
    QTRY_VERIFY(stack.hotness() == versions[0]);
    versions.clear();
    Commander::destroy();
}

GLINTMARK_TEST(SelectionTest)
#include "SelectionTest.moc"
