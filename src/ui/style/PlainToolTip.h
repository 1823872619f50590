#pragma once

#include <QString>

/// Returns a tooltip that shows the text literally, even if it looks like markup. Needs the tag, because without one Qt
/// would show the escaped text, such as "&amp;".
inline QString plainToolTip(const QString &text)
{
    return text.isEmpty() ? QString() : QLatin1String("<qt>") + text.toHtmlEscaped().replace(u'\n', QLatin1String("<br>"));
}
