#include "ui/organize/PictureTools.h"

#include "frame/WheelScrolls.h"
#include "ui/crop/CropToolWidget.h"
#include "ui/crop/CroppingItem.h"
#include "ui/crop/StraightenTool.h"
#include "ui/desk/Desk.h"
#include "ui/desk/ShownPhoto.h"
#include "ui/redeye/RedeyeItem.h"
#include "ui/redeye/RedeyeToolSetting.h"

#include <QDockWidget>
#include <QMainWindow>

template<class Tool> static QGraphicsItem *make(ShownPhoto *photo) { return new Tool(photo); }

static QDockWidget *dock(QMainWindow *window, const QString &name, const QString &title, QWidget *content)
{
    auto *const panel = new QDockWidget(title, window);
    panel->setObjectName(name);
    content->setAttribute(Qt::WA_StyledBackground);
    new WheelScrolls(content);
    panel->setWidget(content);
    window->addDockWidget(Qt::RightDockWidgetArea, panel);
    return panel;
}

PictureTools::PictureTools(QMainWindow *window) : QObject(window)
{
    ShownPhoto::toolMakers() = {{CursorModes::CropMode, make<CroppingItem>},
                                {CursorModes::StraightenMode, make<StraightenTool>},
                                {CursorModes::RedeyeMode, make<RedeyeItem>}};

    const auto addPanel = [&](CursorModes::cursorModes tool, QDockWidget *panel) {
        panel->hide();
        connect(&Desk::instance().cursor, &CursorModes::toolEnabled, panel, [=](CursorModes::cursorModes changed, bool on) {
            if (changed == tool)
                panel->setVisible(on);
        });
        connect(&Desk::instance().cursor, &CursorModes::toolPanelToggled, panel, [=](CursorModes::cursorModes chosen) {
            if (chosen == tool)
                panel->setVisible(!panel->isVisible());
        });
    };
    addPanel(CursorModes::CropMode, dock(window, QStringLiteral("cropping.tool"), tr("Cropping"), new CropToolWidget));
    addPanel(CursorModes::RedeyeMode, dock(window, QStringLiteral("removeRedeye.tool"), tr("Remove Red Eyes"), new RedeyeToolSetting));

    using enum ActionTable::Actions;
    for (const ActionTable::Actions id : {Crop, CropMenu, Redeye, RedeyeMenu, Straighten, StraightenMenu, CircleRegion, PolygonRegion, CurveRegion, BrushRegion}) {
        if (QAction *const action = Desk::instance().actions[id])
            action->setVisible(true);
    }
}
