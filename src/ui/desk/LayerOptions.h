#pragma once

class OptionList;
class Settings;

/// The options of the layer that the user edits, as controls show them. What a local layer doesn't hold is at the value that does
/// nothing, or at the main layer's. Empty if there is no such layer.
OptionList optionsOfEditedLayer(const Settings &settings);
