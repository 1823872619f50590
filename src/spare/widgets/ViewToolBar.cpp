/*
 * Fills a tool bar with actions that belong to the desk, after applying the global style if there
 * is one.
 */
#include "spare/widgets/ViewToolBar.h"

#include "core/settings/Globals.h"
#include "ui/desk/Desk.h"
#include "ui/style/GlintmarkStyle.h"

ViewToolBar::ViewToolBar(QWidget *parent) : QToolBar(parent)
{
    if (globals->style)
        globals->style->applyTo(this);
    for (const auto id : {ActionTable::ImageView, ActionTable::StandardView, ActionTable::ThumbnailView, ActionTable::FullScreen})
        addAction(Desk::instance().actions[id]);
}
