#include "Commands/sets/NamedSetsCommand.h"
#include "Commands/undo/BUndoStack.h"
#include "core/application/UserPrompt.h"
#include "support/TestMain.h"
#include "support/UserGlobals.h"

/// The user's sets of keywords or metadata fields, over several starts of the program.
class NamedSetsTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        m_user = std::make_unique<UserGlobals>();
        m_user->start();
    }
    void cleanup() { m_user.reset(); }
    void theyComeBackAsTheyWere();
    void aDamagedFileIsKept();
    void whatCantBeReadIsKept();
    void stepsTellTwinsApart();

private:
    static constexpr NamedSets::Form s_form{"keywordSets.xml", "CKeywordSet", "keywordList", true};
    QString file() const { return m_user->file("user/locale/en/keywordSets.xml"); }

    std::unique_ptr<UserGlobals> m_user;
};

void NamedSetsTest::theyComeBackAsTheyWere()
{
    const QStringList oddPaths{";<b>\"Tom\" & 'Jerry'</b>", QString::fromUtf8(";Gr\xc3\xbc\xc3\x9f""e;\xf0\x9f\x90\x95"), ';' + QString(300, 'x')};
    {
        NamedSets sets(s_form);
        QCOMPARE(sets.list().size(), 0);
        sets.setList({{0, "<Trips> \"2026\"", QKeySequence("Ctrl+Shift+K"), true, oddPaths}, {0, "Bell\a", {}, false, {}}});
    }
    NamedSets sets(s_form);
    QCOMPARE(sets.list().size(), 2);
    QCOMPARE(sets.list()[0].name, "<Trips> \"2026\"");
    QCOMPARE(sets.list()[0].key, QKeySequence("Ctrl+Shift+K"));
    QCOMPARE(sets.list()[0].entries, oddPaths);
    QVERIFY(sets.list()[0].isExpanded);
    QCOMPARE(sets.list()[1].name, "Bell"); // what no XML can hold
}

void NamedSetsTest::aDamagedFileIsKept()
{
    const QByteArray damaged = "<!DOCTYPE PropertyScribe><PropertyScribe version=\"1\"><CKeywordSet name=\"Trips\"/><CKeyw";
    QVERIFY(QDir().mkpath(QFileInfo(file()).path()));
    QFile old(file());
    QVERIFY(old.open(QIODevice::WriteOnly));
    old.write(damaged);
    old.close();
    NamedSets sets(s_form);
    QCOMPARE(sets.list().size(), 0);
    QVERIFY(!old.exists()); // or the next start would find it again
    sets.setList({{0, "New", {}, false, {}}});
    sets.saveSets();
    QFile kept(m_user->file("user/locale/en/keywordSets-unreadable.xml"));
    QVERIFY(kept.open(QIODevice::ReadOnly));
    QCOMPARE(kept.readAll(), damaged);
    QVERIFY(old.open(QIODevice::ReadOnly));
    QCOMPARE(old.readLine(), "<!DOCTYPE PropertyScribe>\n");
}

/// As one that the user may not read: it can't be copied, but it can be moved.
void NamedSetsTest::whatCantBeReadIsKept()
{
    QVERIFY(QDir().mkpath(file() + "/inside"));
    NamedSets sets(s_form);
    sets.setList({{0, "New", {}, false, {}}});
    sets.saveSets();
    QVERIFY(QFileInfo(file()).isFile());
    QVERIFY(QFileInfo(m_user->file("user/locale/en/keywordSets-unreadable.xml/inside")).isDir());
}

void NamedSetsTest::stepsTellTwinsApart()
{
    NamedSets sets(s_form);
    const auto names = [&] {
        QStringList all;
        for (const NamedSet &set : sets.list())
            all += set.name + set.entries.join(QString());
        return all.join(' ');
    };
    BUndoStack stack;
    sets.setList({{0, "X", {}, false, {";a"}}, {0, "X", {}, false, {";b"}}});
    const int second = sets.list()[1].id;
    QVERIFY(stack.push(new NamedSetsCommand(sets, "Remove", [=](NamedSets::List &list) {
        return list.removeIf([=](const NamedSet &set) { return set.id == second; }) > 0;
    })));
    QCOMPARE(names(), "X;a");
    QVERIFY(stack.push(new NamedSetsCommand(sets, "Add", [](NamedSets::List &list) {
        list.prepend({0, NamedSets::freeName(list, "X"), {}, false, {}});
        return true;
    })));
    QCOMPARE(names(), "X 2 X;a");
    const int added = sets.list()[0].id;
    stack.undo();
    stack.undo();
    QCOMPARE(names(), "X;a X;b");
    stack.redo();
    stack.redo();
    QCOMPARE(names(), "X 2 X;a");
    QCOMPARE(sets.list()[0].id, added);
    QVERIFY(!stack.push(new NamedSetsCommand(sets, "Nothing", [](NamedSets::List &) { return false; })));
}

GLINTMARK_TEST(NamedSetsTest)
#include "NamedSetsTest.moc"
