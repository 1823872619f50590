#pragma once

#include <QStringList>

/// Messages and questions to the user from rooms below `ui`, which implements this class. Without an implementation,
/// texts are only logged, and each question returns its last answer, which changes nothing.
class UserPrompt
{
public:
    virtual ~UserPrompt() = default;

    static UserPrompt &instance();
    /// Null restores the default, which only logs.
    static void set(UserPrompt *prompt);

    /// Shows a warning. Long lists in the text are cut, see shortened().
    virtual void warn(const QString &title, const QString &text);
    /// Closes the message box with this text if it is still open, because the warning no longer applies.
    virtual void takeBack(const QString &) { }
    /// Returns the index of the answer, or the last one if the window is closed. `detail` is shown below the text.
    virtual int choose(const QString &title, const QString &text, const QStringList &answers, const QString &detail = {});
    /// Returns true for "Yes" and false for "No".
    bool ask(const QString &title, const QString &text);
    /// Returns true for "Try Again" and false for `giveUp`, the text of the other button.
    bool tryAgain(const QString &title, const QString &text, const QString &giveUp);
    /// Returns false if the user cancels. The user can choose not to be asked again, which is stored under
    /// `settingName`: then returns true at once.
    virtual bool confirm(const QString &title, const QString &settingName, const QString &text, const QString &accept);
    /// Asks after a crash whether to continue the unfinished work. Returns false to discard it.
    virtual bool resumeAfterCrash() { return true; }
    /// Returns an existing folder, or with `isNew` one that may still have to be created. Empty if the user cancels.
    virtual QString chooseFolder(const QString &title, const QString &start, bool isNew = false);
    /// Shows a text that disappears after three seconds.
    virtual void showStatus(const QString &text);

    /// Cuts long lists in a text, so that the message box fits on the screen. The log should contain the whole text.
    static QString shortened(const QString &text);
};
