/*
 * Calls checkDestination for a file that exists, with a user whose replies are scripted in
 * advance. The state is passed from call to call, so an answer "to all" also counts for later
 * files.
 */
#include "core/application/UserPrompt.h"
#include "spare/files/FileCopies.h"
#include "support/TestMain.h"

#include <QTemporaryDir>

class FileCopiesTest : public QObject
{
    Q_OBJECT

private slots:
    void asksBeforeReplacing()
    {
        const QTemporaryDir folder;
        QFile existing(folder.filePath("a.jpg"));
        QVERIFY(existing.open(QIODevice::WriteOnly));
        struct : UserPrompt
        {
            QStringList replies{"No", "Yes to all"};
            int choose(const QString &, const QString &, const QStringList &answers, const QString &) override
            {
                // A reply has to match the text of an offered answer, otherwise the index is -1.
                return int(answers.indexOf(replies.takeFirst()));
            }
        } user;
        UserPrompt::set(&user);
        QString target = folder.filePath("a.jpg");
        CopyState state = CopyState::Yes;
        // A plain "No" is valid once: the next call asks again and takes the second reply.
        QVERIFY(!checkDestination(target, CopyAsk, state, nullptr));
        QVERIFY(checkDestination(target, CopyAsk, state, nullptr));
        // No replies are left by now, so this call has to manage without asking.
        QVERIFY(checkDestination(target, CopyAsk, state, nullptr));
        // Renaming changes the target itself, which is why it is passed as a variable.
        QVERIFY(checkDestination(target, CopyRename, state, nullptr));
        QCOMPARE(target, folder.filePath("a_1.jpg"));
        // "No to all" only applies to existing files
        user.replies = {"No to all"};
        QString other = folder.filePath("b.jpg");
        QVERIFY(!checkDestination(target, CopyAsk, state, nullptr));
        QVERIFY(!checkDestination(target, CopyAsk, state, nullptr));
        QVERIFY(checkDestination(other, CopyAsk, state, nullptr));
        state = CopyState::Cancel;
        // After a cancel, even overwriting is refused.
        QVERIFY(!checkDestination(target, CopyOverwrite, state, nullptr));
        // The prompt is a local object, so the pointer to it has to go before the function ends.
        UserPrompt::set(nullptr);
    }
};

GLINTMARK_TEST(FileCopiesTest)
#include "FileCopiesTest.moc"
