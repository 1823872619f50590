#include "ui/merge/SplitNavigateItem.h"

#include "EngineAdapt/HDRImageReader.h"
#include "base/ProcessingDialog.h"
#include "ui/AskForPhotos.h"
#include "ui/merge/SplitControlPanel.h"

#include <QFileInfo>
#include <QMessageBox>
#include <QPushButton>

SplitNavigateItem::SplitNavigateItem() : SplitNavigateItem(new SplitControlPanel) {}

SplitNavigateItem::SplitNavigateItem(SplitControlPanel *panel) : SourcePage(panel), m_panel(panel)
{
    connect(m_strip, &ThumbnailSlideBar::importClicked, this, [this] {
        askForRawPhoto(itemWidget(), [this](const QString &path) { openPhotos({path}); });
    });
    connect(m_strip, &ThumbnailSlideBar::removeClicked, this, &SplitNavigateItem::remove);
    connect(m_panel, &SplitControlPanel::splitClicked, this, [this] { split([] {}); });
}

void SplitNavigateItem::openPhotos(const QStringList &paths)
{
    // Missing files are only reported.
    const auto photos = std::ranges::count_if(paths, [](const QString &path) { return QFileInfo::exists(path); });
    if (photos <= 1 && m_photos.count() == 0)
        load(paths, [this] { onPhotosChanged(); });
}

void SplitNavigateItem::onPhotosChanged()
{
    const bool hasPhotos = m_photos.count() > 0;
    m_strip->setImportEnabled(!hasPhotos);
    m_panel->setControlsEnabled(hasPhotos);
    m_frame->processButton()->setEnabled(hasPhotos);
    m_strip->activate(0);
}

void SplitNavigateItem::split(std::function<void()> done)
{
    const QList<double> exposures = m_panel->exposures();
    ProcessingDialog::run(
        m_line, itemWidget(),
        [path = m_photos.at(0)->attributes().getFilePath(), exposures] {
            return [=](DefaultProgressDelegate &task) {
                QList<LoadedPhoto> photos;
                for (const HDRImage &image : HDRImageReader::readExposures(path, exposures, &task))
                    photos << LoadedPhoto(image);
                return photos;
            };
        },
        [this, exposures, done = std::move(done)](Outcome<QList<LoadedPhoto>> photos) {
            if (photos.valueOrShowError(itemWidget())) {
                m_exposures = exposures;
                m_photos.replace(*photos.value());
                onPhotosChanged();
                done();
            }
        });
}

void SplitNavigateItem::remove()
{
    const auto removeAll = [this] {
        m_photos.replace({});
        onPhotosChanged();
    };
    if (!isSplit()) {
        removeAll();
        return;
    }
    auto *box = new QMessageBox(QMessageBox::NoIcon, tr("Glintmark HDR"),
                                tr("Removing a thumbnail for a split photo removes the photo and all associated thumbnails from the "
                                   "tray.                                   \nYou can then choose a new photo by clicking the \"Add Photos\" button"),
                                QMessageBox::Cancel, itemWidget());
    box->addButton(tr("Removed"), QMessageBox::AcceptRole);
    box->setAttribute(Qt::WA_DeleteOnClose);
    connect(box, &QMessageBox::accepted, this, removeAll);
    box->open();
}

void SplitNavigateItem::forwardTransfer(std::function<void(std::any)> go)
{
    const auto goOn = [this, go = std::move(go)] { merge(m_panel->composeOptions(m_photos.at(0)->attributes()), {}, go); };
    if (m_photos.count() == 0)
        return;
    if (isSplit() && m_panel->exposures() == m_exposures) {
        goOn();
        return;
    }
    auto *box = new QMessageBox(QMessageBox::Warning, tr("Glintmark HDR"),
                                tr("You have changed your settings without clicking \"Split photo\" to apply the changes. Do you want to apply the changes before continuing?\n"),
                                QMessageBox::Yes | QMessageBox::No, itemWidget());
    box->setDefaultButton(QMessageBox::Yes);
    box->setAttribute(Qt::WA_DeleteOnClose);
    connect(box, &QMessageBox::accepted, this, [this, goOn] { split(goOn); });
    connect(box, &QMessageBox::rejected, this, [this, goOn] {
        if (isSplit())
            goOn(); // with the current exposures
    });
    box->open();
}
