/*
 * Compares drawn pictures with the cells of a stored sheet and builds a new sheet on the way. The
 * constructor loads the old one, addRows() gives each case an index, and compare() uses the index
 * of the current row to draw and check its cell. The first difference sets a flag, which makes the
 * destructor label and save the new sheet.
 */
#include "support/ReferenceSheet.h"

#include <QDir>
#include <QPainter>
#include <QTest>

static constexpr int columns = 8;
static constexpr int labelHeight = 11;
/// Allows for different rounding on other processors.
static constexpr int tolerance = 2;

// The number of rows is rounded up: 9 cases need (9 + 7) / 8 = 2. The new sheet starts with the
// old cells, so that cases which aren't run keep their pictures.
ReferenceSheet::ReferenceSheet(const char *file, const QSize &cell, const QList<Case> &cases)
    : m_path(QStringLiteral(GLINTMARK_SOURCE_DIR "/tests/") + file)
    , m_newPath(qEnvironmentVariableIsSet("GLINTMARK_NEW_SHEETS") ? m_path : QDir::temp().filePath(QString::fromLatin1(file).replace(u'/', u'-')))
    , m_cell(cell)
    , m_cases(cases)
    , m_old(QImage(m_path).convertToFormat(QImage::Format_RGB32))
    , m_new(columns * cell.width(), (int(cases.size()) + columns - 1) / columns * (cell.height() + labelHeight), QImage::Format_RGB32)
{
    m_new.fill(Qt::white);
    for (qsizetype i = 0; i < cases.size(); ++i)
        QPainter(&m_new).drawImage(cellOf(i), m_old, cellOf(i));
}

ReferenceSheet::~ReferenceSheet()
{
    if (!m_changed)
        return;
    QPainter painter(&m_new);
    QFont font;
    font.setPixelSize(labelHeight - 2);
    painter.setFont(font);
    for (qsizetype i = 0; i < m_cases.size(); ++i) {
        const QRect cell = cellOf(i), label(cell.left(), cell.bottom() + 1, cell.width(), labelHeight);
        painter.fillRect(label, Qt::white);
        painter.drawText(label, Qt::AlignCenter, QString::fromLatin1(m_cases[i].name));
    }
    painter.end();
    m_new.save(m_newPath, "PNG", 0);
}

void ReferenceSheet::addRows() const
{
    QTest::addColumn<int>("index");
    for (qsizetype i = 0; i < m_cases.size(); ++i)
        QTest::newRow(m_cases[i].name) << int(i);
}

void ReferenceSheet::compare()
{
    const QString difference = this->difference();
    QVERIFY2(difference.isEmpty(), qPrintable(difference));
}

/// Returns an empty text if the pictures are the same.
QString ReferenceSheet::difference()
{
    QFETCH(int, index);
    const QImage picture = m_cases[index].picture();
    const QRect cell = cellOf(index);
    if (picture.width() > m_cell.width() || picture.height() > m_cell.height())
        return QStringLiteral("%1 x %2 pixels are too large for the sheet").arg(picture.width()).arg(picture.height());
    QImage drawn(m_cell, QImage::Format_RGB32);
    drawn.fill(QColor(90, 0, 140)); // makes pictures of another size differ
    // The picture lies at the top left of a full cell, so a smaller one is compared together with
    // the background around it.
    QPainter(&drawn).drawImage(0, 0, picture);
    QPainter(&m_new).drawImage(cell.topLeft(), drawn);

    const QImage before = m_old.copy(cell);
    int count = 0, most = 0;
    for (int y = 0; y < m_cell.height(); ++y) {
        for (int x = 0; x < m_cell.width(); ++x) {
            // Without an old sheet, each colour is compared with its inverse, so a sample of 0
            // differs by 255.
            const QRgb a = drawn.pixel(x, y), b = before.isNull() ? ~a : before.pixel(x, y);
            const int difference = std::max({std::abs(qRed(a) - qRed(b)), std::abs(qGreen(a) - qGreen(b)), std::abs(qBlue(a) - qBlue(b))});
            count += difference > tolerance;
            most = std::max(most, difference);
        }
    }
    if (count == 0)
        return {};
    m_changed = true;
    // When tests replace the sheet themselves, a difference isn't a failure, but the flag still
    // causes it to be saved.
    return m_newPath == m_path ? QString() : QStringLiteral("%1 pixels differ, by up to %2: see %3").arg(count).arg(most).arg(m_newPath);
}

// Leaves room for the label below each cell. With cells of 100 x 80, index 9 is in column 1 and
// row 1, at (100, 91).
QRect ReferenceSheet::cellOf(qsizetype index) const
{
    return {QPoint(int(index) % columns * m_cell.width(), int(index) / columns * (m_cell.height() + labelHeight)), m_cell};
}
