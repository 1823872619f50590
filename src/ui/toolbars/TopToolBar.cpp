#include "ui/toolbars/TopToolBar.h"

#include "frame/WheelScrolls.h"
#include "ui/desk/Desk.h"
#include "ui/toolbars/FilterControls.h"
#include "ui/toolbars/LayerChooser.h"
#include "ui/toolbars/RatingControls.h"
#include "ui/toolbars/SortControls.h"

#include <QComboBox>
#include <QToolButton>

TopToolBar::TopToolBar(QWidget *parent)
    : HotnessToolBar(parent)
    , m_ratings(new RatingControls(this))
{
    setWindowTitle(tr("Top Toolbar"));
    setObjectName(QStringLiteral("TopToolBar"));
    const ActionTable &actions = Desk::instance().actions;
    const auto add = [&](std::initializer_list<ActionTable::Actions> ids) {
        for (const ActionTable::Actions id : ids)
            addAction(actions[id]);
    };
    using enum ActionTable::Actions;

    add({ThumbnailView, StandardView, ImageView});
    const auto showMode = [&actions] {
        const ViewModes::viewModes mode = Desk::instance().views.viewMode();
        actions[ThumbnailView]->setChecked(mode == ViewModes::ThumbnailView);
        actions[StandardView]->setChecked(mode == ViewModes::BrowseView);
        actions[ImageView]->setChecked(mode == ViewModes::ImageView);
    };
    connect(&Desk::instance().views, &ViewModes::panesChanged, this, showMode);
    showMode();
    addSpace(10);
    auto *const sort = new SortControls(this);
    addWidget(sort->chooser());
    addWidget(sort->orderButton());
    addWidget((new FilterControls(this, parent))->button());
    addSpace();
    add({NoStars, OneStar, TwoStars, ThreeStars, FourStars, FiveStars});
    addSpace(5);
    addWidget(m_ratings->createLabelButton(this));
    addSpace(5);
    add({FlagAsPick, FlagAsReject, ClearFlag});
    addSpace(5);
    add({RotateCcw, RotateCw});
    addSpace();
    auto *const layers = new LayerChooser(this);
    layers->setFixedHeight(m_isSmall ? 18 : 24);
    addWidget(layers);
    addSpace(10);
    add({Magnifier, Slideshow, FullScreen});

    sort->chooser()->setFixedHeight(m_isSmall ? 18 : 24);
    setFixedHeight(m_isSmall ? 26 : 40);
    new WheelScrolls(this);
    photoChanged();
}

void TopToolBar::photoChanged()
{
    m_ratings->showPhoto();
}
