#pragma once

#include <QStringList>

#include <functional>

class QFileDialog;
class QWidget;

/// Lets the user choose photos to open, from the folder where any page last found some. Doesn't call when he chooses none,
/// or when the parent has gone.
void askForPhotos(QWidget *parent, std::function<void(const QStringList &paths)> chosen);
/// The same for one photo of a camera's own format.
void askForRawPhoto(QWidget *parent, std::function<void(const QString &path)> chosen);

/// Offers a save dialog a name beside the photo that a picture was made from, but never the photo's own.
void suggestFileBeside(const QString &photo, QFileDialog *dialog);
