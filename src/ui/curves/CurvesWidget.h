#pragma once

#include "Pipe/measure/ToneCurves.h"
#include "tasks/requestors/AssetRequestor.h"
#include "ui/widgets/ItemKeys.h"

#include <QImage>
#include <QWidget>

class OptionChangeList;

/// Shows the tone curves of the photo being edited over its histogram. Users add points with a click, and drag points
/// and the five marks at the edges. If `m_edit` is false, only the histogram is shown.
///
/// The surrounding form has the matching fields and lists, and connects them to the slots. They are found by name.
class CurvesWidget : public QWidget, public AssetRequestor, public HasItems
{
    Q_OBJECT
    Q_PROPERTY(bool m_edit MEMBER m_edit)
    Q_PROPERTY(bool m_big MEMBER m_big)

public:
    /// Which histogram is shown: of the photo after the curves, or before them. `linear` is `after` with a finer grid.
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
    /// Activates the picker whose cursor mode is in the data of the sending action.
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
    void keyPressEvent(QKeyEvent *event) override;

private:
    enum Mark { InputLow, InputHigh, Gamma, OutputLow, OutputHigh };
    struct Handle
    {
        std::optional<int> point;
        std::optional<Mark> mark;
        explicit operator bool() const { return point || mark; }
    };

    /// The widget's size without the margins.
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

    QImage m_grid; ///< cached, because Qt draws antialiased lines on other threads and waits for them
    QImage m_histImage, m_curveImage;
    QImage m_histScaled, m_curveScaled;
    bool m_imagesDirty = true;

    const int m_curvesStep; ///< the pipeline step that applies the curves
    BaseAssetPtr m_version, m_histogram;
    BaseAssetPtr m_autoLevels; ///< the histogram for autoContrast(), while it is being computed

public:
    // --- Neither program uses what follows

    // For the forms of plug-ins
    virtual bool optionsAboutToChange(OptionChangeList &, bool) { return true; }
    virtual bool optionEnable(OptionChangeList &, bool) { return true; }
    virtual QSize maximumSizeHint() const { return {300, 300}; }
};

/// Shows nothing. Still needed by forms that were made for an earlier version.
class logCurvesWidget : public QWidget
{
    Q_OBJECT
public:
    explicit logCurvesWidget(QWidget *parent = nullptr, const char * = nullptr, Qt::WindowFlags flags = {}) : QWidget(parent, flags) {}
};
