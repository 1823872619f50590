// Results of the decoder's operations, and the exceptions and checks that end them early.
#pragma once

#include <atomic>
#include <functional>
#include <stdexcept>
#include <string>

namespace rawdecoder {

/// The numbers are visible to callers of the decoder object.
enum class Result {
    Done = 1,
    Aborted = -1,
    OutOfMemory = -100,
    ThumbnailNotRaw = -101,
    BadCall = -102,
    OpenFailed = -200,
    BadData = -201,
    Unsupported = -205,
    NoThumbnail = -206,
};

/// Can be thrown anywhere in an operation, which then returns its result. std::bad_alloc becomes OutOfMemory.
class RawError : public std::runtime_error
{
public:
    explicit RawError(Result result, const std::string &what = {}) : std::runtime_error(what), m_result(result) { }
    Result result() const { return m_result; }

private:
    Result m_result;
};

/// The stages of decoding. Each is reported when it is complete.
enum class Stage { Identify = 1, Load, Scale, Prepare, Demosaic, Convert, Deliver };

/// Shared by the steps of an operation: checks whether to cancel it, and counts damaged places. Several threads may use
/// the same object, so `stopped` must be thread-safe.
class Work
{
public:
    static constexpr int rowsBetweenPolls = 256;

    Work() = default;
    explicit Work(std::function<bool()> stopped) : m_stopped(std::move(stopped)) { }

    /// Throws Aborted if the caller has cancelled the operation.
    void poll() const
    {
        if (m_stopped && m_stopped())
            throw RawError(Result::Aborted);
    }
    void pollAtRow(int row) const
    {
        if (row % rowsBetweenPolls == 0)
            poll();
    }

    /// Counts a damaged place. Damaged data doesn't end the decoding, and the readable part is kept.
    void dataError() { m_dataErrors.fetch_add(1, std::memory_order_relaxed); }
    int dataErrors() const { return m_dataErrors.load(std::memory_order_relaxed); }

private:
    std::function<bool()> m_stopped;
    std::atomic<int> m_dataErrors = 0;
};

}
