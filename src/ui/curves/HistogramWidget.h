#pragma once

#include <QWidget>

/// Contains a histogram, and moves the form's line to the value of the colour under the pointer.
class HistogramWidget : public QWidget
{
    Q_OBJECT
public:
    explicit HistogramWidget(QWidget *parent = nullptr, const char *name = nullptr, Qt::WindowFlags flags = {});

public slots:
    /// Shows a colour by its 16-bit channels and luminance. To be connected to the signal for the pointer's colour.
    void rgbHover(int red, int green, int blue, int luminance);
    void hideLine();
};
