#include "ui/preferences/DisplayPreferencesWidget.h"

#include "metadata/fields/CIptcDataSetController.h"
#include "ui/widgets/colour/CColorWell.h"

#include <QCheckBox>
#include <QComboBox>
#include <QFormLayout>
#include <QSpinBox>

static QSpinBox *spinBox(int least, int most)
{
    auto *const box = new QSpinBox;
    box->setRange(least, most);
    box->setAlignment(Qt::AlignRight);
    return box;
}

DisplayPreferencesWidget::DisplayPreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
{
    auto *const form = new QFormLayout(addGroup(tr(" Display ")));
    m_background = row(form, tr("Background: Preview Panel"), new CColorWell, tr("Color in Preview Panel display area."));
    bind(row(form, tr("Shadow Warning"), spinBox(0, 255), tr("Show pixels below this value when Clipping Warning is enabled.")), &Preferences::shadowWarn);
    bind(row(form, tr("Highlight Warning"), spinBox(0, 255), tr("Show pixels above this value when Clipping Warning is enabled.")),
         &Preferences::highlightWarn);
    bind(row(form, tr("Maximum number of images in Multi-Image View"), spinBox(2, 6),
             tr("Preview Panel will display up to this number of selected Versions.  Toggle Multi-Image View  mode to apply the changes.")),
         &Preferences::maxMultiviewImages);

    m_metadataSet = row(form, tr("EXIF Viewer uses Metadata Set"), new QComboBox);
    m_dateFormat = row(form, tr("Display formats for dates"), new QComboBox,
                       tr("<p>Sets the format for date displays.</p><table>"
                          "<tr><td>d, dd</td><td>day of the month</td></tr><tr><td>ddd, dddd</td><td>name of the day</td></tr>"
                          "<tr><td>M, MM</td><td>number of the month</td></tr><tr><td>MMM, MMMM</td><td>name of the month</td></tr>"
                          "<tr><td>yy, yyyy</td><td>year</td></tr><tr><td>h, hh, H, HH</td><td>hour</td></tr>"
                          "<tr><td>m, mm</td><td>minute</td></tr><tr><td>s, ss</td><td>second</td></tr><tr><td>z, zzz</td><td>milliseconds</td></tr>"
                          "<tr><td>A, a</td><td>AM or PM, in capitals or small letters</td></tr></table>"));
    m_dateFormat->setEditable(true);
    m_dateFormat->setCompleter(nullptr); // would add a time to each "yyyy-MM-dd"
    m_dateFormat->addItems({QStringLiteral("yyyy-MM-dd HH:mm:ss"), QStringLiteral("yyyy-MM-dd h:mm:ss a"), QStringLiteral("MMM d, yyyy h:mm:ss a"),
                            QStringLiteral("MMM d, yyyy HH:mm:ss")});

    struct Switch
    {
        Member preference;
        QString text, tip;
    };
    const Switch switches[] = {
        {&Preferences::metadataViewerUpdatesOnMouseOver, tr("Metadata Viewer updates on mouse over"), {}},
        {&Preferences::magRound, tr("Use round shape for Magnifier (uncheck for rectangle shape)"),
         tr("Mark the checkbox to use a round Magnifier; unmark to use a rectangular Magnifier.")},
        {&Preferences::altRowColor, tr("Highlight Alternating Rows *"), tr("Alternate row color in lists (such as Folders and Presets).")},
        {&Preferences::smallUI, tr("Use smaller fonts and icons*"),
         tr("Use smaller fonts and icons for a better view on smaller screens. Restart the application to apply the changes.")},
        {&Preferences::maintainZoomWhenSwitchingImages, tr("Maintain zoom when switching images"), {}},
        {&Preferences::doImageViewZoomAnimation, tr("Use animation for image zoom"), {}},
        {&Preferences::doOnlyShowHighQualityPreviews, tr("Show only high quality previews"), {}},
        {&Preferences::alwaysDisplayFilename, tr("Show filename on thumbnails"), {}},
    };
    for (const Switch &each : switches)
        bind(row(form, {}, new QCheckBox(each.text), each.tip), each.preference);
    addRestartNote();
}

void DisplayPreferencesWidget::loadSettings()
{
    PreferencePane::loadSettings();
    const auto preferences = Preferences::current();
    const CIptcDataSetController sets;
    for (const NamedSet &set : sets.list())
        m_metadataSet->addItem(CIptcDataSetController::shownName(set.name), set.name);
    m_metadataSet->setCurrentIndex(std::max(0, m_metadataSet->findData(QString(preferences->exifToolIptcDataSet))));
    m_background->setColor(QColor::fromRgb(preferences->imageBackground));
    if (m_dateFormat->findText(preferences->dateFormat, Qt::MatchFixedString | Qt::MatchCaseSensitive) < 0)
        m_dateFormat->addItem(preferences->dateFormat);
    m_dateFormat->setCurrentText(preferences->dateFormat);
}

void DisplayPreferencesWidget::saveSettings()
{
    PreferencePane::saveSettings();
    Preferences::change([this](Preferences &preferences) {
        preferences.imageBackground = m_background->color().rgb();
        if (m_metadataSet->count() > 0)
            preferences.exifToolIptcDataSet = m_metadataSet->currentData().toString();
        preferences.dateFormat = m_dateFormat->currentText();
    });
}
