#pragma once

#include <QStringList>

#include <functional>

class QFileDialog;
class QWidget;

/// Lets the user choose photos to open. Begins in the folder that was last used on any page. `chosen` isn't called if
/// the user cancels, or if the parent was deleted meanwhile.
void askForPhotos(QWidget *parent, std::function<void(const QStringList &paths)> chosen);
/// The same for a single raw photo.
void askForRawPhoto(QWidget *parent, std::function<void(const QString &path)> chosen);

/// Suggests a name in a save dialog: that of the source photo with "-HDR" appended, in the same folder
/// or, if that is on a memory card, in the folder for pictures.
void suggestFileBeside(const QString &photo, QFileDialog *dialog);
