#pragma once

#include <QPageLayout>
#include <QPainter>

#include <memory>

struct PrintedPage;
class QPagedPaintDevice;
class SafeFile;

/// What is printed in one go: a PDF file, or pages on a printer, each of which is a document there. All calls but the constructor
/// come on one thread, for the whole run of the program: Qt's documents share their fonts.
class PrintDocument
{
public:
    struct Target
    {
        QString title;
        QString file; ///< empty: on the printer
        QString printer;
        QPageLayout layout;
        int dpi = 300;
    };

    explicit PrintDocument(const Target &target);
    ~PrintDocument();

    // False if that fails; then problem() says why, and there is no file.
    bool print(const PrintedPage &page);
    /// Finishes the file, which is only now there.
    bool end();

    QString problem() const { return m_problem; }
    /// The finished file, under the name that was free then. A file that is being written has none, so no crash leaves an empty one.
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
