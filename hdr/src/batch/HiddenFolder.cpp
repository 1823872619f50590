/*
 * Creates a folder with a random name inside the output folder, and notes it in the settings for
 * as long as it exists. Files are written to filePath() and then handed over one by one by
 * moveOut(). The destructor, a failed constructor and the function from leftovers() all delete
 * through remove(), which drops the note only once the folder is gone.
 */
#include "batch/HiddenFolder.h"

#include "base/HDRException.h"
#include "core/files/FreeName.h"
#include "core/files/MoveFile.h"
#include "core/values/ShownTexts.h"

#include <QDir>
#include <QFileInfo>
#include <QSettings>
#include <QUuid>

namespace {

/// The output folder of each hidden folder, by the hidden folder's name. The destructor writes changes to the settings.
struct Notes : QSettings
{
    Notes()
        : QSettings(QStringLiteral("Tamex"), QStringLiteral("Glintmark HDR"))
    {
        beginGroup(QStringLiteral("HiddenFolders"));
    }
};

QString pathOf(const QString &around, const QString &id) { return around + QLatin1String("/.") + id; }

/// Deletes a hidden folder. If its disk is missing, the settings keep the entry.
void remove(const QString &around, const QString &id)
{
    if (QFileInfo(around).isDir() && QDir(pathOf(around, id)).removeRecursively())
        Notes().remove(id);
}

}

HiddenFolder::HiddenFolder(const QString &around)
    : m_around(around)
    , m_id(QUuid::createUuid().toString(QUuid::Id128))
{
    // Noted before the folder is created. If the program is killed in between, the note has no
    // folder, which is harmless; a folder without a note would never be found again.
    Notes().setValue(m_id, around);
    if (QDir().mkdir(pathOf(around, m_id)))
        return;
    // Read before remove(), whose own system calls can replace the last error.
    const QString reason = qt_error_string();
    remove(around, m_id);
    throw IOException(QObject::tr("Open file failed") + u'\n' + labelled(around, reason));
}

HiddenFolder::~HiddenFolder() { remove(m_around, m_id); }

QString HiddenFolder::filePath(const QString &name) const { return pathOf(m_around, m_id) + u'/' + name; }

QString HiddenFolder::moveOut(const QString &name) const
{
    const QString wanted = m_around + u'/' + name;
    QString path = wanted;
    // The first pass tries the wanted name itself, later ones the numbered names.
    for (int number = 1; existsInOtherCase(path) || !moveFile(filePath(name), path); path = numberedName(wanted, number++)) {
        // If something has taken the name meanwhile, the next number can help. If the name is
        // still free, the move itself has failed, and the loop would never end.
        if (!existsInOtherCase(path) && !isThere(QFileInfo(path)))
            throw IOException(QObject::tr("Open file failed") + u'\n' + path);
    }
    return QFileInfo(path).fileName();
}

std::function<void()> HiddenFolder::leftovers()
{
    QHash<QString, QString> left;
    const Notes notes;
    for (const QString &id : notes.childKeys())
        left[id] = notes.value(id).toString();
    // Captures the list by value, so folders that are created later aren't deleted.
    return [left] {
        for (const auto &[id, around] : left.asKeyValueRange())
            remove(around, id);
    };
}
