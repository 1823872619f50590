#pragma once

#include "HDREngine/brush/BrushTip.h"
#include "base/QueueableTask.h"
#include "presets/ToolPreset.h"

#include <QWidget>

#include <functional>

class QListWidget;
class QVBoxLayout;

HDREngine::BrushShape brushShapeOf(const ToolPreset &cloneBrush);

/// The presets of a tool. The user can pick one, or save the tool's settings as a new one. Made for a ToolPopButton.
class PresetsToolWidget : public QWidget
{
    Q_OBJECT
public:
    /// `current` returns the tool's settings. They provide the values that a preset doesn't contain.
    PresetsToolWidget(ToolPreset::Tool tool, std::function<ToolPreset()> current, QWidget *parent = nullptr);

    /// The name and path of a preset.
    using Entry = std::pair<QString, QString>;
    QList<Entry> entries() const;
    /// The path of the preset that was picked or saved last.
    QString pickedPath() const { return m_pickedPath; }

public slots:
    /// Reads the folders again.
    void refresh();
    void pick(const QString &path);

signals:
    void picked(const ToolPreset &preset);
    void resetDefault();
    void saved();

protected:
    virtual QList<PresetFile> files() const { return ToolPreset::FilterFiles(m_tool); }
    virtual QString pathFor(const QString &name) const { return ToolPreset::makeAbsolutePath(m_tool, name); }
    virtual QPixmap preview(const ToolPreset &) const;

    QListWidget *list() const { return m_list; }
    QVBoxLayout *buttons() const { return m_buttons; }
    const std::function<ToolPreset()> m_current;

private:
    void save();

    const ToolPreset::Tool m_tool;
    QListWidget *const m_list;
    QVBoxLayout *m_buttons;
    QString m_pickedPath;
    QueueableTask m_line;
};

/// The brush tips, with previews.
class BrushToolWidget : public PresetsToolWidget
{
    Q_OBJECT
public:
    explicit BrushToolWidget(std::function<ToolPreset()> current, QWidget *parent = nullptr);

protected:
    void showEvent(QShowEvent *event) override;
    QList<PresetFile> files() const override { return ToolPreset::brushTips(); }
    QString pathFor(const QString &name) const override { return ToolPreset::userBrushTipPath(name); }
    QPixmap preview(const ToolPreset &tip) const override;

private:
    enum View { Text, LargeThumbnails, SmallThumbnails };

    void setView(View view);
    /// Gives all items the same size. Otherwise, names of different lengths would break the grid.
    void sizeItems();
    void draw();

    QueueableTask m_drawing;
};
