/*
 * Keeps the tree of keywords, its file and the keyword sets consistent while steps change the
 * tree. A step calls the functions that change keywords, which notify models at once and correct
 * the paths in the sets, and then endChange(), which has the file stored and tells the other
 * receivers. For storing, the tree is copied into a flat list from which the XML is written.
 * Loading builds the tree again from the nesting of the elements.
 */
#include "metadata/keywords/CKeywordsController.h"

#include "core/files/SafeFile.h"
#include "core/legacy/LegacyFiles.h"
#include "core/props/XmlText.h"

#include <QXmlStreamReader>

CKeywordsController::CKeywordsController()
    : m_root(std::make_unique<CKeyword>())
    , m_file(QStringLiteral("keywords.xml"), [this] { return snapshot(); })
{
    // A failed read may have left part of a tree, so start again with an empty root.
    if (!m_file.read([this](QXmlStreamReader &xml) { loadKeywords(xml); }))
        m_root = std::make_unique<CKeyword>();
    // Set here in both cases, as loadKeywords() doesn't read the attributes of the root.
    m_root->isPrivate = true;
}

QString CKeywordsController::usableName(const QString &name)
{
    // The order matters: "- -a,b" becomes "- -a b" here, then the loop removes one "-" at a time
    // with the blanks after it, which leaves "a b".
    QString usable = storableInXml(name).replace(u',', u' ').simplified();
    while (usable.startsWith(u'-'))
        usable = usable.mid(1).trimmed();
    return trimKeywordList(usable);
}

// --- Functions for the steps

void CKeywordsController::endChange()
{
    m_file.changed();
    emit changed();
}

/// Updates the keyword sets, unless another keyword still has the old path.
void CKeywordsController::postKeywordPathChanged(const QString &before, const QString &now)
{
    // Call this after the change to the tree, or the keyword itself would still be found under its
    // old path. If the path stays the same, as in a move among siblings, the keyword is found and
    // the sets stay as they are.
    if (!findKeyword(before))
        m_sets.updateKeywordPath(before, now);
}

void CKeywordsController::doAddKeywords(CKeyword *parent, Keywords keywords, int row)
{
    // Limits the row as addChild() does, because the signal must name the rows that the keywords
    // really get: three keywords added at row 2 are announced as 2 to 4.
    int place = row < 0 ? parent->childCount() : qMin(row, parent->childCount());
    emit aboutToAdd(parent, place, place + int(keywords.size()) - 1);
    for (auto &keyword : keywords)
        parent->addChild(std::move(keyword), place++);
    emit added();
}

std::unique_ptr<CKeyword> CKeywordsController::take(CKeyword *keyword)
{
    // The signal comes first, so that models can still ask the keyword for its parent and row. The
    // keyword can't be the root, which has no parent to be taken from.
    emit aboutToRemove(keyword);
    std::unique_ptr<CKeyword> taken = keyword->parent()->takeChild(keyword->row());
    emit removed();
    return taken;
}

CKeywordsController::Keywords CKeywordsController::doRemoveKeywords(const QList<CKeyword *> &keywords)
{
    Keywords taken;
    for (CKeyword *const keyword : keywords) {
        // Has to be read before the keyword is taken, since its path no longer starts at the root
        // afterwards. For the same reason, a keyword in the list has to come before those above
        // it.
        const QString path = keyword->path();
        taken.push_back(take(keyword));
        if (!findKeyword(path)) // otherwise another keyword has the same path
            m_sets.keywordDeleted(path);
    }
    return taken;
}

void CKeywordsController::doMoveKeyword(CKeyword *parent, CKeyword *keyword, int row)
{
    const QString before = keyword->path();
    Keywords taken;
    // The keyword is taken out before `row` is applied, so rows count without it: to move the
    // first of three siblings to the end, pass 2. The new parent must not be the keyword or below
    // it. The pointer stays valid, as only the owner changes.
    taken.push_back(take(keyword));
    doAddKeywords(parent, std::move(taken), row);
    postKeywordPathChanged(before, keyword->path());
}

void CKeywordsController::setItemName(CKeyword *keyword, const QString &name)
{
    const QString before = keyword->path();
    // The name is used as it is; usableName() isn't applied here.
    keyword->name = name;
    emit keywordChanged(keyword);
    postKeywordPathChanged(before, keyword->path());
}

void CKeywordsController::setItemPrivate(CKeyword *keyword, bool isPrivate)
{
    keyword->isPrivate = isPrivate;
    emit keywordChanged(keyword);
}

void CKeywordsController::setItemHotkey(CKeyword *keyword, const QKeySequence &key)
{
    keyword->shortcut = key;
    emit keywordChanged(keyword);
}

void CKeywordsController::setExpanded(CKeyword *keyword, bool isExpanded)
{
    // Only the file is told, as neither models nor other receivers are notified of this.
    keyword->isExpanded = isExpanded;
    m_file.changed();
}

// In the file, each keyword is an element "CKeyword" inside that of its parent. The outermost element is the root.

bool CKeywordsController::loadKeywords(QXmlStreamReader &xml)
{
    // The root counts as 1, so keywords can be nested 499 levels below it.
    constexpr int deepest = 500; // deeper trees would overflow the stack in recursive functions
    const QLatin1String element("CKeyword");
    if (!xml.readNextStartElement() || xml.name() != element) {
        xml.raiseError(tr("there are no keywords in it"));
        return false;
    }
    CKeyword *parent = m_root.get();
    int depth = 1;
    // The end of the outermost element sets `parent` to null, as the root has none. An error ends
    // the loop through atEnd().
    while (parent && !xml.atEnd()) {
        xml.readNext();
        if (xml.isStartElement() && xml.name() != element) {
            // Skips the unknown element with its end, so that the end elements seen below belong
            // to keywords and `parent` stays right.
            xml.skipCurrentElement();
        } else if (xml.isStartElement()) {
            if (++depth > deepest)
                xml.raiseError(tr("nested too deeply"));
            const QXmlStreamAttributes attributes = xml.attributes();
            const auto isTrue = [&](const char *name) { return attributes.value(QLatin1String(name)) == QLatin1String("true"); };
            // The "path" attribute isn't read, as the path follows from the nesting.
            auto keyword = std::make_unique<CKeyword>(attributes.value(QLatin1String("name")).toString());
            keyword->isPrivate = isTrue("isPrivate");
            keyword->isExpanded = isTrue("isExpanded");
            if (const auto key = attributes.value(QLatin1String("hotkey")); !key.isEmpty())
                keyword->shortcut = UserFile::storedKey(key.toString());
            parent->addChild(std::move(keyword));
            parent = parent->child(parent->childCount() - 1);
        } else if (xml.isEndElement()) {
            parent = parent->parent();
            --depth;
        }
    }
    return !xml.hasError();
}

namespace {

// A keyword's data without links to the tree. In the list, a keyword comes right before those
// below it, and `depth` tells where it belongs.
struct StoredKeyword
{
    int depth;
    QString name;
    QKeySequence shortcut;
    bool isPrivate, isExpanded;
};

void append(std::vector<StoredKeyword> &list, const CKeyword &keyword, int depth)
{
    list.push_back({depth, keyword.name, keyword.shortcut, keyword.isPrivate, keyword.isExpanded});
    for (int row = 0; row < keyword.childCount(); ++row)
        append(list, *keyword.child(row), depth + 1);
}

}

UserFile::Writer CKeywordsController::snapshot() const
{
    std::vector<StoredKeyword> all;
    append(all, *m_root, 0);
    // The writer owns its copies, so it doesn't depend on the tree and later changes don't affect
    // it.
    return [all = std::move(all)](QXmlStreamWriter &xml) {
        const auto text = [](bool is) { return is ? QStringLiteral("true") : QStringLiteral("false"); };
        QStringList paths; // of the open elements
        for (const StoredKeyword &keyword : all) {
            // Closes elements until only the ancestors are open. If ";a;b" (depth 2) is followed
            // by ";c" (depth 1), three elements are open and two are closed, which leaves the
            // root.
            for (; paths.size() > keyword.depth; paths.removeLast())
                xml.writeEndElement();
            const QString name = storableInXml(keyword.name);
            paths += paths.isEmpty() ? QString() : paths.last() + u';' + name;
            xml.writeStartElement(QStringLiteral("CKeyword"));
            xml.writeAttribute(QStringLiteral("name"), name);
            xml.writeAttribute(QStringLiteral("isPrivate"), text(keyword.isPrivate));
            xml.writeAttribute(QStringLiteral("path"), paths.last());
            xml.writeAttribute(QStringLiteral("isExpanded"), text(keyword.isExpanded));
            xml.writeAttribute(QStringLiteral("hotkey"), keyword.shortcut.toString(QKeySequence::PortableText));
        }
    };
}

bool CKeywordsController::saveKeywords(const QString &path, QString *problem) const
{
    // Writes the tree as it is now and leaves the state of `m_file` alone.
    return SafeFile::writeSettings(path, UserFile::document(snapshot()), problem);
}
