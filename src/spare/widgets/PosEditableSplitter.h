#pragma once

#include <QSplitter>

/// A splitter whose handles the program can move, too.
class PosEditableSplitter : public QSplitter
{
public:
    explicit PosEditableSplitter(QWidget *parent = nullptr, const char *name = nullptr)
        : QSplitter(parent)
    {
        setObjectName(QLatin1String(name));
    }

    /// Respects the limits of the panes.
    void changeSplitterPos(int position, int handle) { moveSplitter(position, handle); }
};
