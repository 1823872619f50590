#include "core/application/ImageWindowKeys.h"
#include "core/application/SingleInstance.h"
#include "support/TestMain.h"

#include <QAbstractItemView>
#include <QApplication>
#include <QComboBox>
#include <QDialog>
#include <QLineEdit>
#include <QPushButton>
#include <QSignalSpy>
#include <QVBoxLayout>
#include <QWidget>

#include <thread>

struct FakeImageWindow : ImageWindow
{
    bool isReady() const override { return true; }
    const QObject *mainWindow() const override { return window; }
    QKeySequence panKey() const override { return pan; }
    void beginPanOverride() override { done += "begin "; }
    void endPanOverride() override { done += "end "; }
    bool isCropping() const override { return cropping; }
    void choosePanTool() override { done += "pan "; }
    void cancelCrop() override { done += "cancel "; }
    bool clearImageOnlyMode() override { done += "clear "; return true; }
    void openFile(const QString &) override {}

    QWidget *window = nullptr;
    QKeySequence pan = Qt::Key_Space;
    bool cropping = false;
    QByteArray done;
};

class ApplicationTest : public QObject
{
    Q_OBJECT
private slots:
    void letsOnlyOneRun()
    {
        const QString id = QStringLiteral("test %1").arg(QCoreApplication::applicationPid());
        auto first = std::make_unique<SingleInstance>(id);
        SingleInstance second(id);
        QVERIFY(!first->isRunning());
        QVERIFY(second.isRunning());

        const QString files = QString::fromUtf8("/a/ü.cr2||/b/") + QString(200000, 'x');
        std::atomic<int> taken = -1;
        std::thread sender([&] { taken = SingleInstance(id).sendMessage(files, 5000); });
        QTRY_VERIFY(taken >= 0);
        sender.join();
        QCOMPARE(taken.load(), 1);
        QSignalSpy late(first.get(), &SingleInstance::messageReceived);
        QTRY_COMPARE(late.size(), 1);
        QCOMPARE(late[0][0].toString(), files);

        first.reset();
        QVERIFY(!second.isRunning());
    }

    void leavesTypingAlone()
    {
        QWidget window;
        auto *layout = new QVBoxLayout(&window);
        auto *text = new QLineEdit, *other = new QLineEdit;
        auto *button = new QPushButton;
        for (QWidget *widget : {static_cast<QWidget *>(text), static_cast<QWidget *>(other), static_cast<QWidget *>(button)})
            layout->addWidget(widget);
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

        fake.done.clear();
        button->setFocus();
        QTest::keyClick(window.windowHandle(), Qt::Key_Space);
        QVERIFY(fake.done.startsWith("begin end"));
        QCOMPARE(clicked.size(), 0);

        // Not even if other keys went down meanwhile, or another program came to the front, does the tool stay.
        QTest::keyPress(window.windowHandle(), Qt::Key_Space);
        fake.done.clear();
        for (const QEvent::Type type : {QEvent::KeyRelease, QEvent::KeyPress}) { // while it is held down
            QKeyEvent repeated(type, Qt::Key_Space, {}, " ", true);
            QCoreApplication::sendEvent(&window, &repeated);
        }
        QCOMPARE(fake.done, "");
        QTest::keyRelease(window.windowHandle(), Qt::Key_Space, Qt::ControlModifier);
        QVERIFY(fake.done.startsWith("end"));
        fake.done.clear();
        QEvent away(QEvent::ApplicationDeactivate);
        QCoreApplication::sendEvent(qApp, &away);
        QCOMPARE(fake.done, "end ");

        // Without a key for panning the others still work.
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
        QCOMPARE(fake.done, "pan pan cancel clear ");

        // A dialog's buttons are pressed with that key.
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
GLINTMARK_TEST(ApplicationTest)
#include "ApplicationTest.moc"
