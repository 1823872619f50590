/*
 * Sends key events, edits and files to the shortcut code and checks which action or bookmark ends
 * up with which key. Before each test init() makes a catalog, a window and the actions on it;
 * cleanup() drops them again. State is shared through singletons: Desk holds the actions,
 * ShortcutSettingsModel the table of keys and its file, and FolderShortcuts the bookmarks. Where a
 * question or warning may come, an Answer replies in place of the user and records the text. One
 * test also destroys Desk and creates its actions again, to compare what comes back from disk.
 */
#include "Commands/Commander.h"
#include "core/application/UserPrompt.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "support/Shown.h"
#include "ui/Answers.h"
#include "ui/DeskCatalog.h"
#include "ui/desk/Desk.h"
#include "ui/open/FolderQueue.h"
#include "ui/shortcuts/HotkeyDialog.h"
#include "ui/shortcuts/ShortcutSettingsEditor.h"
#include "ui/shortcuts/ShortcutSettingsModel.h"
#include "ui/widgets/ContainerTree.h"
#include "ui/widgets/ItemKeys.h"

#include <QDialogButtonBox>
#include <QGraphicsView>
#include <QLabel>
#include <QLineEdit>
#include <QMenuBar>
#include <QPushButton>
#include <QSignalSpy>
#include <QStandardItemModel>
#include <QTreeView>

/// Keyboard shortcuts of the user.
class ShortcutsTest : public QObject
{
    Q_OBJECT

    /// Answers each question in the same way.
    struct Answer : UserPrompt
    {
        // Reply of confirm(). A test can change it between two steps, to refuse first and agree
        // later.
        bool isYes = true;
        // The prompt is registered for the lifetime of the object, so it has to be a local that is
        // still there when a question may come. The destructor unregisters it, which leaves no
        // pointer to a dead object.
        Answer() { set(this); }
        ~Answer() override { set(nullptr); }
        void warn(const QString &, const QString &text) override { told << text; }
        bool confirm(const QString &, const QString &, const QString &text, const QString &) override
        {
            told << text;
            return isYes;
        }
        // Warnings and questions in the order they came; the size tells how often the user was
        // asked or warned.
        QStringList told;
    };

    // Searches the rows for the internal name, which is stored in the UserRole and can differ from
    // the text on display, and returns the key in column 1 of that row. Without a match, value(0)
    // gives an invalid index, and its sibling is invalid too.
    static QModelIndex cell(const QString &name)
    {
        const ShortcutSettingsModel &model = ShortcutSettingsModel::instance();
        return model.match(model.index(0, 0), Qt::UserRole, name, 1, Qt::MatchExactly).value(0).siblingAtColumn(1);
    }
    // Reads the key from the action and not from the model, so a test sees whether a change has
    // arrived there. An action without a key gives an empty text, which is why some tests join
    // several keys in one comparison.
    static QString key(int action) { return Desk::instance().actions[action]->shortcut().toString(); }

    std::unique_ptr<DeskCatalog> m_catalog;
    std::unique_ptr<QWidget> m_window;

private slots:
    void init()
    {
        // The catalog comes first and the window before the actions, since create() is given the
        // window.
        m_catalog = std::make_unique<DeskCatalog>();
        m_window = std::make_unique<QWidget>();
        Desk::instance().actions.create(m_window.get());
    }
    void cleanup()
    {
        // In the reverse order of init(), so the window never outlives the catalog.
        m_window.reset();
        m_catalog.reset();
    }

    // F2, Ctrl+A and Delete have actions for the photos, but a list can claim them for its own
    // items. For each key the test compares how often the action triggered with what the list did.
    void aListHasTheKeyOfItsItems()
    {
        QStandardItemModel model;
        model.appendRow(new QStandardItem("Folder"));
        struct List : QTreeView
        {
            using QTreeView::QTreeView;
            int deletions = 0;
            void keyPressEvent(QKeyEvent *event) override
            {
                // The comparison adds 1 for Delete and 0 for any other key; the view then handles
                // the key as usual.
                deletions += event->key() == Qt::Key_Delete;
                QTreeView::keyPressEvent(event);
            }
        } list(m_window.get());
        list.setModel(&model);
        new ItemKeys(m_window.get());
        m_window->show();
        // Shortcuts of a window work only while it is active, so the keys below have to wait for
        // that.
        QVERIFY(QTest::qWaitForWindowActive(m_window.get()));
        list.setFocus();
        list.setCurrentIndex(model.index(0, 0));
        QAction *const rename = Desk::instance().actions[ActionTable::RenameVersion];
        // An action must be enabled and visible to trigger by its key. Otherwise a count that
        // stays the same would prove nothing about the list.
        rename->setEnabled(true);
        rename->setVisible(true);
        const QSignalSpy renamed(rename, &QAction::triggered);
        // Without an edit trigger the list has no use for F2, so the key goes to the action.
        list.setEditTriggers(QTreeView::NoEditTriggers);
        QTest::keyClick(&list, Qt::Key_F2);
        QCOMPARE(renamed.size(), 1);
        list.setEditTriggers(QTreeView::EditKeyPressed);
        // Now the item decides. If it can't be edited, F2 still goes to the action and the count
        // rises from 1 to 2. If it can, the list opens its editor and the count stays 2.
        for (const bool canBeNamed : {false, true}) {
            model.item(0)->setEditable(canBeNamed);
            QTest::keyClick(&list, Qt::Key_F2);
            QCOMPARE(list.findChild<QLineEdit *>() != nullptr, canBeNamed);
            QCOMPARE(renamed.size(), 2);
        }
        QAction *const selectAll = Desk::instance().actions[ActionTable::SelectAll];
        selectAll->setEnabled(true);
        selectAll->setVisible(true);
        const QSignalSpy selected(selectAll, &QAction::triggered);
        // The editor opened by the last F2 has taken the focus, so the list needs it back.
        list.setFocus();
        // With single selection there is no "all" to select, so Ctrl+A triggers the action and the
        // count is 1. With extended selection the list selects its own rows and the count stays 1.
        for (const auto mode : {QTreeView::SingleSelection, QTreeView::ExtendedSelection}) {
            list.setSelectionMode(mode);
            list.clearSelection();
            QTest::keyClick(&list, Qt::Key_A, Qt::ControlModifier);
            QCOMPARE(selected.size(), 1);
        }
        QVERIFY(list.selectionModel()->hasSelection());
        QAction *const remove = Desk::instance().actions[ActionTable::RemoveVersion];
        remove->setEnabled(true);
        remove->setVisible(true);
        const QSignalSpy removed(remove, &QAction::triggered);
        // The action is ready, but a list with the focus keeps Delete from the photos.
        QTest::keyClick(&list, Qt::Key_Delete);
        QCOMPARE(removed.size(), 0);
        // After a click in the list, the photos get the focus back
        QGraphicsView photos(m_window.get());
        photos.move(200, 0);
        photos.show();
        QDialog dialog(m_window.get());
        // Gives the photos the focus, activates the window and presses Delete in it. Returns how
        // many of these keys reached the list: 1 if the key was passed on to it, otherwise 0. If
        // the window doesn't become active, -1 matches none of the expected values.
        const auto pressDelete = [&](QWidget &window) {
            photos.setFocus();
            window.show();
            window.activateWindow();
            if (!QTest::qWaitFor([&] { return window.isActiveWindow(); }))
                return -1;
            const int before = list.deletions;
            // Sent to the window and not to a widget, so the test doesn't choose the receiver
            // itself.
            QTest::keyClick(window.windowHandle(), Qt::Key_Delete);
            return list.deletions - before;
        };
        // The last click counts, not the focus: Delete reaches the list although the photos have
        // the focus. In a dialog the same key must stay away from the list.
        QTest::mouseClick(list.viewport(), Qt::LeftButton);
        QCOMPARE(pressDelete(*m_window), 1);
        QCOMPARE(pressDelete(dialog), 0);
        dialog.hide();
        QCOMPARE(removed.size(), 0);
        // A click on the photos ends the claim of the list, and Delete triggers the action again.
        QTest::mouseClick(photos.viewport(), Qt::LeftButton);
        QCOMPARE(pressDelete(*m_window), 0);
        QCOMPARE(removed.size(), 1);
        // Gives the keys to the list once more. Only then does the second removal prove that the
        // click on the folders took them away.
        QTest::mouseClick(list.viewport(), Qt::LeftButton);
        ContainerTree folders(m_window.get()); // after a click on a folder, its first photo is selected
        folders.move(0, 100);
        folders.show();
        QTest::mouseClick(folders.viewport(), Qt::LeftButton);
        QCOMPARE(pressDelete(*m_window), 0);
        QCOMPARE(removed.size(), 2);
    }

    // Presses Ctrl+Z in the main window and then in a dialog on top of it. The count is 1 after
    // both rounds, because only the first may trigger Undo.
    void undoIsNotForDialogs()
    {
        QAction *const undo = Desk::instance().actions[ActionTable::Undo];
        undo->setEnabled(true);
        const QSignalSpy undone(undo, &QAction::triggered);
        QDialog dialog(m_window.get());
        for (QWidget *const window : {m_window.get(), static_cast<QWidget *>(&dialog)}) {
            window->show();
            // Asks for activation again on each try until the window has it. The inner parentheses
            // keep the comma from splitting the arguments of the macro.
            QTRY_VERIFY((window->activateWindow(), QApplication::activeWindow() == window));
            QTest::keyClick(window, Qt::Key_Z, Qt::ControlModifier);
            QCOMPARE(undone.size(), 1);
        }
    }

    // Some commands are also found by the place of a key, for keyboards where a sign is somewhere
    // else. The events are made by hand because QTest::keyClick() can't set a scan code.
    void eachKeyboardHasTheCommands()
    {
        const ActionTable &actions = Desk::instance().actions;
        new ItemKeys(m_window.get());
        QTreeView folders(m_window.get()); // keeps the focus after a click, and takes all signs
        m_window->show();
        QTRY_VERIFY((m_window->activateWindow(), folders.setFocus(), folders.hasFocus()));
        const QWidget *window = m_window.get();
        // Sends one key and tells whether the action triggered exactly once. The lambda holds
        // `window` by reference, so a new value of that pointer redirects all later keys.
        const auto triggers = [&](int id, QKeyEvent key) {
            // Works only for an action in a group, since actionGroup() is null for others.
            actions[id]->actionGroup()->setEnabled(true);
            actions[id]->setVisible(true);
            const QSignalSpy triggered(actions[id], &QAction::triggered);
            QCoreApplication::sendEvent(window->windowHandle(), &key);
            return triggered.size() == 1;
        };
        // Places on the keyboard
        constexpr quint32 three = 12, plus = 35;
        // Key and text both say a quotation mark; only the scan code leads to the 3.
        QVERIFY(triggers(ActionTable::ThreeStarsMenu, {QEvent::KeyPress, Qt::Key_QuoteDbl, {}, three, 0, 0, "\""}));     // French
        QVERIFY(triggers(ActionTable::IncreaseZoom, {QEvent::KeyPress, Qt::Key_Plus, Qt::ControlModifier, plus, 0, 0})); // German
        // Without Ctrl the plus is ordinary text, so triggerMeant() has to leave it alone.
        QVERIFY(!actions.triggerMeant({QEvent::KeyPress, Qt::Key_Plus, {}, plus, 0, 0, "+"}));
        // The keys are not for the photos behind a slide
        QWidget slide;
        slide.show();
        QTRY_VERIFY((slide.activateWindow(), slide.setFocus(), slide.hasFocus()));
        // From here the lambda sends to the slide, a window of its own. Even a plain 3 must not
        // reach the stars of the photos there.
        window = &slide;
        QVERIFY(!triggers(ActionTable::ThreeStarsMenu, {QEvent::KeyPress, Qt::Key_3, {}, three, 0, 0, "3"}));
    }

    // Sends keys to the dialog and reads its state after each one, then changes a key in the
    // table. A combination can be incomplete, usable or already in use, and OK is enabled only for
    // a usable one.
    void aNewKeyIsPressed()
    {
        auto *const dialog = new HotkeyDialog(m_window.get());
        // open() returns at once, while exec() would wait here for a user.
        dialog->open();
        const auto shown = [&] {
            return dialog->findChild<QLabel *>()->text() + (dialog->findChild<QDialogButtonBox *>()->button(QDialogButtonBox::Ok)->isEnabled() ? " - ok" : "");
        };
        // `held` has the modifiers as the event reports them: Ctrl itself is sent without any, the
        // J after it with Ctrl.
        const auto press = [&](Qt::Key key, Qt::KeyboardModifiers held, const QString &text = {}) {
            QKeyEvent event(QEvent::KeyPress, key, held, text);
            QApplication::sendEvent(dialog, &event);
            return shown();
        };
        QCOMPARE(press(Qt::Key_Control, Qt::NoModifier), "Ctrl+");
        // Releasing Ctrl alone takes back the incomplete "Ctrl+". The same event after Ctrl+J must
        // leave the finished key as it is.
        QKeyEvent release(QEvent::KeyRelease, Qt::Key_Control, Qt::ControlModifier);
        QApplication::sendEvent(dialog, &release);
        QCOMPARE(shown(), "");
        QCOMPARE(press(Qt::Key_J, Qt::ControlModifier), "Ctrl+J - ok");
        QApplication::sendEvent(dialog, &release);
        QCOMPARE(shown(), "Ctrl+J - ok");
        QCOMPARE(press(Qt::Key_K, Qt::NoModifier, "k"), "K (already in use)");
        // Shift belongs to the key with a space or a letter. With an exclamation mark it is
        // dropped, because the sign already includes it.
        QCOMPARE(press(Qt::Key_Space, Qt::ShiftModifier, " "), "Shift+Space - ok");
        QCOMPARE(press(Qt::Key_Exclam, Qt::ShiftModifier, "!"), "! (already in use)");
        QMenuBar menus(m_window.get());
        menus.addMenu("&File");
        QCOMPARE(press(Qt::Key_F, Qt::AltModifier), "Alt+F (already in use)"); // the key that opens the menu
        QCOMPARE(press(Qt::Key_J, Qt::ShiftModifier, "J"), "Shift+J - ok");
        QCOMPARE(dialog->sequence(), QKeySequence("Shift+J"));
        dialog->reject();

        // The same in the list of all keys
        QTreeView list(m_window.get());
        list.setModel(&ShortcutSettingsModel::instance());
        // Has to be installed before edit(), which asks the delegate for the editor.
        ShortcutSettingsDelegate::installIn(&list);
        list.edit(cell("Crop Menu"));
        auto *const editor = list.findChild<CShortcutWidget *>();
        QVERIFY(editor && editor->text() == key(ActionTable::CropMenu));
        QTest::keyClick(editor->findChild<QLineEdit *>(), Qt::Key_J, Qt::ControlModifier);
        // Sent by hand to finish the input. The new key must then be in the action itself.
        emit editor->accepted();
        QCOMPARE(key(ActionTable::CropMenu), "Ctrl+J");
        // The editor is deleted a little later by the event loop. Without this wait the next
        // search could still find it.
        QTRY_VERIFY(!list.findChild<CShortcutWidget *>());
        for (const bool isHalf : {false, true}) { // "Ctrl+" alone isn't a shortcut
            // Each round starts with a key again, or the second one would pass without having
            // removed anything.
            ShortcutSettingsModel::instance().setKeyforAction("Crop Menu", QKeySequence("Ctrl+J"));
            list.closePersistentEditor(cell("Crop Menu"));
            list.edit(cell("Crop Menu"));
            // The editor of the round before may still wait for its deletion, so the newest child
            // is taken.
            auto *const next = list.findChildren<CShortcutWidget *>().last();
            // Both branches of the conditional need the same type, hence the cast to void.
            isHalf ? next->setText("Ctrl+") : void(Answers::press(*next, "No shortcut"));
            emit next->accepted();
            QCOMPARE(key(ActionTable::CropMenu), "");
        }
    }

    // Assigns keys that a bookmark (F9) or another action (K) already has. After a refusal all
    // owners keep their keys; after a consent the key moves and its former owner has none.
    void aKeyHasOneOwner()
    {
        Answer answer;
        ShortcutSettingsModel &model = ShortcutSettingsModel::instance();
        QVERIFY(FolderShortcuts::instance().add({"Holidays", "/photos/holidays", QKeySequence("F9")}));
        QVERIFY(FolderShortcuts::instance().add({"Sea", "/photos/sea", QKeySequence("F10")}));
        QVERIFY(model.setData(cell("Crop Menu"), QKeySequence("Ctrl+J")));
        // The three keys had no owner, so nothing was asked.
        QVERIFY(answer.told.isEmpty());

        answer.isYes = false;
        QVERIFY(!model.setData(cell("Crop Menu"), QKeySequence("F9")));
        QVERIFY(!model.setData(cell("Crop Menu"), QKeySequence("K")));
        QCOMPARE(answer.told.size(), 2);
        // Two texts joined: Crop Menu still has Ctrl+J, the other action K.
        QCOMPARE(key(ActionTable::CropMenu) + key(ActionTable::StackPhotos), "Ctrl+JK");

        answer.isYes = true;
        QVERIFY(model.setData(cell("Crop Menu"), QKeySequence("F9")));
        QVERIFY(FolderShortcuts::instance().find("Holidays")->key.isEmpty());
        QCOMPARE(FolderShortcuts::instance().find("Sea")->key, QKeySequence("F10"));
        QVERIFY(model.setData(cell("Crop Menu"), QKeySequence("K")));
        // Crop Menu has given up F9 for K, and StackPhotos is left without a key, so a single K
        // remains.
        QCOMPARE(key(ActionTable::CropMenu) + key(ActionTable::StackPhotos), "K");
    }

    /// The file was written by a program with other actions.
    void keysOfTheUserComeBeforeNewDefaults()
    {
        QFile file(ShortcutSettingsModel::userFile());
        QVERIFY(file.open(QIODevice::WriteOnly));
        // K is also the default of StackPhotos, F12 belongs to an action that doesn't exist yet,
        // and the empty text removes a key on purpose.
        file.write("<!DOCTYPE Hotkeys>\n<Hotkeys><Action name=\"Crop Menu\" keysequence=\"K\"/><Action name=\"Of a plug-in\" keysequence=\"F12\"/>"
                   "<Action name=\"Pan Menu\" keysequence=\"\"/></Hotkeys>");
        // Closed before readKeys(), so the whole text is on disk.
        file.close();
        ShortcutSettingsModel &model = ShortcutSettingsModel::instance();
        model.readKeys();
        // K of Crop Menu comes from the file and leaves StackPhotos without its default. Pan Menu
        // is empty as the file says, and ExifViewer isn't in the file and has its E: together
        // "KE".
        QCOMPARE(key(ActionTable::CropMenu) + key(ActionTable::StackPhotos) + key(ActionTable::PanMenu) + key(ActionTable::ExifViewer), "KE");

        // The written file must still contain F12 of the absent action, as it is read again after
        // the reset below.
        QVERIFY(model.writeKeys());
        QVERIFY(file.open(QIODevice::ReadOnly));
        QCOMPARE(file.readLine(), "<!DOCTYPE Hotkeys>\n");
        file.close();
        QAction late("Of a plug-in");
        model.resetToDefaults();
        QCOMPARE(key(ActionTable::StackPhotos), "K");
        QFile defaults(m_catalog->user().file("defaults.xml")); // also resets the keys of absent plug-ins
        QVERIFY(model.writeKeys(defaults.fileName()) && defaults.open(QIODevice::ReadOnly) && !defaults.readAll().contains("Of a plug-in"));
        // Reads the user's file again, not defaults.xml. F12 then waits for an action with that
        // name.
        model.readKeys();
        model.addAction(&late, "Of a plug-in");
        QCOMPARE(late.shortcut().toString() + key(ActionTable::CropMenu) + key(ActionTable::StackPhotos), "F12K");
        QAction again("Of a plug-in"); // the plug-in has created its tool again
        // A second action under the same name gets the key and is the one that getAction()
        // returns, though the first still exists.
        model.addAction(&again, "Of a plug-in");
        QCOMPARE(again.shortcut().toString(), "F12");
        QVERIFY(model.getAction("Of a plug-in") == &again);
        // In a menu text a single & only marks a letter and disappears, while && stands for one &.
        model.addAction(&again, "Its other one", "&Sky && Sea");
        QCOMPARE(cell("Its other one").siblingAtColumn(0).data(), "Sky & Sea");

        // Older files contain names in the user's language. Damaged files are ignored, and a full disk is reported.
        globals->setLanguage(Globals::langIDforName("de"), true);
        const QString stack = QCoreApplication::translate("ActionTable", "Stack"), older = "<Hotkeys><Action name=\"" + stack + "\" keysequence=\"F8\"/></Hotkeys>";
        // Without a loaded translation both names would be equal, and the test would prove
        // nothing.
        QVERIFY(stack != "Stack" && SafeFile::write(ShortcutSettingsModel::userFile(), older.toUtf8()));
        model.readKeys();
        globals->setLanguage(0, true);
        QCOMPARE(key(ActionTable::StackPhotos), "F8");
        // Now stored under its internal name.
        QVERIFY(model.writeKeys() && file.open(QIODevice::ReadOnly) && !QString::fromUtf8(file.readAll()).contains('"' + stack + '"'));
        file.close();
        // The text breaks off in its second tag. F9 from the complete first tag must not be used
        // either, so the key remains F8.
        QVERIFY(SafeFile::write(ShortcutSettingsModel::userFile(), "<Hotkeys><Action name=\"Stack\" keysequence=\"F9\"/><Act"));
        model.readKeys();
        QCOMPARE(key(ActionTable::StackPhotos), "F8");
        Answer answer;
        // No folder can be created below /proc, so the writing fails.
        QVERIFY(!model.writeKeys("/proc/none/keys.xml"));
        QVERIFY(answer.told.value(0).startsWith("The shortcuts could not be saved: "));
    }

    /// These are the original menu texts. With other names, users of earlier versions would lose their keys.
    void keysStandUnderTheirNames()
    {
        QStringList names, others;
        // An id may have no action, hence the check for null. Only actions marked with HasKey are
        // examined.
        for (int id = 0; id < ActionTable::count; ++id)
            if (const QAction *const action = Desk::instance().actions[id]; action && action->property("HasKey").toBool()) {
                names += action->objectName();
                if (action->objectName() != action->text() && action->objectName() != action->text() + " Menu")
                    others += action->text() + ": " + action->objectName();
            }
        // Keys are stored by name, so two actions with the same name would share one entry.
        QCOMPARE(names.removeDuplicates(), 0);
        // Each line has the menu text and then the name. A changed menu text adds a line here,
        // while the name on the right has to stay.
        QCOMPARE(others, TestSupport::lines(R"(
            Unstack: UnStack
            Exposure Merge...: Exposure Merge
            Single Raw Photo...: Single Raw Photo
            Batch Merge...: Batch Merge
            Apply Initial Settings: Revert to Initial Settings
            Apply Default Settings: Set to Current Default
            Red Eye Removal: Redeye
            +1/2 Stop EV: Add 1/2 Stop EV
            +1/3 Stop EV: Add 1/3 Stop EV
            +1/10 Stop EV: Add 1/10 Stop EV
            -1/2 Stop EV: Subtract 1/2 Stop EV
            -1/3 Stop EV: Subtract 1/3 Stop EV
            -1/10 Stop EV: Subtract 1/10 Stop EV
            Reset to 0 EV: Set to 0 EV
            Rotate 0°: Rotate 0
            Rotate Left 90°: Rotate Left 90
            Rotate 180°: Rotate 180
            Rotate Right 90°: Rotate Right 90
            Save as RAW default...: Save as RAW default settings...
            Save as rendered default...: Save as rendered default settings...
            Save as camera default...: Save as camera default settings...
            Reset All Settings: Reset all settings
            &Copy Image Settings: Copy Image Settings
            &Copy Selective Image Settings: Copy Selective Image Settings
            &Paste Image Settings: Paste Image Settings
            &Paste to Active Version: Paste to Active Version
            &Rebuild Previews: Rebuild Previews
            &Check for Updates...: &Check For Updates...)"));
    }

    // Bookmarks must survive a new Desk, follow a folder that moves, and be read from a file with
    // bad lines.
    void foldersAreThereAgain()
    {
        Answer answer;
        FolderShortcuts &folders = FolderShortcuts::instance();
        for (int time = 0; time < 2; ++time) // adding it twice has no effect
            QVERIFY(folders.add({"/photos/a b", "/photos/a b", {}}));
        QVERIFY(folders.add({"Tea", "/photos/tea", QKeySequence("Ctrl+1")}));
        QVERIFY(folders.add({"Old", "/photos 2010/a", {}}));
        QVERIFY(folders.add({"Gone", "/photos/gone", {}}) && folders.remove("Gone"));
        // The one that was added twice counts once; with Tea and Old that makes 3, as Gone was
        // removed.
        QCOMPARE(folders.folders().size(), 3);
        // Three bars separate the fields of a line in the file, so a path that contains them is
        // refused with a warning.
        QVERIFY(!folders.add({"x", "/photos/x|||y", {}}));
        QCOMPARE(answer.told.size(), 1);
        Desk::destroy();
        Desk::instance().actions.create(m_window.get());
        // A reference and not a copy, so all() also shows the change made by follow().
        const QList<FolderQueue> &again = FolderShortcuts::instance().folders();
        const auto all = [&again] {
            QStringList texts;
            for (const FolderQueue &folder : again)
                texts += folder.path + ' ' + folder.name + ' ' + folder.key.toString();
            return texts;
        };
        QCOMPARE(all(), (QStringList{"/photos/a b /photos/a b ", "/photos/tea Tea Ctrl+1", "/photos 2010/a Old "}));

        // The key opens the folder, even after it was moved
        const QSignalSpy chosen(&FolderShortcuts::instance(), &FolderShortcuts::chosen), moved(&FolderShortcuts::instance(), &FolderShortcuts::folderMoved);
        // Triggers the action directly, without a key event, and returns the path from the last
        // signal, or an empty text if there was none.
        const auto press = [&] {
            for (QAction *const action : m_window->actions())
                if (action->shortcut() == QKeySequence("Ctrl+1"))
                    action->trigger();
            return chosen.isEmpty() ? QString() : chosen.last()[0].toString();
        };
        QCOMPARE(press(), "/photos/tea");
        // Only paths inside /photos change. "/photos 2010/a" merely begins with the same letters
        // and has to stay.
        FolderShortcuts::instance().follow("/photos", "/pictures");
        QCOMPARE(press(), "/pictures/tea");
        QCOMPARE(chosen.size(), 2);
        QCOMPARE(moved.size(), 1);
        // The first bookmark is named after its path.
        QCOMPARE(all(), (QStringList{"/pictures/a b /pictures/a b ", "/pictures/tea Tea Ctrl+1", "/photos 2010/a Old "}));

        // A file edited by hand: invalid lines are removed, and a key has only one owner. Older files
        // contain the names of keys in the user's language.
        QVERIFY(SafeFile::write(globals->userHome + "/folders.txt", "/a|||A|||Ctrl+2\n|||B|||\n/c||| |||\n/d|||A|||Ctrl+3\n/e|||E|||Ctrl+2\n/f|||F\n /g ||| G |||x y\n/h|||H|||Strg+4\n"));
        // "Strg+4" is the German text of Ctrl+4, so this language has to be set while the file is
        // read.
        globals->setLanguage(Globals::langIDforName("de"), true);
        Desk::destroy();
        Desk::instance().actions.create(m_window.get());
        QStringList read;
        for (const FolderQueue &folder : FolderShortcuts::instance().folders())
            read += folder.path + ' ' + folder.name + ' ' + folder.key.toString();
        // Reset before the comparison: a failed QCOMPARE leaves the function, and the next tests
        // would run in German.
        globals->setLanguage(0, true);
        // /a has Ctrl+2 first, so /e gets no key. Lines without a path, a name or a third field
        // are dropped, as is /d, whose name is taken. /g loses its spaces and the invalid key.
        QCOMPARE(read, (QStringList{"/a A Ctrl+2", "/e E ", "/g G ", "/h H Ctrl+4"}));
    }
};

GLINTMARK_TEST(ShortcutsTest)
#include "ShortcutsTest.moc"
