#pragma once

#include <QObject>
#include <QUrl>

/// Does the work of the actions for help, courses, updates and information on the system. Asks for updates at the start, if the user wants that.
class HelpCommands : public QObject
{
    Q_OBJECT

public:
    explicit HelpCommands(QWidget *window);

    /// The page of courses for that language, as Globals numbers them. Its server is named under "Web/LearningService" in the settings store.
    static QUrl learningCenter(int language);

public slots:
    void gotoLearningCenter();

private:
    QWidget *const m_window;
};
