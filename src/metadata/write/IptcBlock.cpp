// Writes the IPTC block of output files.
#include "metadata/ExifList.h"

#include <QtEndian>

#include <set>

namespace {

struct IptcOutput
{
    quint8 dataset;
    AnyExifField field;
    int limit; ///< in characters
};

constexpr quint8 keywordDataset = 25, categoryDataset = 20;
constexpr int keywordLimit = 64;

}

static constexpr IptcOutput iptcOutputs[] = {
    {55, ExifFields::Date, 10},                   {60, ExifFields::Time, 11},
    {62, ExifFields::DigitizedDate, 10},          {63, ExifFields::DigitizedTime, 11},
    {4, ExifFields::IntellectualGenre, 68},       {5, ExifFields::title, 64},
    {15, ExifFields::Category, 3},                {80, ExifFields::creator, 32},
    {85, ExifFields::AuthorsPosition, 32},        {116, ExifFields::rights, 128},
    {110, ExifFields::Credit, 32},                {120, ExifFields::description, 2000},
    {122, ExifFields::CaptionWriter, 32},         {90, ExifFields::City, 32},
    {95, ExifFields::State, 32},                  {101, ExifFields::Country, 64},
    {100, ExifFields::CountryCode, 3},            {92, ExifFields::Location, 32},
    {105, ExifFields::Headline, 256},             {40, ExifFields::Instructions, 256},
    {103, ExifFields::TransmissionReference, 32}, {115, ExifFields::Source, 32},
};

static void iptcAddString(quint8 dataset, QString text, int limit, QByteArray &records)
{
    QByteArray value = text.toUtf8();
    if (value.size() > limit) {
        text.truncate(limit);
        if (!text.isEmpty() && text.back().isHighSurrogate())
            text.chop(1);
        value = text.toUtf8();
    }
    if (value.isEmpty())
        return;
    const quint16 length = qToBigEndian(quint16(value.size()));
    records += QByteArray("\x1C\x02", 2) + char(dataset) + QByteArray(reinterpret_cast<const char *>(&length), 2) + value;
}

/// Adds each level of the hierarchical keywords, without duplicates.
static void addKeywords(quint8 dataset, const QString &list, QByteArray &records)
{
    std::set<QString> words;
    for (QString keyword : list.split(u',', Qt::SkipEmptyParts)) {
        for (const QString &word : keyword.replace(u';', u'|').split(u'|', Qt::SkipEmptyParts))
            words.insert(word);
    }
    for (const QString &word : words)
        iptcAddString(dataset, word, keywordLimit, records);
}

QByteArray ExifList::encodeIPTC() const
{
    // The character set UTF-8, and version 4 of the record.
    static constexpr char prefix[] = "\x1C\x01\x5A\x00\x03\x1B\x25\x47\x1C\x02\x00\x00\x02\x00\x04";
    QByteArray records;
    addKeywords(keywordDataset, text(ExifFields::subject), records);
    addKeywords(categoryDataset, text(ExifFields::SupplementalCategory), records);
    for (const IptcOutput &output : iptcOutputs)
        iptcAddString(output.dataset, text(output.field), output.limit, records);
    if (records.isEmpty())
        return {};
    records.prepend(prefix, sizeof prefix - 1);
    if (records.size() % 2)
        records += '\0';
    const quint32 size = qToBigEndian(quint32(records.size()));
    return QByteArray("Photoshop 3.0\0" "8BIM\x04\x04\0\0", 22) + QByteArray(reinterpret_cast<const char *>(&size), 4) + records;
}
