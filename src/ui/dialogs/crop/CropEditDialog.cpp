#include "ui/dialogs/crop/CropEditDialog.h"

#include "ui/widgets/ClosingButtons.h"

#include <QDoubleSpinBox>
#include <QGridLayout>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>
#include <QRadioButton>

CropEditDialog::CropEditDialog(QWidget *parent)
    : QDialog(parent)
    , m_name(new QLineEdit)
    , m_width(new QDoubleSpinBox)
    , m_height(new QDoubleSpinBox)
    , m_aspect(new QRadioButton(tr("aspect")))
    , m_pixels(new QRadioButton(tr("pixels")))
{
    setWindowTitle(tr("Crop Size"));
    m_name->setToolTip(tr("The name used for this Crop Preset."));
    m_aspect->setToolTip(tr("The width and height are represented as an aspect ratio"));
    m_pixels->setToolTip(tr("The width and height are specified as exact pixel sizes"));
    for (QDoubleSpinBox *field : {m_width, m_height}) {
        field->setRange(1, 100000);
        field->setAlignment(Qt::AlignRight | Qt::AlignVCenter);
    }
    QDialogButtonBox *const buttons = closingButtons(this);
    auto *const layout = new QGridLayout(this);
    layout->addWidget(new QLabel(tr("Name")), 0, 0);
    layout->addWidget(m_name, 0, 1, 1, 2);
    layout->addWidget(new QLabel(tr("Width")), 1, 0);
    layout->addWidget(m_width, 1, 1);
    layout->addWidget(m_aspect, 1, 2);
    layout->addWidget(new QLabel(tr("Height")), 2, 0);
    layout->addWidget(m_height, 2, 1);
    layout->addWidget(m_pixels, 2, 2);
    layout->addWidget(buttons, 3, 0, 1, 3);
    setTabOrder(m_width, m_height);
    connect(m_aspect, &QRadioButton::toggled, this, &CropEditDialog::showDecimals);
    // Disables "OK" for names that couldn't be read back from the file.
    connect(m_name, &QLineEdit::textChanged, this, [=, this](const QString &name) {
        buttons->button(QDialogButtonBox::Ok)->setEnabled(name.isEmpty() || CropSettings::isName(name));
    });
    cropSettings(&m_preset);
}

void CropEditDialog::cropSettings(const CropSettings *preset)
{
    m_preset = *preset;
    (m_preset.aspect ? m_aspect : m_pixels)->setChecked(true);
    showDecimals();
    m_name->setText(m_preset.name);
    m_width->setValue(m_preset.width);
    m_height->setValue(m_preset.height);
}

void CropEditDialog::showDecimals()
{
    for (QDoubleSpinBox *field : {m_width, m_height})
        field->setDecimals(m_aspect->isChecked() ? 2 : 0);
}

void CropEditDialog::accept()
{
    m_preset.width = m_width->value();
    m_preset.height = m_height->value();
    m_preset.aspect = m_aspect->isChecked();
    m_preset.name = m_name->text().trimmed();
    if (m_preset.name.isEmpty()) {
        m_preset.name = m_preset.aspect ? QStringLiteral("%1 : %2").arg(m_preset.width).arg(m_preset.height)
                                        : QStringLiteral("%1x%2").arg(int(m_preset.width)).arg(int(m_preset.height));
    }
    QDialog::accept();
}
