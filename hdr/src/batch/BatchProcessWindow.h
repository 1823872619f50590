#pragma once

#include "base/QueueableTask.h"
#include "batch/GroupEngine.h"

#include <QMainWindow>

class BatchProcessControlPanel;
class BatchProcessReporter;
class QPushButton;
class QStackedWidget;
class ThumbnailGroupView;
class ThumbnailToolBar;

/// The main widget of batch mode: photos in their brackets, the options beside them, and the buttons for the run.
class BatchProcessWindow : public QMainWindow
{
    Q_OBJECT
public:
    explicit BatchProcessWindow(QWidget *parent = nullptr);

    void loadImagesByList(const QStringList &paths);

signals:
    void cancelled();

private:
    QWidget *makeButtons();
    void regroup();
    void add(const GroupEngine::Photo &photo);
    /// Shows a sample photo in the presets, until the user adds photos.
    void showPresetsOfSample();
    /// Shows the first bracket that can be merged in the presets.
    void updatePresets();
    void startProcess();
    void showBusy(bool busy);

    QueueableTask m_line{[this](bool busy) { showBusy(busy); }};
    QueueableTask m_presetsLine;
    GroupEngine::Group m_shown; ///< the bracket that the presets show
    ThumbnailGroupView *const m_photos;
    BatchProcessControlPanel *const m_panel;
    ThumbnailToolBar *const m_toolBar;
    BatchProcessReporter *const m_reporter;
    QStackedWidget *m_buttons;
    QPushButton *m_stop;
};
