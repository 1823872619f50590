#include "ui/organize/UberPopupMenu.h"

#include "ui/desk/Desk.h"
#include "ui/organize/ModeSettings.h"
#include "ui/organize/UberWindow.h"

static constexpr int lastPlace = ModeSettings::panes - 1;

UberPopupMenu::UberPopupMenu(UberWindow *window, QWidget *widget)
    : QMenu(widget)
    , m_window(window)
    , m_pane(window->paneOf(widget))
    , m_earlier(addAction(tr("Move panel left"), this, &UberPopupMenu::doUp))
    , m_later(addAction(tr("Move panel right"), this, &UberPopupMenu::doDown))
{
    addSeparator();
    addAction(Desk::instance().actions[ActionTable::ToggleOrientation]);
    addAction(tr("Reset Panels"), this, &UberPopupMenu::doReset);
    connect(this, &QMenu::aboutToShow, this, &UberPopupMenu::updateMenu);
    widget->setContextMenuPolicy(Qt::CustomContextMenu);
    connect(widget, &QWidget::customContextMenuRequested, this, [this, widget](QPoint place) { popup(widget->mapToGlobal(place)); });
}

int UberPopupMenu::priority() const { return m_window->priorities()[size_t(m_pane)]; }

void UberPopupMenu::setNewPriority(int wanted)
{
    const int before = priority();
    UberWindow::Panes priorities = m_window->priorities();
    for (int &other : priorities) {
        if (other >= wanted && other < before)
            ++other;
        else if (other > before && other <= wanted)
            --other;
    }
    priorities[size_t(m_pane)] = wanted;
    m_window->setArrangement(m_window->layoutNumber(), priorities);
}

void UberPopupMenu::moveTo(int place)
{
    m_window->saveWidgetSizes();
    setNewPriority(place);
    m_window->redoLayout();
    m_window->restoreWidgetSizes();
}

void UberPopupMenu::doFirst() { moveTo(0); }
void UberPopupMenu::doUp() { moveTo(std::max(0, priority() - 1)); }
void UberPopupMenu::doDown() { moveTo(std::min(lastPlace, priority() + 1)); }
void UberPopupMenu::doLast() { moveTo(lastPlace); }

void UberPopupMenu::doView(int mode) { m_window->setView(m_window->viewMode() < ModeSettings::count / 2 ? mode : mode + ModeSettings::count / 2); }

void UberPopupMenu::doLayout(int layout)
{
    m_window->setArrangement(layout, m_window->priorities());
    m_window->redoLayout();
}

void UberPopupMenu::doLayoutTo(int layout)
{
    m_window->saveWidgetSizes();
    doFirst();
    doLayout(layout);
    m_window->restoreWidgetSizes();
}

void UberPopupMenu::doSet() { m_window->saveView(); }
void UberPopupMenu::doReset() { m_window->resetView(); }

void UberPopupMenu::doShow(int pane)
{
    ViewModes &views = Desk::instance().views;
    if (pane >= ViewModes::ToolBoxPane && pane <= ViewModes::ToolsPane)
        views.showPane(ViewModes::Pane(pane), !views.shows(ViewModes::Pane(pane)));
}

void UberPopupMenu::doHide() { Desk::instance().views.showPane(ViewModes::Pane(m_pane), false); }

/// If the panes are above each other, they can't be moved: the picture is always at the top.
void UberPopupMenu::updateMenu()
{
    const ViewModes &views = Desk::instance().views;
    const int other = m_pane == ViewModes::ImagePane ? ViewModes::ThumbnailPane : ViewModes::ImagePane;
    const bool canMove = m_window->layoutNumber() % 2 == 0 && views.shows(ViewModes::ThumbnailPane) && views.shows(ViewModes::ImagePane);
    const bool isFirst = priority() < m_window->priorities()[size_t(other)];
    m_earlier->setVisible(canMove);
    m_later->setVisible(canMove);
    m_earlier->setEnabled(!isFirst);
    m_later->setEnabled(isFirst);
}
