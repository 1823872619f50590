#pragma once

#include "ui/widgets/fields/TextComboBox.h"

/// The layers of the photo being edited, by name: panels and tools change the one that is chosen.
class LayerChooser : public TextComboBox
{
    Q_OBJECT

public:
    explicit LayerChooser(QWidget *parent);

private:
    void showLayers();
};
