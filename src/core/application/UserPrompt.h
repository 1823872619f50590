#pragma once

#include <QStringList>

/// What rooms below the windows say to the user and ask him, on the GUI thread. `ui` implements it. As long as nobody does, texts
/// go to the log, and each question gets its last answer, which changes nothing.
class UserPrompt
{
public:
    virtual ~UserPrompt() = default;

    static UserPrompt &instance();
    /// Null takes it back.
    static void set(UserPrompt *prompt);

    /// The text may hold a long list: see shortened().
    virtual void warn(const QString &title, const QString &text);
    /// What the text warns of is over: its box goes, if it is still there.
    virtual void takeBack(const QString &) { }
    /// The place of the answer that the user chose; the last one also stands for a closed window. `detail` goes below the text.
    virtual int choose(const QString &title, const QString &text, const QStringList &answers, const QString &detail = {});
    /// Yes or no.
    bool ask(const QString &title, const QString &text);
    /// Offers "Try Again" and `giveUp`; true for the first.
    bool tryAgain(const QString &title, const QString &text, const QString &giveUp);
    /// False if the user thinks better of it. He may tick not to be asked again: from then on it is true for that setting.
    virtual bool confirm(const QString &title, const QString &settingName, const QString &text, const QString &accept);
    /// After a crash with work under way: true to go on with it, false to drop it.
    virtual bool resumeAfterCrash() { return true; }
    /// An existing folder, or with `isNew` one that may still have to be made; empty if the user thinks better of it.
    virtual QString chooseFolder(const QString &title, const QString &start, bool isNew = false);
    /// A text that goes by itself after three seconds.
    virtual void showStatus(const QString &text);

    /// Without the ends of long lists, which would make a box higher than the screen. The log should have them whole.
    static QString shortened(const QString &text);
};
