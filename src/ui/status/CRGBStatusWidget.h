#pragma once

#include "tasks/requestors/AssetRequestor.h"

#include <QSharedPointer>
#include <QTimer>
#include <QWidget>

#include <array>

class CColorWell;
class ICCTransform;
class QLabel;
class QMenu;
class StackTile;
class TileStack;

/// Shows the colour under the pointer in the photo being edited. A click on the swatch opens a menu of display options.
class CRGBStatusWidget : public QWidget, public AssetRequestor
{
    Q_OBJECT
public:
    enum eDisplayFormat { Bits8, Bits16, Percent };
    enum eSampleSize { Sample1, Sample3, Sample5 };
    enum eSourceStep { CameraSpace, WorkingSpace = 2 };
    enum eGamma { Linear, SRgb };
    struct Reading
    {
        std::array<int, 3> rgb; ///< 16 bits each
        int luminance;
    };

    explicit CRGBStatusWidget(QWidget *parent = nullptr);
    ~CRGBStatusWidget() override;

    /// `samples`: linear values.
    static Reading reading(const std::array<int, 3> &samples, eGamma gamma);
    static QString text(int value, eDisplayFormat format);

signals:
    /// 16 bits each; `l` is the luminance.
    void rgbHover(int r, int g, int b, int l);

private:
    struct Choice;
    void makeMenu();
    void showMenu(bool withSource);
    void mouseHover(const DbID &version, const QPointF &position);
    void setPoint(const QPoint &point);
    void updateUi();
    AssetPtr<StackTile> tileAtPoint(const AssetPtr<TileStack> &stack, int step);
    void dropTile();
    void clear();
    QColor swatchColour(const std::array<int, 3> &samples);
    void assetComplete(const BaseAssetPtr &asset, int error) override;

    // Stored as "rgbStatus/sampleSize" and so on
    int m_sampleSize = Sample5, m_displayFormat = Bits8, m_sourceStep = WorkingSpace, m_gamma = SRgb;

    QPoint m_point{-1, -1};
    BaseAssetPtr m_tile;
    BaseAssetPtr m_stack; ///< the one that the tile belongs to
    QTimer m_nextReading; ///< limits the readings to one per screen refresh
    QSharedPointer<ICCTransform> m_toMonitor;

    QLabel *m_position;
    CColorWell *m_well;
    std::array<QLabel *, 4> m_values;
    QMenu *m_menu;
    QList<QAction *> m_sourceActions;
};
