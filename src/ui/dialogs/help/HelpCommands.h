#pragma once

#include <QObject>
#include <QUrl>

/// The actions for help, courses, updates and system information. If wanted, also checks for updates at the start.
class HelpCommands : public QObject
{
    Q_OBJECT

public:
    explicit HelpCommands(QWidget *window);

    /// Returns the address of the online courses in a language, numbered as in Globals. The setting
    /// "Web/LearningService" has the address of their server.
    static QUrl learningCenter(int language);

public slots:
    void gotoLearningCenter();

private:
    QWidget *const m_window;
};
