#pragma once

#include "Commands/selection/SelectionList.h"
#include "catalog/jobs/CatalogChores.h"

#include <functional>

class ThumbView;

/// Implements the actions for the selected photos: versions, stacks, whole sets of settings, sidecars and imports.
///
/// An action applies to the photos that are selected when the user triggers it. It starts when all earlier steps are
/// done. If other photos are selected by then, as after a removal, the action is dropped.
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
    /// Calls `work` now, or when the current steps are done.
    void inTurn(const std::function<void()> &work);

    /// Returns false and shows `text` if the photos are in several catalogs.
    bool areInOneCatalog(const SelectionList::Records &photos, const QString &settingName, const QString &text) const;

    void makeVersions(int source);
    void renameVersions();
    void stack();
    void removeVersions();
    /// Asks the user, and then removes the photos. Returns false if the user cancels.
    bool remove(Removal &removal);
    SelectionRecord nextAfter(const Removal &removal) const;
    void writeSidecars(bool ownFormat);
    void mergeMetadata();
    void mergeNext(const std::shared_ptr<Merge> &merge);
    void showMasterFile();
    void importSelected(bool asksAlways);

    ThumbView &m_view;
    CatalogChores m_chores;
    bool m_isRemoving = false; ///< while the selected photos are being removed, other actions are ignored
};
