#include "ui/slideshow/SlideshowWindow.h"

#include "Commands/Commander.h"
#include "images/view/CBasicImageView.h"
#include "slideshow/CSlideshowController.h"
#include "ui/desk/Desk.h"

#include <QHBoxLayout>
#include <QPushButton>
#include <QScreen>

SlideshowWindow::SlideshowWindow(QWidget *parent, CSlideshowSettingsView::FieldChooser chooseFields)
    : QDialog(parent, Qt::Window), m_controller(std::make_unique<CSlideshowController>())
{
    setWindowTitle(tr("Glintmark 2 Slideshow Settings"));
    constexpr int titleBar = 60; // as in DialogLook, which would otherwise resize the window after it was placed
    const QRect room = screen()->availableGeometry().adjusted(0, 0, 0, -titleBar);
    const QSize smallest = QSize(1000, 650).boundedTo(room.size()); // so that "Play" at the bottom is visible
    CBasicImageView *const slide = m_controller->createImageView(this);
    slide->setMinimumSize(smallest - QSize(400, 50));
    auto *const row = new QHBoxLayout(this);
    row->setSpacing(0);
    row->setContentsMargins(0, 0, 0, 0);
    row->addWidget(slide, 15);
    row->addWidget(new CSlideshowSettingsView(this, m_controller.get(), std::move(chooseFields)));
    setMinimumSize(smallest);
    resize(QSize(1200, 800).boundedTo(room.size()));
    move(room.center() - rect().center()); // otherwise the title bar could be above the screen
    for (QPushButton *const button : findChildren<QPushButton *>())
        button->setAutoDefault(false); // Return finishes typing in a field instead
}

SlideshowWindow::~SlideshowWindow()
{
    // The widgets use the controller, so they are deleted first
    qDeleteAll(findChildren<QWidget *>(Qt::FindDirectChildrenOnly));
}

void SlideshowWindow::connectActions(QWidget *parent, CSlideshowSettingsView::FieldChooser chooseFields)
{
    const auto open = [parent, chooseFields = std::move(chooseFields)] {
        auto *window = parent->findChild<SlideshowWindow *>();
        if (!window)
            window = new SlideshowWindow(parent, chooseFields);
        window->start();
    };
    for (const auto id : {ActionTable::Slideshow, ActionTable::SlideshowMenu})
        Desk::instance().actions.connect(id, parent, open);
}

QList<DbID> SlideshowWindow::photos()
{
    QList<DbID> photos = Commander::the()->selection().visibleDbIDs();
    if (photos.size() > 1)
        return photos;
    photos.clear();
    for (const FilterEntry &entry : Desk::instance().browser.list()->entries)
        photos << entry.id;
    return photos;
}

void SlideshowWindow::start()
{
    m_controller->setVersionList(photos());
    show();
    raise();
    activateWindow();
    m_controller->imageView()->setFocus();
}
