#include "ui/layers/context/RegionContextView.h"

#include "Regions/ICloneRegion.h"
#include "ui/layers/CRegionManager.h"
#include "ui/style/Icons.h"

#include <QComboBox>
#include <QGridLayout>
#include <QLabel>
#include <QPushButton>

void RegionContextView::addBlending()
{
    m_blendingLabel = new QLabel(tr("Blending"));
    m_blendingLabel->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    m_blending = new QComboBox;
    m_blending->addItems({tr("Additive"), tr("Subtractive")}); // in the order of SettingsRegion::eBlendMode
    const int row = rows()->rowCount();
    rows()->addWidget(m_blendingLabel, row, 0);
    rows()->addWidget(m_blending, row, 1, Qt::AlignLeft);
    connect(m_blending, &QComboBox::activated, this, [this](int mode) {
        edit(tr("Change Blending Mode"), [mode](SettingsRegion &region) { region.setBlendMode(SettingsRegion::eBlendMode(mode)); });
    });
}

QWidget *RegionContextView::makeSwapButton()
{
    auto *const button = new QPushButton(quietIcon(QStringLiteral("arrows-swap")), tr("Swap Source"));
    button->setToolTip(tr("Swaps the source and destination areas."));
    connect(button, &QPushButton::clicked, this, [this] {
        editAs<ICloneRegion>(tr("Swap clone source with destination."), &ICloneRegion::swapOffset);
    });
    return m_swap = button;
}

void RegionContextView::update(const ILayer *subject)
{
    const auto *const region = dynamic_cast<const SettingsRegion *>(subject);
    const SettingsLayer *const layer = CRegionManager::instance().layerForRegion(region);
    const bool isMine = layer && LayerContextViewFactory::type(region) == contextViewType();
    m_layer = isMine ? layer->id : -1;
    m_region = isMine ? region->id : -1;
    if (m_blending) {
        m_blendingLabel->setVisible(isMine); // a brush has no blending mode before its first stroke
        m_blending->setVisible(isMine);
    }
    if (!isMine)
        return;
    if (m_blending)
        m_blending->setCurrentIndex(region->blendMode());
    if (m_swap)
        m_swap->setEnabled(dynamic_cast<const ICloneRegion &>(*region).compositionMode() == ICloneRegion::Clone);
    showValues(*region);
}

static const SettingsLayer *layerWithID(int id)
{
    const CRegionManager &manager = CRegionManager::instance();
    for (int position = 0; position < manager.layerCount(); ++position) {
        if (const SettingsLayer *layer = manager.getLayer(position); layer && layer->id == id)
            return layer;
    }
    return nullptr;
}

const SettingsRegion *RegionContextView::region() const
{
    const SettingsLayer *const layer = layerWithID(m_layer);
    const SettingsRegion *const region = layer ? layer->regionsByID.byID(m_region) : nullptr;
    return LayerContextViewFactory::type(region) == contextViewType() ? region : nullptr;
}

void RegionContextView::edit(const QString &text, const std::function<void(SettingsRegion &)> &change) const
{
    const SettingsRegion *const region = this->region();
    if (!region)
        return;
    std::shared_ptr<SettingsRegion> copy = region->duplicate();
    change(*copy);
    if (!(*copy == *region))
        CRegionManager::instance().postRegionChange(layerWithID(m_layer), copy, text);
}
