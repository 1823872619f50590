#include "settings/files/CopiedSettings.h"

#include <QClipboard>
#include <QDebug>
#include <QGuiApplication>
#include <QMimeData>

static const QString pictureFormat = QStringLiteral("application/x-glintmark-picture-size");

bool CopiedSettings::put(const Settings &copied)
{
    QString text;
    if (!copied.writeToString(text))
        return false;
    auto *const data = new QMimeData;
    data->setText(text);
    data->setData(pictureFormat, QByteArray::number(copied.picture.width()) + ' ' + QByteArray::number(copied.picture.height()));
    QGuiApplication::clipboard()->setMimeData(data);
    return true;
}

std::unique_ptr<Settings> CopiedSettings::get()
{
    const QMimeData *const data = QGuiApplication::clipboard()->mimeData();
    const QString text = data ? data->text() : QString();
    auto settings = std::make_unique<Settings>(false);
    if (text.isEmpty() || !settings->readFromString(text) || !Settings::canRead(settings->settingsVersion)) { // else they were read as factory settings
        qDebug() << (text.isEmpty() ? "No settings on the clipboard" : "Error reading settings from the clipboard");
        return {};
    }
    const QList<QByteArray> size = data->data(pictureFormat).split(' ');
    if (size.size() == 2)
        settings->picture = {size[0].toInt(), size[1].toInt()};
    return settings;
}
