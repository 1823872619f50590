#pragma once

#include <QString>

class QWidget;

/// The style sheet of the whole program, which is compiled into the resources.
namespace Style {

extern const QString DEFAULT_STYLE_SHEET_PATH;

/// Sets the text of the file at `path` as the style sheet of `widget`. A file that can't be opened changes nothing.
void applyStyleSheet(QWidget *widget, const QString &path);

/// Sets the colours of widgets that no style sheet reaches, such as file dialogs.
void applyPalette();

}
