#pragma once

#include "settings/model/SettingsRegion.h"
#include "ui/layers/context/ILayerContextView.h"

class QComboBox;
class QLabel;

/// Base class of the controls for all kinds of regions. Each edit replaces the region with a changed copy, as one step.
class RegionContextView : public ILayerContextView
{
    Q_OBJECT

public:
    void update(const ILayer *subject) override;

protected:
    using ILayerContextView::ILayerContextView;

    /// Adds a row for the blending mode. Regions that heal or clone have none.
    void addBlending();
    /// Creates the button that swaps the source and destination of a region that clones.
    QWidget *makeSwapButton();
    virtual void showValues(const SettingsRegion &region) = 0;

    /// The region as it is now. Null if it was deleted.
    const SettingsRegion *region() const;
    void edit(const QString &text, const std::function<void(SettingsRegion &)> &change) const;
    template<class Kind> void editAs(const QString &text, const std::function<void(Kind &)> &change) const
    {
        edit(text, [&](SettingsRegion &region) { change(dynamic_cast<Kind &>(region)); });
    }

private:
    QLabel *m_blendingLabel = nullptr;
    QComboBox *m_blending = nullptr;
    QWidget *m_swap = nullptr;
    int m_layer = -1, m_region = -1; ///< their IDs
};
