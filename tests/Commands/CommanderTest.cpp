/*
 * Checks what Commander does without a main window: it shows short messages over a widget,
 * restores the last selection and keeps the undo steps. The commands that move or remove preset
 * files are checked here, too. Each test that needs the Commander takes it from Commander::the(),
 * and cleanup() destroys it so that the tests don't share one object. The preset commands are
 * called directly through write(), where true carries out the change and false takes it back,
 * inside a temporary home folder.
 */
#include "Asset/PhotoCatalog.h"
#include "Commands/CAlphaMessage.h"
#include "Commands/Commander.h"
#include "Commands/presets/PresetCommands.h"
#include "core/files/SafeFile.h"
#include "support/Ink.h"

#include <QDirIterator>
#include <QElapsedTimer>
#include <QScopeGuard>
#include <QSignalSpy>
#include <QTemporaryDir>

#include <thread>

/// The functions of Commander that don't belong to a window.
class CommanderTest : public QObject
{
    Q_OBJECT

private slots:
    void cleanup() { Commander::destroy(); }
    void messagesComeFromAnyThreadAndFade();
    void remembersWhereTheUserWas();
    void presetsGoTogetherOrNotAtAll();
    void undoGoesFarBack();
};

void CommanderTest::messagesComeFromAnyThreadAndFade()
{
    QWidget view;
    view.setGeometry(100, 100, 600, 400);
    view.show();
    Commander *const commander = Commander::the();
    commander->setupAlphaMessages(&view);
    // Counts only visible messages, because a message that has faded may still be a child of the
    // view.
    const auto shown = [&] {
        QList<CAlphaMessage *> messages = view.findChildren<CAlphaMessage *>();
        messages.removeIf([](const QWidget *message) { return !message->isVisible(); });
        return messages;
    };
    // The message may appear only once this thread runs its event loop, which join() doesn't do,
    // so the check after it has to keep trying.
    std::thread([&] { commander->showMessage("Printed", 1000, false); }).join();
    QTRY_COMPARE(shown().size(), 1);
    QCOMPARE(shown()[0]->geometry().bottomLeft(), view.mapToGlobal(view.rect().bottomLeft()));
    const QImage picture = shown()[0]->grab().toImage();
    // The pixel near the corner gives the background colour. Compared with a picture of this
    // colour alone, only the text differs.
    QImage blank = picture;
    blank.fill(picture.pixel(1, 1));
    const Ink text(picture, blank);
    QVERIFY2(text.isIn(picture.rect().adjusted(10, 10, -10, -10), 6) && text.brightest > 200, qPrintable(text.text()));
    commander->showMessage("In the middle", 1000, true);
    QElapsedTimer sinceShown;
    sinceShown.start();
    // Replaces the message at the bottom, so two are visible and not three. The clock was started
    // before, so it covers the whole time that this one is shown.
    commander->showMessage("In its place", 0.4, false);
    QCOMPARE(shown().size(), 2);
    QVERIFY(std::ranges::any_of(shown(), [&picture](const QWidget *message) { return message->height() == picture.height() && message->width() > picture.width(); }));
    QTRY_COMPARE(shown().size(), 1);
    QVERIFY(sinceShown.elapsed() >= 1000); // fading takes time, too
    commander->showMessage("Fades", 0.01, false);
    const QList<CAlphaMessage *> both = shown();
    // The other message is centred, so the lowest bottom edge belongs to the one in the corner.
    CAlphaMessage *const small = *std::ranges::max_element(both, {}, [](const QWidget *message) { return message->geometry().bottom(); });
    const double full = small->windowOpacity();
    QTRY_VERIFY(small->windowOpacity() < full);
    commander->showMessage(QString("A long one is wrapped. ").repeated(12), 1000, false);
    QVERIFY2(small->width() <= view.width() && small->height() > picture.height(), qPrintable(QString("%1 x %2").arg(small->width()).arg(small->height())));
    commander->showMessage("The next one stays", 1000, false);
    // qWaitFor() returns true as soon as the message gets fainter. A new text has to end the
    // fading that had begun in this same widget.
    QVERIFY(!QTest::qWaitFor([=] { return small->windowOpacity() < full; }, 100));
    // Once this one is hidden, index 0 is the message in the middle. Rounding may shift its centre
    // slightly.
    small->hide();
    QVERIFY((shown()[0]->geometry().center() - view.mapToGlobal(view.rect().center())).manhattanLength() <= 2);
}

void CommanderTest::remembersWhereTheUserWas()
{
    const PhotoCatalog photos;
    Commander *const commander = Commander::the();
    QList<DbID> restored;
    QSignalSpy folder(commander, &Commander::lastFolderRestored);
    connect(commander, &Commander::lastContainerRestored, this, [&](const DbID &container) {
        restored << container;
        // This overwrites the stored selection while it is being restored. The second container
        // must be reported all the same, and the next call must find both again.
        commander->setLastDBSelection({container}); // like a tree that reports its selection
    });
    commander->restoreLastSelection(); // nothing has been stored yet
    const DbID first(PhotoCatalog::catalog, 7), ofClosedCatalog(99, 8), second(PhotoCatalog::catalog, 9);
    commander->setLastDBSelection({first, ofClosedCatalog, second});
    commander->restoreLastSelection();
    commander->restoreLastSelection();
    commander->setLastFSSelection();
    commander->restoreLastSelection();
    QCOMPARE(restored, (QList<DbID>{first, second, first, second}));
    // One value for each of the four calls: true only after setLastFSSelection(), when no
    // container is restored either.
    QCOMPARE(QList<QVariantList>(folder), (QList<QVariantList>{{false}, {false}, {false}, {true}}));
}

void CommanderTest::undoGoesFarBack()
{
    Commander &stack = *Commander::the();
    for (int step = 1; step <= 300; ++step)
        QVERIFY(stack.push(new BCommand(QString::number(step))));
    // Of the 300 steps the oldest 45 are dropped, so number 46 is now at index 0: 300 - 46 + 1 =
    // 255.
    QCOMPARE(stack.text(0) + ' ' + stack.undoText(), "46 300"); // 255 steps
}

/// Otherwise the user would have to find out which of them were removed.
void CommanderTest::presetsGoTogetherOrNotAtAll()
{
    const QTemporaryDir home;
    const QByteArray before = qgetenv("HOME");
    qputenv("HOME", QFile::encodeName(home.path())); // contains the trash
    // Runs before the variable and the folder go away, because these were declared earlier.
    const QScopeGuard asBefore([&before] { qputenv("HOME", before); });
    const QStringList presets{home.filePath("a.xmp"), home.filePath("b.xmp")};
    const auto files = [&home] {
        QStringList names;
        for (QDirIterator file(home.path(), {"?.xmp"}, QDir::Files, QDirIterator::Subdirectories); file.hasNext();)
            if (const QString name = QDir(home.path()).relativeFilePath(file.next()); !name.startsWith('.'))
                names += name;
        // QDirIterator promises no order, but the result is compared as one text.
        names.sort();
        return names.join(' ');
    };
    QVERIFY(QDir(home.path()).mkdir("Warm"));
    for (const QString &preset : presets)
        QVERIFY(SafeFile::write(preset, "preset"));
    CPresetsMoveCmd move(home.filePath("Warm"), presets);
    QVERIFY(move.write(true));
    QCOMPARE(files(), "Warm/a.xmp Warm/b.xmp");
    // The new b.xmp blocks the way back for one of the two. The other could return, but has to
    // stay in Warm.
    QVERIFY(SafeFile::write(presets[1], "another one"));
    QVERIFY(!move.write(false));
    QCOMPARE(files(), "Warm/a.xmp Warm/b.xmp b.xmp");
    // The failed attempt leaves the command usable: once the obstacle is gone, the same object
    // takes the move back.
    QVERIFY(QFile::remove(presets[1]) && move.write(false));
    QCOMPARE(files(), "a.xmp b.xmp");

    CPresetRemoveCmd removal(presets);
    QVERIFY(removal.write(true) && files().isEmpty());
    QVERIFY(removal.write(false));
    QCOMPARE(files(), "a.xmp b.xmp");
    QVERIFY(QFile::remove(presets[1]));
    // One of the two files is missing, so the command fails, and a.xmp has to be in its place
    // afterwards.
    QVERIFY(!CPresetRemoveCmd(presets).write(true));
    QCOMPARE(files(), "a.xmp");
    QCOMPARE(move.text() + ", " + removal.text(), "move presets, remove presets");
    QCOMPARE(CPresetsMoveCmd(home.filePath("Warm"), {presets[0]}).text() + ", " + CPresetRemoveCmd({presets[0]}).text(), "move preset, remove preset");
}

GLINTMARK_TEST(CommanderTest)
#include "CommanderTest.moc"
