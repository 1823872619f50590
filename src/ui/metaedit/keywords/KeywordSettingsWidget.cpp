#include "ui/metaedit/keywords/KeywordSettingsWidget.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/BulkSettingsChangedCmd.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/tables/CatalogTables.h"
#include "core/legacy/LegacyFiles.h"
#include "core/settings/PreferenceNotices.h"
#include "options/list/OptionList.h"
#include "ui/desk/Desk.h"
#include "ui/metaedit/keywords/CKeywordCompleter.h"
#include "ui/metaedit/keywords/CKeywordManager.h"
#include "ui/metaedit/keywords/CKeywordModel.h"
#include "ui/metaedit/sets/NamedSetModel.h"
#include "ui/widgets/fields/FieldKeys.h"

#include <QDropEvent>
#include <QKeyEvent>
#include <QMimeData>
#include <QScrollBar>
#include <QTextEdit>
#include <QVBoxLayout>

KeywordSettingsWidget::KeywordSettingsWidget(QWidget *parent, const QString &field)
    : QWidget(parent)
    , m_field(field)
    , m_edit(new QTextEdit(this))
{
    m_edit->setObjectName(QStringLiteral("KeywordTextEdit"));
    m_edit->setAcceptRichText(false);
    m_edit->setTabChangesFocus(true);
    m_edit->setEnabled(false);
    m_edit->installEventFilter(this);
    m_edit->viewport()->installEventFilter(this);
    if (field == QLatin1String("keywordlist")) {
        m_edit->setPlaceholderText(tr("Keywords, separated by commas"));
        new CKeywordCompleter(CKeywordManager::instance().keywords(), m_edit);
    }
    auto *const all = new QVBoxLayout(this);
    all->setContentsMargins({});
    all->addWidget(m_edit);

    m_soon.setSingleShot(true);
    m_soon.setInterval(0);
    connect(&m_soon, &QTimer::timeout, this, &KeywordSettingsWidget::read);
    connect(&Commander::the()->selection(), qOverload<>(&SelectionList::selectionChanged), this, &KeywordSettingsWidget::follow);
    connect(Commander::the(), &Commander::indexChanged, this, &KeywordSettingsWidget::follow);
    // These two also tell whether several photos are shown side by side.
    connect(&Desk::instance().views, &ViewModes::panesChanged, this, &KeywordSettingsWidget::follow);
    connect(PreferenceNotices::instance(), &PreferenceNotices::changed, this, &KeywordSettingsWidget::follow);
    connect(Commander::the(), &Commander::writing, this, [this](const WorkerStep *step) {
        if (!step)
            follow();
    });
    connect(&Desk::instance().photo, &EditedPhoto::aboutToChange, this, &KeywordSettingsWidget::editChanged);
    connect(&Desk::instance().photo, &EditedPhoto::changed, this, [this] {
        const QString keywords = Desk::instance().photo.options().getString(m_field);
        if (std::exchange(m_hotKeywords, keywords) != keywords)
            follow();
    });
    follow();
}

// --- Photos

void KeywordSettingsWidget::versionHover(const AssetPtr<VersionAsset> &version)
{
    editChanged();
    m_isSingle = true;
    m_single = version ? version->dbId() : DbID();
    follow();
}

/// Reads the keywords of the current photos. The field is read-only until it shows them, as storing it before would
/// remove these keywords from all photos.
void KeywordSettingsWidget::follow()
{
    const QList<DbID> photos = !m_isSingle ? Desk::instance().targets() : m_single.isValid() ? QList<DbID>{m_single} : QList<DbID>();
    if (photos != m_photos) {
        editChanged();
        m_photos = photos;
        m_keywords = {};
        m_chores.forget();
        m_edit->setReadOnly(true);
        m_edit->setEnabled(!photos.isEmpty());
        if (photos.isEmpty())
            m_edit->clear();
    }
    if (!photos.isEmpty())
        m_soon.start();
}

/// `change` is null when the catalog has stored new settings: after undo in a photo's history, later than the step.
void KeywordSettingsWidget::snoopedSettingsChanged(const QList<DbID> &versions, Settings *change)
{
    if (!change && std::ranges::any_of(versions, [this](const DbID &version) { return m_photos.contains(version); }))
        follow();
}

void KeywordSettingsWidget::read()
{
    if (Commander::the()->isBusy())
        return; // the catalog doesn't have the latest edits yet
    const auto found = std::make_shared<Keywords>();
    const DbID hot = m_isSingle ? m_single : Commander::the()->selection().shownId();
    m_chores.ask([=, photos = m_photos, field = m_field] {
        const BrowseTable &table = CatalogTables::instance().browseTable;
        BString ofHot;
        *found = {};
        found->isRead = table.getKeywordsForVersions(found->counts, photos, field);
        if (hot.isValid())
            ifAvailable([&] { table.getKeywordsForVersion(ofHot, hot, field); });
        found->ofHot = ofHot.split(u',', Qt::SkipEmptyParts);
    }, [=, this] {
        if (found->isRead)
            showKeywords(*found);
        else
            qWarning().noquote() << "The catalog doesn't tell the" << m_field << "of" << m_photos.size() << "photos";
    });
}

// --- Text

void KeywordSettingsWidget::showKeywords(const Keywords &keywords)
{
    if (m_edit->document()->isModified() && m_edit->hasFocus())
        return; // the user is typing
    const bool isSame = !m_edit->isReadOnly() && keywords.counts == m_keywords.counts && keywords.ofHot == m_keywords.ofHot;
    m_keywords = keywords;
    m_edit->setReadOnly(false);
    if (isSame && m_edit->hasFocus())
        return;
    m_edit->clear();
    QTextCursor cursor = m_edit->textCursor();
    const QTextCharFormat plain;
    cursor.beginEditBlock(); // otherwise, the text would be laid out for each keyword
    for (const auto &[keyword, count] : keywords.counts.asKeyValueRange()) {
        QTextCharFormat format = plain;
        if (count < m_photos.size())
            format.setForeground(count == 1 && keywords.ofHot.contains(keyword) ? QColor(0x8D, 0xB9, 0x8D) : QColor(0xBC, 0x8B, 0x8D));
        cursor.insertText(QString(keyword).replace(u';', QLatin1String("; ")), format);
        cursor.insertText(QStringLiteral(", "), plain);
    }
    cursor.endEditBlock();
    m_edit->setCurrentCharFormat(plain);
    if (!m_edit->hasFocus())
        m_edit->verticalScrollBar()->setValue(0);
    m_edit->document()->clearUndoRedoStacks();
    m_edit->document()->setModified(false);
    m_edit->setToolTip(m_photos.size() > 1 ? tr("Green: only the photo that is shown has it. Red: some of the selected photos have it.") : QString());
}

QString KeywordSettingsWidget::changeText(const QStringList &held, const QString &typed)
{
    QStringList added = trimKeywordList(typed).split(u',', Qt::SkipEmptyParts), changes;
    added.removeDuplicates();
    for (const QString &keyword : held)
        if (!added.removeAll(keyword))
            changes += u'-' + keyword;
    const QString inStoredForm = trimKeywordList(added.join(u',').replace(u'、', u',')); // the comma of Japanese input methods
    return (changes + inStoredForm.split(u',', Qt::SkipEmptyParts)).join(u',');
}

void KeywordSettingsWidget::editChanged()
{
    if (m_edit->isReadOnly() || m_photos.isEmpty() || !m_edit->document()->isModified())
        return;
    m_edit->document()->setModified(false);
    m_chores.forget(); // the result would be out of date
    m_soon.start(); // shows the keywords in their usual format
    const QString change = changeText(m_keywords.counts.keys(), m_edit->toPlainText());
    if (change.isEmpty())
        return;
    for (const QString &keyword : change.split(u',')) {
        if (keyword.startsWith(u'-'))
            m_keywords.counts.remove(keyword.mid(1));
        else
            m_keywords.counts[keyword] = int(m_photos.size());
    }
    auto settings = Settings::withMainLayer();
    settings.mainLayer()->options->setOption(m_field, change);
    settings.mainLayer()->options->set(Options::metaDirty, true);
    Commander::the()->pushAndCount(new BulkSettingsChangedCmd(m_photos, &settings, tr("Add/Remove MetaData")));
}

void KeywordSettingsWidget::addKeyword(const QString &keyword)
{
    if (m_edit->isReadOnly())
        return;
    QTextCursor cursor(m_edit->document());
    cursor.movePosition(QTextCursor::End);
    cursor.insertText(QLatin1String(", ") + keyword);
    editChanged();
}

void KeywordSettingsWidget::forceClearFocus()
{
    editChanged();
    m_edit->clearFocus();
}

/// Accepts keywords from the manager's window. They are stored at once, wherever the user drops them in the text. Leaves
/// files to the window, which opens them: their paths are no keywords.
bool KeywordSettingsWidget::takeDragged(QDropEvent &event)
{
    if (event.mimeData()->hasUrls()) {
        event.ignore();
        return true;
    }
    const QStringList paths = NamedSetModel::pathsIn(event.mimeData()->data(CKeywordModel::mimeType()));
    if (paths.isEmpty() || m_edit->isReadOnly())
        return false;
    event.setDropAction(Qt::CopyAction);
    event.accept();
    if (event.type() == QEvent::Drop)
        addKeyword(paths.join(u','));
    return true;
}

bool KeywordSettingsWidget::eventFilter(QObject *watched, QEvent *event)
{
    const bool isDragged = event->type() == QEvent::DragEnter || event->type() == QEvent::DragMove || event->type() == QEvent::Drop;
    if (watched == m_edit->viewport())
        return isDragged && takeDragged(static_cast<QDropEvent &>(*event));
    if (!m_edit->document()->isModified() && FieldKeys::leave(QKeySequence::Undo, event))
        return true;
    if (watched == m_edit && event->type() == QEvent::KeyPress) {
        const int key = static_cast<QKeyEvent *>(event)->key();
        if (key == Qt::Key_Return || key == Qt::Key_Enter) {
            forceClearFocus();
            return true;
        }
    }
    // A menu or the popup with keywords takes the focus only for a moment.
    if (watched == m_edit && event->type() == QEvent::FocusOut && static_cast<QFocusEvent *>(event)->reason() != Qt::PopupFocusReason)
        editChanged();
    return QWidget::eventFilter(watched, event);
}
