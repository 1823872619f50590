/*
 * Opens file dialogs without blocking and passes the chosen paths to a callback. The two functions
 * for opening photos prepare their filters and share ask(), which remembers the last folder in the
 * settings. Apart from them, suggestFileBeside() fills in the name in a save dialog that the
 * caller has made.
 */
#include "ui/AskForPhotos.h"

#include "core/files/FileUtils.h"
#include "core/files/ImageFormats.h"
#include "core/files/NameFromText.h"
#include "frame/FileDialog.h"

#include <QFileInfo>
#include <QSettings>
#include <QStandardPaths>

namespace {

void ask(QWidget *parent, const QStringList &filters, QFileDialog::FileMode mode, std::function<void(const QStringList &)> chosen)
{
    const QString folderKey = QStringLiteral("OpenCurrentDir");
    const QSettings settings(QStringLiteral("Tamex"), QStringLiteral("Glintmark HDR"));
    auto *dialog = new FileDialog(parent, QObject::tr("Open"), mode, settings.value(folderKey).toString());
    dialog->setNameFilters(filters);
    // The settings are opened again because the user answers after this function has returned. The
    // folder is stored before the callback runs, so a dialog opened from there already begins in
    // it.
    QObject::connect(dialog, &QFileDialog::filesSelected, parent, [folderKey, chosen = std::move(chosen)](const QStringList &paths) {
        QSettings(QStringLiteral("Tamex"), QStringLiteral("Glintmark HDR")).setValue(folderKey, QFileInfo(paths.first()).path());
        chosen(paths);
    });
    dialog->open();
}

}

void askForPhotos(QWidget *parent, std::function<void(const QStringList &paths)> chosen)
{
    QStringList filters{QObject::tr("All Files (*.*)"), QObject::tr("PNG files ( *.png *.PNG )")};
    for (const ImageFormat &format : imageFormats()) {
        // Formats without a filter text get no entry of their own.
        if (format.filter)
            filters += QObject::tr(format.filter);
    }
    ask(parent, filters, QFileDialog::ExistingFiles, std::move(chosen));
}

void askForRawPhoto(QWidget *parent, std::function<void(const QString &path)> chosen)
{
    const QString filters = QObject::tr(
        "RAW Camera Data(*.dng *.crw *.cr2);;CRW Canon Raw(*.crw *.cr2);;NEF Nikon RAW(*.nef *.nrw);;PEF Pentax Raw(*.pef);;"
        "DCR Kodak Raw(*.dcr);;ORF Olympus Raw(*.orf);;RAF Fuji Raw(*.raf );;MRW Minolta Raw(*.mrw);;SRF Sony Raw(*.arw *.sr2 *.srf);;"
        "X3F Sigma Raw(*.x3f );;DNG Digital Negative(*.dng);;KDC Kodak Digital Camera File(*.k25 *kdc)");
    QStringList kinds = filters.split(QStringLiteral(";;"));
    // "MRW Minolta Raw(*.mrw)" becomes "MRW Minolta Raw(*.mrw *.MRW)". Each entry has to end with
    // its closing parenthesis, also in translations, because the capitals are inserted before the
    // last character.
    for (QString &kind : kinds) // GNOME's dialog tells small letters from capitals, which cameras write
        kind.insert(kind.size() - 1, u' ' + kind.section(u'(', -1).chopped(1).toUpper());
    ask(parent, kinds, QFileDialog::ExistingFile,
        [chosen = std::move(chosen)](const QStringList &paths) { chosen(paths.first()); });
}

void suggestFileBeside(const QString &photo, QFileDialog *dialog)
{
    const QFileInfo file(photo);
    // The user will erase a card
    const QString folder = isOnCard(photo) ? QStandardPaths::writableLocation(QStandardPaths::PicturesLocation) : file.path();
    // The suffix is read from the dialog, so the caller has to set it first. Only the last suffix
    // of the photo is dropped: "a.b.jpg" gives "a.b" as the base.
    if (!photo.isEmpty())
        dialog->selectFile(folder + u'/' + nameFromText(file.completeBaseName()) + QStringLiteral("-HDR.") + dialog->defaultSuffix());
}
