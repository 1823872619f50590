#pragma once

#include <QWidget>

/// Holds a histogram, and shows where the colour under the pointer stands in it: the line that the form has for that.
class HistogramWidget : public QWidget
{
    Q_OBJECT
public:
    explicit HistogramWidget(QWidget *parent = nullptr, const char *name = nullptr, Qt::WindowFlags flags = {});

public slots:
    /// The colour's channels and luminance, of 16 bits. To be connected to what reads the colour under the pointer.
    void rgbHover(int red, int green, int blue, int luminance);
    void hideLine();
};
