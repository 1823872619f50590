#include "print/PageFormat.h"

#include "core/settings/Globals.h"

#include <QDir>
#include <QLocale>

static constexpr double longest = 2000; // mm

QString PageFormat::defaultPaper()
{
    return QLocale::system().measurementSystem() == QLocale::ImperialUSSystem ? QStringLiteral("Letter") : QStringLiteral("A4");
}

/// Returns a null size if the text isn't a known one.
static QPageSize sizeNamed(const QString &paper)
{
    for (int id = 0; id < QPageSize::LastPageSize; ++id)
        if (id != QPageSize::Custom && QPageSize::key(QPageSize::PageSizeId(id)) == paper)
            return QPageSize(QPageSize::PageSizeId(id));
    const double width = paper.section(u'x', 0, 0).toDouble(), height = paper.section(u'x', 1).toDouble();
    const auto isLength = [](double length) { return length >= 10 && length <= longest; };
    return isLength(width) && isLength(height) ? QPageSize(QSizeF(width, height), QPageSize::Millimeter, paper, QPageSize::ExactMatch) : QPageSize();
}

QPageSize PageFormat::pageSize(const QString &paper)
{
    const QPageSize size = sizeNamed(paper);
    return size.isValid() ? size : sizeNamed(defaultPaper());
}

QPageLayout PageFormat::pageLayout() const
{
    QPageLayout page;
    page.setMode(QPageLayout::FullPageMode);
    page.setUnits(QPageLayout::Millimeter);
    page.setPageSize(pageSize(paper));
    page.setOrientation(landscape ? QPageLayout::Landscape : QPageLayout::Portrait);
    page.setMargins(margins);
    return page;
}

QList<PageCell> PageFormat::cells() const
{
    const QRectF area = QRectF({}, paperSize()).marginsRemoved(margins);
    if (area.width() <= 0 || area.height() <= 0)
        return {};
    switch (layout) {
    case Contact: {
        constexpr double millimetresInPoint = 25.4 / 72, lineHeight = 1.5;
        return grid(area, contact.rows, contact.columns, contact.spacing, contact.caption.isEmpty() ? 0 : contact.textSize * millimetresInPoint * lineHeight);
    }
    case NxM:
        return grid(area, nxm.rows, nxm.columns, nxm.spacing);
    case Fixed:
        return fixedSize(area, {fixed.width, fixed.height}, fixed.spacing);
    default:
        QList<PageCell> cells = custom.cells;
        for (PageCell &cell : cells)
            cell.box.translate(area.topLeft());
        return cells;
    }
}

int PageFormat::imageCount(const QList<PageCell> &cells)
{
    int count = 0;
    for (const PageCell &cell : cells)
        count = std::max(count, cell.image + 1);
    return count;
}

Placement PageFormat::place(QSizeF photo, const PageCell &cell) const
{
    const bool crop = layout == NxM ? nxm.crop : layout == Fixed && fixed.crop;
    Placement placement = ::place(photo, cell.box, crop, layout == NxM ? nxm.bestFit : layout == Fixed);
    if (layout == Contact) // right above the caption
        placement.target.moveBottom(cell.box.bottom());
    return placement;
}

// --- File

static void storeMargins(QueueEntries &entries, QMarginsF &margins)
{
    const auto written = [](double length) { return QString::number(length, 'g', 6); };
    QStringList sides{written(margins.left()), written(margins.top()), written(margins.right()), written(margins.bottom())};
    entries.list("margins", sides);
    QList<double> lengths;
    for (const QString &side : std::as_const(sides)) {
        bool isNumber = false;
        if (const double length = side.toDouble(&isNumber); isNumber && length >= 0 && length <= longest)
            lengths += length;
    }
    if (lengths.size() == 4)
        margins = {lengths[0], lengths[1], lengths[2], lengths[3]};
}

static void storeScaling(QueueEntries &entries, bool &crop)
{
    int mode = crop;
    entries.choice("scalemode", mode, {"reduce", "crop"});
    crop = mode == 1;
}

void PageFormat::store(BSettings &file, QueueEntries::Way way)
{
    constexpr int mostRows = 16;
    {
        QueueEntries entries(file, QStringLiteral("queue"), way);
        entries.choice("format", layout, {"contact", "nxm", "fixed", "custom"});
        QString stored = paper;
        entries.text("paper", stored);
        if (sizeNamed(stored).isValid())
            paper = stored;
        entries.flag("landscape", landscape);
        storeMargins(entries, margins);
        entries.number("dpi", dpi, 72, 720);
        entries.text("profile", profile);
        entries.list("presets", presets);
    }
    {
        QueueEntries entries(file, QStringLiteral("nxm"), way);
        entries.number("rows", nxm.rows, 1, mostRows);
        entries.number("cols", nxm.columns, 1, mostRows);
        entries.number("insets", nxm.spacing, 0, 99);
        entries.flag("bestfit", nxm.bestFit);
        storeScaling(entries, nxm.crop);
    }
    {
        QueueEntries entries(file, QStringLiteral("contact"), way);
        entries.number("rows", contact.rows, 1, 2 * mostRows);
        entries.number("cols", contact.columns, 1, 2 * mostRows);
        entries.number("insets", contact.spacing, 0, 99);
        entries.text("caption", contact.caption);
        entries.number("textsize", contact.textSize, 3, 72);
    }
    {
        QueueEntries entries(file, QStringLiteral("fixed"), way);
        entries.number("width", fixed.width, 5, longest);
        entries.number("height", fixed.height, 5, longest);
        entries.number("insets", fixed.spacing, 0, 99);
        storeScaling(entries, fixed.crop);
    }
    QueueEntries entries(file, QStringLiteral("custom"), way);
    entries.text("layout", custom.layout);
    if (entries.isReading())
        custom.load();
}

// --- Layouts of the user

static const QString layoutExtension = QStringLiteral(".layout");

QString CustomPrintFormat::folder() { return globals->userHome + QLatin1String("/layouts/"); }

QList<QPair<QString, QString>> CustomPrintFormat::layouts()
{
    QList<QPair<QString, QString>> found;
    for (const QString &file : QDir(folder()).entryList({u'*' + layoutExtension}, QDir::Files, QDir::Name)) {
        BSettings layout;
        layout.setFilename(folder() + file);
        found.append({file, layout.readEntry(QStringLiteral("layout/name"), file.chopped(layoutExtension.size()))});
    }
    return found;
}

void CustomPrintFormat::load()
{
    cells.clear();
    if (layout.isEmpty() || layout.contains(u'/'))
        return;
    BSettings file;
    file.setFilename(folder() + layout);
    for (int number = 1;; ++number) {
        const QString group = QStringLiteral("cell%1").arg(number);
        if (file.entryList(group).isEmpty())
            return;
        double x = 0, y = 0, width = 0, height = 0;
        PageCell cell;
        QueueEntries entries(file, group, QueueEntries::Read);
        entries.number("x", x, 0, longest);
        entries.number("y", y, 0, longest);
        entries.number("width", width, 0, longest);
        entries.number("height", height, 0, longest);
        entries.number("image", cell.image, 0, 999);
        cell.box = {x, y, width, height};
        if (!cell.box.isEmpty())
            cells += cell;
    }
}
