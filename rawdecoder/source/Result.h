// What an operation of the decoder can end with, and how the steps inside it end early.
#pragma once

#include <atomic>
#include <functional>
#include <stdexcept>
#include <string>

namespace rawdecoder {

/// The numbers are those that callers of the decoder object see.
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

/// Thrown from any depth; the operation that was called turns it into its result. std::bad_alloc means OutOfMemory.
class RawError : public std::runtime_error
{
public:
    explicit RawError(Result result, const std::string &what = {}) : std::runtime_error(what), m_result(result) { }
    Result result() const { return m_result; }

private:
    Result m_result;
};

/// Stages of a decode, reported after each is done.
enum class Stage { Identify = 1, Load, Scale, Prepare, Demosaic, Convert, Deliver };

/// What the long steps of one operation share: a question that stops them, and a count of damaged places.
/// Steps running on several threads may use the same object; `stopped` has to allow that.
class Work
{
public:
    static constexpr int rowsBetweenPolls = 256;

    Work() = default;
    explicit Work(std::function<bool()> stopped) : m_stopped(std::move(stopped)) { }

    /// Throws Aborted when the caller wants to stop.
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

    /// Damaged data never ends a decode: it is counted, and what is there is kept.
    void dataError() { m_dataErrors.fetch_add(1, std::memory_order_relaxed); }
    int dataErrors() const { return m_dataErrors.load(std::memory_order_relaxed); }

private:
    std::function<bool()> m_stopped;
    std::atomic<int> m_dataErrors = 0;
};

}
