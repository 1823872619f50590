#pragma once

#include <QWidget>

#include <memory>

class ArgyllCameraProfiler;
class NumberSlider;
class QCheckBox;
class QComboBox;
class QFileSystemModel;
class QLabel;
class QListView;
class QPushButton;

/// Tools for profiling a camera's colours: the exposure that is applied before all other steps, and the profiles that
/// were made from photos of a colour chart.
class CameraProfilingWidget : public QWidget
{
    Q_OBJECT

public:
    explicit CameraProfilingWidget(QWidget *parent);
    ~CameraProfilingWidget() override;

private:
    void updateUi();
    void chooseProfile(const QModelIndex &index);
    QWidget *makeMeasuring();
    void measure(bool wantsProfile);
    void showResult(const QString &path, const QString &problem);

    QCheckBox *m_inputProfile;
    QCheckBox *m_equalizer;
    NumberSlider *m_exposure; ///< in hundredths
    QFileSystemModel *m_files;
    QListView *m_profiles;
    QComboBox *m_chart;
    QPushButton *m_createProfile;
    QPushButton *m_saveImage;
    QPushButton *m_cancel;
    QLabel *m_result;
    std::unique_ptr<ArgyllCameraProfiler> m_profiler;
};
