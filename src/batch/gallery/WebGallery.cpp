#include "batch/gallery/WebGallery.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/naming/Rename.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "batch/outputs/OutputFormat.h"
#include "core/files/FileUtils.h"
#include "core/files/MoveFile.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "metadata/ExifList.h"
#include "metadata/fields/CIptcDataSetController.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "metadata/write/ProgramName.h"
#include "options/texts/BModulator.h"
#include "settings/store/SettingsAsset.h"

#include <QDir>
#include <QImageReader>
#include <QJsonArray>
#include <QJsonDocument>
#include <QUrl>

namespace {

/// A picture's entry in the index: links to files of the gallery, and two texts.
struct Entry
{
    QString thumbnail, title, caption, preview, page;

    QString line() const;
    static Entry fromLine(const QString &line);
};

struct Texts
{
    QString title, caption;
    QList<QPair<QString, QString>> properties;
};

constexpr QLatin1String firstOfEntry("galleryarray.push("), endOfEntries("//endofgalleryarray");
constexpr QLatin1String noNext("<!--no next-->");
constexpr QLatin1String documentType("<!DOCTYPE HTML PUBLIC \"-//W3C//DTD HTML 4.01 Transitional//EN\" \"http://www.w3.org/TR/html4/loose.dtd\">\n");

}

static QString link(const QString &fileName) { return QString::fromLatin1(QUrl::toPercentEncoding(fileName)); }

/// Returns the entry as a line of the index page's script. Texts are escaped, so that they can't end the script.
QString Entry::line() const
{
    const QByteArray strings = QJsonDocument(QJsonArray{thumbnail, title, caption, preview, page}).toJson(QJsonDocument::Compact);
    QString safe = QString::fromUtf8(strings).replace(QLatin1String("<"), QLatin1String("\\u003c"));
    safe.replace(QChar(0x2028), QLatin1String("\\u2028")).replace(QChar(0x2029), QLatin1String("\\u2029"));
    return firstOfEntry + safe + QLatin1String(");");
}

Entry Entry::fromLine(const QString &line)
{
    const qsizetype from = line.indexOf(u'['), to = line.lastIndexOf(u']');
    const QJsonArray strings = QJsonDocument::fromJson(line.mid(from, to - from + 1).toUtf8()).array();
    return {strings[0].toString(), strings[1].toString(), strings[2].toString(), strings[3].toString(), strings[4].toString()};
}

static bool write(const QString &path, const QString &text)
{
    QString problem;
    const bool isWritten = SafeFile::write(path, text.toUtf8(), &problem);
    if (!isWritten)
        qWarning().noquote() << "Gallery: Could not write" << path << problem;
    return isWritten;
}

static QString read(const QString &path)
{
    QFile file(path);
    return openWholeFile(file) ? QString::fromUtf8(file.readAll()) : QString();
}

static bool copyGalleryFiles(const QString &name, const QString &folder)
{
    const QString target = folder + name, source = globals->userHome + QLatin1String("/Gallery/") + name;
    QFile shipped(source);
    if (QFileInfo::exists(target) || (openWholeFile(shipped) && SafeFile::write(target, shipped.readAll())))
        return true;
    qWarning().noquote() << "Gallery: failed to copy" << source << target;
    return false;
}

// --- Pictures

/// Creates a folder of the gallery if it is missing. Returns false if the path is a link, or if the parent folder is
/// missing because its disk was removed.
static bool hasFolder(const QString &path) { return QDir().mkdir(path) || (QFileInfo(path).isDir() && !QFileInfo(path).isSymLink()); }

static bool savePicture(const QImage &picture, const QString &path, int quality)
{
    SafeFile file(path);
    if (hasFolder(QFileInfo(path).path()) && file.open() && picture.save(&file, "JPG", quality) && file.commit())
        return true;
    qWarning().noquote() << "Gallery: Could not write" << path << file.problem();
    return false;
}

/// Decodes the picture at about the preview's size, and scales both small pictures from that.
static bool makeSmallPictures(const GalleryOutputFormat &output, const QString &picture, const QString &folder, const QString &name, const QString &photo)
{
    const QSize thumbBox(output.thumbWidth, output.thumbHeight), previewBox(output.previewWidth, output.previewHeight);
    QImageReader reader(picture);
    const QSize full = reader.size();
    const QSize thumb = full.scaled(thumbBox, Qt::KeepAspectRatio), preview = full.scaled(previewBox, Qt::KeepAspectRatio);
    reader.setScaledSize(thumb.width() > preview.width() ? thumb : preview);
    QImage decoded = reader.read();
    if (decoded.isNull())
        return false;
    decoded.setText(QStringLiteral("Software"), programName(photo, picture));
    const auto scaled = [&decoded](QSize size) { return decoded.scaled(size.expandedTo({1, 1}), Qt::IgnoreAspectRatio, Qt::SmoothTransformation); };
    return savePicture(scaled(thumb), folder + QLatin1String("thumbs/thumb_") + name, output.quality)
        && savePicture(scaled(preview), folder + QLatin1String("previews/preview_") + name, output.quality);
}

// --- Texts

static QString shown(const BaseOptionList &list, const QString &name)
{
    bool isPresent = false;
    return BModulator().displayString(list.getValue(list.idFromName(name, 0), 0, isPresent), name).simplified();
}

/// Returns the fields of the metadata set that the user has chosen, as far as the photo has them. The default are
/// fields that photographers are usually interested in, without the place where the photo was taken.
static QList<QPair<QString, QString>> propertiesOf(const AssetPtr<VersionAsset> &version, const QString &setName)
{
    const CIptcDataSetController sets;
    static const QStringList usual{ExifFields::model.name, ExifFields::lens.name, ExifFields::focalLength.name,
                                   ExifFields::exposureTime.name, ExifFields::fNumber.name, ExifFields::iso.name};
    const NamedSet *set = sets.find(setName);
    QList<QPair<QString, QString>> rows;
    for (const QString &field : set ? CIptcDataSetController::fieldsOf(*set) : usual)
        if (const QString value = IptcDataDisplay::getDisplayValue(field, version); !value.trimmed().isEmpty())
            rows += {IptcDataDisplay::getDisplayName(field), value};
    return rows;
}

static Texts textsOf(const GalleryOutputFormat &output, const AssetPtr<VersionAsset> &version, const QString &name)
{
    Texts texts{name, name, {}};
    const std::shared_ptr<const Settings> settings = version->settingsAsset()->settings();
    const SettingsLayer *layer = settings->mainLayer();
    if (!output.galleryOutputMetaData || !layer || !layer->options)
        return texts;
    if (const QString title = shown(*layer->options, QStringLiteral("title")); !title.isEmpty())
        texts.title = title;
    if (const QString caption = shown(*layer->options, QStringLiteral("description")); !caption.isEmpty())
        texts.caption = caption;
    texts.properties = propertiesOf(version, output.galleryMetaDataSet);
    return texts;
}

/// Returns the title or heading of a new gallery, as HTML.
static QString expanded(const QString &format, VersionAsset &version)
{
    if (format.isEmpty())
        return {};
    const std::shared_ptr<const ExifList> exif = version.imageMaster()->exifAsset()->exifList();
    const std::shared_ptr<const Settings> settings = version.settingsAsset()->settings();
    const OptionList none;
    const SettingsLayer *layer = settings->mainLayer();
    Rename::Session session(*globals->renamer, true);
    return session->tokenize({version.imageMaster()->filePathName(), exif ? *exif : ExifList(), layer && layer->options ? *layer->options : none,
                              version.name(), {}, false}, format).toHtmlEscaped();
}

// --- Pages

/// `title`: as HTML.
static QString pageStart(const QString &title)
{
    return documentType + QLatin1String("<html>\n<head>\n  <title>") + title
        + QLatin1String("</title>\n  <meta http-equiv=\"Content-Type\" content=\"text/html;charset=utf-8\" />\n"
                        "  <meta name=\"viewport\" content=\"width=device-width\" />\n");
}

static QString indexHead(const GalleryOutputFormat &output, VersionAsset &version)
{
    return pageStart(expanded(output.galleryTitle, version))
        + QLatin1String("  <link href=\"style.css\" rel=\"stylesheet\" type=\"text/css\"/>\n"
                        "  <script language=\"JavaScript\" src=\"glintmark-gallery.js\"></script>"
                        "<script language=\"JavaScript\" type=\"text/javascript\">window.onresize= checkSize;</script>\n"
                        "</head>\n<body><div id=\"counter\"><span id=\"cur\">1</span> of <span id=\"total\">1</span> images</div>\n<h1>")
        + expanded(output.galleryHeading, version)
        + QLatin1String("</h1>\n<script type=\"text/javascript\">\nvar galleryarray=new Array()\n\n");
}

static QString indexTail(const GalleryOutputFormat &output)
{
    return endOfEntries
        + QStringLiteral("\nvar style = %1;\nvar cur = 1;\nvar th = %2;\nvar tw = %3;\nvar ph = %4;\nvar pw = %5\nvar showThumbName = %6;\ninitiate();\n"
                         "</script>\n<p>Click a thumbnail, or use the <strong>arrow keys</strong> to switch images.  <strong>Home</strong> "
                         "selects the first image, <strong>End</strong> selects the last image.</p>\n</body></html>\n")
              .arg(output.galleryStyle + 1).arg(output.thumbHeight).arg(output.thumbWidth).arg(output.previewHeight).arg(output.previewWidth)
              .arg(int(output.showThumbNames));
}

/// Returns a link from one photo's page to another's. Contains no folder, as all pages are in the same one.
static QString linkFromFile(const Entry &entry)
{
    const QString page = entry.page.section(u'/', -1);
    return QStringLiteral("<a href=\"%1\">%2</a>").arg(page, QUrl::fromPercentEncoding(page.toLatin1()).toHtmlEscaped());
}

/// Returns the page of a photo without the links to its neighbours, which fixLinks() adds.
static QString pageOf(const Texts &texts, const QString &name)
{
    const QString title = texts.title.toHtmlEscaped();
    QString page = pageStart(title)
        + QLatin1String("  <link href=\"../style.css\" rel=\"stylesheet\" type=\"text/css\"/>\n"
                        "  <script language=\"JavaScript\" src=\"../glintmark-image.js\"></script>\n</head>\n<body>\n<div id=\"prev\">&nbsp;</div>\n"
                        "<div id=\"home\"><a href=\"../index.html?image=1\">back to gallery index</a></div>\n<div id=\"next\">")
        + noNext + QLatin1String("</div>\n<h1>") + title
        + QLatin1String("</h1>\n\n<div id=\"mainimage\"><img src=\"../") + link(name) + QLatin1String("\" alt=\"") + title
        + QLatin1String("\" /></div><div class=\"properties\">\n  <div id=\"comment\">") + texts.caption.toHtmlEscaped() + QLatin1String("</div>");
    if (!texts.properties.isEmpty()) {
        page += QLatin1String("<table summary=\"image properties\" border=\"0\">");
        for (const auto &[property, value] : texts.properties)
            page += QLatin1String("<tr><td class=\"property\">") + property.toHtmlEscaped() + QLatin1String("</td><td class=\"property_value\">")
                + value.toHtmlEscaped() + QLatin1String("</td></tr>\n");
        page += QLatin1String("</table>\n");
    }
    return page + QLatin1String("</div>\n<script language=\"JavaScript\">listenKey();\nvar image = 1;</script>\n</body></html>");
}

/// Updates a page's number and its links to others. Ignores folders in the index, which may be from another person.
static bool fixLinks(const QList<Entry> &entries, qsizetype place, const QString &folder)
{
    const QString path = folder + QLatin1String("htmls/") + QUrl::fromPercentEncoding(entries[place].page.toLatin1()).section(u'/', -1);
    const QString before = read(path);
    QString text = before;
    const auto put = [&text](const QString &start, const QString &content, const QString &end) {
        const qsizetype from = text.indexOf(start) + start.size(), to = text.indexOf(end, from);
        if (from >= start.size() && to >= 0)
            text.replace(from, to - from, content);
    };
    put(QStringLiteral("<div id=\"prev\">"), place > 0 ? linkFromFile(entries[place - 1]) : QStringLiteral("&nbsp;"), QStringLiteral("</div>"));
    put(QStringLiteral("<div id=\"next\">"), place + 1 < entries.size() ? linkFromFile(entries[place + 1]) : QString(noNext), QStringLiteral("</div>"));
    put(QStringLiteral("index.html?image="), QString::number(place + 1), QStringLiteral("\""));
    put(QStringLiteral("var image = "), QString::number(place + 1), QStringLiteral(";"));
    return text == before || write(path, text);
}

/// A gallery while photos are added, one at a time. They finish in any order, so each has to find its place.
struct Gallery
{
    std::mutex lock;
    QHash<QString, quint64> orders; ///< of the pages made in this run
};

static std::shared_ptr<Gallery> galleryIn(const QString &folder)
{
    static std::mutex guard;
    static QHash<QString, std::shared_ptr<Gallery>> galleries;
    const std::lock_guard lock(guard);
    std::shared_ptr<Gallery> &gallery = galleries[folder];
    if (!gallery)
        gallery = std::make_shared<Gallery>();
    return gallery;
}

bool createGallery(const GalleryOutputFormat &output, const QString &picture, const AssetPtr<VersionAsset> &version, quint64 order)
{
    const QFileInfo file(picture);
    const QString folder = file.absolutePath() + u'/', name = file.fileName(), page = file.completeBaseName() + QLatin1String(".html");
    if (!makeSmallPictures(output, picture, folder, name, version->imageMaster()->filePathName()) || !hasFolder(folder + QLatin1String("htmls")))
        return false;
    const Texts texts = textsOf(output, version, name);
    const Entry entry{QLatin1String("thumbs/thumb_") + link(name), texts.title, texts.caption, QLatin1String("previews/preview_") + link(name),
                      QLatin1String("htmls/") + link(page)};

    const std::shared_ptr<Gallery> gallery = galleryIn(folder);
    const std::lock_guard turn(gallery->lock);
    for (const char *look : {"glintmark-gallery.js", "glintmark-image.js", "style.css"})
        if (!copyGalleryFiles(QLatin1String(look), folder))
            return false;

    const QString indexFile = folder + QLatin1String("index.html"), index = read(indexFile);
    QList<Entry> entries;
    for (qsizetype at = index.indexOf(firstOfEntry); at >= 0; at = index.indexOf(firstOfEntry, at + 1))
        entries += Entry::fromLine(index.mid(at, index.indexOf(u'\n', at) - at).section(endOfEntries, 0, 0));
    const qsizetype end = entries.isEmpty() ? index.indexOf(endOfEntries) : index.indexOf(firstOfEntry);
    if (end < 0 && QFileInfo(indexFile).size() > 0) {
        qWarning().noquote() << "Gallery:" << indexFile << "belongs to another site, and stays as it is.";
        return false;
    }
    QString text = end < 0 ? indexHead(output, *version) : index.left(end);

    qsizetype place = std::ranges::find(entries, entry.page, &Entry::page) - entries.begin();
    const bool isNew = place == entries.size();
    if (!isNew) {
        entries[place] = entry;
    } else {
        while (place > 0 && gallery->orders.value(entries[place - 1].page) > order)
            --place;
        entries.insert(place, entry);
        gallery->orders[entry.page] = order;
    }
    QStringList lines;
    for (const Entry &one : std::as_const(entries))
        lines += one.line();
    text += lines.join(u'\n') + indexTail(output);

    if (!write(folder + QLatin1String("htmls/") + page, pageOf(texts, name)) || !write(indexFile, text))
        return false;
    bool isLinked = true;
    for (qsizetype i = std::max<qsizetype>(0, place - 1), last = isNew ? entries.size() - 1 : place; i <= last; ++i)
        isLinked = fixLinks(entries, i, folder) && isLinked;
    for (const char *part : {"thumbs", "previews", "htmls"})
        syncFolder(folder + QLatin1String(part));
    return isLinked;
}
