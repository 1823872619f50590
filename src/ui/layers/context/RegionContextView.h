#pragma once

#include "settings/model/SettingsRegion.h"
#include "ui/layers/context/ILayerContextView.h"

class QComboBox;

/// What the controls of all kinds of regions share. Each edit changes a copy of the region, which is a step.
class RegionContextView : public ILayerContextView
{
    Q_OBJECT

public:
    void update(const ILayer *subject) override;

protected:
    using ILayerContextView::ILayerContextView;

    /// Adds a row. Regions that heal or clone have none.
    void addBlending();
    /// For those that do.
    QWidget *makeSwapButton();
    virtual void showValues(const SettingsRegion &region) = 0;

    /// As it is now; null if it has gone.
    const SettingsRegion *region() const;
    void edit(const QString &text, const std::function<void(SettingsRegion &)> &change) const;
    template<class Kind> void editAs(const QString &text, const std::function<void(Kind &)> &change) const
    {
        edit(text, [&](SettingsRegion &region) { change(dynamic_cast<Kind &>(region)); });
    }

private:
    QComboBox *m_blending = nullptr;
    QWidget *m_swap = nullptr;
    int m_layer = -1, m_region = -1; ///< their IDs
};
