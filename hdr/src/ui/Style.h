#pragma once

#include <QString>

class QWidget;

/// The style sheet that dresses the whole program, loaded from the compiled-in resources.
namespace Style {

extern const QString DEFAULT_STYLE_SHEET_PATH;

/// Sets the text of the file at `path` as the style sheet of `widget`. A file that can't be opened changes nothing.
void applyStyleSheet(QWidget *widget, const QString &path);

/// Dresses what no style sheet reaches, such as file dialogs.
void applyPalette();

}
