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

/// The left side of the fine-tune page: the picture's levels, five tools, and seven adjustments. One of them is open at a time.
class FineTuneControlPanel : public QWidget
{
    Q_OBJECT
public:
    FineTuneControlPanel(UndoHDRImageScenePivot &pivot, FineTuneQueueableAdjustmentController &controller, StatusBarNotifier &notifier,
                         QWidget *parent = nullptr);

    AreaChartView *areaChartView() const { return m_chart; }
    /// Defaults everywhere, and the first adjustment open: for another picture.
    void reset();

public slots:
    /// Closes whatever is open: the user pans.
    void onhideAllWidget();

signals:
    /// Whether the hand drags the picture where no tool needs the pointer.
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
    /// Scrolls there once the column has its new layout.
    void showSoon(QWidget *part);
    void setMainTip(const QString &tip);
    /// What a section's controls say. Sharpening and noise removal show no strength as long as there is no such step, and begin with
    /// their usual one.
    void apply(AdjustmentSection *section, FineTuneOptions options);
    void showAdjustment(const FineTuneOptions &options);

    UndoHDRImageScenePivot &m_pivot;
    FineTuneQueueableAdjustmentController &m_controller;
    StatusBarNotifier &m_notifier;
    AreaChartView *const m_chart;
    ToolsStackWidget *const m_stack;
    QButtonGroup *const m_toolButtons;
    QList<ToolPanel *> m_tools; ///< by ToolsStackWidget::Tools
    QVBoxLayout *m_column;
    QScrollArea *m_scroll;
    QList<AdjustmentSection *> m_sections; ///< in the order of FineTuneOptions
    QHash<AdjustmentSection *, QString> m_mainTips;
    ColorIdentityTool m_colorIdentity;
};
