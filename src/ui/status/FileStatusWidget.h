#pragma once

#include "Asset/container/SnooperHub.h"

#include <QLabel>

/// Shows how many photos are in the browser, how many are selected, and how many files of the folder can't be read.
class CImageCountWidget : public QLabel, private ContainerSnooper
{
    Q_OBJECT
public:
    explicit CImageCountWidget(QWidget *parent = nullptr);

public slots:
    void imageCountChanged();

private:
    void snoopedFolderScanned(const DbID &container, const QStringList &patterns, const QMap<QString, QString> &unread) override;

    QMap<DbID, QMap<QString, QString>> m_unread; ///< by folder: names of files that can't be read, with the reasons
};

/// The left part of the status bar: the number of photos, and the folder and name of the photo being edited.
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
