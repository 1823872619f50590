#include "ui/preferences/PerformancePreferencesWidget.h"

#include "tasks/scheduler/ResourceManager.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QGridLayout>
#include <QLabel>
#include <QPushButton>
#include <QSpinBox>

PerformancePreferencesWidget::PerformancePreferencesWidget(QWidget *parent)
    : PreferencePane(parent)
{
    add(new QLabel(QStringLiteral("<b>%1</b>").arg(tr("For Thrill-Seekers Only"))));
    QLabel *const warning = wrapped(tr("WARNING: Changing the default performance settings can result in poor performance and program instability. Only the "
                                       "default settings are tested and supported. Use at your own risk."));
    warning->setIndent(16);
    add(warning);

    using R = ResourceManager;
    addSize(tr("CPU Threads"), tr("Threads to use for CPU-intensive processing."), &Preferences::maxCpu, R::defaultCpuThreads(), R::maxCpuThreads(), true,
            tr("Recommended Setting - the native number of threads supported by your CPU. Setting this too low will result in poor performance."));
    addSize(tr("I/O Threads"), tr("Threads to use for disk-related processing."), &Preferences::maxIo, R::defaultIoThreads(), R::maxIoThreads(), true,
            tr("For classic hard drives only one I/O Thread is recommended. SSDs or high-performance RAIDs may see improved performance by increasing the "
               "number of I/O Threads (2-4)."));
    addSize(tr("Batch Items in Flight"), tr("Images to process at once for batch operations."), &Preferences::batchFlight, R::defaultBatchItems(),
            R::maxBatchItems(), false, tr("Increasing this will use more memory and may result in poor performance."));

    auto *const footer = new QWidget;
    auto *const foot = new QHBoxLayout(footer);
    foot->setContentsMargins(0, 0, 0, 0);
    auto *const resetAll = new QPushButton(tr("Reset All"));
    foot->addWidget(new QLabel(tr("Restart the application to apply the changes.")), 1);
    foot->addWidget(resetAll);
    add(footer);
    connect(resetAll, &QPushButton::clicked, this, [this] {
        for (const Size &size : std::as_const(m_sizes))
            size.box->setValue(size.usual);
    });
}

void PerformancePreferencesWidget::addSize(const QString &title, const QString &text, int Preferences::*preference, int usual, int most, bool followsMachine,
                                           const QString &info)
{
    auto *const grid = new QGridLayout(addGroup(title));
    auto *const box = new QSpinBox;
    box->setRange(1, most);
    CIconButton *const reset = iconButton(QStringLiteral("close16"), tr("Reset to Default"));
    connect(reset, &CIconButton::clicked, box, [=] { box->setValue(usual); });
    grid->addWidget(wrapped(text), 0, 0);
    grid->addWidget(box, 0, 1);
    grid->addWidget(reset, 0, 2);
    grid->addWidget(wrapped(info), 1, 0);
    grid->setColumnStretch(0, 1);
    m_sizes += {box, preference, usual, followsMachine};
}

void PerformancePreferencesWidget::loadSettings()
{
    const auto preferences = Preferences::current();
    for (const Size &size : std::as_const(m_sizes)) {
        const int stored = (*preferences).*size.preference;
        size.box->setValue(stored == 0 && size.followsMachine ? size.usual : stored);
    }
}

void PerformancePreferencesWidget::saveSettings()
{
    Preferences::change([this](Preferences &preferences) {
        for (const Size &size : std::as_const(m_sizes))
            preferences.*size.preference = size.followsMachine && size.box->value() == size.usual ? 0 : size.box->value();
    });
}
