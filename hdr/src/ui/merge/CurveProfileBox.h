#pragma once

#include "EngineAdapt/ComposeOptions.h"

#include <QComboBox>

/// Lists the camera response curves.
class CurveProfileBox : public QComboBox
{
    Q_OBJECT

public:
    CurveProfileBox()
    {
        addItems({tr("Auto Select"), "Canon", "Casio", "FujiFilm", "Kodak", "Konica Minolta", "Leica", "Nikon", "Olympus", "Panasonic", "Sony"});
    }

    /// The name as it is stored, which doesn't depend on the program's language.
    QString profile() const { return currentIndex() == 0 ? QStringLiteral("Auto Select") : currentText(); }
    void setProfile(const QString &profile) { setCurrentIndex(std::max(0, findText(profile))); }

    /// Returns the options for a merge of photos like this one.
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
