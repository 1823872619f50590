#include "print/PrintDocument.h"

#include "core/files/FreeName.h"
#include "core/files/SafeFile.h"
#include "core/values/ShownTexts.h"
#include "print/PrintPageAsset.h"

#include <QCoreApplication>
#include <QDir>
#include <QPdfWriter>
#include <QPrinter>
#include <QPrinterInfo>
#include <QProcess>

#include <cmath>

/// Chooses the printer's own paper that fits best: photo paper of 100 x 150 mm is often listed as 4 x 6 inches, and many
/// papers are listed twice, with and without margins. Returns false if there is none.
static bool choosePaper(QPrinter &printer, const QPageLayout &layout)
{
    const QSizeF page = layout.pageSize().size(QPageSize::Millimeter);
    const auto misfit = [&](const QPageSize &paper) {
        const QSizeF size = paper.size(QPageSize::Millimeter);
        const double width = size.width() / page.width(), height = size.height() / page.height();
        const double difference = std::max(std::abs(width - 1), std::abs(height - 1));
        printer.setPageSize(paper);
        return std::tuple(difference > 0.03, layout.margins().isNull() != printer.pageLayout().minimumMargins().isNull(),
                          difference + std::abs(width - height));
    };
    const QPrinterInfo info(printer);
    const QList<QPageSize> papers = info.supportedPageSizes();
    const auto best = std::ranges::min_element(papers, {}, misfit);
    const bool isListed = best != papers.end() && !std::get<0>(misfit(*best));
    // setPageLayout() would do nothing if the page reaches into the printer's margins
    printer.setPageSize(isListed ? *best : layout.pageSize());
    printer.setPageOrientation(layout.orientation());
    return isListed || papers.isEmpty() || info.supportsCustomPageSizes();
}

bool PrintDocument::askPrinter(const QString &name)
{
    if (!QPrinterInfo::printerInfo(name).supportedPageSizes().isEmpty())
        return true;
    QProcess question;
    question.start(QStringLiteral("lpoptions"), {QStringLiteral("-p"), name, QStringLiteral("-l")});
    question.waitForFinished();
    // CUPS stops a printer until it has responded
    return question.error() == QProcess::FailedToStart || QPrinterInfo::printerInfo(name).state() != QPrinter::Error;
}

PrintDocument::PrintDocument(const Target &target) : m_target(target) {}

PrintDocument::~PrintDocument()
{
    if (m_painter.isActive())
        m_painter.end();
}

bool PrintDocument::fail(const QString &reason)
{
    m_problem = QObject::tr("A printing error has occurred. Printing cancelled.");
    if (!m_target.file.isEmpty())
        m_problem += QObject::tr("\nPerhaps you do not have write access to %1?").arg(m_target.file);
    if (!reason.isEmpty())
        m_problem += u'\n' + reason;
    if (m_painter.isActive())
        m_painter.end();
    m_device.reset();
    m_file.reset();
    return false;
}

bool PrintDocument::begin()
{
    const QString creator = QStringLiteral("Glintmark 2 ") + QCoreApplication::applicationVersion();
    if (m_target.file.isEmpty()) {
        const bool responds = askPrinter(m_target.printer);
        auto printer = std::make_unique<QPrinter>(QPrinter::HighResolution);
        if (!m_target.printer.isEmpty()) {
            printer->setPrinterName(m_target.printer);
            if (!responds || printer->printerName() != m_target.printer) // Qt would print on the default printer
                return fail(labelled(m_target.printer, QCoreApplication::translate("DbManager", "not found")));
        }
        printer->setFullPage(true);
        if (!choosePaper(*printer, m_target.layout))
            return fail(labelled(printer->printerName(), QObject::tr("%1 is not supported").arg(m_target.layout.pageSize().name())));
        printer->setResolution(m_target.dpi);
        // Without a driver file, Qt would choose grey itself. If the user has chosen grey, the options tell the printer
        printer->setColorMode(QPrinter::Color);
        printer->setCopyCount(m_target.copies);
        printer->printEngine()->setProperty(printerOptions, m_target.options);
        printer->setDocName(m_target.title);
        printer->setCreator(creator);
        m_device = std::move(printer);
    } else {
        QDir().mkpath(QFileInfo(m_target.file).path());
        m_file = std::make_unique<SafeFile>(m_target.file);
        if (!m_file->open())
            return fail(m_file->problem());
        auto writer = std::make_unique<QPdfWriter>(m_file.get());
        writer->setPageLayout(m_target.layout);
        writer->setResolution(m_target.dpi);
        writer->setTitle(m_target.title);
        writer->setCreator(creator);
        m_device = std::move(writer);
    }
    if (!m_painter.begin(m_device.get()))
        return fail();
    // The printer's paper may be a little larger or smaller
    const QRect page = m_target.layout.fullRectPixels(m_target.dpi);
    QRect shown({}, m_device->pageLayout().fullRectPixels(m_target.dpi).size().scaled(page.size(), Qt::KeepAspectRatio));
    shown.moveCenter(page.center());
    m_painter.setWindow(shown);
    return true;
}

bool PrintDocument::print(const PrintedPage &page)
{
    if (!(m_painter.isActive() ? m_device->newPage() || fail() : begin()))
        return false;
    draw(page);
    if (m_file && !m_file->problem().isEmpty())
        return fail(m_file->problem());
    return !m_target.file.isEmpty() || end();
}

void PrintDocument::draw(const PrintedPage &page)
{
    const double pixels = m_target.dpi / 25.4; // per millimetre
    const auto onPaper = [pixels](const QRectF &box) { return QRectF(box.topLeft() * pixels, box.size() * pixels); };
    m_painter.setRenderHint(QPainter::SmoothPixmapTransform);
    for (const PrintedPage::Picture &picture : page.pictures)
        m_painter.drawImage(onPaper(picture.target), picture.image);
    QFont font = m_painter.font();
    font.setPointSize(std::max(1, page.textSize));
    m_painter.setFont(font);
    const QFontMetricsF metrics(font, m_device.get());
    for (const PrintedPage::Caption &caption : page.captions) {
        const QRectF box = onPaper(caption.box);
        m_painter.drawText(box, Qt::AlignCenter | Qt::TextSingleLine, metrics.elidedText(caption.text, Qt::ElideMiddle, box.width()));
    }
}

bool PrintDocument::end()
{
    if (!m_painter.isActive())
        return true;
    if (!m_painter.end())
        return fail();
    m_device.reset();
    if (!m_file)
        return true;
    const QString free = uniqueName(m_target.file);
    if (!m_file->commitAs(free))
        return fail(m_file->problem());
    m_path = free;
    m_file.reset();
    return true;
}
