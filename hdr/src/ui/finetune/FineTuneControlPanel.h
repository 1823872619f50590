#pragma once

#include "ui/finetune/AdjustmentSection.h"
#include "ui/view/ColorPickerTool.h"
#include "ui/widgets/ToolsStackWidget.h"

class AreaChartView;
class FineTuneQueueableAdjustmentController;
class QButtonGroup;
class QScrollArea;
class QVBoxLayout;
struct StatusBarNotifier;
class ToolPanel;
class UndoHDRImageScenePivot;

/// The left side of the fine-tune page: the image's levels, five tools and seven adjustments. Only one tool or
/// adjustment is open at a time.
class FineTuneControlPanel : public QWidget
{
    Q_OBJECT
public:
    FineTuneControlPanel(UndoHDRImageScenePivot &pivot, FineTuneQueueableAdjustmentController &controller, StatusBarNotifier &notifier,
                         QWidget *parent = nullptr);

    AreaChartView *areaChartView() const { return m_chart; }
    /// Shows the default values, and opens the first adjustment. Call it for a new image.
    void reset();
    /// Finishes the open tool. Call it before the image is saved.
    void finishTool();

public slots:
    /// Closes the open tool or adjustment, because the user wants to pan.
    void onhideAllWidget();

signals:
    /// `drags`: true if the mouse drags the image wherever the tool doesn't need the pointer.
    void dragChecked(bool drags);
    void panChecked(bool pans);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void addTools();
    QList<AdjustmentSection *> makeSections();
    void openSection(AdjustmentSection *section);
    void openTool(ToolsStackWidget::Tools tool);
    void closeAll();
    /// Scrolls to `part` after the layout was updated.
    void scrollToLater(QWidget *part);
    void setMainTip(const QString &tip);
    /// Applies the options of a section. As long as the image isn't sharpened, the section shows a strength of 0. If
    /// the user then changes another control, the usual strength is set first. The same applies to noise removal.
    void apply(AdjustmentSection *section, FineTuneOptions options);
    void showAdjustment(const FineTuneOptions &options);

    UndoHDRImageScenePivot &m_pivot;
    FineTuneQueueableAdjustmentController &m_controller;
    StatusBarNotifier &m_notifier;
    AreaChartView *const m_chart;
    ToolsStackWidget *const m_stack;
    QButtonGroup *const m_toolButtons;
    QList<ToolPanel *> m_tools; ///< indexed by ToolsStackWidget::Tools
    QVBoxLayout *m_column;
    QScrollArea *m_scroll;
    QList<AdjustmentSection *> m_sections; ///< in the order of FineTuneOptions
    QHash<AdjustmentSection *, QString> m_mainTips;
    ColorIdentityTool m_colorIdentity;
};
