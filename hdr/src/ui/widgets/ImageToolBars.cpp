#include "ui/widgets/ImageToolBars.h"

#include "ui/Style.h"
#include "ui/view/HDRImageViewer.h"
#include "ui/widgets/HDRSlider.h"
#include "ui/widgets/PanAction.h"

#include <QPainter>

namespace {

struct ActionLook
{
    const char *icon;
    QString toolTip;
    QString statusTip;
    QList<QKeySequence> shortcuts = {};
};

/// Adds dark icons for light buttons, which are under the pointer or checked, and a faint one for disabled buttons.
QIcon toolIcon(const QString &path)
{
    const QIcon drawn(path);
    QIcon icon(path);
    const auto add = [&](QRgb ink, QIcon::Mode mode, QIcon::State state) {
        for (const qreal ratio : {1.0, 2.0}) {
            QPixmap pixmap = drawn.pixmap(QSize(19, 19), ratio);
            QPainter painter(&pixmap);
            painter.setCompositionMode(QPainter::CompositionMode_SourceIn);
            painter.fillRect(pixmap.rect(), QColor(ink));
            painter.end();
            icon.addPixmap(pixmap, mode, state);
        }
    };
    add(0x1F1F1F, QIcon::Active, QIcon::Off);
    add(0x1F1F1F, QIcon::Active, QIcon::On);
    add(0x1F1F1F, QIcon::Normal, QIcon::On);
    add(0x5C5C5C, QIcon::Disabled, QIcon::Off);
    return icon;
}

void dress(QAction *action, const ActionLook &look)
{
    action->setIcon(toolIcon(QStringLiteral(":/resources/images/") + QLatin1String(look.icon)));
    action->setToolTip(look.toolTip);
    action->setStatusTip(look.statusTip);
    action->setShortcuts(look.shortcuts);
    action->setProperty("SyncStatusBar", true);
}

const QString toolBarStyle = QStringLiteral(":/resources/style/imageviewingtoolbar.css");

}

ImageViewingToolBar::ImageViewingToolBar(PanPlace pan, QWidget *parent)
    : HDRToolBar(parent)
    , m_actions{new QAction(this), new QAction(this), new QAction(this), new QAction(this), new ZoomSlider(this), new PanAction(this)}
{
    const auto &[normal, fit, out, in, slider, hand] = m_actions;
    dress(normal, {"NormalViewing.png", tr("Zoom to 100%"), tr("View the image normally, with no zoom factor")});
    dress(fit, {"FittoWindow.png", tr("Fit to Window"), tr("Zoom the current image to fit the window size")});
    dress(out, {"ColoredZoomOut.png", tr("Zoom out"), tr("Zoom out (decreases apparent size)")});
    dress(in, {"ColoredZoomIn.png", tr("Zoom in"), tr("Zoom in (increases apparent size)")});
    dress(hand, {"Pan.png", tr("Pan"), tr("Pan Tool: Use to pan large images")});
    for (QAction *action : {normal, fit, out, in})
        action->setEnabled(false);
    slider->setEnabled(false);
    slider->setFixedWidth(100);

    const bool isTool = pan == FitViewNextToPan;
    normal->setCheckable(!isTool);
    fit->setCheckable(!isTool);
    hand->setShowProxyViewEnable(!isTool);
    addAction(normal);
    addAction(fit);
    if (isTool)
        addWidget(hand->toolButton());
    addSeparator();
    addAction(out);
    addWidget(slider);
    addAction(in);
    if (!isTool) {
        addSeparator();
        addWidget(hand->toolButton());
    }
    Style::applyStyleSheet(this, toolBarStyle);
}

void ImageViewingToolBar::connectViewer(HDRImageViewer *viewer)
{
    const auto &[normal, fit, out, in, slider, hand] = m_actions;
    connect(normal, &QAction::triggered, slider, &ZoomSlider::zoomNormal);
    connect(in, &QAction::triggered, slider, &ZoomSlider::zoomIn);
    connect(out, &QAction::triggered, slider, &ZoomSlider::zoomOut);
    connect(fit, &QAction::triggered, viewer, &HDRImageViewer::fitWindow);
    connect(slider, &ZoomSlider::zoomFactorChanged, viewer, &HDRImageViewer::zoomView);
    connect(slider, &ZoomSlider::fitWindowChecked, fit, &QAction::setChecked);
    connect(slider, &ZoomSlider::normalWindowChecked, normal, &QAction::setChecked);
    connect(viewer, &HDRImageViewer::passivelyZoomFactorChanged, slider, &ZoomSlider::zoomFit);
    connect(viewer, &HDRImageViewer::fitWindowChecked, fit, &QAction::setChecked);
    for (QAction *action : {normal, fit, in, out})
        connect(viewer, &HDRImageViewer::imageViewingEnabled, action, &QAction::setEnabled);
    connect(viewer, &HDRImageViewer::imageViewingEnabled, slider, &QWidget::setEnabled);
    hand->setViewer(viewer);
    connect(viewer, &HDRImageViewer::panEnabled, hand, &PanAction::onSetEnabled);
}

ColoredImageManipulateToolBar::ColoredImageManipulateToolBar(QWidget *parent)
    : HDRToolBar(parent), m_actions{new QAction(this), new QAction(this), new QAction(this), new QAction(this)}
{
    const auto &[left, right, undo, redo] = m_actions;
    dress(left, {"RotateLeft.png", tr("Rotate Left"), tr("Rotate all layers 90 degrees counterclockwise")});
    dress(right, {"RotateRight.png", tr("Rotate Right"), tr("Rotate all layers 90 degrees clockwise")});
    dress(undo, {"Undo.png", tr("Undo (Alt+Backspace; Ctrl+Z)"), tr("Undo the last command"),
                 {Qt::ALT | Qt::Key_Backspace, Qt::CTRL | Qt::Key_Z}});
    dress(redo, {"Redo.png", tr("Redo (Shift+Alt+Backspace; Ctrl+Alt+Z)"), tr("Redo the last command"),
                 {Qt::SHIFT | Qt::ALT | Qt::Key_Backspace, Qt::CTRL | Qt::ALT | Qt::Key_Z, Qt::CTRL | Qt::SHIFT | Qt::Key_Z,
                  Qt::CTRL | Qt::Key_Y}});
    undo->setEnabled(false);
    redo->setEnabled(false);
    addAction(left);
    addAction(right);
    addSeparator();
    addAction(undo);
    addAction(redo);
    Style::applyStyleSheet(this, toolBarStyle);
}
