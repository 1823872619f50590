#pragma once

#include <QWidget>

class NumberSlider;
class QCheckBox;
class QFileSystemModel;
class QListView;

/// For measuring a camera's colours: the photo's exposure before anything else happens to it, and the profiles that were made of such photos.
class CameraProfilingWidget : public QWidget
{
    Q_OBJECT

public:
    explicit CameraProfilingWidget(QWidget *parent);

private:
    void updateUi();
    void chooseProfile(const QModelIndex &index);

    QCheckBox *m_inputProfile;
    QCheckBox *m_equalizer;
    NumberSlider *m_exposure; ///< in hundredths
    QFileSystemModel *m_files;
    QListView *m_profiles;
};
