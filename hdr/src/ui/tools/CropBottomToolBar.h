#pragma once

#include <QGraphicsProxyWidget>

class HDRToolComboBox;
class QAction;

/// The tool bar that floats below the crop frame. It applies, clears and changes the frame.
class CropBottomToolBar : public QGraphicsProxyWidget
{
    Q_OBJECT
public:
    explicit CropBottomToolBar(QGraphicsItem *parent);

    QAction *gridAction() const { return m_grid; }
    /// Each preset has a name and a path.
    void setPresets(const QList<std::pair<QString, QString>> &presets);
    /// Shows this preset as the selected one, without emitting a signal.
    void itemSelectedChange(const QString &path);
    /// Selects one of the program's presets by its English name.
    void selectOwnPreset(const QString &name);
    /// Moves the tool bar below the frame, or above it if there isn't enough space, but always into the visible area.
    void moveCenterBottom(const QRectF &frame, const QRectF &visible, double scale);

signals:
    void cropApplied();
    void cropCleared();
    void cropRotate();
    void gridEnabled();
    void presetPicked(const QString &path);

private:
    QAction *m_grid;
    HDRToolComboBox *const m_presets;
};
