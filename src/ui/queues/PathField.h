#pragma once

#include <QLineEdit>

/// The line with a button beside it by which the user chooses a folder.
QWidget *folderField(QLineEdit *line);
