#pragma once

#include "batch/outputs/QueueEntries.h"
#include "print/PageLayout.h"

#include <QMarginsF>
#include <QPageLayout>
#include <QStringList>

/// A contact sheet: rows of small pictures, each with a caption below.
struct ContactPrintFormat
{
    int rows = 8, columns = 5, spacing = 4;
    QString caption = QStringLiteral("[vname]"); ///< a template; if empty, there are no captions
    int textSize = 7; ///< in points
};

/// Pictures in rows and columns.
struct NxMPrintFormat
{
    int rows = 4, columns = 2, spacing = 10;
    bool bestFit = true; ///< rotates a photo if it fits the box better then
    bool crop = false;   ///< photos fill the box; otherwise they are shown whole
};

/// Prints of a fixed size, as many as fit on the paper.
struct FixedPrintFormat
{
    double width = 100, height = 150;
    int spacing = 5;
    bool crop = true;
};

/// Boxes that are read from a file in the user's folder.
struct CustomPrintFormat
{
    QString layout; ///< the file's name
    QList<PageCell> cells; ///< relative to the corner of the margins

    static QString folder();
    /// Returns the file names of all layouts, with the names that are shown to the user.
    static QList<QPair<QString, QString>> layouts();
    /// Reads the cells of the layout.
    void load();
};

/// The format of a print queue's pages. Lengths are in millimetres.
class PageFormat
{
public:
    enum Layout { Contact, NxM, Fixed, Custom };

    /// Writes the values to a queue's file, or reads them from it.
    void store(BSettings &file, QueueEntries::Way way);

    /// `paper`: the key of a QPageSize, or a size in millimetres, such as "100x150".
    static QPageSize pageSize(const QString &paper);
    QPageLayout pageLayout() const;
    QSizeF paperSize() const { return pageLayout().fullRect(QPageLayout::Millimeter).size(); }
    /// Empty if nothing fits.
    QList<PageCell> cells() const;
    /// Returns the number of photos on a page.
    static int imageCount(const QList<PageCell> &cells);
    /// Returns how a photo is placed in a cell. `photo`: its size when it is upright.
    Placement place(QSizeF photo, const PageCell &cell) const;

    int layout = Contact;
    ContactPrintFormat contact;
    NxMPrintFormat nxm;
    FixedPrintFormat fixed;
    CustomPrintFormat custom;

    QString paper = defaultPaper();
    bool landscape = false;
    QMarginsF margins{10, 10, 10, 10};
    int dpi = 300;
    QString profile = QStringLiteral("srgb.icm"); ///< the colour profile of the printer with its paper
    QStringList presets; ///< as in OutputFormat

private:
    static QString defaultPaper();
};
