#include "ui/preferences/ProfileChooser.h"

#include "core/settings/Globals.h"
#include "ui/dialogs/CWarningDialog.h"

#include <QCoreApplication>
#include <QFileDialog>

QString ProfileChooser::shippedFolder() { return globals->systemHome + QLatin1String("/Profiles/"); }

QString ProfileChooser::choose(QWidget *parent) const
{
    const QString path = QFileDialog::getOpenFileName(parent, title, start, filter);
    if (path.isEmpty() || isValid(path))
        return path;
    CWarningDialog::inform(parent, refusal, QCoreApplication::translate("ProfileChooser", "Glintmark 2 only supports RGB color profiles."));
    return {};
}
