#pragma once

#include "base/QueueableTask.h"
#include "presets/ExternalOptimizationParams.h"
#include "presets/PresetFiles.h"

#include <QHash>
#include <QWidget>

class QListWidget;
class QListWidgetItem;

/// The presets, each as a small picture of the merge at hand. A click applies one; the menu keeps the page's look as another.
class PresetsAccordion : public QWidget
{
    Q_OBJECT
public:
    /// `current` gives the look that the page has. Without it there are only presets to pick.
    explicit PresetsAccordion(std::function<ExternalOptimizationParams()> current = {}, QWidget *parent = nullptr);

    /// A small one will do.
    void setMerge(const ComposedDataSet &merge, const ExternalOptimizationParams &firstLook = {});
    /// After it, a click on the same preset applies it again.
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
    QStringList m_opened; ///< from other folders
    QHash<QString, PresetLook> m_looks;
    QueueableTask m_drawing;
    QueueableTask m_files;
};
