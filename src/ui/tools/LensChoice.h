#pragma once

#include "ui/tools/ToolControl.h"

/// The lists of makes, cameras and lenses whose distortion can be corrected. Each depends on the previous choice.
class LensChoice : public ToolControl
{
    Q_OBJECT
public:
    LensChoice(QComboBox *makes, QComboBox *models, QComboBox *lenses, SettingsReceiver *receiver);

protected:
    void show() override;

private:
    QComboBox *const m_makes;
    QComboBox *const m_models;
    QComboBox *const m_lenses;
    QStringList m_filledFor; ///< make and model; empty until the lists are filled
};
