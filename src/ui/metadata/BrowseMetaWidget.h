#pragma once

#include "ui/desk/ContainerPanel.h"
#include "ui/metadata/BrowseMetaView.h"

#include <QWidget>

class QCheckBox;
class QPushButton;
class QVBoxLayout;

/// The metadata browser: a tree of values, and above it those that were locked as a filter by "Refine". The browser shows the photos
/// that meet all of this.
class BrowseMetaWidget : public QWidget, public ContainerPanel
{
    Q_OBJECT

public:
    explicit BrowseMetaWidget(QWidget *parent = nullptr);

    BrowseMetaView *view() const { return m_view; }

    QVariant state() const override;
    void setState(const QVariant &state) override;

    /// What is locked and selected here; empty if it is nothing.
    RefinementStrings refinementString() const;
    /// What is chosen elsewhere. While the numbers are linked to it, only such photos count.
    void useContainers(const QList<DbID> &containers, bool recursive, const QString &search);
    bool isCountingSelection() const;
    /// What is locked, as the user reads it; empty if it is nothing.
    QString lockedText() const;
    void clearSelection() { m_view->forceSelection({}); }

public slots:
    /// Locks what is selected.
    void doRefine();
    /// Locks nothing any more.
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
