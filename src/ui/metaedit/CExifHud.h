#pragma once

#include "metadata/sets/NamedSets.h"
#include "ui/widgets/panels/CHudWidget.h"

class CExifWidget;

/// Shows the metadata of the photo under the pointer, beside the pointer. "EXIF Viewer" in the menu switches it on and off.
class CExifHud : public CHudWidget
{
    Q_OBJECT
public:
    explicit CExifHud(QWidget *parent);

    void switchOn(bool on);

private:
    void follow();
    void updateWidget();

    CExifWidget *const m_exifWidget;
    NamedSet m_set; ///< as it was shown
    bool m_isOn = false;
    QTimer m_leaving; ///< between two photos it stays
};
