#include "ui/desk/FirstSelection.h"

#include "Commands/Commander.h"
#include "ui/desk/LastSelection.h"
#include "ui/desk/ThumbFilter.h"

void FirstSelection::filterChanged()
{
    if (m_due == Nothing)
        m_due = First;
}

void FirstSelection::follow(const ThumbFilter &browser)
{
    const auto list = browser.list();
    if (m_due == Nothing || list->entries.empty())
        return;
    SelectionList &selection = Commander::the()->selection();
    const quint64 lastStep = Commander::the()->lastStep();
    const auto selectOnly = [&selection](const FilterEntry &photo) {
        selection.beginChange();
        selection.setList({{photo.hid, photo.parentId, photo.id, SelectionRecord::Visible | SelectionRecord::Hot}});
        selection.endChange();
    };
    if (!lastStep && selection.selectedList().isEmpty())
        if (const auto last = list->places.constFind(LastSelection::read()); last != list->places.cend())
            selectOnly(list->entries[size_t(*last)]);
    if (!browser.isUpToDate())
        return;
    const bool isScanned = std::exchange(m_due, Nothing) == FirstOfAll;
    const bool isAgain = isScanned && m_stepThen == lastStep; // otherwise, a photo was selected or edited since
    if (selection.shownId().isValid() && !isAgain)
        return;
    m_stepThen.reset();
    if (!isScanned)
        m_stepThen = lastStep;
    if (isAgain || selection.visibleList().isEmpty()) {
        selectOnly(list->entries.front());
    } else {
        selection.beginChange();
        selection.setHot(selection.visibleList().first().hid, true);
        selection.endChange();
    }
}
