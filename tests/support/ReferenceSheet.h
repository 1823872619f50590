// Pictures of many cases side by side, in one file beside their test: open it to see what they look like.
//
// Whoever changes what they show on purpose looks at the new sheet, whose path the failed test tells, and puts it in the place
// of the old one. With GLINTMARK_NEW_SHEETS=1 a test does that by itself.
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

    /// `file` is a path below tests; a cell must hold the largest picture.
    ReferenceSheet(const char *file, const QSize &cell, const QList<Case> &cases);
    /// Keeps the new sheet if a picture has changed.
    ~ReferenceSheet();

    /// A row of test data for each case.
    void addRows() const;
    /// The picture of the current row with that in the sheet.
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
