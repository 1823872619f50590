#pragma once

#include <QWidget>

class IImageController;
class ISlideshowControls;

/// Shows what its controller's renderer paints, and hands the controller what the user does.
class CBasicImageView : public QWidget
{
    Q_OBJECT

public:
    /// The controller may be null, and has to outlive the view.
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
