#pragma once

#include <QGraphicsView>
#include <QPointer>

class HDRImageScenePivot;

/// Shows the image of a pivot, which the user can zoom and drag. The image fits into the window until the user zooms.
class HDRImageViewer : public QGraphicsView
{
    Q_OBJECT
    Q_PROPERTY(quint32 m_zoomFactor READ zoomFactor)
public:
    explicit HDRImageViewer(QWidget *parent = nullptr);

    /// In per cent.
    quint32 zoomFactor() const { return m_zoomFactor; }
    /// Null shows nothing. The viewer doesn't own the pivot.
    void setHDRImageScenePivot(HDRImageScenePivot *pivot);
    QSize viewingImageSize() const;

    /// The space on each side of a fitted image.
    void setFitMargin(int pixels) { m_fitMargin = pixels; }
    /// `drags`: true if the mouse drags the image. Use false while a tool needs the pointer.
    void setDragPolicy(bool drags);

public slots:
    void fitWindow();
    void zoomView(quint32 percent);

signals:
    void panEnabled(bool enabled);
    void fitWindowChecked(bool fitted);
    void imageViewingEnabled(bool enabled);
    /// Fitting the image has changed the zoom.
    void passivelyZoomFactorChanged(quint32 percent);
    void passivelyImageChanged();

protected:
    void resizeEvent(QResizeEvent *event) override;
    void showEvent(QShowEvent *event) override;
    void wheelEvent(QWheelEvent *event) override;

private:
    void onImageSet();
    void fit();
    void scaleTo(double scale);
    void updatePanning();
    void tellTool();

    QPointer<HDRImageScenePivot> m_pivot;
    quint32 m_zoomFactor = 100;
    int m_fitMargin = 20;
    bool m_fitted = true;
    bool m_keepsFit = true;
    bool m_drags = true;
    bool m_takesWheel = true;

public:
    // --- Neither program uses what follows

    /// `keeps`: true if the image stays fitted when the image or the window changes.
    void setFitPolicy(bool keeps) { m_keepsFit = keeps; }
};
