/*
 * Checks that named sets survive a restart, that a file which can't be read or written loses
 * nothing silently, and that edits of sets and keywords can be undone. A restart is played by
 * destroying a NamedSets or CKeywordsController object and making another one, which reads what
 * the first has stored in the user's folder. Every test gets its own UserGlobals for that folder,
 * so none finds the files of another. The keyword test pushes commands on an undo stack and
 * compares the signals, the tree and the paths inside the sets after each step, as these have to
 * change together.
 */
#include "Commands/keywords/KeywordCommands.h"
#include "Commands/sets/NamedSetsCommand.h"
#include "Commands/undo/BUndoStack.h"
#include "core/application/UserPrompt.h"
#include "support/Shown.h"
#include "support/TestMain.h"
#include "support/UserGlobals.h"

using TestSupport::lines;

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
    void whatCantBeWrittenIsTold();
    void stepsTellTwinsApart();
    void keywordsTakeTheirSetsAlong();

private:
    // The first value is the name of the file and the second the XML element of one set, as in the
    // damaged text below.
    static constexpr NamedSets::Form s_form{"keywordSets.xml", "CKeywordSet", "keywordList", true};
    QString file() const { return m_user->file("user/locale/en/keywordSets.xml"); }

    // A pointer, so that init() and cleanup() can replace the object between two tests.
    std::unique_ptr<UserGlobals> m_user;
};

void NamedSetsTest::theyComeBackAsTheyWere()
{
    // Characters with a meaning in XML, characters outside ASCII and a path of 301 characters. The
    // literal is split before the e, since \x9fe would be read as one escape sequence.
    const QStringList oddPaths{";<b>\"Tom\" & 'Jerry'</b>", QString::fromUtf8(";Gr\xc3\xbc\xc3\x9f""e;\xf0\x9f\x90\x95"), ';' + QString(300, 'x')};
    {
        // Nothing calls saveSets() in this block, so the sets have to be stored by the time this
        // object is gone.
        NamedSets sets(s_form);
        QCOMPARE(sets.list().size(), 0);
        sets.setList({{0, "<Trips> \"2026\"", QKeySequence("Ctrl+Shift+K"), true, oddPaths}, {0, "Bell\a", {}, false, {"Sea;Waves"}}});
    }
    NamedSets sets(s_form);
    QCOMPARE(sets.list().size(), 2);
    QCOMPARE(sets.list()[0].name, "<Trips> \"2026\"");
    QCOMPARE(sets.list()[0].key, QKeySequence("Ctrl+Shift+K"));
    QCOMPARE(sets.list()[0].entries, oddPaths);
    QVERIFY(sets.list()[0].isExpanded);
    QCOMPARE(sets.list()[1].name, "Bell"); // without the character that XML can't contain
    QCOMPARE(sets.list()[1].entries, QStringList(";Sea;Waves")); // as earlier versions of the program wrote it
}

void NamedSetsTest::aDamagedFileIsKept()
{
    // Cut off in the middle of the second element. The first one is complete, but isn't taken over
    // either: the list stays empty.
    const QByteArray damaged = "<!DOCTYPE PropertyScribe><PropertyScribe version=\"1\"><CKeywordSet name=\"Trips\"/><CKeyw";
    QVERIFY(QDir().mkpath(QFileInfo(file()).path()));
    QFile old(file());
    QVERIFY(old.open(QIODevice::WriteOnly));
    old.write(damaged);
    old.close();
    NamedSets sets(s_form);
    QCOMPARE(sets.list().size(), 0);
    QVERIFY(!old.exists()); // otherwise the next start would read it again
    sets.setList({{0, "New", {}, false, {}}});
    sets.saveSets();
    QFile kept(m_user->file("user/locale/en/keywordSets-unreadable.xml"));
    QVERIFY(kept.open(QIODevice::ReadOnly));
    QCOMPARE(kept.readAll(), damaged);
    QVERIFY(old.open(QIODevice::ReadOnly));
    QCOMPARE(old.readLine(), "<!DOCTYPE PropertyScribe>\n");
}

/// For example a file that the user can't read: it can't be copied, but it can be moved.
void NamedSetsTest::whatCantBeReadIsKept()
{
    // A folder of this name can't be opened as a file, not even by root, whom file permissions
    // wouldn't stop.
    QVERIFY(QDir().mkpath(file() + "/inside"));
    NamedSets sets(s_form);
    sets.setList({{0, "New", {}, false, {}}});
    sets.saveSets();
    QVERIFY(QFileInfo(file()).isFile());
    // The content is still inside, so the folder was moved as a whole and not replaced by an empty
    // one.
    QVERIFY(QFileInfo(m_user->file("user/locale/en/keywordSets-unreadable.xml/inside")).isDir());
}

void NamedSetsTest::whatCantBeWrittenIsTold()
{
    struct : UserPrompt
    {
        QString message;
        void warn(const QString &title, const QString &text) override { message = title + ": " + text; }
    } user;
    UserPrompt::set(&user);
    // Declared after the prompt and before the sets: the sets can still warn while they are
    // destroyed, and the pointer is unset before the prompt goes away.
    const QScopeGuard unset([] { UserPrompt::set(nullptr); });
    NamedSets sets(s_form);
    // Opening creates the file, and the temporary object closes it at once. With it in the way,
    // the folder for the sets can't be made.
    QVERIFY(QFile(m_user->file("user/locale")).open(QIODevice::WriteOnly)); // a file in place of the folder
    sets.setList({{0, "New", {}, false, {}}});
    sets.saveSets();
    QTRY_VERIFY2(user.message.startsWith("Changes Not Saved: \"" + file() + "\" can't be written"), qPrintable(user.message));
    // After a failure the same object has to be able to save again as soon as the obstacle is
    // gone.
    QVERIFY(QFile::remove(m_user->file("user/locale")));
    sets.setList({{0, "Newer", {}, false, {}}});
    sets.saveSets();
    // value(0) gives an empty set if nothing was stored, so the comparison fails instead of the
    // program.
    QCOMPARE(NamedSets(s_form).list().value(0).name, "Newer");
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
    // Both sets come with the id 0 and the same name. setList() has to give them different ids, or
    // the next step would remove both.
    sets.setList({{0, "X", {}, false, {";a"}}, {0, "X", {}, false, {";b"}}});
    const int second = sets.list()[1].id;
    // The function edits the list and returns whether it has changed anything. Here that is the
    // number of removed sets, compared with 0.
    QVERIFY(stack.push(new NamedSetsCommand(sets, "Remove", [=](NamedSets::List &list) {
        return list.removeIf([=](const NamedSet &set) { return set.id == second; }) > 0;
    })));
    QCOMPARE(names(), "X;a");
    QVERIFY(stack.push(new NamedSetsCommand(sets, "Add", [](NamedSets::List &list) {
        // X is still taken by the remaining twin, so the free name is X 2.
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
    // Redoing the step has to bring back the same id, or other code that holds it would no longer
    // find the set.
    QCOMPARE(sets.list()[0].id, added);
    // A function that returns false makes push() fail, so no empty step is left for the user to
    // undo.
    QVERIFY(!stack.push(new NamedSetsCommand(sets, "Nothing", [](NamedSets::List &) { return false; })));

    // Expanding a set isn't a step, but is stored, too
    sets.saveSets();
    sets.setExpanded(sets.list()[1].id, true);
    sets.saveSets();
    QVERIFY(NamedSets(s_form).list()[1].isExpanded);
    // Takes back the added set and adds it again. The other set was expanded after that step, and
    // must not be closed by a list the step remembers.
    stack.undo();
    stack.redo();
    QVERIFY(!sets.list()[0].isExpanded && sets.list()[1].isExpanded);
}

/// Edits the user's tree of keywords step by step, undoes this, and restarts.
void NamedSetsTest::keywordsTakeTheirSetsAlong()
{
    auto controller = std::make_unique<CKeywordsController>();
    QStringList heard;
    // Lists the tree depth first, two spaces deeper at each level and without the root, followed
    // by the sets in brackets.
    const auto tree = [&] {
        QStringList told;
        // A std::function, because a lambda declared with auto can't call itself by name.
        const std::function<void(const CKeyword &, const QString &)> tell = [&](const CKeyword &keyword, const QString &indent) {
            for (int row = 0; row < keyword.childCount(); ++row) {
                const CKeyword &child = *keyword.child(row);
                told += indent + child.name + (child.isPrivate ? ", private" : "") + (child.isExpanded ? ", open" : "")
                    + (child.shortcut.isEmpty() ? QString() : ", " + child.shortcut.toString());
                tell(child, indent + "  ");
            }
        };
        tell(*controller->getRoot(), {});
        for (const NamedSet &set : controller->sets().list())
            told += '(' + set.name + ": " + set.entries.join(' ') + ')';
        return told;
    };
    BUndoStack stack;
    // Pushes the command, undoes it and redoes it, so a successful command stays in effect for the
    // next step. The result holds the signals of both directions and the tree. The tree is added a
    // second time only if undoing or redoing didn't lead to the expected state. A refused command
    // gives just "failed", unless it has changed something.
    const auto step = [&](BUndoCommand *command) {
        const QStringList before = tree();
        heard.clear();
        if (!stack.push(command))
            return QStringList("failed") + (tree() == before ? QStringList() : tree());
        const QStringList after = tree();
        QStringList told{stack.undoText() + ": " + heard.join(", ")};
        heard.clear();
        stack.undo();
        told += "back: " + heard.join(", ");
        if (tree() != before)
            told += QStringList("undone:") + tree();
        stack.redo();
        if (tree() != after)
            told += QStringList("redone:") + tree();
        return told + after;
    };
    const CKeywordsController *const spoken = controller.get();
    // The path of the root is empty, which would leave two spaces in "into  0-1". simplified()
    // makes one of them.
    connect(spoken, &CKeywordsController::aboutToAdd, this, [&](CKeyword *parent, int first, int last) { heard += QString("into %1 %2-%3").arg(parent->path()).arg(first).arg(last).simplified(); });
    connect(spoken, &CKeywordsController::added, this, [&] { heard += "added"; });
    // The path can only be told before the removal, while the keyword still has its parent.
    connect(spoken, &CKeywordsController::aboutToRemove, this, [&](CKeyword *keyword) { heard += "without " + keyword->path(); });
    connect(spoken, &CKeywordsController::removed, this, [&] { heard += "removed"; });
    connect(spoken, &CKeywordsController::keywordChanged, this, [&](CKeyword *keyword) { heard += "another " + keyword->path(); });
    connect(spoken, &CKeywordsController::changed, this, [&] { heard += "changed"; });
    const auto at = [&](const char *path) { return controller->findKeyword(path); };
    // The commands must not put these local objects into the tree themselves: cow is added below
    // two parents further down.
    CKeyword animals("Animals"), cow("Cow"), dog("Dog"), places("Places");
    animals.addChild(std::make_unique<CKeyword>("Cat"));
    animals.isPrivate = true;
    // Two neighbours are announced as one range, 0-1, but removed one by one. Cat comes along with
    // its parent and gets no signal of its own.
    QCOMPARE(step(new CKeywordAddCmd(*controller, controller->getRoot(), {&places, &animals})), lines(R"(
        add keywords: into 0-1, added, changed
        back: without ;Places, removed, without ;Animals, removed, changed
        Places
        Animals, private
          Cat
    )"));
    QCOMPARE(step(new CKeywordAddCmd(*controller, at(";Animals"), {&dog}, 0)), lines(R"(
        add keyword: into ;Animals 0-0, added, changed
        back: without ;Animals;Dog, removed, changed
        Places
        Animals, private
          Dog
          Cat
    )"));
    // Animals already has a Dog, and two children of one name would share a path.
    QCOMPARE(step(new CKeywordAddCmd(*controller, at(";Animals"), {&dog})), lines(R"(
        failed
    )"));
    // Only a whole path may match: not the beginning of a name, a name without its separator, a
    // longer name, or a keyword that belongs to another parent.
    for (const char *const other : {";Anim", ";AnimalsCat", ";Animals;Do", ";Animals;Dogs", ";Dog", ";Animals;Cat;Dog"})
        QVERIFY2(!at(other), other);
    controller->sets().setList({{0, "Pets", {}, false, {";Animals;Cat", ";Animals;Dog"}}, {0, "Trip", {}, false, {";Places", ";Animals;Dog"}}});
    controller->setExpanded(at(";Animals"), true);
    // Both sets have to follow the keyword to its new path. Undoing puts Dog back at row 0, before
    // Cat.
    QCOMPARE(step(new CKeywordMoveCmd(*controller, at(";Places"), {at(";Animals;Dog")})), lines(R"(
        move keyword: without ;Animals;Dog, removed, into ;Places 0-0, added, changed
        back: without ;Places;Dog, removed, into ;Animals 0-0, added, changed
        Places
          Dog
        Animals, private, open
          Cat
        (Pets: ;Animals;Cat ;Places;Dog)
        (Trip: ;Places ;Places;Dog)
    )"));
    // A keyword can't move into its own child, as both would be cut off from the root.
    QCOMPARE(step(new CKeywordMoveCmd(*controller, at(";Places;Dog"), {at(";Places")})), lines(R"(
        failed
    )"));
    for (const char *parent : {";Animals", ";Places"}) // neither one accepts a second keyword of this name
        QCOMPARE(step(new CKeywordAddCmd(*controller, at(parent), {&cow})).size() > 1, true);
    QCOMPARE(step(new CKeywordMoveCmd(*controller, at(";Places"), {at(";Animals;Cow")})), QStringList("failed"));
    // The root has no Cow yet, but the two that are moved would collide with each other.
    QCOMPARE(step(new CKeywordMoveCmd(*controller, controller->getRoot(), {at(";Animals;Cow"), at(";Places;Cow")})), QStringList("failed"));
    // Refused commands leave no step behind, so two undos take back exactly the two additions.
    for (int added = 0; added < 2; ++added)
        stack.undo();
    // Within one parent a move has two stages: first to the end, here row 1, then to the row that
    // was asked for. Undoing goes through both stages backwards.
    QCOMPARE(step(new CKeywordMoveCmd(*controller, controller->getRoot(), {at(";Animals")}, 0)), lines(R"(
        move keyword: without ;Animals, removed, into 1-1, added, without ;Animals, removed, into 0-0, added, changed
        back: without ;Animals, removed, into 1-1, added, without ;Animals, removed, into 1-1, added, changed
        Animals, private, open
          Cat
        Places
          Dog
        (Pets: ;Animals;Cat ;Places;Dog)
        (Trip: ;Places ;Places;Dog)
    )"));
    // A removed keyword leaves the sets, too. Undoing has to bring its path back into Pets, which
    // the comparison with the tree before the step includes.
    QCOMPARE(step(new CKeywordRemoveCmd(*controller, {at(";Animals;Cat")})), lines(R"(
        remove keyword: without ;Animals;Cat, removed, changed
        back: into ;Animals 0-0, added, changed
        Animals, private, open
        Places
          Dog
        (Pets: ;Places;Dog)
        (Trip: ;Places ;Places;Dog)
    )"));
    // Renaming a parent changes the paths of its children, so the sets are adapted for Dog as
    // well. The signal already gives the new path.
    QCOMPARE(step(new CKeywordNameCmd(*controller, "Rename", at(";Places"), "Countries")), lines(R"(
        Rename: another ;Countries, changed
        back: another ;Places, changed
        Animals, private, open
        Countries
          Dog
        (Pets: ;Countries;Dog)
        (Trip: ;Countries ;Countries;Dog)
    )"));
    QCOMPARE(step(new CKeywordPrivateCmd(*controller, "Private", at(";Countries;Dog"), true)), lines(R"(
        Private: another ;Countries;Dog, changed
        back: another ;Countries;Dog, changed
        Animals, private, open
        Countries
          Dog, private
        (Pets: ;Countries;Dog)
        (Trip: ;Countries ;Countries;Dog)
    )"));
    QCOMPARE(step(new CKeywordHotkeyCmd(*controller, "Shortcut", at(";Countries"), QKeySequence("Ctrl+K"))), lines(R"(
        Shortcut: another ;Countries, changed
        back: another ;Countries, changed
        Animals, private, open
        Countries, Ctrl+K
          Dog, private
        (Pets: ;Countries;Dog)
        (Trip: ;Countries ;Countries;Dog)
    )"));
    CKeyword sea("Sea"), dogs("Dog");
    QCOMPARE(step(new CKeywordAddCmd(*controller, at(";Countries"), {&sea}, 0)), lines(R"(
        add keyword: into ;Countries 0-0, added, changed
        back: without ;Countries;Sea, removed, changed
        Animals, private, open
        Countries, Ctrl+K
          Sea
          Dog, private
        (Pets: ;Countries;Dog)
        (Trip: ;Countries ;Countries;Dog)
    )"));
    // Undoing goes in reverse order: Sea returns first, then Animals, each to its old row.
    QCOMPARE(step(new CKeywordRemoveCmd(*controller, {at(";Animals"), at(";Countries;Sea")})), lines(R"(
        remove keywords: without ;Animals, removed, without ;Countries;Sea, removed, changed
        back: into ;Countries 0-0, added, into 0-0, added, changed
        Countries, Ctrl+K
          Dog, private
        (Pets: ;Countries;Dog)
        (Trip: ;Countries ;Countries;Dog)
    )"));
    stack.undo();
    // This Dog is at the top level, so its path differs from the one in the sets, which must stay
    // as they are.
    QCOMPARE(step(new CKeywordAddCmd(*controller, controller->getRoot(), {&dogs}, 1)), lines(R"(
        add keyword: into 1-1, added, changed
        back: without ;Dog, removed, changed
        Animals, private, open
        Dog
        Countries, Ctrl+K
          Sea
          Dog, private
        (Pets: ;Countries;Dog)
        (Trip: ;Countries ;Countries;Dog)
    )"));
    // Row 3 is counted before anything is moved. Both keywords were ahead of it, so they arrive at
    // 3 - 2 = 1 and at 2.
    QCOMPARE(step(new CKeywordMoveCmd(*controller, controller->getRoot(), {at(";Animals"), at(";Dog")}, 3)), lines(R"(
        move keywords: without ;Animals, removed, into 2-2, added, without ;Dog, removed, into 2-2, added, without ;Animals, removed, into 1-1, added, without ;Dog, removed, into 2-2, added, changed
        back: without ;Dog, removed, into 2-2, added, without ;Animals, removed, into 1-1, added, without ;Dog, removed, into 0-0, added, without ;Animals, removed, into 0-0, added, changed
        Countries, Ctrl+K
          Sea
          Dog, private
        Animals, private, open
        Dog
        (Pets: ;Countries;Dog)
        (Trip: ;Countries ;Countries;Dog)
    )"));
    QCOMPARE(step(new CKeywordMoveCmd(*controller, controller->getRoot(), {at(";Countries;Dog"), at(";Dog")})), lines(R"(
        failed
    )"));
    for (const char *const opened : {"", ";Countries"}) { // stored even without any other change
        if (*opened)
            controller->setExpanded(at(opened), true);
        const QStringList last = tree();
        // The old controller has to be gone before the new one is made. The assignment alone would
        // create the new one first, which would read the file too early. The stack isn't used from
        // here on, as its commands were made for the first controller.
        controller.reset();
        controller = std::make_unique<CKeywordsController>();
        QCOMPARE(tree(), last);
    }
    controller->sets().setList({{0, "Twins", {}, false, {";Sea", ";Waves"}}});
    // The set already contains the new path, so the two entries become one.
    controller->sets().updateKeywordPath(";Waves", ";Sea");
    QCOMPARE(controller->sets().list()[0].entries, QStringList(";Sea"));
}

GLINTMARK_TEST(NamedSetsTest)
#include "NamedSetsTest.moc"
