#pragma once

#include "options/list/OptionList.h"

/// For a packet that is there already, before OptionList::encodeStandardXMP(): of the edited options it loses what the list doesn't
/// hold any more.
void clearStandardXMP(XmpPacket &packet, const OptionList &options, const QStringList &edited);
