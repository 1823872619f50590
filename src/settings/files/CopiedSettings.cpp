#include "settings/files/CopiedSettings.h"

#include <QClipboard>
#include <QDebug>
#include <QGuiApplication>
#include <QMimeData>

static const QString photoFormat = QStringLiteral("application/x-glintmark-copied-photo");

static QByteArray textOf(const CopiedPhoto &photo)
{
    const auto number = [](double value) { return QString::number(value, 'g', 17); };
    return QStringList{number(photo.picture.width()), number(photo.picture.height()), number(photo.isMirrored), number(photo.quarterTurns),
                       number(photo.cropCentre.x()), number(photo.cropCentre.y()), number(photo.isRaw), photo.camera}.join(u' ').toUtf8();
}

static CopiedPhoto photoOf(const QByteArray &text)
{
    const QStringList fields = QString::fromUtf8(text).split(u' ');
    CopiedPhoto photo;
    if (fields.size() != 8)
        return photo;
    photo.picture = {fields[0].toInt(), fields[1].toInt()};
    photo.isMirrored = fields[2].toInt();
    photo.quarterTurns = fields[3].toInt() & 3;
    photo.cropCentre = {fields[4].toDouble(), fields[5].toDouble()};
    photo.isRaw = fields[6].toInt();
    photo.camera = fields[7];
    return photo;
}

bool CopiedSettings::put(const Settings &copied)
{
    QString text;
    if (!copied.writeToString(text))
        return false;
    auto *const data = new QMimeData;
    data->setText(text);
    data->setData(photoFormat, textOf(copied.source));
    QGuiApplication::clipboard()->setMimeData(data);
    return true;
}

std::unique_ptr<Settings> CopiedSettings::get()
{
    const QMimeData *const data = QGuiApplication::clipboard()->mimeData();
    const QString text = data ? data->text() : QString();
    auto settings = std::make_unique<Settings>();
    // readFromString() returns factory settings if it can't read the version.
    if (text.isEmpty() || !settings->readFromString(text) || !Settings::canRead(settings->settingsVersion)) {
        qDebug() << (text.isEmpty() ? "No settings on the clipboard" : "Error reading settings from the clipboard");
        return {};
    }
    settings->source = photoOf(data->data(photoFormat));
    return settings;
}
