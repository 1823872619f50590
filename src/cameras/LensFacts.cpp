#include "cameras/LensFacts.h"

#include "core/tiff/Tiffer.h"

namespace {

/// How a maker note begins, and where its directory is.
struct NoteForm
{
    enum Base { OfStream, OfNote };

    QByteArrayView start;
    int directory;        ///< offset from the start of the note
    Base base = OfStream; ///< what the note's offsets are relative to
    int byteOrder = -1;   ///< position of "II" or "MM"; -1: same order as the whole stream
};

// The first match is used. Canon's notes, and some of Minolta's and Sony's, begin with the directory itself.
constexpr NoteForm noteForms[] = {
    {QByteArrayView("AOC\0", 4), 6, NoteForm::OfStream, 4},
    {QByteArrayView("PENTAX \0", 8), 10, NoteForm::OfNote, 8},
    {QByteArrayView("OLYMPUS\0", 8), 12, NoteForm::OfNote, 8},
    {QByteArrayView("Panasonic\0\0\0", 12), 12},
    {QByteArrayView("SONY ", 5), 12},
    {QByteArrayView("", 0), 0},
};

/// Entries that contain a lens's number or name.
struct LensEntry
{
    const char *make; ///< the beginning of the camera's make, in lower case
    quint16 tag;
    bool isName;
};

constexpr LensEntry lensEntries[] = {
    {"canon", 0x0095, true},      {"panasonic", 0x0051, true}, {"minolta", 0x010C, false}, {"konica", 0x010C, false},
    {"sony", 0xB027, false},      {"pentax", 0x003F, false},   {"ricoh", 0x003F, false},
};

struct Note
{
    std::unique_ptr<Tiffer> reader;
    TiffDirectory directory;
};

std::optional<Note> openNote(const TiffEntry &entry, const TiffSource &stream)
{
    const QByteArray begin = entry.bytes().left(18);
    if (begin.size() < 18)
        return std::nullopt;
    // Nikon's later notes are separate TIFF streams
    if (begin.startsWith("Nikon\0\2")) {
        auto reader = std::make_unique<Tiffer>(stream.device, entry.position() + 10);
        const std::optional<TiffDirectory> directory = reader->directory(reader->firstOffset());
        return directory ? std::optional(Note{std::move(reader), *directory}) : std::nullopt;
    }
    for (const NoteForm &form : noteForms) {
        if (!begin.startsWith(form.start))
            continue;
        TiffSource source = stream;
        if (form.base == NoteForm::OfNote)
            source.base = source.valueBase = entry.position();
        const quint32 offset = quint32(entry.position() - source.base + form.directory);
        const bool ownOrder = form.byteOrder >= 0 ? begin[form.byteOrder] == 'M' : stream.bigEndian;
        // Programs that rewrite files may change the byte order of the numbers, but not the note's statement about it.
        for (const bool bigEndian : {ownOrder, stream.bigEndian}) {
            source.bigEndian = bigEndian;
            auto reader = std::make_unique<Tiffer>(source);
            if (const std::optional<TiffDirectory> directory = reader->directory(offset))
                return Note{std::move(reader), *directory};
        }
        return std::nullopt;
    }
    return std::nullopt;
}

/// Returns a single number, or Pentax's series and number.
QString lensId(const QList<qint64> &numbers)
{
    constexpr qint64 unknown = 65535;
    if (numbers.isEmpty() || numbers[0] == unknown)
        return {};
    const QString first = QString::number(numbers[0]);
    return numbers.size() > 1 ? first + u' ' + QString::number(numbers[1]) : first;
}

void takeFocalRange(const QList<double> &range, LensFacts &facts)
{
    if (range.size() >= 2 && range[0] > 0 && range[1] >= range[0]) {
        facts.shortestFocal = range[0];
        facts.longestFocal = range[1];
    }
}

}

LensFacts LensFacts::read(const Tiffer &stream)
{
    constexpr quint16 make = 271, exifDirectory = 34665, makerNote = 37500, lensSpecification = 42034;
    LensFacts facts;
    const std::optional<TiffDirectory> main = stream.isValid() ? stream.directory(stream.firstOffset()) : std::nullopt;
    const std::optional<TiffDirectory> exif = main ? stream.subDirectory(*main, exifDirectory) : std::nullopt;
    if (!exif)
        return facts;
    const std::optional<Note> note = openNote(exif->entry(makerNote), stream.source());
    if (note) {
        const QByteArray maker = main->text(make).toLower();
        for (const LensEntry &lens : lensEntries) {
            const TiffEntry entry = note->directory.entry(lens.tag);
            if (!maker.startsWith(lens.make) || entry.count == 0)
                continue;
            if (lens.isName)
                facts.name = QString::fromLatin1(entry.text()).simplified();
            else
                facts.id = lensId(entry.integers());
        }
        if (maker.startsWith("canon")) {
            // Canon's first entry has the lens in numbers 22 to 25: id, longest and shortest focal length, units per mm
            const QList<qint64> settings = note->directory.entry(1).integers();
            if (settings.size() > 25 && settings[25] > 0) {
                facts.id = lensId({settings[22]});
                takeFocalRange({double(settings[24]) / double(settings[25]), double(settings[23]) / double(settings[25])}, facts);
            }
        } else if (maker.startsWith("nikon")) {
            takeFocalRange(note->directory.entry(0x0084).reals(), facts);
        }
    }
    takeFocalRange(exif->entry(lensSpecification).reals(), facts);
    return facts;
}
