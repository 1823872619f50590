#include "Asset/naming/Rename.h"

#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "options/texts/BModulator.h"

#include <QFileInfo>
#include <QLocale>
#include <QRegularExpression>

#include <span>

namespace NameTokens {

struct Token
{
    const char *name;
    const char *meaning;
};

static constexpr Token exifFields[] = {
    {"make", ExifFields::make.name},
    {"model", ExifFields::model.name},
    {"width", ExifFields::imageWidth.name},
    {"length", ExifFields::imageLength.name},
    {"software", ExifFields::software.name},
    {"exposure", ExifFields::exposureTime.name},
    {"fnumber", ExifFields::fNumber.name},
    {"maxaperture", ExifFields::maxAperture.name},
    {"exposurebias", ExifFields::exposureBias.name},
    {"focallength", ExifFields::focalLength.name},
    {"exposureprogram", ExifFields::exposureProgram.name},
    {"meteringmode", ExifFields::meteringMode.name},
    {"iso", ExifFields::iso.name},
    {"lens", ExifFields::lens.name},
};

static constexpr Token options[] = {
    {"tag", "tag"},
    {"flag", "tag"},
    {"imagename", "title"},
    {"title", "title"},
    {"priority", "Priority"},
    {"category", "Category"},
    {"byline", "creator"},
    {"bylinetitle", "AuthorsPosition"},
    {"copyright", "rights"},
    {"caption", "description"},
    {"captionwriter", "CaptionWriter"},
    {"city", "City"},
    {"state", "State"},
    {"country", "Country"},
    {"headline", "Headline"},
    {"jobid", "TransmissionReference"},
    {"source", "Source"},
    {"keywords", "keywordlist"},
    {"rating", "rating"},
    {"label", "label"},
    {"creatorcity", "CiAdrCity"},
    {"creatorcountry", "CiAdrCtry"},
    {"creatoraddress", "CiAdrExtadr"},
    {"creatorpostalcode", "CiAdrPcode"},
    {"creatorregion", "CiAdrRegion"},
    {"creatoremail", "CiEmailWork"},
    {"creatorphone", "CiTelWork"},
    {"creatorwww", "CiUrlWork"},
    {"usageterms", "UsageTerms"},
    {"location", "Location"},
};

static constexpr Token dateFormats[] = {
    {"datetime", "yyyy-MM-dd HH-mm-ss.zzz"},
    {"date", "yyyy-MM-dd"},
    {"time", "HH-mm-ss"},
    {"hour", "HH"},
    {"minute", "mm"},
    {"second", "ss"},
    {"subsec", "zzz"},
    {"year", "yyyy"},
    {"month", "MM"},
    {"day", "dd"},
    {"datetext", "ddd MMM d HH:mm:ss yyyy"},
    {"dateiso", "yyyy-MM-dd'T'HH:mm:ss"},
    {"timeap", "ap"},
};

/// In the user's language.
static constexpr Token dateNames[] = {{"dayname", "dddd"}, {"dayshort", "ddd"}, {"monthname", "MMMM"}, {"monthshort", "MMM"}};

/// Returns a name in the user's language. Newer versions of Qt leave out the full stop of Dutch months, as in "mrt.". With
/// them, photos of the same month would get a second folder.
static QString dateName(const QDateTime &date, const QString &format)
{
    const QLocale locale;
    const QString name = locale.toString(date, format);
    const bool isCut = locale.language() == QLocale::Dutch && format == u"MMM" && name != u"mei";
    return isCut && !name.endsWith(u'.') ? name + u'.' : name;
}

/// Empty if the table doesn't have the token.
static QString meaning(std::span<const Token> table, const QString &name)
{
    const auto found = std::ranges::find_if(table, [&name](const Token &token) { return name == QLatin1String(token.name); });
    return found == table.end() ? QString() : QLatin1String(found->meaning);
}

static QString shownValue(const BaseOptionList &list, const QString &option)
{
    bool isPresent = false;
    return BModulator().displayString(list.getValue(list.idFromName(option, 0), 0, isPresent), option);
}

/// "opath" is the whole folder, "opath-1" its last name, "opath-2" the one before.
static QString folder(const QString &token, const QFileInfo &file)
{
    const int level = token.contains(u'-') ? token.section(u'-', -1).toInt() : 0;
    QString path = level < 1 ? file.absolutePath() : file.absolutePath().section(u'/', -level, -level);
    return path.remove(u':');
}

/// Returns the digits at the end of a name, or the whole name if there are none.
static QString number(const QString &name)
{
    qsizetype start = name.size();
    while (start > 0 && name[start - 1].isDigit())
        --start;
    return start == name.size() ? name : name.mid(start);
}

}

// --- Counters

static constexpr QLatin1String counterSeparator("|||");
static const QString s_jobCounter = QStringLiteral("job:");

Rename::Rename() : m_file(globals->userHome + QLatin1String("/sequences.txt"))
{
    loadHash();
    m_counters = sequences;
}

Rename::~Rename()
{
    takeNewCounters();
    saveHash();
}

void Rename::loadHash()
{
    QFile file(m_file);
    if (!file.open(QIODevice::ReadOnly))
        return;
    for (const QString &line : QString::fromUtf8(file.readAll()).split(u'\n'))
        if (line.contains(counterSeparator))
            sequences[line.section(counterSeparator, 0, 0)] = line.section(counterSeparator, 1).toInt();
}

bool Rename::saveHash() const
{
    QString text;
    for (const auto &[name, value] : sequences.asKeyValueRange())
        if (value > 0)
            text += name + counterSeparator + QString::number(value) + u'\n';
    return (text.isEmpty() && !QFileInfo::exists(m_file)) || SafeFile::writeSettings(m_file, text.toUtf8());
}

Rename::Session::Session(Rename &renamer, const QString &shot, Shots &named) : Session(renamer) { renamer.m_shot = &named[shot]; }

Rename::Session::~Session()
{
    m_renamer.m_shot = nullptr;
    m_renamer.sessionEnd(m_preview);
}

void Rename::sessionStart()
{
    m_lock.lock();
    takeNewCounters();
}

void Rename::sessionEnd(bool preview)
{
    const QSet<QString> used = std::exchange(m_used, {}), created = std::exchange(m_created, {});
    if (preview)
        for (const QString &counter : created)
            sequences.remove(counter);
    else
        for (const QString &counter : used)
            ++sequences[counter];
    {
        const std::lock_guard guard(m_countersLock);
        m_counters = sequences;
    }
    m_lock.unlock();
}

QMap<QString, int> Rename::counters() const
{
    const std::lock_guard guard(m_countersLock);
    QMap<QString, int> counters = m_counters;
    counters.insert(m_newCounters);
    counters.removeIf([](const auto &counter) { return counter.value() <= 0; });
    return counters;
}

void Rename::setCounters(const QMap<QString, int> &next)
{
    const std::lock_guard guard(m_countersLock);
    m_newCounters.insert(next);
}

void Rename::takeNewCounters()
{
    const std::lock_guard guard(m_countersLock);
    for (const auto &[name, next] : std::exchange(m_newCounters, {}).asKeyValueRange())
        next > 0 ? void(sequences[name] = next) : void(sequences.remove(name));
    m_counters = sequences;
}

QString Rename::preview(const Photo &photo, const QString &format, const QString &job, int start, bool restartsJob)
{
    const std::lock_guard session(m_lock);
    takeNewCounters();
    const QMap<QString, int> counters = sequences;
    const QString lastJob = std::exchange(jobName, job);
    sequences[QStringLiteral("rseq")] = start;
    if (restartsJob)
        sequences[s_jobCounter + job] = 1;
    const QString name = BModulator().quoteForFileName(tokenize(photo, format));
    sequences = counters;
    jobName = lastJob;
    m_used.clear();
    m_created.clear();
    return name;
}

QString Rename::count(const QString &counter)
{
    if (!sequences.contains(counter)) {
        sequences[counter] = 1;
        m_created += counter;
    }
    m_used += counter;
    return QString::number(sequences[counter]);
}

// --- Templates

QString Rename::tokenize(const Photo &photo, const QString &format)
{
    if (format.trimmed().isEmpty()) {
        qDebug("Empty rename format in the renamer");
        return {};
    }
    QString text = QString(format).replace(u'\\', u'/');
    if (photo.version.simplified().isEmpty())
        text.replace(QLatin1String("vname"), QLatin1String("oname"));
    QString name;
    for (qsizetype at = 0; at < text.size(); ++at) {
        if (text[at] == u'[') {
            const QString token = text.mid(at + 1).section(u']', 0, 0);
            name += dealWithEverything(token, photo);
            at += token.size() + 1;
        } else if (text[at] != u']') {
            name += text[at];
        }
    }
    return name;
}

/// Shortens the name before its extension.
QString Rename::safeName(const QString &name)
{
    constexpr qsizetype longest = 240; // in bytes; leaves room for a number and the extension of a sidecar
    const qsizetype dot = name.lastIndexOf(u'.');
    const QString end = dot > 0 && name.size() - dot <= 10 ? name.mid(dot) : QString();
    QString start = name.chopped(end.size());
    while (start.toUtf8().size() + end.toUtf8().size() > longest)
        start.chop(start.back().isLowSurrogate() ? 2 : 1);
    return start.startsWith(u'.') ? u'_' + start + end : start + end; // a title may begin with a dot, or be empty
}

QString Rename::generateFilename(const Photo &photo, const QString &format)
{
    return safeName(BModulator().quoteForFileName(tokenize(photo, format)));
}

QString Rename::generateDirname(const Photo &photo, const QString &format)
{
    QStringList folders = QString(format).replace(u'\\', u'/').split(u'/');
    for (QString &folder : folders) {
        if (!folder.contains(tokenOfPath()))
            continue;
        const QString name = BModulator().quoteForDirectoryName(tokenize(photo, folder));
        const bool leadsOut = name.isEmpty() || name == u"." || name == u"..";
        folder = leadsOut ? QStringLiteral("_") : name.contains(u'/') ? name : safeName(name);
    }
    return folders.join(u'/');
}

const QRegularExpression &Rename::tokenOfPath()
{
    static const QRegularExpression token(QStringLiteral("\\[([^]]*[^]\\d<>][^]]*)(\\]|$)"));
    return token;
}

QString Rename::wildcard(const QString &token)
{
    static const QRegularExpression letter(QStringLiteral("[[:alpha:]]")), digit(QStringLiteral("\\d"));
    QString date = QDate(2000, 1, 1).startOfDay().toString(meaning(NameTokens::dateFormats, token.toLower()));
    return date.isEmpty() || date.contains(letter) ? QStringLiteral("*") : date.replace(digit, QStringLiteral("[0-9]"));
}

bool Rename::counts(const QString &format)
{
    static const QRegularExpression counter(QStringLiteral("\\[[^]]*seq"), QRegularExpression::CaseInsensitiveOption);
    return format.contains(counter);
}

/// Returns the text of a token, with its widths and its letter case.
QString Rename::dealWithEverything(QString token, const Photo &photo)
{
    QString leftWidth, rightWidth;
    bool upper = false, lower = false;
    for (; !token.isEmpty() && (token[0].isNumber() || token[0] == u'<' || token[0] == u'>'); token.remove(0, 1)) {
        upper |= token[0] == u'>';
        lower |= token[0] == u'<';
        if (token[0].isNumber())
            leftWidth += token[0];
    }
    if (token.isEmpty())
        return {};
    for (; !token.contains(QLatin1String("path")) && token.back().isNumber(); token.chop(1))
        rightWidth.prepend(token.back());
    constexpr int longestName = 255;
    const int left = std::min(leftWidth.toInt(), longestName), right = std::min(rightWidth.toInt(), longestName);
    if ((!leftWidth.isEmpty() && left == 0) || (!rightWidth.isEmpty() && right == 0))
        return {};

    std::optional<QString> value = valueOf(token, photo);
    if (photo.isForFile && !token.contains(QLatin1String("opath"), Qt::CaseInsensitive))
        (value ? *value : token).replace(u'/', u'-');
    if (!value)
        return token;
    const bool isCounter = token.endsWith(QLatin1String("seq"), Qt::CaseInsensitive);
    const bool isFileNumber = token.endsWith(QLatin1String("onum"), Qt::CaseInsensitive);
    const bool isFilledUp = token.endsWith(QLatin1String("seq")) || token.endsWith(QLatin1String("onum")) || token.startsWith(QLatin1String("SUBSEC"));
    if (isFilledUp)
        value = value->rightJustified(left, u'0');
    // Counters aren't cut, as 999 is followed by 1000, and the first digits of file numbers are all alike
    if (left > 0 && !isCounter && !isFileNumber)
        value->truncate(left);
    if (isFilledUp)
        value = value->leftJustified(right, u'0');
    if (right > 0 && !isCounter)
        value = value->right(right);
    return lower ? value->toLower() : upper ? value->toUpper() : *value;
}

std::optional<QString> Rename::valueOf(const QString &token, const Photo &photo)
{
    const QString name = token.toLower();
    // These tokens differ between a raw file and its JPEG
    if (!m_shot || name == u"ext" || name == u"oext" || name == u"ofullname")
        return replaceToken(token, photo);
    if (const auto known = m_shot->constFind(name); known != m_shot->constEnd())
        return *known;
    const std::optional<QString> value = replaceToken(token, photo);
    if (value)
        m_shot->insert(name, *value);
    return value;
}

std::optional<QString> Rename::replaceToken(const QString &token, const Photo &photo)
{
    using namespace NameTokens;
    const QString name = token.toLower();
    const QFileInfo file(photo.file);
    if (name.contains(QLatin1String("opath")))
        return folder(name, file);
    if (const QString field = meaning(exifFields, name); !field.isEmpty())
        return photo.isForFile ? BModulator().quoteForFileName(shownValue(photo.exif, field)) : shownValue(photo.exif, field);
    if (const QString option = meaning(options, name); !option.isEmpty())
        return shownValue(photo.metadata, option);
    if (name == u"jobname")
        return jobName;
    if (name == u"jobseq")
        return count(s_jobCounter + jobName);
    if (name == u"seq" || name == u"cseq" || name == u"rseq")
        return count(name);
    if (name == u"queuename")
        return queueName;
    if (name == u"queseq" || name == u"queueseq")
        return count(QLatin1String("queue:") + queueName);
    if (name == u"ext" && !photo.extension.isEmpty())
        return photo.extension;
    // A version's name may include the extension of its file
    if (name == u"vname")
        return photo.version.endsWith(u'.' + file.suffix(), Qt::CaseInsensitive) ? photo.version.chopped(file.suffix().size() + 1) : photo.version;
    if (name == u"ofullname")
        return file.fileName();
    if (name == u"oname")
        return file.completeBaseName();
    if (name == u"onum")
        return number(file.completeBaseName());
    if (name == u"oext")
        return u'.' + file.suffix();

    const BString shot = photo.metadata.get(Options::Date);
    QDateTime date = BModulator().toQDateTime(shot);
    if (!date.isValid()) // some photos only have a date without a time
        date = QDate::fromString(shot, Qt::ISODate).startOfDay(Qt::UTC);
    if (!date.isValid())
        return u'[' + token + u']';
    if (const QString format = meaning(dateFormats, name); !format.isEmpty())
        return date.toString(photo.isForFile ? format : QString(format).replace(QLatin1String("HH-mm-ss"), QLatin1String("HH:mm:ss")));
    if (const QString format = meaning(dateNames, name); !format.isEmpty())
        return dateName(date, format);
    return std::nullopt;
}
