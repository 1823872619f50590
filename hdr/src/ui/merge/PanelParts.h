// What the control panels of the merge and split pages are made of.
#pragma once

#include "EngineAdapt/ComposeOptions.h"

#include <QComboBox>
#include <QFrame>
#include <QLabel>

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

/// `look` is the name by which the style sheet knows it.
inline QLabel *panelText(const QString &text, const QString &look = {})
{
    auto *label = new QLabel(text);
    label->setWordWrap(true);
    label->setProperty("name", look);
    return label;
}

inline QFrame *panelLine()
{
    auto *line = new QFrame;
    line->setFixedHeight(1);
    line->setStyleSheet(QStringLiteral("background: #1E1E1E"));
    return line;
}
