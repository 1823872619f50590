#include "ui/AskForPhotos.h"

#include "core/files/ImageFormats.h"

#include <QFileDialog>
#include <QFileInfo>
#include <QSettings>

namespace {

const QString folderKey = QStringLiteral("OpenCurrentDir");

}

void askForPhotos(QWidget *parent, std::function<void(const QStringList &paths)> chosen)
{
    QStringList filters{QObject::tr("All Files (*.*)"), QObject::tr("PNG files ( *.png *.PNG )")};
    for (const ImageFormat &format : imageFormats()) {
        if (format.filter)
            filters += QObject::tr(format.filter);
    }
    const QSettings settings(QStringLiteral("Tamex"), QStringLiteral("Glintmark HDR"));
    auto *dialog = new QFileDialog(parent, QObject::tr("Open"), settings.value(folderKey).toString());
    dialog->setNameFilters(filters);
    dialog->setFileMode(QFileDialog::ExistingFiles);
    dialog->setAttribute(Qt::WA_DeleteOnClose);
    QObject::connect(dialog, &QFileDialog::filesSelected, parent, [chosen = std::move(chosen)](const QStringList &paths) {
        QSettings(QStringLiteral("Tamex"), QStringLiteral("Glintmark HDR")).setValue(folderKey, QFileInfo(paths.first()).path());
        chosen(paths);
    });
    dialog->open();
}
