// Compares pictures of many cases with those in a reference file beside the test, where they are shown side by side.
//
// After an intended change, look at the new sheet, whose path is in the message of the failed test, and replace the old
// one with it. With GLINTMARK_NEW_SHEETS=1, tests replace it themselves.
#pragma once

#include <QImage>
#include <QList>

#include <functional>

class ReferenceSheet
{
public:
    struct Case
    {
        const char *name;
        std::function<QImage()> picture;
    };

    /// `file`: a path below tests. `cell`: must be as large as the largest picture.
    ReferenceSheet(const char *file, const QSize &cell, const QList<Case> &cases);
    /// Saves the new sheet if a picture has changed.
    ~ReferenceSheet();

    /// Adds a row of test data for each case.
    void addRows() const;
    /// Compares the picture of the current row with the one in the sheet.
    void compare();

private:
    QString difference();
    QRect cellOf(qsizetype index) const;

    const QString m_path;
    const QString m_newPath;
    const QSize m_cell;
    const QList<Case> m_cases;
    const QImage m_old;
    QImage m_new;
    bool m_changed = false;
};
