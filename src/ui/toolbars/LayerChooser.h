#pragma once

#include "ui/widgets/fields/TextComboBox.h"

/// The names of the layers in the photo being edited. Panels and tools change the selected layer.
class LayerChooser : public TextComboBox
{
    Q_OBJECT

public:
    explicit LayerChooser(QWidget *parent);

private:
    void showLayers();
};
