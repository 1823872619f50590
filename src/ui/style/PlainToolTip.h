#pragma once

#include <QString>

/// A tool tip that shows a text as it stands, also one that looks like markup. Escaping alone doesn't do it: without a tag, Qt
/// would show the "&amp;".
inline QString plainToolTip(const QString &text)
{
    return text.isEmpty() ? QString() : QLatin1String("<qt>") + text.toHtmlEscaped().replace(u'\n', QLatin1String("<br>"));
}
