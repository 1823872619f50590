#pragma once

#include <QWidget>

class IImageController;
class ISlideshowControls;

/// Shows what the renderer of its controller paints, and passes user input to the controller.
class CBasicImageView : public QWidget
{
    Q_OBJECT

public:
    /// `controller` may be null, and must outlive the view.
    explicit CBasicImageView(QWidget *parent, IImageController *controller, Qt::WindowFlags flags = {});

    QSize sizeHint() const override;

signals:
    void visible();
    void hidden();

protected:
    void paintEvent(QPaintEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;
    void showEvent(QShowEvent *event) override;
    void hideEvent(QHideEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseDoubleClickEvent(QMouseEvent *event) override;

private:
    ISlideshowControls *slideshow() const;

    IImageController *const m_controller;
};
