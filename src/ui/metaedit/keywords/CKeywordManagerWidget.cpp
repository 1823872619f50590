#include "ui/metaedit/keywords/CKeywordManagerWidget.h"

#include "core/application/UserPrompt.h"
#include "frame/FileDialog.h"
#include "ui/metaedit/keywords/CKeywordManager.h"
#include "ui/metaedit/keywords/CKeywordModel.h"
#include "ui/metaedit/keywords/CKeywordSetModel.h"
#include "ui/shortcuts/ShortcutSettingsEditor.h"
#include "ui/widgets/EmptyHint.h"

#include <QBoxLayout>
#include <QPushButton>
#include <QTreeView>
#include <QWindow>

CKeywordManagerWidget::CKeywordManagerWidget(CKeywordManager &manager, QWidget *parent)
    : SetManagerWindow(QStringLiteral("KeywordManagerWidget"), {668, 419}, parent)
    , m_manager(manager)
    , m_keywords(makeTree(manager.keywordModel()))
{
    setObjectName(QStringLiteral("KeywordManager"));
    setWindowTitle(tr("Keyword Manager"));
    CKeywordModel *const keywords = manager.keywordModel();
    QBoxLayout *const buttons = addPane(m_keywords);
    const auto chosen = [this] { return m_keywords->selectionModel()->selectedRows().value(0); };
    addButton(buttons, QStringLiteral("addButton"), tr("Add Keyword"), [=] { keywords->addKeyword(chosen()); });
    addButton(buttons, QStringLiteral("addChildButton"), tr("Add Child Keyword"), [=] { keywords->addChildKeyword(chosen()); });
    addRemoval(buttons, m_keywords, tr("Delete Keyword"), [=, this] { keywords->removeKeywords(m_keywords->selectionModel()->selectedRows()); });
    connect(keywords, &CKeywordModel::keywordAdded, this, [this](const QModelIndex &keyword) { beginEdit(m_keywords, keyword); });
    QTreeView *const sets = addSets(manager.keywords().sets(), *manager.setModel(), tr("Add Set"), tr("Remove Set"));
    const QString longKey = QKeySequence(QStringLiteral("Ctrl+Alt+Shift+W")).toString(QKeySequence::NativeText);
    for (QTreeView *const tree : {m_keywords, sets}) {
        tree->setItemDelegateForColumn(1, new ShortcutSettingsDelegate(tree));
        tree->setColumnWidth(1, fontMetrics().horizontalAdvance(longKey) + 12);
    }
    m_keywords->hideColumn(CKeywordModel::Private);
    m_keywords->setColumnWidth(CKeywordModel::Sets, 60);

    auto *const exporting = new QPushButton(tr("Export..."), this);
    exporting->setAutoDefault(false); // Return is for the name that is being typed
    connect(exporting, &QPushButton::clicked, this, &CKeywordManagerWidget::exportKeywords);
    layout()->addWidget(exporting);
    layout()->setAlignment(exporting, Qt::AlignLeft);
    showWhileEmpty(m_keywords, tr("This is your own list, for keywords with a shortcut and for keyword sets. The keywords of your photos don't "
                                  "depend on it."));
    expandKeywords();
}

void CKeywordManagerWidget::expandKeyword(const CKeyword &keyword)
{
    if (keyword.isExpanded)
        m_keywords->expand(m_manager.keywordModel()->createModelIndex(&keyword));
    for (int row = 0; row < keyword.childCount(); ++row)
        expandKeyword(*keyword.child(row));
}

/// Expands the keywords as the user had left them, and stores later changes.
void CKeywordManagerWidget::expandKeywords()
{
    expandKeyword(*m_manager.keywords().getRoot());
    CKeywordModel *const model = m_manager.keywordModel();
    connect(model, &QAbstractItemModel::rowsInserted, this, [=, this](const QModelIndex &parent, int first, int last) {
        for (int row = first; row <= last; ++row)
            expandKeyword(*model->keyword(parent)->child(row));
    });
    const auto note = [this](bool isExpanded) {
        return [=, this](const QModelIndex &index) { m_manager.keywords().setExpanded(m_manager.keywordModel()->keyword(index), isExpanded); };
    };
    connect(m_keywords, &QTreeView::expanded, this, note(true));
    connect(m_keywords, &QTreeView::collapsed, this, note(false));
}

void CKeywordManagerWidget::exportKeywords()
{
    // Without this window's dark look, as Plasma's icons are for the desktop's colours
    auto *const dialog = new FileDialog(parentWidget(), tr("Save Glintmark 2 Keywords"), FileDialog::AnyFile, {}, QStringLiteral("*.xml"));
    dialog->winId(); // creates windowHandle()
    dialog->windowHandle()->setTransientParent(windowHandle()); // keeps the dialog in front of this window, and returns the focus to it
    dialog->setDefaultSuffix(QStringLiteral("xml"));
    connect(dialog, &QFileDialog::fileSelected, this, [this](const QString &path) {
        QString problem;
        if (!m_manager.keywords().saveKeywords(path, &problem))
            UserPrompt::instance().warn(windowTitle(), tr("The keywords could not be exported: %1").arg(problem));
    });
    dialog->open();
}
