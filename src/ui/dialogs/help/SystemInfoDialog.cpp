#include "ui/dialogs/help/SystemInfoDialog.h"

#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "core/tools/CSIMDUtils.h"
#include "plugins/PluginManager.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/TMResource.h"
#include "ui/widgets/ClosingButtons.h"

#include <QApplication>
#include <QDateTime>
#include <QDir>
#include <QPushButton>
#include <QTextBrowser>
#include <QThread>
#include <QVBoxLayout>

SystemInfoDialog::SystemInfoDialog(QWidget *parent)
    : QDialog(parent)
    , m_textBrowser(new QTextBrowser)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(tr("System Info"));
    m_textBrowser->setOpenExternalLinks(true);
    QDialogButtonBox *const buttons = closingButtons(this, QDialogButtonBox::Ok);
    connect(buttons->addButton(tr("System Info"), QDialogButtonBox::ActionRole), &QPushButton::clicked, this, &SystemInfoDialog::sysInfoClicked);
    addDocument(tr("License"), QStringLiteral("EULA-%1.html").arg(Globals::nameForLanguage(globals->language).toUpper()), buttons);
    addDocument(tr("Legal Info"), QStringLiteral("legal-info.html"), buttons);
    auto *const column = new QVBoxLayout(this);
    column->addWidget(m_textBrowser);
    column->addWidget(buttons);
    resize(640, 480);
    sysInfoClicked();
}

void SystemInfoDialog::addDocument(const QString &name, const QString &file, QDialogButtonBox *buttons)
{
    const QString path = globals->systemHome + QLatin1String("/EULAs/") + file;
    if (!QFileInfo(path).isFile())
        return;
    connect(buttons->addButton(name, QDialogButtonBox::ActionRole), &QPushButton::clicked, this, [=, this] {
        m_textBrowser->setSource(QUrl::fromLocalFile(path));
    });
}

void SystemInfoDialog::sysInfoClicked()
{
    m_textBrowser->setSource({});
    m_textBrowser->setHtml(QLatin1String("<pre>") + report().toHtmlEscaped() + QLatin1String("</pre>"));
}

/// Always in English, because it is for support.
QString SystemInfoDialog::report()
{
    const auto path = [](const QString &path) { return QDir::toNativeSeparators(path); };
    const auto threads = [](const TMResource *resource) { return resource ? QString::number(resource->maxConcurrent()) : QString(); };
    const int processors = QThread::idealThreadCount();
    const std::pair<const char *, QString> lines[] = {
        {"Application vers.:", QCoreApplication::applicationVersion()},
        {"Built on:", QFileInfo(QCoreApplication::applicationFilePath()).lastModified().date().toString()},
        {"Platform:", QStringLiteral("Linux")},
        {"Language:", Globals::nameForLanguage(globals->language)},
        {"App Path:", path(QCoreApplication::applicationFilePath())},
        {"System Home:", path(globals->systemHome)},
        {"User Home:", path(globals->userHome)},
        {"Prefs Home:", path(globals->settings.fileName())},
        {"Processors:", processors < 1 ? QStringLiteral("Unknown") : QString::number(processors)},
        {"CPU Threads:", threads(ResourceManager::cpu())},
        {"I/O Threads:", threads(ResourceManager::io())},
        {"B. In-flight:", QString::number(Preferences::current()->batchFlight)},
        {"RAM:", QStringLiteral("%1 MB").arg(int(MemoryManager::detectMemorySize()))},
        {"SIMD Version:", QStringLiteral("SSE%1").arg(CSIMDUtils::getSIMDVersion())},
#ifdef NDEBUG
        {"Build Mode:", QStringLiteral("Release")},
#else
        {"Build Mode:", QStringLiteral("Debug")},
#endif
        {"Issue:", firstLine(QStringLiteral("/etc/issue")).section(u'\\', 0, 0).trimmed()},
        {"Kernel:", firstLine(QStringLiteral("/proc/version"))},
    };
    QString text;
    for (const auto &[name, value] : lines) {
        if (!value.isEmpty())
            text += QString::fromLatin1(name).leftJustified(19) + value + u'\n';
    }
    return text + QLatin1String("\n\n") + pluginInfo();
}

/// Shortens a path inside the program's own folders, so that it doesn't show where these are.
static QString shortPath(const QString &folder)
{
    const QString path = QFileInfo(folder).canonicalFilePath();
    for (const auto &[home, name] : {std::pair(QString(globals->userHome), QLatin1String("<User Home>")), std::pair(QString(globals->systemHome), QLatin1String("<System Home>"))}) {
        const QString start = QFileInfo(home).canonicalFilePath();
        if (!start.isEmpty() && path.startsWith(start + u'/'))
            return name + path.mid(start.size());
    }
    return path;
}

QString SystemInfoDialog::pluginInfo()
{
    QString text = QLatin1String("====================  Plugins  =====================\n");
    for (const PluginLibrary *const library : std::as_const(PluginManager::instance()->libraries)) {
        if (library->path == PluginLibrary::builtin)
            continue;
        const PluginFileData &plugin = library->manifest;
        const QString version = QStringLiteral("%1.%2.%3").arg(plugin.majorVersion()).arg(plugin.minorVersion()).arg(plugin.bugfixVersion());
        text += QStringLiteral("      Name: %1\nIdentifier: %2\n   Version: %3\n      Path: %4\n\n\n").arg(plugin.name(), plugin.identifier(), version, shortPath(library->path));
    }
    return text + QString(52, u'=') + u'\n';
}
