#include "ui/layers/context/ShapeContextView.h"

#include "Asset/version/VersionAsset.h"
#include "Regions/CShapeRegion.h"
#include "ui/desk/Desk.h"
#include "ui/widgets/fields/NumberSlider.h"

#include <QGridLayout>

#include <cmath>

ShapeContextView::ShapeContextView(QWidget *parent, bool blends) : RegionContextView(parent), m_feather(addSlider(tr("Feather"), 2, 400, 40))
{
    if (blends)
        addBlending();
    connect(m_feather, &NumberSlider::valueChanged, this, [this](int radius) {
        editAs<CShapeRegion>(tr("Resize Feather"), [radius](CShapeRegion &shape) { shape.setFeatherRadius(radius); });
    });
}

/// The larger solution of x² + px + q = 0; 0 if there is none.
static double SolveQuadric(double p, double q)
{
    const double root = p * p / 4 - q;
    return root < 0 ? 0 : std::sqrt(root) - p / 2;
}

/// Returns the largest feather radius with which the shape doesn't become much larger than the photo.
static int widestFeather(const CShapeRegion &shape, QSize photo)
{
    constexpr double mostPixels = 40e6;
    const QSizeF size = shape.boundingRect().size();
    const double pixels = std::min(mostPixels, 3.0 * photo.width() * photo.height());
    const double growth = SolveQuadric(size.width() + size.height(), size.width() * size.height() - pixels);
    return int(shape.getFeatherRadius() + std::max(growth, 0.0) / 3);
}

void ShapeContextView::showValues(const SettingsRegion &region)
{
    const auto &shape = dynamic_cast<const CShapeRegion &>(region);
    if (const AssetPtr<VersionAsset> photo = Desk::instance().photo.version())
        m_feather->setMaximum(std::max(widestFeather(shape, photo->mipSize(0)), 400));
    m_feather->setValue(shape.getFeatherRadius());
}

ShapeCloneContextView::ShapeCloneContextView(QWidget *parent) : ShapeContextView(parent, false)
{
    rows()->addWidget(makeSwapButton(), rows()->rowCount(), 0, 1, 3, Qt::AlignLeft);
}
