#pragma once

#include <QObject>
#include <QStringList>

class QWidget;

/// Asks which photos are to be opened.
class FileCommands : public QObject
{
    Q_OBJECT

public:
    explicit FileCommands(QWidget *window);

    void fileOpen();

signals:
    void filesChosen(const QStringList &files);

private:
    QWidget *const m_window;
};
