#include "Commands/undo/BUndoStack.h"
#include "support/Shown.h"
#include "support/TestMain.h"

#include <QSignalSpy>

namespace {

/// Records its calls. Merges with commands of the same id if this is allowed.
class Step : public BCommand
{
public:
    Step(const QString &name, QStringList &log, int id = -1) : BCommand(name), m_log(log), m_id(id) {}
    ~Step() override { m_log << "~" + text(); }
    bool undo() override { return note("-"); }
    bool redo() override { return note("+"); }
    int id() const override { return m_id; }
    bool mergeWith(const BUndoCommand *other) override
    {
        setText(text() + other->text());
        return true;
    }

    QList<DbID> changedPhotos() const override { return photos; }

    bool fails = false;
    QList<DbID> photos;

private:
    bool note(const QString &what)
    {
        m_log << what + text();
        return !fails;
    }
    QStringList &m_log;
    const int m_id;
};

}

class UndoStackTest : public QObject
{
    Q_OBJECT

private slots:
    void init() { m_log.clear(); }
    void failuresChangeNothing();
    void newStepsReplaceUndoneOnes();
    void mergesOnlyOntoAnUncleanStep();
    void forgetsTheOldest();
    void macrosAreOneStep();
    void actionsNameTheStep();
    void tellsEachChange();
    void countsThePhotosThatChange();

private:
    /// Pushes three steps: a, b, c.
    void fill(BUndoStack &stack)
    {
        for (const char *name : {"a", "b", "c"})
            QVERIFY(stack.push(new Step(name, m_log)));
        m_log.clear();
    }
    QStringList m_log;
};

void UndoStackTest::failuresChangeNothing()
{
    BUndoStack stack;
    fill(stack);
    stack.undo();
    stack.undo();
    QSignalSpy moved(&stack, &BUndoStack::indexChanged), undoFailed(&stack, &BUndoStack::undoFailed), redoFailed(&stack, &BUndoStack::redoFailed);

    auto *bad = new Step("bad", m_log);
    bad->fails = true;
    QVERIFY(!stack.push(bad));
    QCOMPARE(m_log.takeLast(), "~bad");
    QCOMPARE(stack.count(), 3);
    QCOMPARE(stack.redoText(), "b");

    const auto step = [&](int index) { return const_cast<Step *>(static_cast<const Step *>(stack.command(index))); };
    step(0)->fails = step(1)->fails = true;
    stack.undo();
    stack.redo();
    QCOMPARE(stack.index(), 1);
    QVERIFY(moved.isEmpty());
    QCOMPARE(undoFailed.size(), 1);
    QCOMPARE(redoFailed.size(), 1);

    stack.setIndex(1000); // stops after the step that fails
    QCOMPARE(stack.index(), 2);
}

void UndoStackTest::newStepsReplaceUndoneOnes()
{
    BUndoStack stack;
    fill(stack);
    stack.setClean();
    stack.undo();
    stack.undo();
    QVERIFY(stack.push(new Step("d", m_log)));
    QCOMPARE(m_log, QStringList({"-c", "-b", "+d", "~c", "~b"}));
    QCOMPARE(stack.count(), 2);
    QVERIFY(!stack.canRedo());
    QCOMPARE(stack.cleanIndex(), -1);
    stack.undo();
    QCOMPARE(stack.undoText(), "a");
    QVERIFY(!stack.isClean());
}

void UndoStackTest::mergesOnlyOntoAnUncleanStep()
{
    BUndoStack stack;
    stack.push(new Step("x", m_log, 1));
    stack.push(new Step("y", m_log, 1));
    QCOMPARE(stack.count(), 1);
    QCOMPARE(stack.undoText(), "xy");
    stack.push(new Step("other", m_log, 2));
    stack.setClean();
    stack.push(new Step("z", m_log, 2));
    QCOMPARE(stack.count(), 3);
}

void UndoStackTest::forgetsTheOldest()
{
    BUndoStack stack;
    stack.setUndoLimit(3);
    fill(stack);
    stack.push(new Step("d", m_log));
    QCOMPARE(stack.count(), 3);
    QCOMPARE(stack.index(), 3);
    QCOMPARE(stack.text(0), "b");
    QCOMPARE(stack.cleanIndex(), -1); // it was before the first remaining step
    stack.beginMacro("e");
    stack.endMacro();
    QCOMPARE(stack.text(0) + stack.text(1) + stack.text(2) + stack.text(3), "cde");
}

void UndoStackTest::macrosAreOneStep()
{
    BUndoStack stack;
    fill(stack);
    stack.beginMacro("outer");
    stack.push(new Step("1", m_log));
    stack.beginMacro("inner");
    stack.push(new Step("2", m_log));
    stack.endMacro();
    QVERIFY(!stack.canUndo());
    QTest::ignoreMessage(QtWarningMsg, "BUndoStack::undo(): cannot undo in the middle of a macro");
    stack.undo();
    stack.endMacro();
    QCOMPARE(stack.index(), 4);
    m_log.clear();
    stack.undo();
    QCOMPARE(m_log, QStringList({"-2", "-1"}));
    stack.redo();
    QCOMPARE(m_log.mid(2), QStringList({"+1", "+2"}));
}

void UndoStackTest::actionsNameTheStep()
{
    BUndoStack stack;
    QAction *const undo = stack.createUndoAction(this), *const redo = stack.createRedoAction(this);
    QVERIFY(!undo->isEnabled());
    QCOMPARE(undo->shortcut().toString() + ' ' + redo->shortcut().toString(), "Ctrl+Z Ctrl+Y");
    fill(stack);
    QCOMPARE(undo->text(), "Undo c");
    undo->trigger();
    QCOMPARE(undo->text(), "Undo b");
    QCOMPARE(redo->text(), "Redo c");
    redo->trigger();
    QCOMPARE(redo->text(), "Redo");
    QVERIFY(!redo->isEnabled());
}

/// Records all notifications for windows, each with the current index and the texts of both actions.
void UndoStackTest::tellsEachChange()
{
    QStringList heard, all;
    struct : BUndoStack
    {
        void showStep(const QString &text) override { shown = text; }
        QString shown;
    } stack;
    connect(&stack, &BUndoStack::indexChanged, this, [&](int index) { heard += QString::number(index); });
    connect(&stack, &BUndoStack::canUndoChanged, this, [&](bool can) { heard += can ? "undo" : "no undo"; });
    connect(&stack, &BUndoStack::undoTextChanged, this, [&](const QString &text) { heard.last() += " '" + text + "'"; });
    connect(&stack, &BUndoStack::canRedoChanged, this, [&](bool can) { heard += can ? "redo" : "no redo"; });
    connect(&stack, &BUndoStack::redoTextChanged, this, [&](const QString &text) { heard.last() += " '" + text + "'"; });
    connect(&stack, &BUndoStack::cleanChanged, this, [&](bool clean) { heard += clean ? "saved" : "unsaved"; });
    const auto act = [&](const char *what, const std::function<void()> &action) {
        heard.clear();
        stack.shown.clear();
        action();
        all += QString("%1: %2 | %3 of %4").arg(what, heard.join(", ")).arg(stack.index()).arg(stack.count()) + (stack.shown.isEmpty() ? "" : " \"" + stack.shown + '"') + (stack.isClean() ? ", saved" : "") + (stack.canUndo() ? ", undo " + stack.undoText() : "") + (stack.canRedo() ? ", redo " + stack.redoText() : "");
    };
    const auto push = [&](const char *name) { return [&stack, name, this] { stack.push(new Step(name, m_log, 7)); }; };
    act("a", push("a"));
    act("merged", push("b"));
    act("saved", [&] { stack.setClean(); });
    act("c", push("c"));
    act("undo", [&] { stack.undo(); });
    act("redo", [&] { stack.redo(); });
    act("back", [&] { stack.setIndex(0); });
    act("forward", [&] { stack.setIndex(9); });
    act("macro", [&] { stack.beginMacro("m"); });
    act("inside", push("d"));
    act("end", [&] { stack.endMacro(); });
    act("e", push("e"));
    act("saved", [&] { stack.setClean(); });
    const quint64 second = stack.command(1)->number(), third = stack.command(2)->number();
    act("nothing to join", [&] { stack.join(third); });
    act("joined", [&] { stack.join(second); });
    act("undo", [&] { stack.undo(); });
    act("another macro", [&] {
        stack.beginMacro("n");
        stack.endMacro();
    });
    auto *const bad = new Step("bad", m_log);
    act("bad", [&] { stack.push(bad); });
    bad->fails = true;
    act("no way back", [&] { stack.undo(); });
    act("clear", [&] { stack.clear(); });
    QCOMPARE(all, TestSupport::lines(R"(
        a: 1, undo 'a', no redo '', unsaved | 1 of 1, undo a
        merged: 1, undo 'ab', no redo '' | 1 of 1, undo ab
        saved: saved | 1 of 1, saved, undo ab
        c: 2, undo 'c', no redo '', unsaved | 2 of 2, undo c
        undo: 1, undo 'ab', redo 'c', saved | 1 of 2 "Undo: c", saved, undo ab, redo c
        redo: 2, undo 'c', no redo '', unsaved | 2 of 2 "c", undo c
        back: 0, no undo '', redo 'ab' | 0 of 2, redo ab
        forward: 2, undo 'c', no redo '' | 2 of 2, undo c
        macro: no undo '', no redo '' | 2 of 3
        inside:  | 2 of 3
        end: 3, undo 'm', no redo '' | 3 of 3, undo m
        e: 4, undo 'e', no redo '' | 4 of 4, undo e
        saved: saved | 4 of 4, saved, undo e
        nothing to join:  | 4 of 4, saved, undo e
        joined: 3, undo 'e', no redo '', saved | 3 of 3, saved, undo e
        undo: 2, undo 'c', redo 'e', unsaved | 2 of 3 "Undo: e", undo c, redo e
        another macro: no undo '', no redo '', 3, undo 'n', no redo '' | 3 of 3, undo n
        bad: 4, undo 'bad', no redo '' | 4 of 4, undo bad
        no way back:  | 4 of 4 "Undo: bad Failed", undo bad
        clear: 0, no undo '', no redo '', saved | 0 of 0, saved
    )"));
}

void UndoStackTest::countsThePhotosThatChange()
{
    struct : BUndoStack
    {
        void showStep(const QString &text) override { shown = text; }
        QString shown;
    } stack;
    const auto push = [&](const char *name, const QList<DbID> &photos) {
        auto *const step = new Step(name, m_log);
        step->photos = photos;
        stack.push(step);
    };
    push("one", {{1, 1}});
    QCOMPARE(stack.undoText(), "one");
    const quint64 first = BUndoCommand::latest();
    push("drag", {{1, 1}}); // the photo that is shown, followed by the others
    push("drag", {{1, 1}});
    push("drag", {{1, 2}, {1, 3}});
    QCOMPARE(stack.undoText(), "drag: 2 photos");
    const quint64 last = BUndoCommand::latest();
    stack.join(first);
    QCOMPARE(stack.undoText(), "drag: 3 photos");
    QCOMPARE(stack.shown, "drag: 3 photos");
    QCOMPARE(stack.text(1), "drag");

    // The next edit begins before the last one was merged
    push("key", {{1, 1}});
    push("key", {{1, 2}});
    stack.join(last);
    QCOMPARE(stack.count(), 3);
    stack.undo();
    QCOMPARE(stack.shown, "Undo: key: 2 photos");
    stack.undo();
    QCOMPARE(stack.shown, "Undo: drag: 3 photos");
}

GLINTMARK_TEST(UndoStackTest)
#include "UndoStackTest.moc"
