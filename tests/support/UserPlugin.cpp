// Simulates the user of a program that a test has started: presses the buttons listed in GLINTMARK_PRESSES, such as
// "Upgrade|Restart Now", in any open question, as soon as the program's style is applied to it.
#include "Plugin_0.h"

#include <QAbstractButton>
#include <QApplication>
#include <QTimer>

class UserPlugin : public Plugin_0
{
public:
    QString name() override { return QStringLiteral("User"); }
    QString group() override { return name(); }
    bool init(PluginHub_0 *, int, int, const QString &) override
    {
        auto *const timer = new QTimer(qApp);
        timer->callOnTimeout([] {
            static const QStringList texts = qEnvironmentVariable("GLINTMARK_PRESSES").split(u'|');
            const QWidget *const question = QApplication::activeModalWidget();
            const auto buttons = question && !question->styleSheet().isEmpty() ? question->findChildren<QAbstractButton *>() : QList<QAbstractButton *>();
            const auto wanted = std::find_if(buttons.begin(), buttons.end(), [](const QAbstractButton *button) { return texts.contains(button->text()); });
            if (wanted != buttons.end())
                (*wanted)->click();
        });
        timer->start(20);
        return true;
    }
};

extern "C" Plugin_0 *z5plugin() { return new UserPlugin; }
