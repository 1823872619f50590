#include "ui/toolbars/LayerChooser.h"

#include "ui/layers/CRegionManager.h"

#include <QStyle>

LayerChooser::LayerChooser(QWidget *parent)
    : TextComboBox(parent)
{
    CRegionManager &manager = CRegionManager::instance();
    setToolTip(tr("Select Current Layer"));
    setFocusPolicy(Qt::NoFocus); // leaves the keyboard focus to the photos
    setFixedWidth(120); // so that a long name doesn't move the other controls
    connect(this, &QComboBox::activated, &manager, [&manager](int position) {
        if (const SettingsLayer *const layer = manager.getLayer(position))
            manager.setCurrentLayer(layer);
    });
    connect(&manager, &CRegionManager::changed, this, &LayerChooser::showLayers);
    showLayers();
}

void LayerChooser::showLayers()
{
    const CRegionManager &manager = CRegionManager::instance();
    clear();
    for (int position = 0; position < manager.layerCount(); ++position) {
        const SettingsLayer *const layer = manager.getLayer(position);
        addItem(layer ? CRegionManager::layerName(layer) : QString());
    }
    setEnabled(count() > 0);
    if (!count())
        addItem(tr("Main Layer"));
    const SettingsLayer *const current = manager.currentLayer();
    setCurrentIndex(current ? current->position : 0);
    style()->unpolish(this); // makes the style sheet read the index again
    style()->polish(this);
}
