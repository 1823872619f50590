#include "core/values/ShownTexts.h"

#include <QLocale>
#include <QObject>
#include <QRegularExpression>

#include <cmath>
#include <numeric>

QString withColon(const QString &name) { return QObject::tr("%1:").arg(name); }

QString labelled(const QString &name, const QString &text) { return QObject::tr("%1: %2").arg(name, text); }

QString withoutKeyMark(const QString &text)
{
    static const QRegularExpression mark(QStringLiteral("\\s*\\(&[^&]\\)|&(.)")); // "&&" means a real "&"
    return QString(text).replace(mark, QStringLiteral("\\1"));
}

QString shownNumber(double number, char format, int precision)
{
    QLocale locale;
    locale.setNumberOptions(QLocale::OmitGroupSeparator);
    return locale.toString(number, format, precision);
}

QString exposureTimeText(double seconds)
{
    if (seconds <= 0)
        return QStringLiteral("0");
    return seconds >= 1 ? QObject::tr("%1 sec").arg(shownNumber(seconds)) : QObject::tr("1/%1 sec").arg(std::trunc(1 / seconds + 0.5), 0, 'f', 0);
}

QString fNumberText(double fNumber) { return QObject::tr("f/%1").arg(shownNumber(fNumber, 'g', 2)); }

QString exposureBiasText(qint64 numerator, qint64 denominator)
{
    const int sign = (numerator < 0) != (denominator < 0) ? -1 : 1;
    qint64 amount = std::abs(numerator);
    denominator = std::abs(denominator);
    if (amount % 2 == 0 && denominator % 2 == 0) {
        amount /= 2;
        denominator /= 2;
    }
    QString bias;
    if (amount == 0) {
        bias = QStringLiteral("0");
    } else if (denominator > 10) { // some cameras write -1660944385/1677721600
        bias = shownNumber(std::round(100.0 * double(amount * sign) / double(denominator)) / 100 + 0.0);
    } else {
        // Cameras use steps of a half, a third, a sixth or a tenth.
        const qint64 divisor = denominator ? std::gcd(amount, denominator) : 1;
        const qint64 parts = std::max<qint64>(denominator / divisor, 1), whole = amount / divisor / parts, rest = amount / divisor % parts;
        if (rest == 0)
            bias = QString::number(sign * whole);
        else
            bias = (whole ? QString::number(sign * whole) + u' ' : QString()) + QStringLiteral("%1/%2").arg(whole ? rest : sign * rest).arg(parts);
    }
    return bias + QLatin1String(" EV");
}
