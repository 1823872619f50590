#include "ui/toolbars/RatingControls.h"

#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "Commands/settings/SettingsGroupCommand.h"
#include "options/list/OptionList.h"
#include "ui/desk/Desk.h"
#include "ui/style/Icons.h"
#include "ui/widgets/buttons/ButtonMenu.h"

RatingControls::RatingControls(QObject *parent)
    : QObject(parent)
{
    ActionTable &actions = Desk::instance().actions;
    for (int stars = 0; stars <= 5; ++stars) {
        for (const int first : {ActionTable::NoStars, ActionTable::NoStarsMenu}) {
            actions.connect(ActionTable::Actions(first + stars), this, [=, this] { rate(stars); });
            actions[first + stars]->setToolTip(tr("Rate %1 star(s)").arg(stars));
        }
        actions.connect(ActionTable::Actions(ActionTable::NoLabel + stars), this, [=, this] { setLabel(stars); });
    }
    for (const int first : {ActionTable::FlagAsPick, ActionTable::FlagAsPickMenu}) {
        actions.connect(ActionTable::Actions(first), this, [this] { setFlag(1); });
        actions.connect(ActionTable::Actions(first + 1), this, [this] { setFlag(0); });
        actions.connect(ActionTable::Actions(first + 2), this, [this] { setFlag(2); });
    }
    for (const int first : {ActionTable::RotateCcw, ActionTable::RotateCcwMenu}) {
        actions.connect(ActionTable::Actions(first), this, [this] { rotate(1); });
        actions.connect(ActionTable::Actions(first + 1), this, [this] { rotate(-1); });
        actions[first]->setToolTip(tr("Rotate Counter Clockwise"));
        actions[first + 1]->setToolTip(tr("Rotate Clockwise"));
    }
}

QToolButton *RatingControls::createLabelButton(QWidget *parent)
{
    m_labelButton = new QToolButton(parent);
    m_labelButton->setFocusPolicy(Qt::NoFocus);
    auto *const menu = new QMenu(m_labelButton);
    menu->addActions(Desk::instance().actions.group(6)->actions());
    setButtonMenu(m_labelButton, menu);
    connect(m_labelButton, &QToolButton::clicked, this, [this] {
        Desk::finishTyping(true);
        setLabel(std::max(1, m_labelButton->property("label").toInt()));
    });
    return m_labelButton;
}

// --- Showing the photo's values

/// Reads the value from the main layer, whichever layer is being edited.
static int valueOfPhoto(const Option<int> &option)
{
    const std::shared_ptr<const Settings> settings = Desk::instance().photo.settings();
    const SettingsLayer *const main = settings ? settings->mainLayer() : nullptr;
    return main && main->options ? main->options->held(option).value_or(0) : 0;
}

void RatingControls::showPhoto()
{
    const ActionTable &actions = Desk::instance().actions;
    const auto show = [&](int id, const char *icon) { actions[id]->setIcon(drawnIcon(QLatin1String(icon))); };
    const int stars = valueOfPhoto(Options::rating), flag = valueOfPhoto(Options::tag), label = valueOfPhoto(Options::label);
    for (int star = 1; star <= 5; ++star)
        show(ActionTable::NoStars + star, star <= stars ? "star_on" : "star_off");
    const bool isHot = bool(Desk::instance().photo.version());
    show(ActionTable::FlagAsPick, flag == 1 ? "action-pick-on" : "action-pick-off");
    show(ActionTable::FlagAsReject, flag == 2 ? "action-reject-on" : "action-reject-off");
    show(ActionTable::ClearFlag, isHot && flag == 0 ? "action-pick-clear" : "action-pick-clear-off");
    if (!m_labelButton)
        return;
    const bool hasLabel = label >= 1 && label <= 5;
    m_labelButton->setEnabled(isHot);
    m_labelButton->setProperty("label", hasLabel ? label : 0);
    m_labelButton->setIcon(hasLabel ? actions[ActionTable::NoLabel + label]->icon() : drawnIcon(QStringLiteral("action-nolabel")));
    m_labelButton->setToolTip(hasLabel ? tr("Clear Label") : actions[ActionTable::RedLabel]->toolTip());
}

// --- Edits

static void editPhotos(const QString &text, const Option<int> &option, int value)
{
    const QList<DbID> photos = Desk::instance().targets();
    if (photos.isEmpty())
        return;
    auto change = Settings::withMainLayer();
    change.mainLayer()->options->set(option, value);
    change.mainLayer()->options->set(Options::metaDirty, true);
    Commander::the()->pushAndCount(new BulkSettingsChangedCmd(photos, &change, text));
}

void RatingControls::rate(int stars)
{
    editPhotos(tr("Rating = %1 Star(s)").arg(stars), Options::rating, stars);
}

/// Returns the label of the selected photo, even if that hasn't been loaded yet.
static int selectedLabel()
{
    const auto list = Desk::instance().browser.list();
    const auto place = list->places.constFind(Commander::the()->selection().hotness().hid);
    return place == list->places.cend() ? valueOfPhoto(Options::label) : list->entries[size_t(*place)].label;
}

/// Removes the label if the photo has it already.
void RatingControls::setLabel(int label)
{
    const QString names[] = {tr("None"), tr("Red"), tr("Yellow"), tr("Green"), tr("Blue"), tr("Purple")};
    if (label == selectedLabel())
        label = 0;
    editPhotos(tr("Label = ") + names[label], Options::label, label);
}

void RatingControls::setFlag(int flag)
{
    const QString names[] = {tr("Clear Flag"), tr("Flag as Pick"), tr("Flag as Reject")};
    editPhotos(names[flag], Options::tag, flag);
}

void RatingControls::rotate(int turns)
{
    if (const QList<DbID> photos = Desk::instance().targets(); !photos.isEmpty())
        Commander::the()->pushAndCount(new IncrementalChangeCommand(photos, QLatin1String(Options::autorotate.name), turns, tr("Rotate")));
}
