#include "Asset/import/ImportNames.h"

#include "Asset/import/PhotoContent.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"

#include <QJsonArray>
#include <QJsonDocument>

static constexpr QLatin1String namesKey("names"), countersKey("counters"), lastKey("last");

ImportNames::ImportNames(const ImportSettings &settings, const QUuid &job)
    : m_jobName(settings.jobName), m_notes(globals->userHome + QLatin1String("/.import-") + job.toString(QUuid::WithoutBraces))
{
    if (settings.moveCopy == ImportSettings::AddInPlace)
        return;
    m_templates = {settings.organize == ImportSettings::ByTemplate ? settings.folderTemplate : QString(),
                   settings.renameOn ? settings.fileTemplate : QString()};
    QFile file(m_notes);
    if (!file.open(QIODevice::ReadOnly))
        return;
    const QJsonObject notes = QJsonDocument::fromJson(file.readAll()).object(), counters = notes[countersKey].toObject();
    m_fromEarlierRuns = notes[namesKey].toObject();
    const QJsonObject last = notes[lastKey].toObject();
    for (auto shot = last.begin(); shot != last.end(); ++shot)
        for (const QJsonObject tokens = shot->toObject(); const QString &token : tokens.keys())
            m_last[shot.key()].insert(token, tokens[token].toString());
    const Rename::Session session(*globals->renamer);
    for (auto counter = counters.begin(); counter != counters.end(); ++counter) {
        int &next = session->sequences[counter.key()];
        next = std::max(next, counter.value().toInt());
    }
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
    if (Rename::counts(m_templates.folder) || Rename::counts(m_templates.file))
        writeDown(batch);
    return names;
}

ImportNames::Names ImportNames::make(const Photo &photo)
{
    const QString shot = m_shots.shotKey(photo.file);
    if (!m_last.contains(shot))
        m_last.clear();
    const Rename::Session session(*globals->renamer, shot, m_last);
    session->jobName = m_jobName;
    const Rename::Photo named{photo.file, photo.content->forNames->exif, photo.content->forNames->metadata};
    const auto expand = [&](const QString &format) { return format.isEmpty() ? QString() : session->tokenize(named, format); };
    return {expand(m_templates.folder), expand(m_templates.file)};
}

/// Stores the names, and also the counters, as the program may end before these are saved.
void ImportNames::writeDown(const QJsonObject &batch)
{
    QJsonObject pending = m_fromEarlierRuns;
    for (const QJsonObject &names : {std::exchange(m_lastBatch, batch), batch})
        for (auto entry = names.begin(); entry != names.end(); ++entry)
            pending.insert(entry.key(), entry.value());
    const Rename::Session session(*globals->renamer);
    QJsonObject counters, last;
    for (const auto &[name, next] : session->sequences.asKeyValueRange())
        counters.insert(name, next);
    for (const auto &[shot, tokens] : m_last.asKeyValueRange()) {
        QJsonObject values;
        for (const auto &[token, value] : tokens.asKeyValueRange())
            values.insert(token, value);
        last.insert(shot, values);
    }
    const QJsonDocument notes(QJsonObject{{namesKey, pending}, {countersKey, counters}, {lastKey, last}});
    if (!SafeFile::write(m_notes, notes.toJson(QJsonDocument::Compact)) || !session->saveHash())
        qWarning().noquote() << "The numbers of an import can't be written to" << globals->userHome;
}

void ImportNames::forget() const { QFile::remove(m_notes); }
