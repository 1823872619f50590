#include "ui/preferences/ExternalEditorWidget.h"

#include "color/profiles/WorkingProfiles.h"
#include "ui/widgets/buttons/CIconButton.h"

#include <QComboBox>
#include <QFileDialog>
#include <QFormLayout>
#include <QPushButton>
#include <QSpinBox>

ExternalEditorWidget::ExternalEditorWidget(QWidget *parent)
    : PreferencePane(parent)
    , m_installed(ExternalEditor::defaultEditors())
    , m_editors(new QComboBox)
{
    auto *const form = new QFormLayout(addGroup(tr("External Editor")));
    auto *const browse = new QPushButton(tr("Choose..."));
    CIconButton *const clear = iconButton(QStringLiteral("close16"), tr("Remove Editor"));
    auto *const line = new QHBoxLayout;
    line->addWidget(m_editors, 1);
    line->addWidget(browse);
    line->addWidget(clear);
    form->addRow(tr("Editor:"), line);
    connect(browse, &QPushButton::clicked, this, &ExternalEditorWidget::choose);
    connect(clear, &CIconButton::clicked, this, [this] { show({}); });
    connect(m_editors, &QComboBox::activated, this, [this](int place) {
        if (place > 0)
            show(m_installed[place - 1]);
    });

    m_fileFormat = row(form, tr("File Format:"), new QComboBox);
    m_fileFormat->addItems({tr("TIFF (8-bit)"), tr("TIFF (16-bit)")});
    m_colorSpace = row(form, tr("Color Space:"), new QComboBox);
    for (const auto &profile : workingProfiles())
        m_colorSpace->addItem(QString::fromUtf8(profile.displayName));
    m_dpi = row(form, tr("dpi"), new QSpinBox);
    m_dpi->setRange(1, 10000);
}

void ExternalEditorWidget::show(const ExternalEditor::EditorData &editor)
{
    m_editor = editor;
    m_editors->clear();
    m_editors->addItem(QFileInfo(editor.path.isEmpty() ? editor.identifier : editor.path).fileName());
    for (const ExternalEditor::EditorData &other : m_installed)
        m_editors->addItem(QFileInfo(other.path).fileName());
}

void ExternalEditorWidget::choose()
{
    const QString path = QFileDialog::getOpenFileName(this, tr("Select External Editor"), QStringLiteral("/usr/bin"), tr("Applications (* *.sh);; All Files (* *.*)"));
    if (path.isEmpty())
        return;
    ExternalEditor::EditorData editor = m_editor;
    editor.path = path;
    editor.identifier = ExternalEditor::identifierFromPath(path);
    show(editor);
}

void ExternalEditorWidget::loadSettings()
{
    const ExternalEditor &stored = *ExternalEditor::instance();
    show(stored.editor);
    m_fileFormat->setCurrentIndex(stored.settings.fileFormat == 1 ? 0 : 1);
    m_colorSpace->setCurrentIndex(stored.settings.colorSpace);
    m_dpi->setValue(stored.settings.dpi);
}

void ExternalEditorWidget::saveSettings()
{
    ExternalEditor &stored = *ExternalEditor::instance();
    stored.editor = m_editor;
    stored.settings = {m_fileFormat->currentIndex() + 1, std::max(0, m_colorSpace->currentIndex()), m_dpi->value()};
    stored.saveEditor();
}
