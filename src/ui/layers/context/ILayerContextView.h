#pragma once

#include "ui/layers/context/LayerContextViewFactory.h"

#include <QWidget>

class QGridLayout;
class NumberSlider;

/// The controls for a layer or region, shown in the layers panel and in the popup of a region's handle.
class ILayerContextView : public QWidget
{
    Q_OBJECT

public:
    /// The kind of layer or region, as a LayerContextViewFactory::Type.
    virtual int contextViewType() const = 0;
    /// Shows the values of a layer or region. Ignores those of another kind; the controls then do nothing.
    virtual void update(const ILayer *subject) = 0;
    using QWidget::update;

protected:
    explicit ILayerContextView(QWidget *parent);

    QGridLayout *rows() const { return m_rows; }
    /// Adds a row with a slider. A double click resets it to `normal`.
    NumberSlider *addSlider(const QString &name, int lowest, int highest, int normal, int decimals = 0);

private:
    QGridLayout *const m_rows;
};
