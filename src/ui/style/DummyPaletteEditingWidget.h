#pragma once

#include <QWidget>

class Ui_DummyPaletteEditingWidget;

/// Never shown. Only created for its palette, which is edited in Qt Designer.
class DummyPaletteEditingWidget : public QWidget
{
    Q_OBJECT
public:
    explicit DummyPaletteEditingWidget(QWidget *parent = nullptr);
    ~DummyPaletteEditingWidget() override;

private:
    std::unique_ptr<Ui_DummyPaletteEditingWidget> m_form;
};
