#include "ui/status/FileStatusWidget.h"

#include "Asset/query/NContainerAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "core/application/UserPrompt.h"
#include "core/values/ShownTexts.h"
#include "ui/desk/Desk.h"
#include "ui/open/FolderQueue.h"
#include "ui/style/Icons.h"
#include "ui/style/PlainToolTip.h"

#include <QDir>
#include <QFileInfo>
#include <QHBoxLayout>

/// Creates a label for names, which may look like markup, and must not widen the window.
static QLabel *nameLabel(const char *name, QWidget *parent)
{
    auto *const label = new QLabel(parent);
    label->setObjectName(QLatin1String(name));
    label->setTextFormat(Qt::PlainText);
    label->setMinimumWidth(10);
    return label;
}

CImageCountWidget::CImageCountWidget(QWidget *parent)
    : QLabel(parent)
{
    connect(&Desk::instance().browser, &ThumbFilter::containerChanged, this, &CImageCountWidget::imageCountChanged);
    connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), this, &CImageCountWidget::imageCountChanged);
    imageCountChanged();
}

void CImageCountWidget::imageCountChanged()
{
    const auto list = Desk::instance().browser.list();
    const auto shown = qsizetype(list->entries.size()), selected = Commander::the()->selection().visibleList().size();
    QString text = selected > 0 ? QObject::tr("%1 selected of %2 image(s)").arg(selected).arg(shown) : tr("%1 image(s)").arg(shown);
    if (list->total != shown)
        text += QObject::tr(" (%1 hidden)").arg(list->total - shown);
    const AssetPtr<NContainerAsset> container = Desk::instance().browser.container();
    const QMap<QString, QString> unread = container ? m_unread.value(container->singleContainer()) : QMap<QString, QString>();
    QStringList reasons;
    for (const auto &[name, reason] : unread.asKeyValueRange())
        reasons += labelled(name, reason);
    if (!unread.isEmpty())
        text += tr(", %1 can't be read").arg(unread.size());
    setText(text);
    setToolTip(plainToolTip(UserPrompt::shortened(reasons.join(u'\n'))));
}

void CImageCountWidget::snoopedFolderScanned(const DbID &container, const QStringList &patterns, const QMap<QString, QString> &unread)
{
    QMap<QString, QString> &known = m_unread[container];
    known.removeIf([&patterns](QMap<QString, QString>::iterator file) { return patterns.isEmpty() || QDir::match(patterns, file.key()); });
    known.insert(unread);
    imageCountChanged();
}

FileStatusWidget::FileStatusWidget(QWidget *parent)
    : QWidget(parent)
    , m_folderIcon(new QLabel(this))
    , m_folder(nameLabel("lblFolder", this))
    , m_name(nameLabel("lblName", this))
{
    m_folderIcon->setPixmap(quietIcon(QStringLiteral("folder")).pixmap(QSize(16, 16), devicePixelRatio()));
    auto *const row = new QHBoxLayout(this);
    row->setContentsMargins(4, 0, 0, 0);
    row->setSpacing(4);
    row->addWidget(new CImageCountWidget(this));
    row->addSpacing(20);
    row->addWidget(m_folderIcon);
    row->addWidget(m_folder);
    row->addSpacing(20);
    row->addWidget(m_name, 1);
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, &FileStatusWidget::updateUi);
    connect(&FolderShortcuts::instance(), &FolderShortcuts::folderMoved, this, &FileStatusWidget::updateUi);
    updateUi();
}

void FileStatusWidget::updateUi()
{
    const AssetPtr<VersionAsset> version = Desk::instance().photo.version();
    const QString path = version ? QDir::toNativeSeparators(version->filePathName()) : QString();
    const QFileInfo file(path);
    m_name->setText(version ? QString(version->name()) : QString());
    m_name->setToolTip(plainToolTip(path));
    m_folder->setText(version ? file.dir().dirName() : QString());
    m_folder->setToolTip(plainToolTip(version ? file.path() : QString()));
    m_folderIcon->setVisible(bool(version));
}
