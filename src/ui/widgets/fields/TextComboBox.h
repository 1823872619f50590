#pragma once

#include <QComboBox>

/// A combo box that ends a text with "…" if it is too long, such as the name of a lens. QComboBox just cuts it off, so
/// that "f/3.5-5.6" could read "f/3.5-5".
class TextComboBox : public QComboBox
{
    Q_OBJECT
public:
    using QComboBox::QComboBox;

protected:
    void paintEvent(QPaintEvent *event) override;
};
