#pragma once

struct OptionDefinition;

/// Sets the node of a browsable option in the metadata browser's tree. Called when the option is registered.
void findBrowsePlace(OptionDefinition &option);
