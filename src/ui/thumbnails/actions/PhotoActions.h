#pragma once

#include "Commands/selection/SelectionList.h"
#include "catalog/jobs/CatalogChores.h"

#include <functional>

class ThumbView;

/// What the program's actions do with the selected photos: versions, stacks, whole sets of settings, sidecars, imports.
///
/// An action is for the photos that are selected as the user asks for it. It begins when all steps before it are done; if others are
/// selected by then, as after a removal, it is dropped.
class PhotoActions : public QObject
{
    Q_OBJECT

public:
    explicit PhotoActions(ThumbView &view);

private:
    struct Removal;
    struct Merge;

    void enableStacking();
    void connectAction(int id, const std::function<void()> &work);
    /// Now, or after the steps that are being done.
    void inTurn(const std::function<void()> &work);

    /// If not, the user is told.
    bool areInOneCatalog(const SelectionList::Records &photos, const QString &settingName, const QString &text) const;

    void makeVersions(int source);
    void renameVersions();
    void stack();
    void removeVersions();
    /// False if the user doesn't want to.
    bool remove(Removal &removal);
    SelectionRecord nextAfter(const Removal &removal) const;
    void writeSidecars(bool ownFormat);
    void mergeMetadata();
    void mergeNext(const std::shared_ptr<Merge> &merge);
    void showMasterFile();
    void importSelected(bool asksAlways);

    ThumbView &m_view;
    CatalogChores m_chores;
    bool m_isRemoving = false; ///< the selected photos: nothing else can be meant for them
};
