/*
 * Converts option values to and from text. variantToString() handles built-in types itself and
 * looks up others in a table of functions by type id, which must be registered beforehand.
 */
#include "options/values/ValueText.h"

#include <QDebug>
#include <QHash>
#include <QLocale>
#include <QMetaType>

#include <cmath>
#include <mutex>
#include <shared_mutex>

double numberFromText(QStringView text, bool *ok)
{
    bool readable = false;
    const double value = text.toDouble(&readable);
    readable = readable && std::isfinite(value);
    if (ok)
        *ok = readable;
    return readable ? value : 0.0;
}

QString numberText(double value) { return QString::number(value, 'g', QLocale::FloatingPointShortest); }

double asWritten(float number)
{
    constexpr int exactDigits = 7;
    return QString::number(double(number), 'g', exactDigits).toDouble();
}

bool boolFromText(const QString &text)
{
    return text.compare(QLatin1String("true"), Qt::CaseInsensitive) == 0 || text.toInt() == 1;
}

namespace {
struct VariantTexts
{
    std::shared_mutex lock;
    QHash<int, QString (*)(const QVariant &)> functions;
};
}

static VariantTexts &variantTexts()
{
    // Created on first use, so it doesn't depend on the order in which static objects are
    // initialized.
    static VariantTexts texts;
    return texts;
}

void registerVariantToStringFunction(int type, QString (*function)(const QVariant &))
{
    const std::unique_lock locked(variantTexts().lock);
    variantTexts().functions.insert(type, function);
}

QString variantToString(const QVariant &value)
{
    if (value.userType() == QMetaType::Double)
        return numberText(value.toDouble());
    if (value.userType() < QMetaType::User)
        return value.toString();
    // Held while the function runs, so that function must not register another one: it would wait
    // forever for the exclusive lock.
    const std::shared_lock locked(variantTexts().lock);
    if (const auto function = variantTexts().functions.value(value.userType()))
        return function(value);
    qDebug("No registered function to convert Variant of type \"%s\" to QString", value.typeName());
    return QString();
}
