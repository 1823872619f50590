#pragma once

#include "base/QueueableTask.h"
#include "batch/GroupEngine.h"

#include <QMainWindow>
#include <QTimer>

class BatchProcessControlPanel;
class QLabel;
class QProgressBar;
class QPushButton;
class QStackedWidget;
class ThumbnailGroupView;
struct BatchProcessResult;

/// The whole of batch mode: photos in their brackets, the options beside them, and the run.
class BatchProcessWindow : public QMainWindow
{
    Q_OBJECT
public:
    explicit BatchProcessWindow(QWidget *parent = nullptr);

    void openPhotos(const QStringList &paths);

signals:
    void cancelled();

private:
    QWidget *makeToolBar();
    QWidget *makeProgress();
    QWidget *makeButtons();
    void regroup();
    void add(const GroupEngine::Photo &photo);
    /// Until there are photos.
    void showPresetsOfSample();
    /// Presets show what they make of the first bracket that can be merged.
    void updatePresets();
    void startProcess();
    void showBusy(bool busy);
    void showPlace(int done, int count, const QString &file);
    void showResult(const BatchProcessResult &result);

    QueueableTask m_line{[this](bool busy) { showBusy(busy); }};
    QueueableTask m_presetsLine;
    GroupEngine::Group m_shown; ///< by the presets
    ThumbnailGroupView *const m_photos;
    BatchProcessControlPanel *const m_panel;
    QWidget *m_toolBar;
    QWidget *m_progressArea;
    QProgressBar *m_progress;
    QLabel *m_file;
    QLabel *m_count;
    QStackedWidget *m_buttons;
    QPushButton *m_stop;
    QTimer m_timer;
};
