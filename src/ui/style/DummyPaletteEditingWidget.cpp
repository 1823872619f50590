#include "ui/style/DummyPaletteEditingWidget.h"

#include "ui_DummyPaletteEditingWidget.h"

DummyPaletteEditingWidget::DummyPaletteEditingWidget(QWidget *parent)
    : QWidget(parent)
    , m_form(new Ui_DummyPaletteEditingWidget)
{
    m_form->setupUi(this);
}

DummyPaletteEditingWidget::~DummyPaletteEditingWidget() = default;
