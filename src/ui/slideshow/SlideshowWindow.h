#pragma once

#include "core/values/DbID.h"
#include "ui/slideshow/CSlideshowSettingsView.h"

#include <QDialog>

/// The window of "Slideshow...": the slide, with its settings beside it. Plays the selected photos, or if there are
/// less than two, all photos in the browser.
class SlideshowWindow : public QDialog
{
    Q_OBJECT
public:
    SlideshowWindow(QWidget *parent, CSlideshowSettingsView::FieldChooser chooseFields);
    ~SlideshowWindow() override;

    /// Creates the window when one of the actions is first triggered.
    static void connectActions(QWidget *parent, CSlideshowSettingsView::FieldChooser chooseFields);

    CSlideshowController *controller() const { return m_controller.get(); }

public slots:
    /// Shows the window with the current photos.
    void start();

private:
    static QList<DbID> photos();

    const std::unique_ptr<CSlideshowController> m_controller;
};
