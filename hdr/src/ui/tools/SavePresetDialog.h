#pragma once

#include "presets/ToolPreset.h"

#include <QDialog>

/// Asks for the name and author of a new preset or brush tip. Stays open after wanted(), until the receiver has saved
/// the preset and calls accept().
class SavePresetDialog : public QDialog
{
    Q_OBJECT
public:
    /// `preview`: shows a brush tip; null for presets.
    SavePresetDialog(const QPixmap &preview, QWidget *parent);

signals:
    void wanted(const QString &name, const ToolPreset::Author &author);
};
