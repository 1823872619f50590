#pragma once

class OptionList;
class Settings;

/// Those of the layer that the user edits, as controls show them. Of a local layer those that it doesn't hold do nothing, or are the
/// main layer's. Empty if there is no such layer.
OptionList optionsOfEditedLayer(const Settings &settings);
