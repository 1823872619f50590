// Reads the IPTC datasets of a photo's file: captions, keywords, rights and others.
#include "metadata/ExifList.h"
#include "options/texts/BModulator.h"

#include <QDebug>
#include <QStringDecoder>
#include <QtEndian>

namespace {
// Links a dataset of the editorial record to the field that takes its value.
struct IptcDataset
{
    quint8 number;
    AnyExifField field;
    bool repeats; ///< all values are joined by ","
};
}

// The order doesn't matter, as the table is searched from the start. Datasets with other numbers
// are skipped.
static constexpr IptcDataset iptcDatasets[] = {
    {4, ExifFields::IntellectualGenre, false},       {5, ExifFields::title, false},
    {10, ExifFields::Priority, false},               {15, ExifFields::Category, false},
    {20, ExifFields::SupplementalCategory, true},    {25, ExifFields::subject, true},
    {40, ExifFields::Instructions, false},           {55, ExifFields::Date, false},
    {60, ExifFields::Time, false},                   {62, ExifFields::DigitizedDate, false},
    {63, ExifFields::DigitizedTime, false},          {80, ExifFields::creator, false},
    {85, ExifFields::AuthorsPosition, false},        {90, ExifFields::City, false},
    {92, ExifFields::Location, false},               {95, ExifFields::State, false},
    {100, ExifFields::CountryCode, false},           {101, ExifFields::Country, false},
    {103, ExifFields::TransmissionReference, false}, {105, ExifFields::Headline, false},
    {110, ExifFields::Credit, false},                {115, ExifFields::Source, false},
    {116, ExifFields::rights, false},                {120, ExifFields::description, false},
    {122, ExifFields::CaptionWriter, false},
};

// Walks through the datasets of one block. Single values are set at once, while those of repeating
// datasets are collected and joined at the end. An empty block changes nothing.
void ExifList::parseIPTC(const QByteArray &block)
{
    // A dataset consists of: 1C, record, number, length of the value (two bytes), value.
    constexpr int headerSize = 5, longest = 32767; // higher values stand for another form, which no field here needs
    constexpr char marker = 0x1C;
    constexpr int editorialRecord = 2, envelopeRecord = 1, characterSet = 90;
    // Used until a dataset names another character set, which then applies to the datasets after
    // it.
    QStringDecoder decoder(QStringDecoder::Latin1);
    QHash<int, QStringList> lists;
    // Ends at the first byte that isn't a marker, or when less than a header is left. What was
    // read until then is kept.
    for (qsizetype at = 0; at + headerSize <= block.size() && block[at] == marker;) {
        const int record = quint8(block[at + 1]), number = quint8(block[at + 2]);
        const qsizetype length = qFromBigEndian<quint16>(block.constData() + at + 3);
        // The value would reach beyond the block: with 12 bytes in all, a first dataset can have a
        // length of 7 at most.
        if (length > block.size() - at - headerSize)
            break;
        QByteArray value = block.mid(at + headerSize, length);
        // Moves on before any `continue` below, so that a skipped dataset can't stop the loop from
        // advancing.
        at += headerSize + length;
        if (record == envelopeRecord && number == characterSet) {
            const QString name = BModulator().IPTCCodeToCodecName(value.constData(), quint16(length));
            QStringDecoder other(name.toLatin1().constData());
            // With an unknown code, the current decoder stays in use.
            if (!name.isEmpty() && other.isValid())
                decoder = std::move(other);
            else
                qDebug() << "Codec escape code not recognized" << value << "defaulting to" << decoder.name();
        }
        if (record != editorialRecord || length > longest)
            continue;
        const auto dataset = std::ranges::find(iptcDatasets, number, &IptcDataset::number);
        // Some values are padded with zero bytes, so the text ends at the first one. If nothing is
        // left, the field isn't touched.
        if (const qsizetype end = value.indexOf('\0'); end >= 0)
            value.truncate(end);
        if (dataset == std::end(iptcDatasets) || value.isEmpty())
            continue;
        // Otherwise an incomplete character at the end of one value would affect the start of the
        // next.
        decoder.resetState();
        const QString text = decoder(value);
        const int id = dataset->field.id;
        if (dataset->repeats)
            lists[id] += text;
        else
            setValue(id, 0, text);
    }
    for (const auto &[id, texts] : std::as_const(lists).asKeyValueRange()) {
        bool found = false;
        // The field may already have a value, for example from the block of another directory. If
        // it holds "a" and this block has "b" and "c", the result is "a,b,c". Duplicates are kept.
        const QString held = getString(id, 0, found);
        const QString added = texts.join(u',');
        setString(id, 0, held.isEmpty() ? added : held + u',' + added, false);
    }
}
