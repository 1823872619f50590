#pragma once

#include "batch/editors/ExternalEditor.h"
#include "ui/preferences/PreferencePane.h"

class QComboBox;
class QSpinBox;

/// In which program photos are edited further, and how they are made for it.
class ExternalEditorWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit ExternalEditorWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    void choose();
    /// The chosen one comes first, then those that are installed.
    void show(const ExternalEditor::EditorData &editor);

    const QList<ExternalEditor::EditorData> m_installed;
    ExternalEditor::EditorData m_editor;
    QComboBox *m_editors;
    QComboBox *m_fileFormat;
    QComboBox *m_colorSpace;
    QSpinBox *m_dpi;
};
