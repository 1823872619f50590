#pragma once

#include <QString>

#include <variant>

/// Assigns a storage key to a field of a plain record. Each record lists its contracts, and all functions that store
/// records use this list. Default values are those of a new record:
///
///     struct MergeOptions
///     {
///         double interval = 1;
///         bool autoCrop = false;
///
///         static constexpr DataContract<MergeOptions> contracts[] = {
///             {"EVInterval", &MergeOptions::interval},
///             {"IsAutoCrop", &MergeOptions::autoCrop},
///         };
///     };
template<class Record>
struct DataContract
{
    const char *key;
    std::variant<bool Record::*, int Record::*, double Record::*, QString Record::*> field;

    QString text(const Record &record) const
    {
        return std::visit([&record](auto member) { return toText(record.*member); }, field);
    }
    /// Sets the field to 0 if the text can't be converted.
    void setText(Record &record, const QString &text) const
    {
        std::visit([&](auto member) { fromText(text, record.*member); }, field);
    }

private:
    static QString toText(bool value) { return value ? QStringLiteral("1") : QStringLiteral("0"); }
    static QString toText(int value) { return QString::number(value); }
    static QString toText(double value) { return QString::number(value, 'g', 6); }
    static QString toText(const QString &value) { return value; }

    static void fromText(const QString &text, bool &value) { value = text == QLatin1String("1"); }
    static void fromText(const QString &text, int &value) { value = text.toInt(); }
    static void fromText(const QString &text, double &value) { value = text.toDouble(); }
    static void fromText(const QString &text, QString &value) { value = text; }
};
