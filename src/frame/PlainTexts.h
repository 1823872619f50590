#pragma once

#include <QObject>

/// Has message boxes show texts as they stand. There are names of files, plug-ins and catalogs in them that others have given, and one
/// that looks like markup would become a text, a picture or a link of theirs. Installed on the application.
class PlainTexts : public QObject
{
public:
    enum Reach {
        Boxes,
        AllLabels, ///< tool tips, too: for a program that has no markup of its own
    };
    explicit PlainTexts(Reach reach) : m_reach(reach) {}

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    const Reach m_reach;
};
