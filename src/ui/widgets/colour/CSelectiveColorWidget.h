#pragma once

#include "Pipe/color/SelectiveColorData.h"

#include <QButtonGroup>
#include <QWidget>

class CColorDropper;
class CColorWell;
class CIconButton;
class QCheckBox;
class NumberSlider;

/// Adjusts ranges of colours: six fixed ones, and six that the user picks. The whole adjustment is one text, which
/// dataChanged() sends and setDataText() restores.
class CSelectiveColorWidget : public QWidget
{
    Q_OBJECT
public:
    explicit CSelectiveColorWidget(QWidget *parent = nullptr);

public slots:
    /// Doesn't emit dataChanged().
    void setDataText(const QString &text);
    /// Selects a range and shows its values.
    void changeColor(int range);

signals:
    void dataChanged(const QString &text);

private:
    using Entry = CSelectiveColorData::Entry;
    struct Parameter
    {
        double Entry::*value;
        double factor; ///< the value multiplied by this is shown
        NumberSlider *field;
    };
    void addSwatches();
    void addParameter(const char *name, const QString &title, double Entry::*value, int minimum, int maximum, double factor = 1);
    CColorWell *swatch(int range) const;
    int range() const { return m_swatches.checkedId(); }
    bool hasColor(int range) const;
    void chooseColor(const QColor &color);
    void updateControls();
    void tell();

    CSelectiveColorData m_data;
    QButtonGroup m_swatches;
    CColorWell *m_well;
    CIconButton *m_dropperButton;
    CColorDropper *m_dropper;
    std::vector<Parameter> m_parameters;
    QCheckBox *m_showMask = nullptr; ///< null unless the advanced controls are enabled in the settings
};
