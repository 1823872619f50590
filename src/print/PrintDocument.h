#pragma once

#include <QPageLayout>
#include <QPainter>
#include <QPrintEngine>

#include <memory>

struct PrintedPage;
class QPagedPaintDevice;
class SafeFile;

/// Qt's own key for the options of a printer, such as the kind of paper. No public function copies them.
constexpr auto printerOptions = QPrintEngine::PrintEnginePropertyKey(0xfe00);

/// A document to be printed: a PDF file, or one page on a printer. All functions of all documents, except the
/// constructor, must be called on the same thread during the whole run of the program, because Qt's documents share
/// their fonts.
class PrintDocument
{
public:
    struct Target
    {
        QString title;
        QString file; ///< empty for a printer
        QString printer;
        QPageLayout layout;
        int dpi = 300;
        int copies = 1;
        QVariant options = {}; ///< of the printer
    };

    /// Lets CUPS ask a printer for its papers and options, unless it knows them. If the printer was only found in the
    /// network, CUPS asks for them with the first job, and forgets them some minutes after the last. Returns false if the
    /// printer doesn't respond within 30 s. Thread-safe.
    static bool askPrinter(const QString &name);

    explicit PrintDocument(const Target &target);
    ~PrintDocument();

    // Return false on errors. Then problem() has the reason, and there is no file
    bool print(const PrintedPage &page);
    /// Finishes the file. Until then it only has a temporary name.
    bool end();

    QString problem() const { return m_problem; }
    /// The path of the finished file. Its name isn't reserved before the end, so that a crash doesn't leave an empty
    /// file.
    QString file() const { return m_path; }

private:
    bool begin();
    bool fail(const QString &reason = {});
    void draw(const PrintedPage &page);

    const Target m_target;
    QString m_path;
    QString m_problem;
    std::unique_ptr<SafeFile> m_file;
    std::unique_ptr<QPagedPaintDevice> m_device;
    QPainter m_painter;
};
