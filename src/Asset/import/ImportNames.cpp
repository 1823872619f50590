#include "Asset/import/ImportNames.h"

#include "Asset/import/PhotoContent.h"
#include "Asset/naming/Rename.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"

#include <QJsonArray>
#include <QJsonDocument>
#include <QScopeGuard>

ImportNames::ImportNames(const ImportSettings &settings, const QUuid &job)
    : m_jobName(settings.jobName), m_notes(globals->userHome + QLatin1String("/.import-") + job.toString(QUuid::WithoutBraces))
{
    if (settings.moveCopy == ImportSettings::AddInPlace)
        return;
    m_templates = {settings.organize == ImportSettings::ByTemplate ? settings.folderTemplate : QString(),
                   settings.renameOn ? settings.fileTemplate : QString()};
    if (QFile notes(m_notes); notes.open(QIODevice::ReadOnly))
        m_fromEarlierRuns = QJsonDocument::fromJson(notes.readAll()).object();
}

QList<ImportNames::Names> ImportNames::next(const QList<Photo> &photos)
{
    if (!hasTemplates())
        return QList<Names>(photos.size());
    QList<Names> names;
    QJsonObject batch;
    for (const Photo &photo : photos) {
        const QJsonArray noted = m_fromEarlierRuns.take(photo.file).toArray();
        names += noted.isEmpty() ? make(photo) : Names{noted.first().toString(), noted.last().toString()};
        batch.insert(photo.file, QJsonArray{names.last().folder, names.last().file});
    }
    if (QString(m_templates.folder + m_templates.file).contains(QLatin1String("seq"), Qt::CaseInsensitive))
        writeDown(batch);
    return names;
}

ImportNames::Names ImportNames::make(const Photo &photo) const
{
    Rename &renamer = *globals->renamer;
    renamer.sessionStart();
    const auto end = qScopeGuard([&renamer] { renamer.sessionEnd(); });
    renamer.jobName = m_jobName;
    const Rename::Photo named{photo.file, photo.content->forNames->exif, photo.content->forNames->metadata};
    const auto expand = [&](const QString &format) { return format.isEmpty() ? QString() : renamer.tokenize(named, format); };
    return {expand(m_templates.folder), expand(m_templates.file)};
}

/// The counters first: a gap does less harm than a number that is given twice.
void ImportNames::writeDown(const QJsonObject &batch)
{
    globals->renamer->sessionStart();
    const bool areCountersSaved = globals->renamer->saveHash();
    globals->renamer->sessionEnd();
    QJsonObject pending = m_fromEarlierRuns;
    for (const QJsonObject &names : {std::exchange(m_lastBatch, batch), batch})
        for (auto entry = names.begin(); entry != names.end(); ++entry)
            pending.insert(entry.key(), entry.value());
    if (!areCountersSaved || !SafeFile::write(m_notes, QJsonDocument(pending).toJson(QJsonDocument::Compact)))
        qWarning().noquote() << "The numbers of an import can't be written to" << globals->userHome;
}

void ImportNames::forget() const { QFile::remove(m_notes); }
