#pragma once

#include "ui/desk/ContainerPanel.h"
#include "ui/metadata/BrowseMetaView.h"

#include <QWidget>

class QCheckBox;
class QPushButton;
class QVBoxLayout;

/// The metadata browser: a tree of values, and above it the values that "Refine" has locked as a filter. The photos
/// shown must match both the locked and the selected values.
class BrowseMetaWidget : public QWidget, public ContainerPanel
{
    Q_OBJECT

public:
    explicit BrowseMetaWidget(QWidget *parent = nullptr);

    BrowseMetaView *view() const { return m_view; }

    QVariant state() const override;
    void setState(const QVariant &state) override;

    /// The condition of the locked and the selected values. Empty if there are none.
    RefinementStrings refinementString() const;
    /// Sets the containers and search words that are chosen in other panels. If the user has linked the numbers to this
    /// choice, only its photos are counted.
    void useContainers(const QList<DbID> &containers, bool recursive, const QString &search);
    bool isCountingSelection() const;
    /// The locked values as text for the user. Empty if there are none.
    QString lockedText() const;
    void clearSelection() { m_view->forceSelection({}); }

public slots:
    /// Locks the selected values.
    void doRefine();
    /// Unlocks all values.
    void unlockAll() { choose({}); }

private:
    using Refinements = QList<QList<BrowseMetaView::Selected>>;

    void choose(const Refinements &refinements);
    void setRefinements(const Refinements &refinements);
    QWidget *createRow(qsizetype place);
    Refinement lockedCondition() const;
    void updateNContainerAsset();

    QCheckBox *const m_link;
    QPushButton *const m_refine;
    QVBoxLayout *m_rows;
    BrowseMetaView *const m_view;
    Refinements m_refinements;

    QList<DbID> m_containers;
    bool m_isRecursive = false;
    QString m_search;
};
