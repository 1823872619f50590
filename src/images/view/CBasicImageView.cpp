#include "images/view/CBasicImageView.h"

#include "images/view/IImageController.h"

#include <QKeyEvent>
#include <QPainter>

CBasicImageView::CBasicImageView(QWidget *parent, IImageController *controller, Qt::WindowFlags flags)
    : QWidget(parent, flags), m_controller(controller)
{
    setFocusPolicy(Qt::StrongFocus);
    setMinimumSize(400, 300);
    QSizePolicy policy(QSizePolicy::MinimumExpanding, QSizePolicy::MinimumExpanding);
    policy.setHorizontalStretch(255);
    policy.setVerticalStretch(255);
    setSizePolicy(policy);
}

QSize CBasicImageView::sizeHint() const
{
    if (!m_controller)
        return minimumSize();
    const QSize image = m_controller->imageSize();
    return image.width() != -1 && image.height() != -1 ? image : QSize(800, 600);
}

ISlideshowControls *CBasicImageView::slideshow() const { return dynamic_cast<ISlideshowControls *>(m_controller); }

void CBasicImageView::paintEvent(QPaintEvent *event)
{
    QPainter painter(this);
    if (IImageRenderer *renderer = m_controller ? m_controller->imageRenderer() : nullptr)
        renderer->paint(painter, event->rect());
}

void CBasicImageView::resizeEvent(QResizeEvent *)
{
    if (m_controller)
        m_controller->viewResized();
}

void CBasicImageView::showEvent(QShowEvent *event)
{
    emit visible();
    QWidget::showEvent(event);
}

void CBasicImageView::hideEvent(QHideEvent *event)
{
    emit hidden();
    QWidget::hideEvent(event);
}

void CBasicImageView::keyPressEvent(QKeyEvent *event)
{
    ISlideshowControls *const show = slideshow();
    if (show && event->key() == Qt::Key_Left) {
        show->prevImage();
    } else if (show && event->key() == Qt::Key_Right) {
        show->nextImage();
    } else if (show && event->key() == Qt::Key_Escape && (show->isFullScreen() || show->isPlaying())) {
        if (show->isFullScreen())
            show->setFullScreen(false);
        if (show->isPlaying())
            show->stopShow();
    } else {
        event->ignore();
    }
}

void CBasicImageView::mousePressEvent(QMouseEvent *event)
{
    ISlideshowControls *const show = slideshow();
    if (!show)
        event->ignore();
    else if (show->isPlaying())
        show->stopShow();
    else
        show->startShow();
}

void CBasicImageView::mouseDoubleClickEvent(QMouseEvent *)
{
    if (ISlideshowControls *const show = slideshow())
        show->setFullScreen(!show->isFullScreen());
}
