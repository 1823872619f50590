#include "Asset/PhotoCatalog.h"

#include "Commands/Commander.h"
#include "batch/queues/BuiltInQueues.h"
#include "batch/queues/QueueHub.h"
#include "core/settings/Globals.h"
#include "ui/desk/Desk.h"
#include "ui/queues/ExportTabWidget.h"
#include "ui/queues/NewBatchSettingsDialog.h"
#include "ui/queues/QueueKind.h"
#include "ui/queues/QueueModel.h"
#include "ui/queues/QueueTableView.h"

#include <QComboBox>
#include <QLineEdit>
#include <QScrollArea>
#include <QSignalSpy>
#include <QWheelEvent>

/// Lists of queues, and the dialog with their settings.
class QueuesTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<PhotoCatalog> m_catalog;

private slots:
    void init() { m_catalog = std::make_unique<PhotoCatalog>(); }
    void cleanup()
    {
        Desk::destroy();
        QueueHub::destroy();
        Commander::destroy();
        m_catalog.reset();
    }

    void listsFollowTheirQueues()
    {
        struct Busy : BatchQueue
        {
            using BatchQueue::BatchQueue;
            int totalCount() const override { return 2; }
            int activeCount() const override { return 1; }
            int completedCount() const override { return 4; }
        };
        QueueHub &hub = *QueueHub::instance();
        hub.add(new FileExportBatch(FileExportBatch::Export));
        BatchQueue *const web = new BatchQueue("Web"), *const busy = new Busy("Prints"), *const temporary = new BatchQueue("Web ^^^copy");
        temporary->isTempQueue = true;
        hub.add(web);
        hub.add(temporary);
        globals->settings.setValue(QueueKind::batch().selectedKey(), "Web");
        QueueTableView list(QueueKind::batch());
        QCOMPARE(list.model()->rowCount(), 1); // neither built-in nor temporary ones
        QCOMPARE(list.selectedItem(), web);

        hub.add(busy);
        QCOMPARE(list.model()->index(1, QueueModel::NameColumn).data().toString(), "Prints (4 of 7)");
        QCOMPARE(list.model()->index(1, QueueModel::NameColumn).data(Qt::EditRole).toString(), "Prints");
        QCOMPARE(globals->settings.value(QueueKind::batch().selectedKey()).toString(), "Prints");

        QSignalSpy renamed(static_cast<QueueModel *>(list.model()), &QueueModel::renameItem);
        QVERIFY(list.model()->setData(list.model()->index(0, QueueModel::NameColumn), " "));
        QCOMPARE(renamed.size(), 0);
        QVERIFY(list.model()->setData(list.model()->index(0, QueueModel::NameColumn), "Net"));
        QCOMPARE(renamed.size(), 1);

        // Progress doesn't take what is being typed
        list.edit(list.model()->index(1, QueueModel::NameColumn));
        auto *const line = list.findChild<QLineEdit *>();
        QVERIFY(line && line->text() == "Prints");
        line->selectAll();
        line->insert("Pr");
        busy->report();
        QCOMPARE(line->text(), "Pr");

        hub.remove(web);
        QCOMPARE(list.model()->rowCount(), 1);
    }

    void namesAreThoseThatFilesCanHave()
    {
        const QueueTableViewEditorFactory editors;
        QWidget parent;
        auto *const line = qobject_cast<QLineEdit *>(editors.createEditor(QMetaType::QString, &parent));
        QVERIFY(line);
        const std::pair<const char *, bool> names[] = {{"Müller 8x10", true}, {"Web (small) & co", true}, {"写真", true}, {" Web", false}, {"a/b", false}, {"", false}};
        for (const auto &[name, isGood] : names) {
            line->setText(QString::fromUtf8(name));
            QVERIFY2(line->hasAcceptableInput() == isGood, name);
        }
    }

    void theAddTabStaysLast()
    {
        ExportTabWidget tabs;
        QVERIFY(tabs.createAddTab());
        QVERIFY(!tabs.createAddTab());
        for (const char *name : {"a", "b", "c"}) {
            tabs.addTab(new QWidget, name);
            QCOMPARE(tabs.tabText(tabs.currentIndex()), name);
        }
        tabs.insertTab(0, new QWidget, "first");
        QCOMPARE(tabs.currentIndex(), 0);
        QCOMPARE(tabs.tabText(3), "c");
        QVERIFY(!tabs.isTabEnabled(4));
        tabs.setCurrentIndex(3);
        tabs.removeTab(3);
        QCOMPARE(tabs.tabText(tabs.currentIndex()), "b");
        tabs.setAddTabEnable(false);
        QCOMPARE(tabs.count(), 3);
        QCOMPARE(tabs.pageCount(), 3);
    }

    void theDialogKeepsWhatItShows()
    {
        BatchQueue queue("Web");
        queue.dstDirMode = BatchQueue::AskOnce;
        queue.dstDir = "/out/[year]";
        auto gallery = std::make_unique<GalleryOutputFormat>();
        gallery->quality = 70;
        gallery->outputProfileName = "Paper";
        gallery->outputProfilePath = "/profiles/paper.icc";
        queue.outputs.push_back(std::move(gallery));
        queue.outputs.push_back(std::make_unique<CopyOutputFormat>());
        NewBatchSettingsDialog dialog;
        dialog.setConfig(queue);
        // The wheel only scrolls
        for (const QScrollArea *const page : dialog.findChildren<QScrollArea *>())
            for (QComboBox *const box : page->findChildren<QComboBox *>()) {
                QWheelEvent turn({5, 5}, box->mapToGlobal(QPointF(5, 5)), {}, {0, -120}, Qt::NoButton, Qt::NoModifier, Qt::NoScrollPhase, false);
                QCoreApplication::sendEvent(box, &turn);
            }
        BatchQueue read;
        dialog.saveConfig(read);
        QCOMPARE(read.name(), "Web");
        QCOMPARE(read.dstDirMode, BatchQueue::AskOnce);
        QCOMPARE(read.dstDir, queue.dstDir);
        QCOMPARE(read.outputs.size(), 2u);
        const auto *const found = dynamic_cast<const GalleryOutputFormat *>(read.outputs[0].get());
        QVERIFY(found && found->quality == 70 && found->outputProfilePath == "/profiles/paper.icc" && found->width1 == -1 && found->scaleMode == FileOutputFormat::DoNotResize);
        QCOMPARE(read.outputs[1]->getType(), OutputFormat::Copy);
    }
};

GLINTMARK_TEST(QueuesTest)
#include "QueuesTest.moc"
