/*
 * Checks the list of selected photos and the way Commander follows it. The first two tests use a
 * SelectionList alone: changes are made between beginChange() and endChange(), and the signal then
 * reports their sum. The last one pushes selection commands to Commander, which makes the chosen
 * version the hot one after it has loaded, so those checks wait. Undoing has to bring back the
 * selection, the photo last touched and the hot version.
 */
#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "Commands/SelectionCommand.h"
#include "images/previews/VersionThumbAsset.h"

class SelectionTest : public QObject
{
    Q_OBJECT

private slots:
    void someoneStaysHot();
    void hiddenPhotosAreLeftAlone();
    void undoBringsBackThePhoto();

private:
    // The id of the photo is the number plus 100, so the two can't be confused: item(3) stands for
    // photo 103.
    static SelectionRecord item(quint64 number, unsigned flags = 0) { return {{1, number}, {}, {1, 100 + number}, flags}; }
    // Writes the numbers in the order of the list, with an exclamation mark after the hot one.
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
    QStringList told;
    const auto note = [&told](char sign, const SelectionList::Records &records) {
        for (const SelectionRecord &record : records)
            told += sign + QString::number(record.hid.hid);
    };
    // The signal has overloads, and qOverload picks the one with the three lists.
    connect(&list, qOverload<const SelectionList::Records &, const SelectionList::Records &, const SelectionList::Records &>(&SelectionList::selectionChanged),
            this, [&](const auto &added, const auto &removed, const auto &changed) {
                note('+', added);
                note('-', removed);
                note('~', changed);
            });
    // Sorting puts + before - and ~, whatever the order inside the signal, so the text shows what
    // was added, removed and changed.
    const auto change = [&](const std::function<void()> &what) {
        told.clear();
        list.beginChange();
        what();
        list.endChange();
        told.sort();
        return selected(list) + " | " + told.join(' ');
    };
    QCOMPARE(change([&] { list.setList({item(1), item(2, SelectionRecord::Hot), item(3)}); }), "1 2! 3 | +1 +2 +3");
    // The hot photo goes, so one of the others takes over. It is reported as changed, because its
    // flag is new.
    QCOMPARE(change([&] { list.removeItem({1, 2}); }), "1 3! | -2 ~3");
    // Reports the new hot photo and the previous one.
    QCOMPARE(change([&] { list.setHot({1, 1}, true); }), "1! 3 | ~1 ~3");
    // Adding a photo again moves it to the end. It stays hot although the new record lacks the
    // flag.
    QCOMPARE(change([&] { list.addItem(item(1)); }), "3 1! | +1");
    // Photo 1 is gone when it is to become hot, so this has no effect and 7 is hot. All four calls
    // are reported once, with the final result.
    QCOMPARE(change([&] {
        list.setList({});
        list.addItem(item(7));
        list.addItem(item(6));
        list.setHot({1, 1}, true);
    }), "7! 6 | +6 +7 -1 -3");
    // With false no photo is hot afterwards, even though 6, which is named here, wasn't the hot
    // one.
    QCOMPARE(change([&] { list.setHot({1, 6}, false); }), "7 6 | ~7");
}

/// Photos hidden by a filter stay selected, but no action applies to them.
void SelectionTest::hiddenPhotosAreLeftAlone()
{
    const auto ids = [](const QList<DbID> &photos) {
        QStringList texts;
        for (const DbID &photo : photos)
            texts += QString::number(photo.id - 100);
        return texts.join(' ');
    };
    SelectionList list;
    list.beginChange();
    // Photo 3 is active but hidden, so it is in neither result. Photo 4 counts as active because
    // it is hot.
    list.setList({item(1, SelectionRecord::Visible), item(2, SelectionRecord::Visible | SelectionRecord::Active), item(3, SelectionRecord::Active),
                  item(4, SelectionRecord::Visible | SelectionRecord::Hot)});
    list.endChange();
    QCOMPARE(selected(list), "1 2 3 4!");
    QCOMPARE(ids(list.visibleDbIDs()) + " | " + ids(list.activeDbIDs()), "1 2 4 | 2 4");
    list.beginChange();
    list.setVisible({1, 3}, true);
    // The flags are independent: 3 is active again as soon as it is visible, and 2 drops out while
    // it keeps its place in the list.
    list.setVisible({1, 2}, false);
    list.endChange();
    QCOMPARE(ids(list.visibleDbIDs()) + " | " + ids(list.activeDbIDs()), "1 3 4 | 3 4");
    list.beginChange();
    list.setParentId({1, 3}, {1, 55}); // moved into a stack
    list.endChange();
    QCOMPARE(list.selectedList()[2].parentId, DbID(1, 55));
    // What is dragged contains only the visible photos, so 2 is missing.
    const SelectionMime dragged(list);
    QCOMPARE(selected(dragged.selection()), "1 3 4!");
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
    QStringList news;
    // hotness() still returns the previous version during this signal, so the news shows both
    // sides of each change.
    connect(&stack, &Commander::hotnessAboutToChange, this, [&] { news += stack.hotness() ? "from " + stack.hotness()->name() : QString("from none"); });
    connect(&stack, &Commander::hotnessChanged, this, [&](const AssetPtr<VersionAsset> &version) { news += version ? "to " + version->name() : QString("to none"); });
    const auto choose = [&](int number) {
        // Captured by value below, because the command runs again when it is redone, long after
        // this function has returned.
        const SelectionRecord chosen{{1, quint64(number + 1)}, {}, versions[number]->dbId(), SelectionRecord::Visible | SelectionRecord::Hot};
        QVERIFY(stack.push(new SelectionCommand("Selection", [=](SelectionList &list) { list.setList({chosen}); })));
    };
    choose(0);
    stack.selection().setLastTouched({1, 1}); // the start of a selection with Shift
    // No events are handled in between, so a.jpg is replaced before it gets hot. The news
    // therefore goes from none straight to b.jpg.
    choose(1); // the first photo may still be loading
    stack.selection().setLastTouched({1, 2});
    QTRY_VERIFY(stack.hotness() == versions[1]);
    QVERIFY(stack.hotPhoto()->hasFile());
    stack.undo();
    // The photo last touched belongs to the step, so a selection with Shift continues from the
    // right one after undoing.
    QCOMPARE(stack.selection().lastTouched(), HID(1, 1));
    QTRY_VERIFY(stack.hotness() == versions[0]);
    stack.undo();
    // Nothing has to be loaded for an empty selection, so this is true at once.
    QVERIFY(!stack.hotness());
    stack.redo();
    QTRY_VERIFY(stack.hotness() == versions[0]);
    QCOMPARE(news.join(", "), "from none, to b.jpg, from b.jpg, to a.jpg, from a.jpg, to none, from none, to a.jpg");

    // The thumbnail of the photo that is edited follows each edit
    const auto isLive = [&versions](int photo) {
        const AssetPtr<VersionThumbAsset> thumb = versions[photo]->thumb();
        PhotoCatalog::load(thumb);
        return thumb->choice().kind == JpegSource::Live;
    };
    QTRY_VERIFY(isLive(0));
    QVERIFY(!isLive(1));
    choose(1);
    QTRY_VERIFY(stack.hotness() == versions[1]);
    QVERIFY(!isLive(0));
    QTRY_VERIFY(isLive(1));
    // Lets go of the versions first. The Commander has to go while the catalog and the texts that
    // its signals write to still exist, and this class has no cleanup() to do it.
    versions.clear();
    Commander::destroy();
}

GLINTMARK_TEST(SelectionTest)
#include "SelectionTest.moc"
