/*
 * Shows the size and feather of a circular region and turns changes of the controls into edits of
 * it. A circle is stored as an inner and an outer radius, while the controls show the inner
 * diameter and the distance between the two radii. Circles that heal or clone get a choice of mode
 * and a swap button in place of the blending controls, and tighter ranges while they heal.
 */
#include "ui/layers/context/CircleContextView.h"

#include "Asset/version/VersionAsset.h"
#include "Regions/CircularSettingsRegion.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/fields/NumberSlider.h"

#include <QComboBox>
#include <QGridLayout>
#include <QHBoxLayout>
#include <QLabel>

// Asked for at each edit, so the size is that of the photo shown then. Needs a photo with a
// version.
static QSize photoSize() { return Desk::instance().photo.version()->mipSize(0); }

CircleContextView::CircleContextView(QWidget *parent, bool blends)
    : RegionContextView(parent), m_feather(addSlider(tr("Feather"), 2, 400, 125)), m_size(addSlider(tr("Size"), 5, 1000, 150))
{
    if (blends)
        addBlending();
    connect(m_feather, &NumberSlider::valueChanged, this, [this](int feather) {
        editAs<CircularSettingsRegion>(tr("Resize Feather"), [feather](CircularSettingsRegion &circle) {
            // Uses the circle's own radius, which may exceed the slider's range
            circle.resize(circle.innerRadius(), circle.innerRadius() + feather, photoSize());
            circle.savePrefs(0);
        });
    });
    connect(m_size, &NumberSlider::valueChanged, this, [this](int size) {
        // Halves the diameter as an integer, so 301 gives the same radius as 300. With 300 and a
        // feather of 125, the circle gets the radii 150 and 275. The feather stays the same width
        // when the size changes.
        editAs<CircularSettingsRegion>(tr("Resize Circle"), [inner = size / 2, feather = m_feather->value()](CircularSettingsRegion &circle) {
            circle.resize(inner, inner + feather, photoSize());
            circle.savePrefs(0);
        });
    });
}

// The reverse of the edits above: radii of 150 and 275 are shown as size 300 and feather 125. The
// region must be a circle, or the cast throws std::bad_cast.
void CircleContextView::showValues(const SettingsRegion &region)
{
    const auto &circle = dynamic_cast<const CircularSettingsRegion &>(region);
    const auto *const clone = dynamic_cast<const ICloneRegion *>(&region);
    // An ordinary circle isn't an ICloneRegion, so the pointer is null and the wide ranges apply.
    const bool heals = clone && clone->compositionMode() == ICloneRegion::Heal;
    // Sets the ranges first, because setValue() clamps to them
    m_feather->setMaximum(heals ? 75 : 400);
    // Must be set again for each region, as the same view may show a healing circle and then a
    // cloning one.
    m_size->setMaximum(heals ? 100 : 1000);
    m_feather->setValue(circle.outerRadius() - circle.innerRadius());
    m_size->setValue(2 * circle.innerRadius());
}

CircleCloneContextView::CircleCloneContextView(QWidget *parent)
    : CircleContextView(parent, false), m_mode(new QComboBox)
{
    m_mode->addItems({tr("Clone"), tr("Heal")}); // in the order of ICloneRegion::eCompositionMode
    auto *const row = new QHBoxLayout;
    row->addWidget(new QLabel(tr("Mode")));
    row->addWidget(m_mode);
    row->addStretch();
    row->addWidget(makeSwapButton());
    rows()->addLayout(row, rows()->rowCount(), 0, 1, 3);

    // activated() is only emitted when the user picks an item, so showValues() can set the index
    // without causing an edit.
    connect(m_mode, &QComboBox::activated, this, [this](int mode) {
        editAs<CircularCloneRegion>(tr("Change mode to %1 ").arg(m_mode->itemText(mode)), [mode](CircularCloneRegion &circle) {
            circle.setCompositionMode(ICloneRegion::eCompositionMode(mode));
            // Only cloning needs the source to be kept apart from the circle; healing leaves it
            // where it is.
            if (mode == ICloneRegion::Clone)
                circle.keepSourceApart(photoSize());
            circle.savePrefs(1);
        });
    });
}

void CircleCloneContextView::showValues(const SettingsRegion &region)
{
    CircleContextView::showValues(region);
    // The mode is used as the index, so the items must stay in the order of the enum.
    m_mode->setCurrentIndex(dynamic_cast<const ICloneRegion &>(region).compositionMode());
}
