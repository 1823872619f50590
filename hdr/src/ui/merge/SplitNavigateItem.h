#pragma once

#include "ui/merge/SourcePage.h"

class SplitControlPanel;

/// The first page for a single raw photo, which it splits into three exposures.
class SplitNavigateItem : public SourcePage
{
    Q_OBJECT
public:
    SplitNavigateItem();

    /// Opens a single photo, and only if there is none yet.
    void openPhotos(const QStringList &paths) override;
    void forwardTransfer(std::function<void(std::any)> go) override;

private:
    explicit SplitNavigateItem(SplitControlPanel *panel);

    bool isSplit() const { return m_photos.count() > 1; }
    void split(std::function<void()> done);
    void remove();
    void onPhotosChanged();

    SplitControlPanel *const m_panel;
    QList<double> m_exposures; ///< into which the photo is split now
};
