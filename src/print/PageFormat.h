#pragma once

#include "batch/outputs/QueueEntries.h"
#include "print/PageLayout.h"

#include <QMarginsF>
#include <QPageLayout>
#include <QStringList>

/// Small pictures in rows, each over its caption.
struct ContactPrintFormat
{
    int rows = 8, columns = 5, spacing = 4;
    QString caption = QStringLiteral("[vname]"); ///< a template; empty: there are none
    int textSize = 7; ///< points
};

/// Rows by columns.
struct NxMPrintFormat
{
    int rows = 4, columns = 2, spacing = 10;
    bool bestFit = true; ///< photos are laid on their side where that suits the box
    bool crop = false;   ///< they fill the box; else they are seen whole
};

/// Prints of one size, as many as the paper takes.
struct FixedPrintFormat
{
    double width = 100, height = 150;
    int spacing = 5;
    bool crop = true;
};

/// Boxes that stand in a file of the user's folder.
struct CustomPrintFormat
{
    QString layout; ///< the file's name
    QList<PageCell> cells; ///< from the margins' corner

    static QString folder();
    /// The file names of all, with the names that users read.
    static QList<QPair<QString, QString>> layouts();
    /// Reads the cells of the layout.
    void load();
};

/// How the pages of a print queue look. Nothing but values; lengths are in millimetres.
class PageFormat
{
public:
    enum Layout { Contact, NxM, Fixed, Custom };

    /// Takes them to a queue's file, or from it.
    void store(BSettings &file, QueueEntries::Way way);

    /// A known size by its key, or "100x150".
    static QPageSize pageSize(const QString &paper);
    QPageLayout pageLayout() const;
    QSizeF paperSize() const { return pageLayout().fullRect(QPageLayout::Millimeter).size(); }
    /// Empty if nothing fits.
    QList<PageCell> cells() const;
    /// How many photos a page takes.
    static int imageCount(const QList<PageCell> &cells);
    /// How a photo lies in a cell. `photo` is its size when it is upright.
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
    QString profile = QStringLiteral("srgb.icm"); ///< of the printer with its paper
    QStringList presets; ///< as in OutputFormat

private:
    static QString defaultPaper();
};
