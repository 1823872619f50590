#pragma once

#include <QObject>

/// Makes message boxes show all texts as plain text. Install it on the application. The texts contain names of files,
/// plug-ins and catalogs that come from others. A name that looks like markup could otherwise show text, pictures or
/// links of its author.
class PlainTexts : public QObject
{
public:
    enum Reach {
        Boxes,
        AllLabels, ///< also tool tips; for programs without markup of their own
    };
    explicit PlainTexts(Reach reach) : m_reach(reach) {}

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    const Reach m_reach;
};
