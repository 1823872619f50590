#pragma once

#include <QLabel>

/// How many photos the browser shows, and how many of these are selected.
class CImageCountWidget : public QLabel
{
    Q_OBJECT
public:
    explicit CImageCountWidget(QWidget *parent = nullptr);

public slots:
    void imageCountChanged();
};

/// The left part of the status bar: the count, and folder and name of the photo that is being edited.
class FileStatusWidget : public QWidget
{
    Q_OBJECT
public:
    explicit FileStatusWidget(QWidget *parent = nullptr);

private:
    void updateUi();

    QLabel *m_folderIcon;
    QLabel *m_folder;
    QLabel *m_name;
};
