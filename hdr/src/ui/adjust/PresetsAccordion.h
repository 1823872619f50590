#pragma once

#include "base/QueueableTask.h"
#include "presets/ExternalOptimizationParams.h"
#include "presets/PresetFiles.h"

#include <QHash>
#include <QWidget>

class QListWidget;
class QListWidgetItem;

/// The presets, with previews of the current merge. A click applies one. The menu can save the page's look as another.
class PresetsAccordion : public QWidget
{
    Q_OBJECT
public:
    /// `current` returns the look of the page. Without it, presets can only be picked.
    explicit PresetsAccordion(std::function<ExternalOptimizationParams()> current = {}, QWidget *parent = nullptr);

    /// A small merge is sufficient.
    void setMerge(const ComposedDataSet &merge, const ExternalOptimizationParams &firstLook = {});
    /// Clears the selection, so that a click on the same preset applies it again.
    void resetFocus();

signals:
    void picked(const PresetLook &look);

private:
    void refreshPresets();
    void draw(const QList<PresetFile> &files);
    QListWidgetItem *item(const QString &path) const;
    QString selectedPath() const;
    void savePreset();
    void loadPreset();
    void deletePreset();
    void resetPresets();
    void removeFile(const QString &path);

    const std::function<ExternalOptimizationParams()> m_current;
    QListWidget *const m_list;
    ComposedDataSet m_merge;
    ExternalOptimizationParams m_firstLook;
    QStringList m_opened; ///< paths of presets in other folders
    QHash<QString, PresetLook> m_looks;
    QueueableTask m_drawing;
    QueueableTask m_files;
};
