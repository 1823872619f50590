#include "Asset/naming/RenameFormats.h"

#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"

#include <QDir>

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

QString RenameFormats::words(Use use)
{
    QString rows;
    const auto add = [&rows](const char *words, const QString &meaning) {
        rows += QStringLiteral("<tr><td>%1</td><td>%2</td></tr>").arg(QLatin1String(words), meaning);
    };
    add("[oname], [oext]", tr("name of the file, and its extension"));
    add("[vname]", tr("name of the version"));
    add("[date], [time]", tr("when it was shot"));
    add("[year], [month], [day]", tr("parts of the date"));
    if (use != ForCaptions) {
        add(use == ForRenaming ? "[rseq], [4rseq]" : "[seq], [4seq]", tr("a sequence number, and the same with four digits"));
        add("[jobname], [jobseq]", tr("name of the job, and a counter of its own"));
    }
    add("[model], [lens], [iso]<br>[exposure], [fnumber]", tr("what it was shot with"));
    add("[title], [city], [country]", tr("its metadata"));
    return QStringLiteral("<p>%1</p><table>%2</table>").arg(tr("Words in square brackets are replaced for each photo:"), rows);
}
