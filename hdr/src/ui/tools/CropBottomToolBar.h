#pragma once

#include <QGraphicsProxyWidget>

class HDRToolComboBox;
class QAction;

/// Applies, clears and changes the crop frame that it floats below.
class CropBottomToolBar : public QGraphicsProxyWidget
{
    Q_OBJECT
public:
    explicit CropBottomToolBar(QGraphicsItem *parent);

    QAction *gridAction() const { return m_grid; }
    /// Names and paths.
    void setPresets(const QList<std::pair<QString, QString>> &presets);
    /// Shows this preset as chosen, and tells nothing.
    void itemSelectedChange(const QString &path);
    /// One of the program's own, by its English name.
    void selectOwnPreset(const QString &name);
    /// Below the frame, or above it where there is no room; always where the user can see it.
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
