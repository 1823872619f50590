/*
 * Connects libtiff to a QIODevice through callbacks, which receive a TiffClient as their handle.
 * The position of the device at opening becomes offset 0 for libtiff, so a TIFF stream inside a
 * larger file works like a file of its own. openTiffClient() creates the TiffClient, and
 * tiffCloseDevice() deletes it when the handle is closed.
 */
#include "core/tiff/tif_qt.h"

#include <QFile>

#include <algorithm>
#include <memory>

namespace {

/// The data of a libtiff handle.
struct TiffClient
{
    QIODevice *device;
    qint64 base;
    bool ownsDevice;
};

TiffClient *clientOf(thandle_t handle)
{
    return static_cast<TiffClient *>(handle);
}

tmsize_t tiffReadFromDevice(thandle_t handle, void *buffer, tmsize_t size)
{
    return clientOf(handle)->device->read(static_cast<char *>(buffer), size);
}

tmsize_t tiffWriteToDevice(thandle_t handle, void *buffer, tmsize_t size)
{
    return clientOf(handle)->device->write(static_cast<const char *>(buffer), size);
}

toff_t tiffSeekInDevice(thandle_t handle, toff_t offset, int whence)
{
    TiffClient *client = clientOf(handle);
    const qint64 from = whence == SEEK_CUR ? client->device->pos() - client->base
        : whence == SEEK_END               ? client->device->size() - client->base
                                           : 0;
    // A negative offset arrives as a huge unsigned number, and the cast to qint64 restores it.
    // Positions before the start become 0.
    const qint64 target = std::max<qint64>(0, from + qint64(offset));
    return client->device->seek(client->base + target) ? toff_t(target) : toff_t(-1);
}

toff_t tiffSizeOfDevice(thandle_t handle)
{
    const TiffClient *client = clientOf(handle);
    return toff_t(std::max<qint64>(0, client->device->size() - client->base));
}

int tiffCloseDevice(thandle_t handle)
{
    // Deletes the client on return, whether or not the device is owned.
    const std::unique_ptr<TiffClient> client(clientOf(handle));
    if (client->ownsDevice) {
        client->device->close();
        delete client->device;
    }
    return 0;
}

TIFF *openTiffClient(QIODevice *device, const char *name, const char *mode, bool ownsDevice)
{
    auto client = std::make_unique<TiffClient>(TiffClient{device, device->pos(), ownsDevice});
    TIFFOpenOptions *options = TIFFOpenOptionsAlloc();
    // For a valid file, libtiff itself allocates no more than a fraction of the file's size.
    constexpr qint64 enough = 256 << 20;
    // At least 256 MB are permitted: a file of 100 MB gets this minimum, one of 200 MB gets 400
    // MB.
    TIFFOpenOptionsSetMaxSingleMemAlloc(options, tmsize_t(std::max(enough, 2 * device->size())));
    TIFF *tiff = TIFFClientOpenExt(name, mode, client.get(), tiffReadFromDevice, tiffWriteToDevice, tiffSeekInDevice,
                                   tiffCloseDevice, tiffSizeOfDevice, nullptr, nullptr, options);
    TIFFOpenOptionsFree(options);
    // From here on, tiffCloseDevice() is responsible for the client. After a failure, the client
    // is deleted here and the device is left alone.
    if (tiff)
        client.release();
    return tiff;
}

}

TIFF *openTiffOver(QIODevice &device, const char *name, const char *mode)
{
    return openTiffClient(&device, name, mode, false);
}

TIFF *TIFFFdOpen(QFile *file, const char *name, const char *mode)
{
    return openTiffClient(file, name, mode, true);
}
