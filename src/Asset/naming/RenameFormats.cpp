#include "Asset/naming/RenameFormats.h"

#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"

#include <QCoreApplication>
#include <QDir>
#include <QRegularExpression>

static const QString s_between = QStringLiteral("|||");

QString RenameFormats::file()
{
    return globals->userHome + QLatin1String("/locale/") + Globals::nameForLanguage(Preferences::current()->language) + QLatin1String("/rename.txt");
}

void RenameFormats::load()
{
    QFile stored(file());
    if (!stored.open(QIODevice::ReadOnly))
        return;
    m_formats.clear();
    for (const QString &line : QString::fromUtf8(stored.readAll()).split(u'\n'))
        if (const qsizetype end = line.indexOf(s_between); end >= 0)
            add(line.left(end), line.mid(end + s_between.size()), false);
}

bool RenameFormats::save() const
{
    QString text;
    for (const auto &[name, format] : m_formats.asKeyValueRange())
        text += name + s_between + format + u'\n';
    return QDir().mkpath(QFileInfo(file()).path()) && SafeFile::writeSettings(file(), text.toUtf8());
}

void RenameFormats::add(const QString &name, const QString &format, bool save)
{
    if (name.trimmed().isEmpty())
        return;
    m_formats[name.trimmed()] = format.trimmed();
    if (save)
        this->save();
}

void RenameFormats::remove(const QString &name, bool save)
{
    if (m_formats.remove(name.trimmed()) && save)
        this->save();
}

QString RenameFormats::words(bool isForCaptions)
{
    QString words = QCoreApplication::translate("RenamePreferencesWidget",
        "<p>Words in square brackets are replaced for each photo:</p><table>"
        "<tr><td>[oname], [oext]</td><td>name of the file, and its extension</td></tr>"
        "<tr><td>[vname]</td><td>name of the version</td></tr>"
        "<tr><td>[date], [time]</td><td>when it was shot</td></tr>"
        "<tr><td>[year], [month], [day]</td><td>parts of the date</td></tr>"
        "<tr><td>[seq], [4seq]</td><td>a sequence number, and the same with four digits</td></tr>"
        "<tr><td>[jobname], [jobseq]</td><td>name of the job, and a counter of its own</td></tr>"
        "<tr><td>[model], [lens], [iso]<br>[exposure], [fnumber]</td><td>what it was shot with</td></tr>"
        "<tr><td>[title], [city], [country]</td><td>its metadata</td></tr></table>");
    static const QRegularExpression counters(QStringLiteral("<tr><td>[^<]*seq\\].*?</tr>"));
    return isForCaptions ? words.remove(counters) : words;
}
