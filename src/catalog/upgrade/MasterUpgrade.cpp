#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/MasterTable.h"
#include "core/values/Namespaces.h"
#include "core/xmp/XmpPacket.h"

#include <QDebug>
#include <QSize>

struct ModelSize
{
    int width, height;
    const char *models; // separated by spaces
};

static constexpr ModelSize canonSizes[] = {
    {3072, 2048, "canon_canon_eos_10d canon_canon_eos_digital_rebel canon_canon_eos_300d_digital canon_canon_eos_kiss_digital"},
    {3504, 2336, "canon_canon_eos_20d canon_canon_eos_30d canon_canon_eos_1d_mark_ii canon_canon_eos_1d_mark_ii_n"},
    {3888, 2592, "canon_canon_eos_40d canon_canon_eos_digital_rebel_xti canon_canon_eos_1d_mark_iii canon_canon_eos_400d_digital "
                 "canon_canon_eos_kiss_digital_x canon_eos_kiss_digital_x"},
    {4752, 3168, "canon_canon_eos_50d"},
    {4368, 2912, "canon_canon_eos_5d"},
    {5616, 3744, "canon_canon_eos_5d_mark_ii canon_canon_eos_1ds_mark_iii"},
    {4272, 2848, "canon_canon_eos_digital_rebel_xsi canon_canon_eos_450d_digital canon_canon_eos_450d "
                 "canon_canon_eos_kiss_digital_xsi canon_canon_eos_kiss_x2 canon_eos_kiss_digital_xsi"},
    {3456, 2304, "canon_canon_eos_digital_rebel_xt canon_canon_eos_350d_digital canon_canon_eos_kiss_digital_n canon_canon_eos_350d"},
    {2488, 1654, "canon_canon_eos_1d"},
    {4074, 2710, "canon_canon_eos_1ds"},
    {4992, 3328, "canon_canon_eos_1ds_mark_ii"},
};

/// Returns the correct size according to a master's old properties, or an invalid one.
static QSize sizeFromProperties(const QString &camera, const QByteArray &properties)
{
    if (properties.isEmpty())
        return {};
    const QByteArray uri = GLINTMARK_NAMESPACE_BASE "PrivateCameraProperties/1.0/";
    const XmpPacket packet(properties);
    if (camera == QLatin1String("CanonCR2") || camera == QLatin1String("CanonCRW")) {
        const QString model = packet.get(uri, "MakeAndModelString").value_or(QString()).toLower();
        if (model.isEmpty())
            return {};
        for (const ModelSize &size : canonSizes)
            if (QString::fromLatin1(size.models).split(u' ').contains(model))
                return {size.width, size.height};
        qDebug() << "failed to find Canon file: " << model;
        return {0, 0};
    }
    const QStringList rectangle = packet.get(uri, "rawClipRect").value_or(QString()).split(u' ');
    return rectangle.size() > 3 ? QSize(rectangle.at(2).toInt(), rectangle.at(3).toInt()) : QSize();
}

static const char *const sizeCorrections[] = {
    "fileHeight = 2592 WHERE fileHeight = 2600 AND camera = 'ARWReader'",
    "fileHeight = 3056 WHERE fileHeight = 3064 AND camera = 'ARWReader'",
    "fileHeight = 4032 WHERE fileHeight = 4040 AND camera = 'ARWReader'",
    "fileWidth = 4272 WHERE fileWidth = 4280 AND camera = 'ARWReader'",
    "fileWidth = 6048 WHERE fileWidth = 6072 AND camera = 'ARWReader'",
    "fileWidth = 3008 WHERE fileWidth = 3024 AND camera = 'PefReader'",
    "fileHeight = 2008 WHERE fileHeight = 2016 AND camera = 'PefReader'",
    "fileWidth = 3872 WHERE fileWidth = 3888 AND camera = 'PefReader'",
    "fileWidth = 4672 WHERE fileWidth IN (4552,4680,4692) AND camera = 'PefReader'",
    "fileHeight = 3104 WHERE fileHeight IN (3034,3120,3128) AND camera = 'PefReader'",
};

bool MasterTable::upgrade(unsigned step, DbIndex db, BSqlQuery &query)
{
    bool done = true;
    if (step == 2) {
        done = run(query, QStringLiteral("SELECT id, camera, cameraProperties FROM Master"));
        QList<QPair<quint64, QSize>> sizes;
        while (query.next()) {
            try {
                const QSize size = sizeFromProperties(query.text(1), query.text(2).toUtf8());
                if (size.isValid() || size == QSize(0, 0))
                    sizes.append({query.number(0), size});
            } catch (const XmpError &error) { // a packet can't be read: this master keeps its size
                qDebug() << "MasterTable::upgrade:  XMP Error: " << error.id() << ", " << error.what();
            }
        }
        const QString columns = QStringLiteral("id, exifID, thumbID, iptcID, previewID, fileWidth, fileHeight, camera, masterVersionHID, "
                                               "reference, dirty, date, remove");
        done = done
            && rebuild(query,
                       QStringLiteral("CREATE TABLE Master ( id INTEGER PRIMARY KEY, exifID INTEGER, thumbID INTEGER, iptcID INTEGER, "
                                      "previewID INTEGER, fileWidth INTEGER, fileHeight INTEGER, camera TEXT, masterVersionHID INTEGER, "
                                      "reference INT, dirty INTEGER, date TEXT, remove INTEGER)"),
                       columns, columns);
        for (const auto &[id, size] : sizes)
            done = done
                && run(query, QStringLiteral("UPDATE Master SET fileHeight = ?, fileWidth = ? WHERE id = ?"), {size.height(), size.width(), id});
    } else if (step == 10) {
        done = runNamed(query, QStringLiteral("CREATE INDEX IF NOT EXISTS MASTERTABLE_Remove_Idx  on %1(remove)"));
    } else if (step == 13) {
        for (const char *correction : sizeCorrections)
            done = run(query, QStringLiteral("UPDATE Master SET %1 AND remove = 0").arg(QLatin1String(correction))) && done;
    } else {
        return true;
    }
    logUpgrade(step, db, done);
    return done;
}
