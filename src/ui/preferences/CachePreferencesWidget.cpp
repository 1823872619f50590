#include "ui/preferences/CachePreferencesWidget.h"

#include "Asset/cache/CacheCleanUp.h"

#include <QCheckBox>
#include <QComboBox>
#include <QGridLayout>
#include <QLabel>
#include <QSpinBox>

CachePreferencesWidget::CachePreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
{
    auto *const grid = new QGridLayout(addGroup(tr("Import && Cache Settings")));
    auto *const previews = new QCheckBox(tr("Create Previews during Importing and File System Browsing"));
    QLabel *const notice = wrapped(tr("<b>Notice:</b> Some RAW files from Panasonic cameras and some TIFF files may not contain an embedded thumbnail or "
                                      "preview. If you disable Previews, <u>no thumbnails</u> will display for these images."));
    notice->setIndent(20);
    for (QWidget *const each : {static_cast<QWidget *>(previews), static_cast<QWidget *>(notice)})
        each->setToolTip(tr("Uncheck to turn off the automatic generation of thumbnails and previews when you import and scan files. \n"
                            "Note: When this setting is unchecked, you might not be able to view off-line files."));
    bind(previews, &Preferences::makeImportPreviews);
    grid->addWidget(previews, 0, 0, 1, 3);
    grid->addWidget(notice, 1, 0, 1, 3);

    const auto addLimit = [=, this](int row, const QString &text, int most, const QString &key, int missing, QWidget *unit, const QString &tip) {
        auto *const label = new QLabel(text);
        auto *const limit = new QSpinBox;
        limit->setRange(0, most);
        limit->setAlignment(Qt::AlignRight);
        for (QWidget *const each : {static_cast<QWidget *>(label), static_cast<QWidget *>(limit), unit})
            each->setToolTip(tip);
        grid->addWidget(label, row, 0);
        grid->addWidget(limit, row, 1);
        grid->addWidget(unit, row, 2);
        bind(limit, key, missing);
        return limit;
    };
    addLimit(2, tr("Check Cache Size every"), 50, QStringLiteral("Preferences/Cache/sessions"), 1, new QLabel(tr("sessions")),
             tr("How often do you want Glintmark 2 to check and reset the cache size?"));
    auto *const units = new QComboBox;
    units->addItems({tr("Days"), tr("Weeks"), tr("Months")});
    addLimit(3, tr("Remove cached items not viewed in the last"), 99, QStringLiteral("Preferences/Cache/time"), 2, units,
             tr("When checking the cache size, always remove items older than this.  (Set to zero to disable.)"));
    bind(units, QStringLiteral("Preferences/Cache/timeUnits"), 1);
    QSpinBox *const size = addLimit(4, tr("Target Cache Size"), 50000, QStringLiteral("Preferences/Cache/sizeLimit"), 1024, new QLabel(tr("MB")),
                                    tr("Keep the cache size below this amount. (Set to zero to empty the cache.)"));
    size->setSingleStep(128);
    size->setAccelerated(true);

    m_currentSize = new QLabel;
    grid->addWidget(m_currentSize, 5, 0, 1, 3);
    grid->setColumnStretch(0, 1);
}

void CachePreferencesWidget::loadSettings()
{
    PreferencePane::loadSettings();
    const auto sizes = std::make_shared<std::pair<quint64, quint64>>();
    m_chores.run([sizes] { *sizes = {folderSize() >> 20, availableDiskSpace()}; },
                 [=, this] { m_currentSize->setText(tr("Current cache size: %1 MB with %2 MB available").arg(sizes->first).arg(sizes->second)); }, true);
}
