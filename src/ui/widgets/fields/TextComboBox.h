#pragma once

#include <QComboBox>

/// A choice whose text may be longer than its field, as a lens's name: it then ends with "…". Qt draws as much as there is room for, and
/// "f/3.5-5.6" would read "f/3.5-5".
class TextComboBox : public QComboBox
{
    Q_OBJECT
public:
    using QComboBox::QComboBox;

protected:
    void paintEvent(QPaintEvent *event) override;
};
