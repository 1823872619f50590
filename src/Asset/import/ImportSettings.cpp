#include "Asset/import/ImportSettings.h"

#include "core/legacy/LegacyFiles.h"
#include "core/xmp/XMPHelper.h"
#include "options/xmp/XmpNamespaces.h"

#include <QDebug>

static const QString s_betweenPaths = QStringLiteral("//");

static QString booleanText(bool value) { return value ? QStringLiteral("true") : QStringLiteral("false"); }

void ImportSettings::exportXMP(XMPHelper &packet) const
{
    packet.write("MoveCopy", moveCopy);
    packet.write("LibraryLoc", libraryLoc);
    packet.write("LibraryID", libraryID);
    packet.write("LibraryUuid", libraryUuid);
    packet.write("Organize", organize);
    packet.write("FolderTemplate", folderTemplate);
    packet.write("Recurse", booleanText(recurse));
    packet.write("RenameOn", booleanText(renameOn));
    packet.write("FileTemplate", fileTemplate);
    packet.write("ImportPath", importPath);
    packet.write("KeywordList", trimKeywordList(keywordList));
    packet.write("FolderFilter", folderFilter.join(u','));
    packet.write("QueueName", queueName);
    packet.write("QueueType", queueType);
    packet.write("QueueOnlyNewFiles", booleanText(queueOnlyNewFiles));
    packet.write("JobName", jobName);
    packet.write("PresetList", presetList.join(u','));
    if (!isAskedFor)
        packet.write("IsAskedFor", booleanText(isAskedFor));
    if (!resultFolders.isEmpty())
        packet.write("ResultFolders", resultFolders.join(s_betweenPaths));
    if (!movedFolders.isEmpty())
        packet.write("MovedFolders", movedFolders.join(s_betweenPaths));
    if (!disk.isEmpty())
        packet.write("Disk", disk);
}

static bool readNumber(const XMPHelper &packet, const char *name, int highest, int &value)
{
    QString text;
    bool isNumber = false;
    const int number = packet.read(name, text) ? text.toInt(&isNumber) : -1;
    if (!isNumber || number < 0 || number > highest)
        return false;
    value = number;
    return true;
}

static bool readList(const XMPHelper &packet, const char *name, QStringList &list)
{
    QString text;
    if (!packet.read(name, text))
        return false;
    list = text.split(u',', Qt::SkipEmptyParts);
    return true;
}

bool ImportSettings::importXMP(const XMPHelper &packet)
{
    packet.read("IsAskedFor", isAskedFor);
    if (QString folders; packet.read("ResultFolders", folders))
        resultFolders = folders.split(s_betweenPaths);
    if (QString folders; packet.read("MovedFolders", folders))
        movedFolders = folders.split(s_betweenPaths);
    packet.read("Disk", disk);
    // An invalid number must not become 0, which would move the photos
    QString moveCopyText;
    if (packet.read("MoveCopy", moveCopyText) && !readNumber(packet, "MoveCopy", AddInPlace, moveCopy))
        moveCopy = Damaged;
    const bool hasKeywords = packet.read("MoveCopy", moveCopyText) && packet.read("LibraryLoc", libraryLoc) && packet.read("LibraryID", libraryID)
        && packet.read("LibraryUuid", libraryUuid) && packet.read("Organize", organize) && packet.read("FolderTemplate", folderTemplate)
        && packet.read("Recurse", recurse) && packet.read("RenameOn", renameOn) && packet.read("FileTemplate", fileTemplate)
        && packet.read("ImportPath", importPath) && packet.read("KeywordList", keywordList);
    keywordList = trimKeywordList(keywordList);
    return hasKeywords && readList(packet, "FolderFilter", folderFilter) && packet.read("QueueOnlyNewFiles", queueOnlyNewFiles)
        && packet.read("QueueName", queueName) && readNumber(packet, "QueueType", NoQueue, queueType) && packet.read("JobName", jobName)
        && readList(packet, "PresetList", presetList);
}

QString ImportSettings::toString() const
{
    const XmpPacket::Turn turn;
    registerXMP();
    XMPHelper packet;
    packet.nameSpace = XmpNamespaces::importSettings.uri;
    exportXMP(packet);
    return QString::fromUtf8(packet.serialize());
}

void ImportSettings::fromString(const QString &text)
{
    try {
        const XmpPacket::Turn turn;
        registerXMP();
        XMPHelper packet(text.toUtf8());
        packet.nameSpace = XmpNamespaces::importSettings.uri;
        importXMP(packet);
    } catch (const XmpError &error) {
        qWarning() << "ImportSettings::fromString() XMP Error" << error.id() << "," << error.what();
    }
}

QString ImportSettings::patternFor(const QString &fileName)
{
    QString pattern;
    for (const QChar sign : fileName) {
        if (sign == u'[' || sign == u'*' || sign == u'?')
            pattern += u'[' + QString(sign) + u']';
        else
            pattern += sign == u',' ? u'?' : sign; // commas separate the patterns
    }
    return pattern;
}
