// What a file's TIFF directories give to its list of metadata.
#include "core/tiff/Tiffer.h"
#include "metadata/ExifList.h"

void ExifList::loadExif(const Tiffer &stream)
{
    struct Field
    {
        quint16 tag;
        const char *name;
    };
    static constexpr Field texts[] = {
        {271, "TIFFTAG_MAKE"}, {272, "TIFFTAG_MODEL"}, {305, "TIFFTAG_SOFTWARE"}, {306, "TIFFTAG_DATETIME"},
        {33432, "TIFFTAG_COPYRIGHT"}, {36867, "TIFFTAG_ORIGINALDATETIME"}, {36868, "TIFFTAG_DIGITZEDDATETIME"},
    };
    static constexpr Field integers[] = {{274, "TIFFTAG_ORIENTATION"}, {34855, "TIFFTAG_ISO"}};
    static constexpr Field reals[] = {
        {33434, "TIFFTAG_EXPOSEURETIME"}, {33437, "TIFFTAG_FNUMBER"}, {37386, "TIFFTAG_FOCALLENGTH"},
    };
    const auto take = [&](const std::optional<TiffDirectory> &directory) {
        if (!directory)
            return;
        for (const Field &field : texts) {
            if (directory->contains(field.tag))
                setString(QLatin1String(field.name), 0, QString::fromLatin1(directory->text(field.tag)));
        }
        for (const Field &field : integers) {
            if (const std::optional<qint64> value = directory->integer(field.tag))
                setInt(QLatin1String(field.name), 0, int(*value));
        }
        for (const Field &field : reals) {
            const QList<double> values = directory->entry(field.tag).reals();
            if (!values.isEmpty())
                setDouble(QLatin1String(field.name), 0, values.first());
        }
    };
    constexpr quint16 exifDirectory = 34665;
    const std::optional<TiffDirectory> main = stream.isValid() ? stream.directory(stream.firstOffset()) : std::nullopt;
    take(main);
    if (main)
        take(stream.subDirectory(*main, exifDirectory));
}
