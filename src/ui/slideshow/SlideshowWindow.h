#pragma once

#include "core/values/DbID.h"
#include "ui/slideshow/CSlideshowSettingsView.h"

#include <QDialog>

/// The window of "Slideshow...": the slide, and beside it all that can be set. It plays the selected photos, or what the browser shows.
class SlideshowWindow : public QDialog
{
    Q_OBJECT
public:
    SlideshowWindow(QWidget *parent, CSlideshowSettingsView::FieldChooser chooseFields);
    ~SlideshowWindow() override;

    /// Makes the window when the user first wants it.
    static void connectActions(QWidget *parent, CSlideshowSettingsView::FieldChooser chooseFields);

    CSlideshowController *controller() const { return m_controller.get(); }

public slots:
    /// Shows it, with the photos of now.
    void start();

private:
    static QList<DbID> photos();

    const std::unique_ptr<CSlideshowController> m_controller;
};
