#include "ui/metaedit/keywords/CKeywordCompleter.h"

#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "core/settings/Globals.h"
#include "metadata/keywords/CKeywordsController.h"

#include <QAbstractItemView>
#include <QApplication>
#include <QKeyEvent>
#include <QTextBlock>
#include <QTextEdit>

CKeywordCompleter::CKeywordCompleter(CKeywordsController &keywords, QTextEdit *edit)
    : QCompleter(edit)
    , m_keywords(keywords)
    , m_edit(edit)
{
    setModel(&m_offered);
    setCompletionMode(UnfilteredPopupCompletion);
    setWidget(edit);
    m_list = popup(); // creates the popup
    edit->installEventFilter(this);
    connect(this, qOverload<const QString &>(&QCompleter::activated), this, &CKeywordCompleter::accept);
    connect(&keywords, &CKeywordsController::changed, this, [this] { m_all.clear(); });
}

void CKeywordCompleter::readCatalogs()
{
    const auto found = std::make_shared<QStringList>();
    m_chores.ask([found] {
        QSet<QString> all;
        for (const DbIndex catalog : DbManager::instance()->openCatalogs())
            ifAvailable([&] {
                BSqlQuery query(catalog, false);
                query.exec(QStringLiteral("SELECT DISTINCT value FROM NewSettingsMulti WHERE name = 'keywordlist' AND value != '' UNION SELECT "
                                          "substr(path, 27) FROM MetaData WHERE path LIKE 'Root of All Meta;Keywords;_%' AND remove = 0"));
                while (query.next())
                    all += query.text(0);
            });
        *found = all.values();
        found->sort();
    }, [=, this] {
        if (*found == m_inCatalogs)
            return;
        m_inCatalogs = *found;
        m_all.clear();
    }, true);
}

void CKeywordCompleter::collect()
{
    QSet<QString> own;
    const std::function<void(const CKeyword &, const QString &)> add = [&](const CKeyword &parent, const QString &above) {
        for (int row = 0; row < parent.childCount(); ++row) {
            const CKeyword &keyword = *parent.child(row);
            const QString text = above + keyword.name;
            m_all.push_back({text, above.size()});
            own += text;
            add(keyword, text + QLatin1String("; "));
        }
    };
    add(*m_keywords.getRoot(), {});
    for (const QString &path : std::as_const(m_inCatalogs)) {
        const QString text = QString(path).replace(u';', QLatin1String("; "));
        if (!own.contains(text))
            m_all.push_back({text, text.lastIndexOf(QLatin1String("; ")) < 0 ? 0 : text.lastIndexOf(QLatin1String("; ")) + 2});
    }
}

QStringList CKeywordCompleter::matches(const QString &typed)
{
    if (m_all.empty())
        collect();
    constexpr qsizetype most = 12;
    QStringList first, others;
    for (const Candidate &candidate : m_all) {
        const QStringView name = QStringView(candidate.text).sliced(candidate.name);
        if (name.startsWith(typed, Qt::CaseInsensitive) || candidate.text.startsWith(typed, Qt::CaseInsensitive))
            first += candidate.text;
        else if (others.size() < most && candidate.text.contains(u' ' + typed, Qt::CaseInsensitive))
            others += candidate.text;
        if (first.size() == most)
            break;
    }
    return (first + others).mid(0, most);
}

static QString typedBefore(const QTextCursor &cursor)
{
    return cursor.block().text().left(cursor.positionInBlock()).section(u',', -1);
}

void CKeywordCompleter::offer()
{
    const QString typed = typedBefore(m_edit->textCursor()).simplified();
    const QStringList keywords = typed.isEmpty() || m_edit->isReadOnly() ? QStringList() : matches(typed);
    if (keywords.isEmpty() || keywords == QStringList(typed)) {
        m_list->hide();
        return;
    }
    m_offered.setStringList(keywords);
    QRect place = m_edit->cursorRect().translated(m_edit->viewport()->pos());
    place.setWidth(qMax(220, m_edit->width() / 2));
    complete(place);
    m_list->setCurrentIndex({}); // Return only accepts a keyword that the user has selected
}

void CKeywordCompleter::accept(const QString &keyword)
{
    QTextCursor cursor = m_edit->textCursor();
    const QString typed = typedBefore(cursor);
    cursor.movePosition(QTextCursor::Left, QTextCursor::KeepAnchor, int(typed.size()));
    cursor.insertText((typed.startsWith(u' ') ? QStringLiteral(" ") : QString()) + keyword);
}

bool CKeywordCompleter::eventFilter(QObject *watched, QEvent *event)
{
    if (watched == m_edit && event->type() == QEvent::FocusIn && static_cast<QFocusEvent *>(event)->reason() != Qt::PopupFocusReason)
        readCatalogs();
    // While the popup is open, it gets the keys, and passes on the typed text.
    if ((watched == m_edit || watched == m_list) && event->type() == QEvent::KeyPress) {
        const auto &key = static_cast<QKeyEvent &>(*event);
        if (watched == m_list && QList<int>{Qt::Key_Return, Qt::Key_Enter, Qt::Key_Tab}.contains(key.key())) {
            const QModelIndex chosen = m_list->currentIndex();
            m_list->hide();
            if (chosen.isValid())
                accept(chosen.data().toString());
            else
                QApplication::sendEvent(m_edit, event);
            return true;
        }
        const bool isText = !key.text().isEmpty() && key.text()[0].isPrint() && !(key.modifiers() & Qt::ControlModifier);
        if (isText || key.key() == Qt::Key_Backspace)
            QMetaObject::invokeMethod(this, &CKeywordCompleter::offer, Qt::QueuedConnection); // after the insertion
    }
    return QCompleter::eventFilter(watched, event);
}
