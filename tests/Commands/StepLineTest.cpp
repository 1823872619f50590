#include "catalog/connections/CatalogFailure.h"
#include "Commands/SelectionCommand.h"
#include "Commands/undo/StepLine.h"
#include "support/TestMain.h"
#include "tasks/TaskRoom.h"

#include <QRandomGenerator>
#include <QSemaphore>
#include <QSignalSpy>

namespace {

/// The data that steps change, in memory and on the disk. Each step appends its name, and
/// checks that it is the last one when it is undone.
struct World
{
    QStringList memory, disk, shown;
    std::atomic<bool> isInOrder{true};
    std::atomic<bool> refuses{true}; ///< like a disk, sometimes
    QSemaphore writing, mayWrite{1'000'000};
    QStringList stuck; ///< quick steps that can be neither done nor undone

    void change(QStringList &where, const QString &name, bool forward)
    {
        if (forward)
            where << name;
        else if (where.isEmpty() || where.takeLast() != name)
            isInOrder = false;
    }
};

class QuickStep : public BCommand
{
public:
    QuickStep(const QString &name, World &world) : BCommand(name), m_world(world) {}
    bool redo() override { return make(true); }
    bool undo() override { return make(false); }

private:
    bool make(bool forward)
    {
        if (m_world.stuck.contains(text()))
            return false;
        m_world.change(m_world.memory, text(), forward);
        return true;
    }
    World &m_world;
};

class TurnStep : public SelectionCommand
{
public:
    TurnStep(const QString &name, World &world) : SelectionCommand(name), m_world(world) {}
    bool redo() override { return m_world.change(m_world.shown, text(), true), true; }
    bool undo() override { return m_world.change(m_world.shown, text(), false), true; }

private:
    World &m_world;
};

class SlowStep : public BCommand, public WorkerStep
{
public:
    SlowStep(const QString &name, World &world) : BCommand(name), m_world(world) {}
    bool write(bool forward) override
    {
        m_world.writing.release();
        m_world.mayWrite.acquire();
        if (isCancelled || (m_world.refuses && QRandomGenerator::global()->bounded(10) == 0))
            return false;
        m_world.change(m_world.disk, text(), forward);
        return true;
    }
    void tell(bool forward) override { m_world.change(m_world.memory, text(), forward); }

private:
    World &m_world;
};

}

class StepLineTest : public QObject
{
    Q_OBJECT

private slots:
    void allUndoneIsTheFirstState();
    void whatIsAskedForWaitsInLine();
    void theUserTurnsToTheNextAtOnce();
    void cancelledStepsNeverWere();
    void whatSticksHalfWayIsTwoSteps();
    void aFullDiskIsNamedEachTime();
};

void StepLineTest::allUndoneIsTheFirstState()
{
    TaskRoom room;
    for (int round = 0; round < 20; ++round) {
        World world;
        StepLine line;
        auto &random = *QRandomGenerator::global();
        int macros = 0, number = 0;
        for (int i = 0; i < 60; ++i) {
            const int what = random.bounded(14);
            const QString name = QString::number(number++);
            if (what < 4) {
                line.push(new QuickStep(name, world));
            } else if (what < 8) {
                line.push(new SlowStep(name, world));
            } else if (what == 8) {
                line.beginMacro(name);
                ++macros;
            } else if (macros > 0) {
                line.endMacro();
                --macros;
            } else if (what < 12) {
                line.undo();
            } else if (what == 12) {
                line.redo();
            } else {
                const quint64 last = BUndoCommand::latest();
                line.push(new SlowStep(name + "a", world));
                line.push(new QuickStep(name + "b", world));
                line.join(last);
            }
            if (random.bounded(5) == 0)
                QTest::qWait(1);
        }
        for (; macros > 0; --macros)
            line.endMacro();
        QTRY_VERIFY(!line.isBusy());
        world.refuses = false;
        line.setIndex(line.count());
        QTRY_VERIFY(!line.isBusy());
        const QStringList memory = world.memory, disk = world.disk;
        line.setIndex(0);
        QTRY_VERIFY(!line.isBusy());
        QCOMPARE(line.index(), 0);
        QCOMPARE(world.memory + world.disk, QStringList());
        line.setIndex(line.count());
        QTRY_VERIFY(!line.isBusy());
        QCOMPARE(world.memory, memory);
        QCOMPARE(world.disk, disk);
        QVERIFY(world.isInOrder);
    }
}

void StepLineTest::whatIsAskedForWaitsInLine()
{
    TaskRoom room;
    World world;
    world.refuses = false;
    world.mayWrite.acquire(1'000'000);
    StepLine line;
    const std::unique_ptr<QAction> undo(line.createUndoAction(nullptr));
    QSignalSpy writing(&line, &StepLine::writing);
    QVERIFY(line.push(new SlowStep("slow", world)));
    QVERIFY(undo->isEnabled());
    QVERIFY(line.push(new QuickStep("quick", world)));
    QVERIFY(world.memory.isEmpty());
    undo->trigger();
    QVERIFY(undo->isEnabled() && line.canRedo());
    world.mayWrite.release();
    QTRY_VERIFY(!line.isBusy());
    QCOMPARE(world.memory, QStringList{"slow"});
    QCOMPARE(line.redoText(), "quick");
    QVERIFY(writing.size() == 2 && !writing.last()[0].value<const WorkerStep *>());

    // A listener that has waited until no step was running starts the next one
    connect(&line, &StepLine::writing, &line, [&](const WorkerStep *step) {
        if (!step && world.memory.size() == 2)
            line.push(new SlowStep("third", world));
    });
    world.mayWrite.release(2);
    line.push(new SlowStep("second", world));
    QTRY_COMPARE(world.memory, (QStringList{"slow", "second", "third"}));
}

void StepLineTest::theUserTurnsToTheNextAtOnce()
{
    TaskRoom room;
    World world;
    world.refuses = false;
    world.mayWrite.acquire(1'000'000);
    StepLine line;
    line.push(new SlowStep("rated", world));
    for (const char *name : {"a", "b"})
        line.push(new TurnStep(name, world));
    QCOMPARE(world.shown, (QStringList{"a", "b"}));
    line.undo();
    line.push(new TurnStep("c", world)); // after a step that changes the view itself
    QCOMPARE(world.shown, (QStringList{"a", "b"}));
    world.mayWrite.release(10);
    QTRY_VERIFY(!line.isBusy());
    QCOMPARE(world.shown, (QStringList{"a", "c"}));
    world.mayWrite.acquire(world.mayWrite.available());
    line.beginMacro("all");
    line.push(new TurnStep("d", world));
    line.push(new SlowStep("rated", world));
    line.endMacro();
    line.undo();
    line.push(new TurnStep("e", world)); // the undo includes the other step of the group
    world.mayWrite.release(10);
    QTRY_VERIFY(!line.isBusy());
    QCOMPARE(world.shown, (QStringList{"a", "c", "e"}));
    line.setIndex(0);
    QTRY_VERIFY(!line.isBusy());
    QCOMPARE(world.shown + world.disk, QStringList());
    QVERIFY(world.isInOrder);
}

void StepLineTest::cancelledStepsNeverWere()
{
    TaskRoom room;
    World world;
    world.refuses = false;
    StepLine line;
    QSignalSpy failed(&line, &StepLine::stepFailed);
    line.beginMacro("both");
    line.push(new SlowStep("first", world));
    line.push(new SlowStep("second", world));
    line.endMacro();
    QTRY_VERIFY(!line.isBusy());

    // The first step is redone after the second one was undone, and then the user cancels
    world.mayWrite.acquire(world.mayWrite.available() - 1);
    world.writing.acquire(world.writing.available());
    line.undo();
    QTRY_COMPARE(world.writing.available(), 2);
    QCOMPARE(world.memory, QStringList{"first"});
    line.cancel();
    world.mayWrite.release();
    QTRY_COMPARE(world.writing.available(), 3);
    line.cancel(); // work that restores the previous state isn't cancelled
    world.mayWrite.release(100);
    QTRY_VERIFY(!line.isBusy());
    QCOMPARE(world.memory, (QStringList{"first", "second"}));
    QCOMPARE(world.disk, world.memory);
    QCOMPARE(line.index(), 1);
    QVERIFY(failed.isEmpty());
    line.undo(); // this time without cancelling
    QTRY_VERIFY(!line.isBusy());
    QCOMPARE(world.disk + world.memory, QStringList());

    world.mayWrite.acquire(world.mayWrite.available());
    line.push(new SlowStep("third", world));
    line.cancel();
    world.mayWrite.release(100);
    QTRY_VERIFY(!line.isBusy());
    QCOMPARE(world.disk + world.memory, QStringList());
    QVERIFY(failed.isEmpty() && line.redoText() == "both");

    // The next step was an edit of several photos, which stays one step
    world.mayWrite.acquire(world.mayWrite.available());
    line.push(new SlowStep("third", world));
    const quint64 last = BUndoCommand::latest();
    line.push(new QuickStep("shown", world));
    line.push(new SlowStep("others", world));
    line.join(last);
    line.cancel();
    world.mayWrite.release(100);
    QTRY_VERIFY(!line.isBusy());
    QCOMPARE(world.memory, (QStringList{"shown", "others"}));
    QCOMPARE(line.count(), 1);
}

/// A step that consists of several can be neither undone completely nor redone.
void StepLineTest::whatSticksHalfWayIsTwoSteps()
{
    TaskRoom room;
    World world;
    StepLine line;
    QSignalSpy failed(&line, &StepLine::undoFailed);
    line.push(new QuickStep("before", world));
    line.beginMacro("all");
    for (const char *name : {"a", "b"})
        line.push(new QuickStep(name, world));
    line.beginMacro("inner");
    for (const char *name : {"c", "d"})
        line.push(new QuickStep(name, world));
    line.endMacro();
    line.endMacro();
    line.push(new QuickStep("after", world));
    line.undo();
    line.setClean();

    world.stuck = {"b"};
    line.undo();
    QCOMPARE(world.memory, (QStringList{"before", "a", "b", "c", "d"})); // restored
    QCOMPARE(QPair(line.count(), line.index()), QPair(3, 2));
    QVERIFY(line.isClean());
    struct Sticking : QuickStep
    {
        Sticking(const QString &name, World &world) : QuickStep(name, world), world(world) {}
        bool undo() override { return QuickStep::undo() && (world.stuck += text(), true); }
        World &world;
    };
    line.clear();
    world.memory.clear();
    world.stuck.clear();
    line.push(new QuickStep("before", world));
    line.beginMacro("all");
    line.push(new QuickStep("a", world));
    line.push(new QuickStep("b", world));
    line.push(new Sticking("c", world)); // can be undone, but not redone
    line.endMacro();
    world.stuck = {"b"};
    line.undo();
    QCOMPARE(world.memory, (QStringList{"before", "a", "b"}));
    QCOMPARE(QPair(line.count(), line.index()), QPair(3, 2));
    QCOMPARE(line.undoText() + ' ' + line.redoText(), "all all");
    QCOMPARE(failed.size(), 2);
    world.stuck.clear();
    line.undo();
    QCOMPARE(world.memory, QStringList{"before"});
    line.setIndex(3);
    QCOMPARE(world.memory, (QStringList{"before", "a", "b", "c"}));

    struct OneWay : QuickStep
    {
        OneWay(const QString &name, World &world) : QuickStep(name, world), world(world) {}
        bool redo() override { return QuickStep::redo() && (world.stuck += text(), true); }
        World &world;
    };
    line.clear();
    world.memory.clear();
    line.beginMacro("all");
    line.push(new OneWay("a", world)); // can be done, but not undone
    line.push(new QuickStep("b", world));
    line.endMacro();
    line.push(new QuickStep("after", world));
    line.setClean();
    world.stuck.clear();
    line.setIndex(0);
    world.stuck = {"b"};
    line.redo();
    QCOMPARE(world.memory, QStringList{"a"});
    QCOMPARE(QPair(line.count(), line.index()), QPair(3, 1));
    QCOMPARE(line.undoText() + ' ' + line.redoText(), "all all");
    world.stuck.clear();
    line.setIndex(3);
    QCOMPARE(world.memory, (QStringList{"a", "b", "after"}));
    QVERIFY(line.isClean());
    QVERIFY(world.isInOrder);
}

void StepLineTest::aFullDiskIsNamedEachTime()
{
    struct FullStep : BCommand, WorkerStep
    {
        explicit FullStep(bool &isFull) : BCommand("Remove"), isFull(isFull) {}
        bool write(bool) override { return !isFull || (reportDiskError({DiskTrouble::Full, "/"}), false); }
        bool &isFull;
    };
    struct Line : StepLine
    {
        void showFailure(const QString &text) override { said += text; }
        QStringList said;
    };
    TaskRoom room;
    Line line;
    for (bool isFull = false; const bool undoes : {false, true, false}) {
        undoes ? line.undo() : (void)line.push(new FullStep(isFull));
        QTRY_VERIFY(!line.isBusy());
        isFull = true;
    }
    QCOMPARE(line.said, QStringList(2, "There isn't enough room on the disk."));
}

GLINTMARK_TEST(StepLineTest)
#include "StepLineTest.moc"
