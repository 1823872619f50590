#include "ui/layers/context/LayerContextView.h"

#include "ui/layers/CRegionManager.h"
#include "ui/widgets/fields/NumberSlider.h"

LayerContextView::LayerContextView(QWidget *parent) : ILayerContextView(parent), m_opacity(addSlider(tr("Opacity"), 0, 1000, 1000, 1))
{
    CRegionManager::instance().addEffectSlider(m_opacity->slider());
    connect(m_opacity, &NumberSlider::valueChanged, this, [this](int thousandths) { setOpacity(thousandths / 1000.0); });
}

void LayerContextView::update(const ILayer *subject)
{
    const auto *const layer = dynamic_cast<const SettingsLayer *>(subject);
    m_layer = layer && layer->id != SettingsLayer::mainID ? layer->id : -1;
    if (m_layer >= 0)
        m_opacity->setValue(qRound(1000 * (layer->options ? layer->options->held(Options::layerOpacity).value_or(1) : 1)));
}

void LayerContextView::setOpacity(double opacity) const
{
    const SettingsLayer *const layer = CRegionManager::instance().currentLayer();
    if (!layer || layer->id != m_layer)
        return;
    SettingsLayer change(OptionList(), layer->id, layer->position);
    change.keepsEnabled = true;
    change.options->set(Options::layerOpacity, opacity);
    CRegionManager::instance().postLayerChange(change, tr("Layer Opacity"));
}
