#pragma once

#include "EngineAdapt/ComposeOptions.h"

#include <QComboBox>

/// The response curves to choose from.
class CurveProfileBox : public QComboBox
{
public:
    CurveProfileBox()
    {
        addItems({tr("Auto Select"), "Canon", "Casio", "FujiFilm", "Kodak", "Konica Minolta", "Leica", "Nikon", "Olympus", "Panasonic", "Sony"});
    }

    /// For a merge of photos like this one.
    ComposeOptions composeOptions(const HDRBaseImage &photo) const
    {
        ComposeOptions options;
        if (currentIndex() == 0)
            options.setCCFFileFor(photo);
        else
            options.setCCFFile(currentText());
        return options;
    }
};
