#include "options/texts/BModulator.h"

#include <QDebug>
#include <QRegularExpression>

BString BModulator::fromISODateToSQLDate(const BString &iso) const
{
    QString text = iso;
    if (text.endsWith(u'Z'))
        text.chop(1);
    return text.replace(u'T', u' ');
}

BString BModulator::subsecToMillisec(const BString &subsec) const
{
    return subsec.simplified().left(3).leftJustified(3, u'0');
}

QStringList BModulator::parseDate(const BString &text) const
{
    static const QRegularExpression pattern(QStringLiteral(
        "([0-9]{1,4}-[0-9]{1,2}-[0-9]{1,2})( |T)+([0-9]{1,2}:[0-9]{1,2}:[0-9]{1,2})\\.?([0-9]*)?([+\\-][0-9:]+)?(Z)?"));
    if (text.isEmpty())
        return {};
    const QRegularExpressionMatch match = pattern.match(text);
    if (!match.hasMatch()) {
        // A date without a time doesn't count here, but isn't an error.
        if (!QDate::fromString(text, Qt::ISODate).isValid())
            qDebug() << "Bad date format " << static_cast<const QString &>(text);
        return {};
    }
    QStringList parts;
    for (int group = 0; group <= 6; ++group) // not capturedTexts(), which leaves out empty groups at the end
        parts.append(match.captured(group));
    return parts;
}

bool BModulator::dateHasOffset(const BString &text) const
{
    return !parseDate(text).value(5).isEmpty();
}

static QDateTime exifDateTime(const QString &text, const QString &milliseconds)
{
    const QString date = text.trimmed();
    if (date.size() != 19 || date[10] != u' ')
        return QDateTime();
    const QDateTime read(QDate::fromString(date.left(10), QStringLiteral("yyyy:MM:dd")),
                         QTime::fromString(date.mid(11), QStringLiteral("HH:mm:ss")), Qt::UTC);
    return read.addMSecs(milliseconds.toInt());
}

BString BModulator::exifToISODate(const BString &exifDate, const BString &subsec) const
{
    return exifDateTime(exifDate, subsecToMillisec(subsec)).toString(QStringLiteral("yyyy-MM-ddTHH:mm:ss.zzz"));
}

BString BModulator::exifToSQLDate(const BString &exifDate, const BString &subsec) const
{
    return exifDateTime(exifDate, subsecToMillisec(subsec)).toString(QStringLiteral("yyyy-MM-dd HH:mm:ss.zzz"));
}

BString BModulator::offsetString(const QDateTime &dateTime) const
{
    const int offset = dateTime.timeSpec() == Qt::OffsetFromUTC ? dateTime.offsetFromUtc() : 0;
    if (offset == 0)
        return BString();
    const int minutes = std::abs(offset) / 60;
    return QStringLiteral("%1%2:%3").arg(QLatin1Char(offset < 0 ? '-' : '+')).arg(minutes / 60, 2, 10, QLatin1Char('0'))
        .arg(minutes % 60, 2, 10, QLatin1Char('0'));
}

BString BModulator::toSQLDate(const QDateTime &dateTime) const
{
    return dateTime.toString(QStringLiteral("yyyy-MM-dd HH:mm:ss.zzz")) + offsetString(dateTime);
}

/// Returns an offset such as "+05:30" or "+0530" in seconds.
static int offsetFromText(const QString &text)
{
    const QString digits = text.mid(1);
    const bool joined = !digits.contains(u':') && digits.size() > 2;
    const int hours = joined ? digits.chopped(2).toInt() : digits.section(u':', 0, 0).toInt();
    const int minutes = joined ? digits.right(2).toInt() : digits.section(u':', 1, 1).toInt();
    return (text.startsWith(u'-') ? -1 : 1) * (hours * 3600 + minutes * 60);
}

QDateTime BModulator::toQDateTime(const BString &text) const
{
    const QStringList parts = parseDate(text);
    if (parts.isEmpty())
        return QDateTime();
    QDateTime read(QDate::fromString(parts[1], Qt::ISODate), QTime::fromString(parts[3], QStringLiteral("HH:mm:ss")),
                   Qt::UTC);
    if (read.isValid() && !parts[4].isEmpty())
        read = read.addMSecs(subsecToMillisec(parts[4]).toInt());
    if (read.isValid() && !parts[5].isEmpty())
        read.setOffsetFromUtc(offsetFromText(parts[5]));
    return read;
}
