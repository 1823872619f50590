#pragma once

#include "color/SZuravParam.h"
#include "core/values/BString.h"

#include <QByteArray>

#include <mutex>

/// An ICC profile, which doesn't change after it was opened.
class ICCProfile
{
public:
    /// Null if the bytes aren't a profile.
    static std::unique_ptr<ICCProfile> open(const BString &name, const QByteArray &data);
    ~ICCProfile();
    ICCProfile(const ICCProfile &) = delete;
    ICCProfile &operator=(const ICCProfile &) = delete;

    /// The name with which it was requested.
    BString name() const { return m_name; }
    QByteArray data() const { return m_data; }

    bool isRgb() const { return m_isRgb; }
    /// True if it has three primaries and three tone curves, and no tables.
    bool isMatrixOnly() const { return m_isMatrixOnly; }
    /// True if it converts to ERIMM RGB by a private table. Look profiles continue from there.
    bool isErimm() const { return m_isErimm; }

    /// The colour space for the program's own conversions. Null if the profile isn't an RGB one.
    const SZuravParam *rgbToXyzParam() const;

    /// The lcms2 profile. Only one thread at a time may use it, so hold the lock.
    void *handle() const { return m_handle; }
    void lock() const { m_handleMutex.lock(); }
    void unlock() const { m_handleMutex.unlock(); }

private:
    ICCProfile(const BString &name, const QByteArray &data, void *handle);

    const BString m_name;
    const QByteArray m_data;
    void *const m_handle;
    bool m_isRgb = false;
    bool m_isMatrixOnly = false;
    bool m_isErimm = false;
    mutable std::recursive_mutex m_handleMutex;
    mutable std::once_flag m_paramMade;
    mutable std::unique_ptr<const SZuravParam> m_param;

public:
    // --- Neither program uses what follows

    /// Always false, as profiles can't be created from others.
    bool createDeviceLink(ICCProfile **, int) { return false; }
};
