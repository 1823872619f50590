#pragma once

#include <QHashFunctions>
#include <QString>

/// The program's text class: a QString, which can safely be copied to any thread. Functions such as local8Bit() return
/// a new QByteArray: keep it as long as you use its characters.
class BString : public QString
{
public:
    BString() = default;
    BString(const char *text) : QString(text) {}
    BString(QLatin1String text) : QString(text) {}
    BString(const QString &text) : QString(text) {}
    BString(QString &&text) noexcept : QString(std::move(text)) {}

    QByteArray local8Bit() const { return toLocal8Bit(); }
    BString lower() const { return toLower(); }

    // --- Neither program uses what follows

    QByteArray latin1() const { return toLatin1(); }
    BString upper() const { return toUpper(); }
};

inline size_t qHash(const BString &text, size_t seed = 0) noexcept
{
    return qHash(QStringView(static_cast<const QString &>(text)), seed);
}
