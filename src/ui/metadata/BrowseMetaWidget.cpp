/*
 * Combines a tree of metadata values with a list of locked ones and makes a search condition of
 * both. "Refine" moves the tree's selection into a new group in m_refinements, and each group gets
 * a row with a button to remove it. Changes by the user go through choose(), which announces them,
 * while a restored state is set without these signals. The locked values also limit the numbers in
 * the tree, and so do the containers and search words if the box is checked.
 */
#include "ui/metadata/BrowseMetaWidget.h"

#include "ui/metadata/MetaDataModel.h"
#include "ui/style/PlainToolTip.h"

#include <QCheckBox>
#include <QLabel>
#include <QPushButton>
#include <QVBoxLayout>

BrowseMetaWidget::BrowseMetaWidget(QWidget *parent)
    : QWidget(parent)
    , m_link(new QCheckBox(tr("Link to Catalogs")))
    , m_refine(new QPushButton(tr("Refine")))
    , m_rows(new QVBoxLayout)
    , m_view(new BrowseMetaView(this))
{
    setObjectName(tr("Metadata Browser"));
    m_link->setToolTip(tr("Limit Counts to Selected Catalog Folders"));
    m_refine->setToolTip(tr("Lock the Current Categories as a Filter"));
    m_refine->setMaximumSize(100, 20);
    m_refine->setEnabled(false);
    auto *const top = new QHBoxLayout;
    top->setContentsMargins(4, 2, 4, 2);
    top->setSpacing(6); // would be 0, as in the layout around it
    top->addWidget(m_link);
    top->addStretch();
    top->addWidget(m_refine);
    m_rows->setContentsMargins(4, 0, 4, 4);
    m_rows->setSpacing(0);
    auto *const all = new QVBoxLayout(this);
    all->setContentsMargins({});
    all->setSpacing(0);
    all->addLayout(top);
    all->addLayout(m_rows);
    all->addWidget(m_view);
    m_view->setChoice(choice);
    m_view->setModel(new MetaDataModel(this));
    connect(m_link, &QCheckBox::toggled, this, &BrowseMetaWidget::updateNContainerAsset);
    connect(m_refine, &QPushButton::clicked, this, &BrowseMetaWidget::doRefine);
    // The view has this selection model only once its model is set.
    connect(m_view->selectionModel(), &QItemSelectionModel::selectionChanged, this,
            [this] { m_refine->setEnabled(m_view->selectionModel()->hasSelection()); });
}

// --- Selection

static QVariantList stored(const QList<BrowseMetaView::Selected> &values)
{
    // Each value becomes four texts: the parent's path, the name, the row's path and the text for
    // the user. valuesIn() reads them in the same order.
    QVariantList list;
    for (const BrowseMetaView::Selected &one : values)
        list += QVariant(QStringList{one.value.first, one.value.second, one.path, one.text});
    return list;
}

static QList<BrowseMetaView::Selected> valuesIn(const QVariant &stored)
{
    QList<BrowseMetaView::Selected> values;
    for (const QVariant &one : stored.toList()) {
        // value() gives an empty text for a place that is missing, so a shorter list doesn't read
        // past its end.
        const QStringList texts = one.toStringList();
        values.append({{texts.value(0), texts.value(1)}, texts.value(2), texts.value(3)});
    }
    return values;
}

QVariant BrowseMetaWidget::state() const
{
    QVariantList locked;
    // The QVariant keeps each group as one entry. Adding the bare list would append its values one
    // by one, and the borders between groups would be lost.
    for (const auto &refinement : m_refinements)
        locked += QVariant(stored(refinement));
    const QVariantList selected = stored(m_view->selected());
    return locked.isEmpty() && selected.isEmpty() ? QVariant() : QVariant(QVariantList{QVariant(selected), QVariant(locked)});
}

void BrowseMetaWidget::setState(const QVariant &state)
{
    // The selection is at place 0 and the locked groups at place 1. An invalid state gives an
    // empty list, which clears both.
    const QVariantList parts = state.toList();
    Refinements refinements;
    for (const QVariant &refinement : parts.value(1).toList())
        refinements += valuesIn(refinement);
    setRefinements(refinements);
    m_view->forceSelection(valuesIn(parts.value(0)));
}

/// Combines the refinements one by one, because several may have values of the same field.
Refinement BrowseMetaWidget::lockedCondition() const
{
    // Starts with one empty condition, so first() has something to return when nothing is locked.
    RefinementStrings all{{0, {}}};
    for (const auto &refinement : m_refinements) {
        // Each group gets a query of its own, and a photo must meet all of them. If two keywords
        // with the same parent are locked one after the other, a photo needs both. In a single
        // query, one of them would be enough.
        QList<MetadataValue> values;
        for (const BrowseMetaView::Selected &one : refinement)
            values += one.value;
        all &= createMetadataQuery(values);
    }
    return all.first();
}

RefinementStrings BrowseMetaWidget::refinementString() const
{
    QList<MetadataValue> values;
    for (const BrowseMetaView::Selected &one : m_view->selected())
        values += one.value;
    return inAllCatalogs(lockedCondition()) & inAllCatalogs(createMetadataQuery(values));
}

// --- Locked values

void BrowseMetaWidget::doRefine()
{
    if (const QList<BrowseMetaView::Selected> selected = m_view->selected(); !selected.isEmpty())
        choose(m_refinements + Refinements{selected});
}

void BrowseMetaWidget::choose(const Refinements &refinements)
{
    // Sent while the old values are still in place, so a receiver can read the state before the
    // change. The selection is cleared without signals, so changed() comes once, when both parts
    // are final.
    emit choice.aboutToChange();
    setRefinements(refinements);
    clearSelection();
    emit choice.changed(true);
}

void BrowseMetaWidget::setRefinements(const Refinements &refinements)
{
    // Saves building the rows and setting the scope again. The new list must therefore be a
    // separate one, not m_refinements changed in place.
    if (refinements == m_refinements)
        return;
    m_refinements = refinements;
    // takeAt() hands over the layout item but not its widget, so both are deleted here. The row is
    // hidden at once because deleteLater() waits for the event loop.
    while (const QLayoutItem *const row = m_rows->takeAt(0)) {
        row->widget()->hide();
        row->widget()->deleteLater(); // may contain the button that was clicked
        delete row;
    }
    QSet<QString> paths;
    for (qsizetype place = 0; place < m_refinements.size(); ++place) {
        m_rows->addWidget(createRow(place));
        for (const BrowseMetaView::Selected &one : m_refinements[place])
            paths += one.path;
    }
    m_view->setPathsInPlay(paths);
    updateNContainerAsset();
}

static QString textOf(const QList<BrowseMetaView::Selected> &values)
{
    QString text;
    for (const BrowseMetaView::Selected &one : values)
        text += text.isEmpty() ? one.text : BrowseMetaWidget::tr(" AND %1").arg(one.text);
    return text;
}

QString BrowseMetaWidget::lockedText() const
{
    QList<BrowseMetaView::Selected> all;
    for (const auto &refinement : m_refinements)
        all += refinement;
    return textOf(all);
}

QWidget *BrowseMetaWidget::createRow(qsizetype place)
{
    const QString text = textOf(m_refinements[place]);
    auto *const row = new QWidget;
    auto *const label = new QLabel(text);
    // Values come from photos and may contain characters such as "<", which would otherwise be
    // taken for markup.
    label->setTextFormat(Qt::PlainText);
    label->setToolTip(plainToolTip(text));
    // A long text is cut off instead of widening the panel. The tool tip has all of it.
    label->setSizePolicy(QSizePolicy::Ignored, QSizePolicy::Preferred);
    auto *const remove = new QPushButton(QStringLiteral("X"));
    remove->setToolTip(label->toolTip());
    remove->setAccessibleName(tr("Remove %1").arg(text));
    remove->setMaximumSize(20, 20);
    // The place is fixed when the row is made. After group 0 is removed, the former group 1 is at
    // 0, which is why setRefinements() makes all rows anew.
    connect(remove, &QPushButton::clicked, this, [this, place] {
        Refinements others = m_refinements;
        others.removeAt(place);
        choose(others);
    });
    auto *const layout = new QHBoxLayout(row);
    layout->setContentsMargins({});
    layout->addWidget(label, 1);
    layout->addWidget(remove);
    return row;
}

// --- Counted photos

void BrowseMetaWidget::useContainers(const QList<DbID> &containers, bool recursive, const QString &search)
{
    // Stored even if the box isn't checked, so that checking it later can use the current choice.
    m_containers = containers;
    m_isRecursive = recursive;
    m_search = search;
    updateNContainerAsset();
}

bool BrowseMetaWidget::isCountingSelection() const { return m_link->isChecked(); }

void BrowseMetaWidget::updateNContainerAsset()
{
    const bool isLinked = isCountingSelection();
    // The selected values are left out on purpose of the count: with 3 stars selected, the other
    // ratings keep their numbers. An empty container list stands for all catalogs.
    RefinementStrings condition{{0, lockedCondition()}};
    if (isLinked)
        condition &= createSearchQuery(m_search);
    m_view->metaModel()->setScope(condition.first(), isLinked ? m_containers : QList<DbID>(), m_isRecursive);
}
