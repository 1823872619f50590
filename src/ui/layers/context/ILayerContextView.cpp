#include "ui/layers/context/ILayerContextView.h"

#include "ui/widgets/fields/NumberSlider.h"

#include <QGridLayout>

ILayerContextView::ILayerContextView(QWidget *parent) : QWidget(parent), m_rows(new QGridLayout(this))
{
    m_rows->setContentsMargins(0, 0, 0, 0);
    m_rows->setSpacing(4);
    m_rows->setColumnStretch(1, 1);
}

NumberSlider *ILayerContextView::addSlider(const QString &name, int lowest, int highest, int normal, int decimals)
{
    auto *const field = new NumberSlider(name, lowest, highest, normal, decimals);
    field->makeDragsSteps();
    m_rows->addWidget(field, m_rows->rowCount(), 0, 1, 3);
    return field;
}
