#pragma once

#include <QWidget>

class QCheckBox;
class NumberSlider;

/// The panel of the tool for red eyes: their size, and whether they are corrected.
class RedeyeToolSetting : public QWidget
{
    Q_OBJECT

public:
    explicit RedeyeToolSetting(QWidget *parent = nullptr);

private:
    void updateUI();

    QCheckBox *const m_checkBox;
    NumberSlider *const m_size;
};
