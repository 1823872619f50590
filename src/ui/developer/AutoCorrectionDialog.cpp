#include "ui/developer/AutoCorrectionDialog.h"

#include "Commands/settings/Edits.h"
#include "Pipe/tone/AutoCorrectionAsset.h"
#include "core/settings/Globals.h"
#include "options/list/OptionList.h"
#include "ui/widgets/ClosingButtons.h"

#include <QCheckBox>
#include <QComboBox>
#include <QFormLayout>
#include <QPushButton>

static const QString tintOnKey = QStringLiteral("Dialogs/AutoCorrection/tinton");
static const QString tintTypeKey = QStringLiteral("Dialogs/AutoCorrection/tinttype");

AutoCorrectionDialog::AutoCorrectionDialog(QWidget *parent)
    : QDialog(parent)
    , m_tint(new QCheckBox(tr("Tint")))
    , m_tintType(new QComboBox)
{
    setAttribute(Qt::WA_DeleteOnClose);
    setWindowTitle(tr("Configure Auto Correction"));
    constexpr int storedMax = 0, storedMin = 2;
    m_tintType->addItem(tr("Tint Max"), storedMax);
    m_tintType->addItem(tr("Tint Min"), storedMin);
    m_tint->setToolTip(tr("Make colors neutral that should be grey"));
    QDialogButtonBox *const buttons = closingButtons(this, QDialogButtonBox::Ok | QDialogButtonBox::Cancel | QDialogButtonBox::RestoreDefaults);
    auto *const form = new QFormLayout(this);
    form->addRow(m_tint, m_tintType);
    form->addRow(buttons);
    connect(buttons->button(QDialogButtonBox::RestoreDefaults), &QPushButton::clicked, this, &AutoCorrectionDialog::reset);
    connect(m_tint, &QCheckBox::toggled, m_tintType, &QComboBox::setEnabled);

    reset();
    m_tint->setChecked(globals->settings.value(tintOnKey).toBool());
    m_tintType->setCurrentIndex(globals->settings.value(tintTypeKey, storedMin).toInt() == storedMax ? 0 : 1);
}

void AutoCorrectionDialog::reset()
{
    m_tint->setChecked(false);
    m_tintType->setEnabled(false);
    m_tintType->setCurrentIndex(0);
}

void AutoCorrectionDialog::accept()
{
    globals->settings.setValue(tintOnKey, m_tint->isChecked());
    globals->settings.setValue(tintTypeKey, m_tintType->currentData());
    const AutomaticTint tint = !m_tint->isChecked() ? NoTint : m_tintType->currentIndex() == 0 ? WholeTint : HalfTint;
    Edits::layer(tr("Configure Auto Correction"), [=](OptionList &options) {
        options.set(Options::pcenabled, true);
        options.set(Options::pctintmeta, int(tint));
    });
    QDialog::accept();
}
