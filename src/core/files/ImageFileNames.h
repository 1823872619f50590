#pragma once

#include <QString>

#include <functional>

/// Whether the program opens files of this name as photographs, by their extension.
bool isImageFileName(const QString &fileName);

/// The camera readers' registry says which these are.
void setImageFileNameCheck(std::function<bool(const QString &fileName)> check);
