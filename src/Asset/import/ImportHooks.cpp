// What a folder import asks of others.
#include "Asset/import/FolderImportAsset.h"

#include <QMessageBox>

std::function<PhotoTransfer::Answer(const QString &, const QString &)> FolderImportAsset::s_ask = [](const QString &title, const QString &text) {
    switch (QMessageBox::critical(nullptr, title, text, QMessageBox::Abort | QMessageBox::Retry | QMessageBox::Ignore, QMessageBox::Retry)) {
    case QMessageBox::Retry: return PhotoTransfer::Retry;
    case QMessageBox::Ignore: return PhotoTransfer::Ignore;
    default: return PhotoTransfer::Abort;
    }
};

std::function<void(const QUuid &, ImportSettings::QueueType, const QString &, const QList<HID> &)> FolderImportAsset::s_queueVersions;
std::function<void()> FolderImportAsset::s_previewsQueued;
