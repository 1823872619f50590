#pragma once

#include <QLineEdit>

/// Returns a row with the text field, and a button that lets the user choose a folder.
QWidget *folderField(QLineEdit *line);
