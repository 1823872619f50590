#pragma once

#include <QObject>

/// Names buttons and sliders without a text by their tool tips, for screen readers. Install it on the application.
/// Widgets that have been given another name keep it.
class SpokenNames : public QObject
{
protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
};
