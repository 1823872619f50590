#include "core/files/ImageFileNames.h"

#include <mutex>

static std::mutex imageNameCheckMutex;

static std::function<bool(const QString &)> &imageNameCheck()
{
    static std::function<bool(const QString &)> check;
    return check;
}

bool isImageFileName(const QString &fileName)
{
    std::unique_lock guard(imageNameCheckMutex);
    const auto check = imageNameCheck();
    guard.unlock();
    return check && check(fileName);
}

void setImageFileNameCheck(std::function<bool(const QString &)> check)
{
    const std::lock_guard guard(imageNameCheckMutex);
    imageNameCheck() = std::move(check);
}
