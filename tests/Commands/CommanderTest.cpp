#include "Asset/PhotoCatalog.h"
#include "Commands/CAlphaMessage.h"
#include "Commands/Commander.h"

#include <QElapsedTimer>
#include <QSignalSpy>

#include <thread>

/// What belongs to no window.
class CommanderTest : public QObject
{
    Q_OBJECT

private slots:
    void cleanup() { Commander::destroy(); }
    void messagesComeFromAnyThreadAndFade();
    void remembersWhereTheUserWas();
};

void CommanderTest::messagesComeFromAnyThreadAndFade()
{
    QWidget view;
    view.setGeometry(100, 100, 600, 400);
    view.show();
    Commander *const commander = Commander::the();
    commander->setupAlphaMessages(&view);
    const auto shown = [&] {
        QList<CAlphaMessage *> messages = view.findChildren<CAlphaMessage *>();
        messages.removeIf([](const QWidget *message) { return !message->isVisible(); });
        return messages;
    };
    std::thread([&] { commander->showMessage("Printed", 1000, false); }).join();
    QTRY_COMPARE(shown().size(), 1);
    QCOMPARE(shown()[0]->geometry().bottomLeft(), view.mapToGlobal(view.rect().bottomLeft()));
    commander->showMessage("In the middle", 1000, true);
    QElapsedTimer sinceShown;
    sinceShown.start();
    commander->showMessage("In its place", 0.4, false);
    QCOMPARE(shown().size(), 2);
    QTRY_COMPARE(shown().size(), 1);
    QVERIFY(sinceShown.elapsed() >= 1000); // it fades slowly, too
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
        commander->setLastDBSelection({container}); // as a tree tells its selection
    });
    const DbID first(PhotoCatalog::catalog, 7), ofClosedCatalog(99, 8), second(PhotoCatalog::catalog, 9);
    commander->setLastDBSelection({first, ofClosedCatalog, second});
    commander->restoreLastSelection();
    commander->restoreLastSelection();
    commander->setLastFSSelection();
    commander->restoreLastSelection();
    QCOMPARE(restored, (QList<DbID>{first, second, first, second}));
    QCOMPARE(QList<QVariantList>(folder), (QList<QVariantList>{{false}, {false}, {true}}));
}

GLINTMARK_TEST(CommanderTest)
#include "CommanderTest.moc"
