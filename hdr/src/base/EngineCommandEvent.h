#pragma once

#include "base/ProgressDelegate.h"

/// Connects a command with its caller's delegate. Row loops take this object as their delegate. Other code calls
/// progressHandler(), and stops if that returns false.
class EngineCommandEvent : public ProgressDelegate
{
public:
    /// The delegate may be null: then nothing is reported, and the command can't be cancelled.
    EngineCommandEvent(int maximum, ProgressDelegate *delegate) : m_range{0, maximum}, m_delegate(delegate) {}

    bool progressHandler(int value)
    {
        if (isCancelled())
            return false;
        reportProgressAsync(value, m_range, QString());
        return true;
    }
    /// Reports the end, with the last reported value.
    void completeHandler()
    {
        if (m_delegate)
            m_delegate->reportFinishedAsync(m_last, m_range, QString());
    }

    void reportStartedAsync(int, const ProgressRange &, const QString &) override {}
    void reportProgressAsync(int value, const ProgressRange &range, const QString &text) override
    {
        m_last = range.convert(value, m_range);
        if (m_delegate)
            m_delegate->reportProgressAsync(m_last, m_range, text);
    }
    void reportFinishedAsync(int value, const ProgressRange &range, const QString &text) override
    {
        reportProgressAsync(value, range, text);
    }
    void commitCancelledAsync(int, const ProgressRange &, const QString &) override {}
    bool testCancelled() const override { return m_delegate && m_delegate->isCancelled(); }

private:
    const ProgressRange m_range;
    ProgressDelegate *const m_delegate;
    int m_last = 0;
};
