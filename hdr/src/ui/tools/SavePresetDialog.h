#pragma once

#include "presets/ToolPreset.h"

#include <QDialog>

/// Asks for the name of a new preset or brush tip, and who made it. Stays open until whoever saves it accepts.
class SavePresetDialog : public QDialog
{
    Q_OBJECT
public:
    /// Brush tips show what they look like.
    SavePresetDialog(const QPixmap &preview, QWidget *parent);

signals:
    void wanted(const QString &name, const ToolPreset::Author &author);
};
