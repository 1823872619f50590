#pragma once

#include "Pipe/measure/ToneCurves.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QImage>
#include <QWidget>

class OptionChangeList;

/// The tone curves of the photo that is edited, over its histogram. The user adds points by a click, and drags them and the five marks at
/// the edges. Without `m_edit` it only shows the histogram.
///
/// The form around it has the fields and lists that belong to it, and connects them to the slots. They are found by their names.
class CurvesWidget : public QWidget, public AssetRequestor
{
    Q_OBJECT
    Q_PROPERTY(bool m_edit MEMBER m_edit)
    Q_PROPERTY(bool m_big MEMBER m_big)

public:
    /// Which histogram is shown: that of the photo after the curves, or before them. The last one has a finer grid.
    enum CurvesType { after = 0, before = 1, linear = 2 };
    Q_ENUM(CurvesType)

    explicit CurvesWidget(QWidget *parent = nullptr, const char *name = nullptr, Qt::WindowFlags flags = {});
    ~CurvesWidget() override;

    QSize sizeHint() const override;
    QSize minimumSizeHint() const override;
    int heightForWidth(int width) const override { return m_edit ? width : sizeHint().height(); }
    void setType(CurvesType type);

    void assetComplete(const BaseAssetPtr &asset, int status) override;
    void assetChanged(const BaseAssetPtr &asset) override;

public slots:
    virtual void modeChanged(int channel);
    virtual void buttonDeletePoint();
    virtual void buttonResetAll();
    virtual void buttonReset();
    virtual void buttonClickWhite();
    virtual void buttonClickGrey();
    virtual void buttonClickBlack();
    /// The sending action's data say which picker.
    virtual void curvesDropper();
    virtual void changeHistogramType(int index);
    virtual void autoContrast();
    virtual void inValChanged();
    virtual void outValChanged();
    virtual void copyCurvesToClipboard();

    void hotnessChanged(const AssetPtr<VersionAsset> &version);
    void hotnessChangedAWhileAgo(const AssetPtr<VersionAsset> &version);

protected:
    void showEvent(QShowEvent *event) override;
    void paintEvent(QPaintEvent *event) override;
    void contextMenuEvent(QContextMenuEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void mouseMoveEvent(QMouseEvent *event) override;
    void mouseReleaseEvent(QMouseEvent *event) override;
    void mouseDoubleClickEvent(QMouseEvent *) override {}

private:
    enum Mark { InputLow, InputHigh, Gamma, OutputLow, OutputHigh };
    struct Handle
    {
        std::optional<int> point;
        std::optional<Mark> mark;
        explicit operator bool() const { return point || mark; }
    };

    /// Without the margins.
    QSize graphSize() const;
    QPair<int, int> levelsAt(const QPointF &position) const;
    int markPosition(Mark mark) const;
    QPolygon markShape(Mark mark) const;
    std::optional<Mark> markAt(const QPointF &position) const;
    bool canEdit() const;
    bool commit(const QString &text, const ToneCurves &curves, const std::function<void(OptionList &)> &change);
    void pointValueChanged(const char *field, int2Array ToneCurves::*values, const QString &text);
    void beginDrag(const Handle &handle);
    void endDrag();
    void settingsChanged();
    void applyAutoContrast();
    void pickAt(int mode);

    void startHistogram();
    void drawAnew();
    void showHistogram();
    void drawBG(QPainter &painter) const;
    void drawHistogram(QPainter &painter) const;
    void drawCurves();
    void drawMarks(QPainter &painter) const;
    /// Shows the current point in the form's fields.
    void status(bool update);
    template<class T> T *inForm(const char *name) const { return parent() ? parentWidget()->findChild<T *>(QLatin1String(name)) : nullptr; }

    bool m_edit = false;
    bool m_big = false;
    CurvesType m_type = after;
    ToneCurves m_curves;
    int m_channel = 0;
    std::optional<int> m_currentPoint;
    Handle m_dragged;
    quint64 m_stepBeforeDrag = 0;
    bool m_wasShown = false;

    QImage m_grid; ///< of the type; drawn once, as Qt hands smooth lines to other threads and waits for these
    QImage m_histImage, m_curveImage;
    QImage m_histScaled, m_curveScaled;
    bool m_imagesDirty = true;

    const int m_curvesStep; ///< of the pipeline
    BaseAssetPtr m_version, m_histogram;
    BaseAssetPtr m_autoLevels; ///< while it is counted for autoContrast()

public:
    // --- Neither program uses what follows

    // For plug-ins' forms
    virtual bool optionsAboutToChange(OptionChangeList &, bool) { return true; }
    virtual bool optionEnable(OptionChangeList &, bool) { return true; }
    virtual QSize maximumSizeHint() const { return {300, 300}; }
};

/// Shows nothing. Tools whose forms were made for an earlier version may name it.
class logCurvesWidget : public QWidget
{
    Q_OBJECT
public:
    explicit logCurvesWidget(QWidget *parent = nullptr, const char * = nullptr, Qt::WindowFlags flags = {}) : QWidget(parent, flags) {}
};
