#pragma once

#include "batch/editors/ExternalEditor.h"
#include "ui/preferences/PreferencePane.h"

class QComboBox;
class QSpinBox;

/// The external program for editing photos, and the format of the files that it gets.
class ExternalEditorWidget : public PreferencePane
{
    Q_OBJECT

public:
    explicit ExternalEditorWidget(QWidget *parent);

    void loadSettings() override;
    void saveSettings() override;

private:
    void choose();
    /// Lists the chosen editor first, then the installed ones.
    void show(const ExternalEditor::EditorData &editor);

    const QList<ExternalEditor::EditorData> m_installed;
    ExternalEditor::EditorData m_editor;
    QComboBox *m_editors;
    QComboBox *m_fileFormat;
    QComboBox *m_colorSpace;
    QSpinBox *m_dpi;
};
