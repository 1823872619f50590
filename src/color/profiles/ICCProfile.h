#pragma once

#include "color/SZuravParam.h"
#include "core/values/BString.h"

#include <QByteArray>

#include <mutex>

/// An ICC profile, opened once and then only read.
class ICCProfile
{
public:
    /// Null for bytes that are no profile.
    static std::unique_ptr<ICCProfile> open(const BString &name, const QByteArray &data);
    ~ICCProfile();
    ICCProfile(const ICCProfile &) = delete;
    ICCProfile &operator=(const ICCProfile &) = delete;

    /// The name under which it was asked for.
    BString name() const { return m_name; }
    QByteArray data() const { return m_data; }

    bool isRgb() const { return m_isRgb; }
    /// Three primaries and three tone curves, and no tables.
    bool isMatrixOnly() const { return m_isMatrixOnly; }
    /// Leads to ERIMM RGB by a private table. Look profiles go on from there.
    bool isErimm() const { return m_isErimm; }

    /// The space as the program's own conversions need it; null for profiles of anything but RGB.
    const SZuravParam *rgbToXyzParam() const;

    /// The lcms2 profile. One thread at a time may use it: hold the lock.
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

    /// Profiles are only read: none can be made of others.
    bool createDeviceLink(ICCProfile **, int) { return false; }
};
