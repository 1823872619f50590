#include "core/application/ImageWindowKeys.h"
#include "core/application/SingleInstance.h"
#include "core/application/UserPrompt.h"
#include "core/application/ZoltriApplication.h"
#include "core/values/BError.h"
#include "support/TestMain.h"

#include <QAbstractItemView>
#include <QApplication>
#include <QComboBox>
#include <QDialog>
#include <QFileOpenEvent>
#include <QLineEdit>
#include <QPlainTextEdit>
#include <QPushButton>
#include <QSignalSpy>
#include <QSpinBox>
#include <QTextEdit>
#include <QVBoxLayout>
#include <QWidget>

#include <thread>

struct FakeImageWindow : ImageWindow
{
    bool isReady() const override { return ready; }
    const QObject *mainWindow() const override { return window; }
    QKeySequence panKey() const override { return pan; }
    void beginPanOverride() override { done += "begin "; }
    void endPanOverride() override { done += "end "; }
    bool isCropping() const override { return cropping; }
    bool isPicking() const override { return picking; }
    void endPicking() override { done += "unpick "; }
    void choosePanTool() override { done += "pan "; }
    void cancelCrop() override { done += "cancel "; }
    bool clearImageOnlyMode() override { done += "clear "; return true; }
    void openFile(const QString &path) override { done += path.toUtf8() + ' '; }

    QWidget *window = nullptr;
    QKeySequence pan = Qt::Key_Space;
    bool cropping = false, picking = false;
    bool ready = true;
    QByteArray done;
};

static QString instanceId() { return QStringLiteral("test %1").arg(QCoreApplication::applicationPid()); }

class ApplicationTest : public QObject
{
    Q_OBJECT
private slots:
    void letsOnlyOneRun()
    {
        const QString id = instanceId() + " alone";
        auto first = std::make_unique<SingleInstance>(id);
        SingleInstance second(id);
        QVERIFY(!first->isRunning());
        QVERIFY(second.isRunning());
        const QByteArray home = qgetenv("HOME");
        qputenv("HOME", "/another/home");
        const bool isRunningThere = SingleInstance(id).isRunning();
        qputenv("HOME", home);
        QVERIFY(!isRunningThere);

        const QString files = QString::fromUtf8("/a/ü.cr2||/b/") + QString(200000, 'x');
        std::atomic<int> taken = -1;
        std::thread sender([&] { taken = SingleInstance(id).sendMessage(files, 5000) && SingleInstance(id).sendMessage("/next.cr2", 5000); });
        QTRY_VERIFY(taken >= 0);
        sender.join();
        QCOMPARE(taken.load(), 1);
        QSignalSpy late(first.get(), &SingleInstance::messageReceived);
        QTRY_COMPARE(late.size(), 2);
        QCOMPARE((QStringList{late[0][0].toString(), late[1][0].toString()}), (QStringList{files, "/next.cr2"}));

        first.reset();
        QVERIFY(!second.isRunning());
    }

    void aSecondStartBringsTheWindowToTheFront()
    {
        auto &program = static_cast<ZoltriApplication &>(*qApp);
        QVERIFY(!program.isRunning());
        struct Window : QWidget
        {
            bool event(QEvent *event) override
            {
                raised += event->type() == QEvent::ZOrderChange;
                return QWidget::event(event);
            }
            int raised = 0;
        } window;
        QWidget other;
        program.setActivationWindow(&window);
        window.showMinimized();
        other.show();
        QVERIFY(QTest::qWaitForWindowActive(&other));
        QSignalSpy messages(&program, &ZoltriApplication::messageReceived);
        std::thread sender([] { SingleInstance(instanceId()).sendMessage("/a.cr2", TestSupport::patience); });
        QTRY_COMPARE(messages.size(), 1);
        sender.join();
        QCOMPARE(messages[0][0].toString(), "/a.cr2");
        QVERIFY(!window.isMinimized() && window.raised == 1);
        QTRY_VERIFY(window.isActiveWindow());
    }

    void filesOfTheDesktopWaitForTheWindow()
    {
        auto &program = static_cast<ZoltriApplication &>(*qApp);
        QFileOpenEvent early("/early.cr2"), late("/late.cr2");
        QCoreApplication::sendEvent(&program, &early); // there is no window yet
        FakeImageWindow window;
        window.ready = false;
        program.setImageWindow(&window);
        QCoreApplication::sendEvent(&program, &early);
        QCOMPARE(window.done, "");
        window.ready = true;
        QCoreApplication::sendEvent(&program, &late);
        QTRY_COMPARE(window.done, "/late.cr2 /early.cr2 /early.cr2 ");

        // The same window receives the keys
        QWidget photo;
        window.window = &photo;
        window.done.clear();
        QTest::keyClick(&photo, Qt::Key_Space);
        QCOMPARE(window.done, "begin end ");
        program.setImageWindow(nullptr);
        QTest::keyClick(&photo, Qt::Key_Space);
        QCOMPARE(window.done, "begin end ");
    }

    void anAnswerThatFailsEndsNothing()
    {
        struct Failing : QObject
        {
            bool event(QEvent *event) override
            {
                if (event->type() == QEvent::User)
                    throw std::bad_alloc();
                throw BError("No tile", BError::ProcessingFailed, "a.cpp", 1);
            }
        } failing;
        for (const QEvent::Type type : {QEvent::User, QEvent::UpdateRequest}) {
            QEvent event(type);
            QVERIFY(!QCoreApplication::sendEvent(&failing, &event));
        }
    }

    void longListsInMessagesAreCut()
    {
        const QString files = QString("a\n").repeated(9) + "last";
        QCOMPARE(UserPrompt::shortened("These are gone:\n\n" + files), "These are gone:\n\n" + files);
        QCOMPARE(UserPrompt::shortened("Gone:\n\n" + files + "\nb\nc\n\nThe others stay."), "Gone:\n\n" + files + "\nand 2 more\n\nThe others stay.");
    }

    void leavesTypingAlone()
    {
        QWidget window;
        auto *layout = new QVBoxLayout(&window);
        auto *text = new QLineEdit, *other = new QLineEdit;
        auto *button = new QPushButton;
        for (QWidget *widget : {static_cast<QWidget *>(text), static_cast<QWidget *>(other), static_cast<QWidget *>(button)})
            layout->addWidget(widget);
        QList<QWidget *> fields{new QTextEdit, new QPlainTextEdit, new QSpinBox, new QComboBox};
        static_cast<QComboBox *>(fields.last())->setEditable(true);
        for (QWidget *const field : std::as_const(fields))
            layout->addWidget(field);
        QSignalSpy clicked(button, &QPushButton::clicked);
        FakeImageWindow fake;
        fake.window = &window;
        ImageWindowKeys keys;
        keys.setWindow(&fake);
        qApp->installEventFilter(&keys);
        window.show();
        QVERIFY(QTest::qWaitForWindowActive(&window));

        // Through the window, as real keys come.
        text->setFocus();
        QTest::keyPress(window.windowHandle(), Qt::Key_Space);
        QCOMPARE(text->text(), " ");
        QCOMPARE(fake.done, "");
        QTest::keyRelease(window.windowHandle(), Qt::Key_Space);
        for (QWidget *const field : std::as_const(fields)) {
            fake.done.clear();
            field->setFocus();
            QTest::keyPress(window.windowHandle(), Qt::Key_Space);
            QVERIFY2(fake.done.isEmpty(), field->metaObject()->className());
            QTest::keyRelease(window.windowHandle(), Qt::Key_Space);
        }

        fake.done.clear();
        button->setFocus();
        QTest::keyClick(window.windowHandle(), Qt::Key_Space);
        QVERIFY(fake.done.startsWith("begin end"));
        QCOMPARE(clicked.size(), 0);

        // The previous tool returns even if other keys were pressed meanwhile, or another program was activated.
        QTest::keyPress(window.windowHandle(), Qt::Key_Space);
        fake.done.clear();
        for (const QEvent::Type type : {QEvent::KeyRelease, QEvent::KeyPress}) { // repeated while the key is held down
            QKeyEvent repeated(type, Qt::Key_Space, {}, " ", true);
            QCoreApplication::sendEvent(&window, &repeated);
        }
        QTest::keyClick(window.windowHandle(), Qt::Key_Shift);
        QCOMPARE(fake.done, "");
        QTest::keyRelease(window.windowHandle(), Qt::Key_Space, Qt::ControlModifier);
        QVERIFY(fake.done.startsWith("end"));
        fake.done.clear();
        QEvent away(QEvent::ApplicationDeactivate);
        QCoreApplication::sendEvent(qApp, &away);
        QCOMPARE(fake.done, "end ");

        // Without a key for panning, the other keys still work.
        fake.done.clear();
        fake.pan = {};
        fake.cropping = true;
        text->setFocus();
        QTest::keyClick(window.windowHandle(), Qt::Key_Return);
        QTest::keyClick(window.windowHandle(), Qt::Key_Escape);
        QCOMPARE(fake.done, "clear ");
        fake.done.clear();

        // The list closes before the key reaches the window around it.
        window.setFocus();
        QComboBox list(&window);
        list.addItems({"Aspect", "Pixels"});
        list.showPopup();
        QTest::keyClick(list.view()->window()->windowHandle(), Qt::Key_Return);
        QCOMPARE(fake.done, "");
        QVERIFY(!QApplication::activePopupWidget());
        QTest::keyClick(window.windowHandle(), Qt::Key_Return);
        QTest::keyClick(window.windowHandle(), Qt::Key_Enter);
        QTest::keyClick(window.windowHandle(), Qt::Key_Escape);
        fake.cropping = false;
        QTest::keyClick(window.windowHandle(), Qt::Key_Enter);
        QTest::keyClick(window.windowHandle(), Qt::Key_Escape);
        fake.picking = true;
        QTest::keyClick(window.windowHandle(), Qt::Key_Escape);
        QWidget slide; // has its own Escape
        slide.show();
        QVERIFY(QTest::qWaitForWindowActive(&slide));
        QTest::keyClick(slide.windowHandle(), Qt::Key_Escape);
        QCOMPARE(fake.done, "pan pan cancel clear unpick ");

        // In dialogs, this key presses buttons.
        fake.done.clear();
        fake.pan = Qt::Key_Space;
        QDialog dialog(&window);
        auto *answer = new QPushButton(&dialog);
        QSignalSpy answered(answer, &QPushButton::clicked);
        dialog.show();
        QVERIFY(QTest::qWaitForWindowActive(&dialog));
        answer->setFocus();
        QTest::keyClick(dialog.windowHandle(), Qt::Key_Space);
        QCOMPARE(answered.size(), 1);
        QVERIFY(!fake.done.contains("begin"));
    }
};
static const TestSupport::OwnApplication application("ApplicationTest", [](int &argc, char **argv) {
    return std::make_unique<ZoltriApplication>(instanceId(), argc, argv);
});
GLINTMARK_TEST(ApplicationTest)
#include "ApplicationTest.moc"
