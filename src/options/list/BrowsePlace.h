#pragma once

struct OptionDefinition;

/// Gives a browsable option its node in the metadata browser's tree, once, when it is registered.
void findBrowsePlace(OptionDefinition &option);
