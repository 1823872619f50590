#include "metadata/sets/UserFile.h"

#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "core/files/FreeName.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "core/values/Namespaces.h"

#include <QDir>
#include <QFileInfo>
#include <QXmlStreamReader>

UserFile::UserFile(const QString &name, Snapshot snapshot)
    : m_path(globals->userHome + QLatin1String("/locale/") + Globals::nameForLanguage(globals->language) + u'/' + name)
    , m_snapshot(std::move(snapshot))
{
    m_writer.setMaxThreadCount(1);
    m_soon.setSingleShot(true);
    m_soon.setInterval(1000);
    connect(&m_soon, &QTimer::timeout, this, &UserFile::write);
}

UserFile::~UserFile() { flush(); }

void UserFile::flush()
{
    if (m_soon.isActive()) {
        m_soon.stop();
        write();
    }
    m_writer.waitForDone();
}

void UserFile::write()
{
    m_writer.start([this, path = m_path, content = m_snapshot()] {
        QString problem;
        if (!QDir().mkpath(QFileInfo(path).path()) || !SafeFile::writeSettings(path, document(content), &problem)) {
            qWarning().noquote() << "Can't write" << path << problem;
            onGuiThread(this, [=] { UserPrompt::instance().warn(tr("Changes Not Saved"), tr("\"%1\" can't be written: %2").arg(path, problem)); });
        }
    });
}

QByteArray UserFile::document(const Writer &writeContent)
{
    QByteArray text;
    QXmlStreamWriter xml(&text);
    xml.writeDTD(QStringLiteral("<!DOCTYPE PropertyScribe>\n"));
    xml.setAutoFormatting(true); // not earlier, as the file would begin with an empty line
    xml.writeStartElement(QStringLiteral("PropertyScribe"));
    xml.writeDefaultNamespace(QStringLiteral(GLINTMARK_NAMESPACE_BASE "/PropertyScribe/"));
    xml.writeAttribute(QStringLiteral("version"), QStringLiteral("1"));
    writeContent(xml);
    xml.writeEndDocument();
    return text;
}

bool UserFile::read(const std::function<void(QXmlStreamReader &)> &readContent)
{
    QFile file(m_path);
    if (!file.exists())
        return true;
    QString problem = file.open(QIODevice::ReadOnly) ? QString() : file.errorString();
    if (problem.isEmpty()) {
        const QByteArray text = file.readAll(); // all at once, as the XML reader is slow on files
        QXmlStreamReader xml(text);
        bool isOurs = false;
        while (!xml.atEnd() && !xml.isStartElement()) {
            xml.readNext();
            isOurs = isOurs || (xml.isDTD() && xml.dtdName() == QLatin1String("PropertyScribe"));
        }
        if (isOurs && xml.isStartElement() && xml.attributes().value(QLatin1String("version")).toInt() == 1)
            readContent(xml);
        else if (!xml.hasError())
            xml.raiseError(tr("it is another kind of file"));
        if (!xml.hasError())
            return true;
        problem = tr("line %1: %2").arg(xml.lineNumber()).arg(xml.errorString());
    }
    const QFileInfo info(m_path);
    const QString kept = uniqueName(info.path() + u'/' + info.completeBaseName() + QLatin1String("-unreadable.") + info.suffix());
    releaseName(kept);
    const bool isKept = QFile::rename(m_path, kept) || (file.isOpen() && SafeFile::write(kept, (file.seek(0), file.readAll())));
    qWarning().noquote() << "Can't read" << m_path << problem;
    onGuiThread(this, [=, path = m_path] {
        UserPrompt::instance().warn(tr("Unreadable File"), tr("\"%1\" can't be read (%2).").arg(path, problem)
                                   + (isKept ? u' ' + tr("Glintmark creates a new one and keeps the old one as \"%1\".").arg(kept) : QString()));
    });
    return false;
}

QKeySequence UserFile::storedKey(const QString &text)
{
    for (const auto form : {QKeySequence::PortableText, QKeySequence::NativeText}) {
        const QKeySequence key = QKeySequence::fromString(text, form);
        if (!key.isEmpty() && key[0].key() != Qt::Key_unknown)
            return key;
    }
    return {};
}
