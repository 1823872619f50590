#pragma once

#include "metadata/sets/NamedSets.h"
#include "ui/widgets/panels/CHudWidget.h"

class CExifWidget;

/// Shows the metadata of the photo under the pointer, beside the pointer. "EXIF Viewer" in the menu toggles it.
class CExifHud : public CHudWidget
{
    Q_OBJECT
public:
    explicit CExifHud(QWidget *parent);

    void switchOn(bool on);
    bool eventFilter(QObject *window, QEvent *event) override;

protected:
    void resizeEvent(QResizeEvent *event) override;

private:
    void follow();
    void findPlace();
    void updateWidget();

    CExifWidget *const m_exifWidget;
    NamedSet m_set; ///< a copy of the shown set
    bool m_isOn = false;
    QTimer m_leaving; ///< keeps the panel visible between two photos
};
