#pragma once

#include "core/values/DbID.h"

#include <QWidget>

/// Lets the user choose a photo's colour label.
class LabelPopup : public QWidget
{
    Q_OBJECT

public:
    explicit LabelPopup(QWidget *parent);

    /// Opens the popup with its bottom right corner at this position of the screen.
    void open(const DbID &version, QPoint corner);

private:
    void choose(int label);

    DbID m_version;
};
