#pragma once

#include "ui/layers/context/LayerContextViewFactory.h"

#include <QWidget>

class QGridLayout;
class NumberSlider;

/// The controls of a layer or a region, for the layers panel and for the popup of a region's handle.
class ILayerContextView : public QWidget
{
    Q_OBJECT

public:
    /// What it is for; see LayerContextViewFactory.
    virtual int contextViewType() const = 0;
    /// Shows this one's values. What is of another kind is not shown, and the controls do nothing.
    virtual void update(const ILayer *subject) = 0;
    using QWidget::update;

protected:
    explicit ILayerContextView(QWidget *parent);

    QGridLayout *rows() const { return m_rows; }
    /// A row of its own. `normal` comes back with a double click.
    NumberSlider *addSlider(const QString &name, int lowest, int highest, int normal, int decimals = 0);

private:
    QGridLayout *const m_rows;
};
