#include "app/HDRApplication.h"

#include "EngineAdapt/HDRImageReader.h"
#include "app/WelcomeDialog.h"
#include "base/RunnableTask.h"
#include "batch/BatchProcessWindow.h"
#include "batch/HiddenFolder.h"
#include "core/application/SingleInstance.h"
#include "frame/NumberEntry.h"
#include "frame/PlainTexts.h"
#include "frame/SpokenNames.h"
#include "ui/Style.h"
#include "ui/adjust/AdjustmentsNavigateItem.h"
#include "ui/finetune/FineTuneNavigateItem.h"
#include "ui/frame/HDRFrame.h"
#include "ui/merge/MergeNavigateItem.h"
#include "ui/merge/SplitNavigateItem.h"
#include "ui/page/Navigator.h"

#include <QApplication>
#include <QImageReader>
#include <QMessageBox>
#include <QRgba64>
#include <QStyleFactory>
#include <QTranslator>

std::vector<std::unique_ptr<NavigateItem>> makePages(StartArguments::Mode mode)
{
    std::vector<std::unique_ptr<NavigateItem>> pages;
    if (mode == StartArguments::SingleRawMode)
        pages.push_back(std::make_unique<SplitNavigateItem>());
    else
        pages.push_back(std::make_unique<MergeNavigateItem>());
    pages.push_back(std::make_unique<AdjustmentsNavigateItem>());
    pages.push_back(std::make_unique<FineTuneNavigateItem>());
    return pages;
}

int runGlintmarkHDR(const QStringList &given)
{
    QApplication::setStyle(QStyleFactory::create(QStringLiteral("Fusion")));
    Style::applyPalette();
    NumberEntry numberEntry;
    qApp->installEventFilter(&numberEntry);
    PlainTexts plainTexts(PlainTexts::AllLabels);
    qApp->installEventFilter(&plainTexts);
    SpokenNames spokenNames;
    qApp->installEventFilter(&spokenNames);
    QApplication::setQuitOnLastWindowClosed(false);
    // Qt rejects images above 33 megapixels by default, but photos can be larger. Damaged files may claim any size, so
    // there is still a limit.
    QImageReader::setAllocationLimit(int(HDRImageReader::mostPixels * sizeof(QRgba64) >> 20));

    const StartArguments arguments(given);
    QTranslator texts;
    const QString language = arguments.language == QLatin1String("ja") ? QStringLiteral("jp") : arguments.language;
    if (texts.load(QStringLiteral(":/resources/translations/locale/hdr_%1.qm").arg(language)))
        QCoreApplication::installTranslator(&texts);

    SingleInstance instance(QStringLiteral("Glintmark HDR"));
    if (instance.isRunning()) {
        const QString message = QObject::tr("Glintmark HDR is already open.");
        if (!instance.sendMessage(message, 3000)) // otherwise the open window shows it
            QMessageBox::information(nullptr, QObject::tr("Glintmark HDR"), message);
        return -2;
    }
    QueueableTask cleaning; // deletes the hidden folders of killed batches
    RunnableTask::asyncRun(
        cleaning, [remove = HiddenFolder::leftovers()](DefaultProgressDelegate &) { remove(); }, [](const Outcome<void> &) {});

    const bool isBatch = arguments.mode == StartArguments::BatchMode;
    auto *navigator = isBatch ? nullptr : new Navigator(makePages(arguments.mode));
    auto *batch = isBatch ? new BatchProcessWindow : nullptr;
    HDRFrame frame(isBatch ? static_cast<QWidget *>(batch) : navigator);
    QObject::connect(&frame, &HDRFrame::closed, qApp, [] { QCoreApplication::exit(); });
    const auto showHelp = [&] {
        const bool isSingle = arguments.mode == StartArguments::SingleRawMode;
        (new WelcomeDialog(isSingle ? QStringLiteral("SingleRAWPhoto.html") : QStringLiteral("HDR.html"), language, &frame))->show();
    };
    QObject::connect(&frame, &HDRFrame::helpWanted, &frame, showHelp);
    QObject::connect(&instance, &SingleInstance::messageReceived, &frame, [&frame](const QString &message) {
        bringToFront(&frame);
        showError(&frame, message);
    });
    frame.show();
    if (isBatch) {
        QObject::connect(batch, &BatchProcessWindow::cancelled, &frame, &HDRFrame::closeWnd);
        batch->loadImagesByList(arguments.files);
    } else {
        // Shown before the photos load, so that the dialog with their progress is above it and can be cancelled
        if (WelcomeDialog::isWanted())
            showHelp();
        if (NavigateItem *first = navigator->currentPage())
            first->openPhotos(arguments.files);
    }

    const int result = QApplication::exec();
    // Tasks must end before the objects that their callbacks use are deleted.
    QueueableTask::endAll();
    return result;
}
