#pragma once

#include <QObject>

/// Does the work of the actions for help, updates and information on the system. Asks for updates at the start, if the user wants that.
class HelpCommands : public QObject
{
    Q_OBJECT

public:
    explicit HelpCommands(QWidget *window);
};
