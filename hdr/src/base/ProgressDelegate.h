#pragma once

#include <QList>
#include <QString>

#include <atomic>
#include <functional>
#include <mutex>

/// The scale of a progress value.
struct ProgressRange
{
    int minimum = 0;
    int maximum = 100;

    static const ProgressRange Default;

    /// Converts a value to another scale, truncated to an integer.
    int convert(int value, const ProgressRange &target) const;
    bool operator==(const ProgressRange &) const = default;
};

inline constexpr ProgressRange ProgressRange::Default{};

/// Receives the progress of running work, and tells the work whether it is cancelled. Reports come from the thread that
/// does the work, and must not block. testCancelled() is thread-safe.
class ProgressDelegate
{
public:
    virtual ~ProgressDelegate() = default;

    virtual void reportStartedAsync(int value, const ProgressRange &range, const QString &text) = 0;
    virtual void reportProgressAsync(int value, const ProgressRange &range, const QString &text) = 0;
    virtual void reportFinishedAsync(int value, const ProgressRange &range, const QString &text) = 0;
    virtual void commitCancelledAsync(int value, const ProgressRange &range, const QString &text) = 0;
    virtual bool testCancelled() const = 0;

    bool isCancelled() const { return testCancelled(); }
    void throwIfCancelled() const;
};

/// Stores the last report, which value() returns. Reporting wakes no other thread.
class DefaultProgressDelegate : public ProgressDelegate
{
public:
    /// From 0 to 100.
    int value() const { return m_value; }
    void cancel() { m_cancelled = true; }

    /// Runs `call` in the GUI thread before the end of the work is reported there: for partial results. Runs it
    /// immediately if the work isn't a task of a line (see QueueableTask).
    virtual void tell(std::function<void()> call) { call(); }

    void reportStartedAsync(int value, const ProgressRange &range, const QString &text) override { keep(value, range, text); }
    void reportProgressAsync(int value, const ProgressRange &range, const QString &text) override { keep(value, range, text); }
    void reportFinishedAsync(int value, const ProgressRange &range, const QString &text) override { keep(value, range, text); }
    void commitCancelledAsync(int value, const ProgressRange &range, const QString &text) override { keep(value, range, text); }
    bool testCancelled() const override { return m_cancelled; }

private:
    void keep(int value, const ProgressRange &range, const QString &text);

    std::atomic<int> m_value = 0;
    std::atomic<bool> m_cancelled = false;
    mutable std::mutex m_mutex;
    QString m_text;

public:
    // --- Neither program uses what follows

    QString text() const;
};

/// Combines the progress of consecutive steps. Each step uses this object as its delegate, and advances the progress by
/// its share of the range.
class SequenceProgressDelegateProxy : public ProgressDelegate
{
public:
    /// All steps have the same share.
    SequenceProgressDelegateProxy(unsigned steps, ProgressDelegate *parent);
    SequenceProgressDelegateProxy(const QList<unsigned> &weights, ProgressDelegate *parent);

    /// Returns to the first step.
    void reset() { m_step = 0; }

    void reportStartedAsync(int value, const ProgressRange &range, const QString &text) override;
    void reportProgressAsync(int value, const ProgressRange &range, const QString &text) override;
    void reportFinishedAsync(int value, const ProgressRange &range, const QString &text) override;
    void commitCancelledAsync(int value, const ProgressRange &range, const QString &text) override;
    bool testCancelled() const override { return m_parent && m_parent->isCancelled(); }

private:
    int convertedProgressValue(int value, const ProgressRange &range) const;

    QList<unsigned> m_weights;
    ProgressRange m_range;
    qsizetype m_step = 0;
    ProgressDelegate *m_parent;
};

/// For work that can be cancelled but reports no progress.
class CancelOnlyDelegate : public ProgressDelegate
{
public:
    explicit CancelOnlyDelegate(const ProgressDelegate *parent) : m_parent(parent) {}

    void reportStartedAsync(int, const ProgressRange &, const QString &) override {}
    void reportProgressAsync(int, const ProgressRange &, const QString &) override {}
    void reportFinishedAsync(int, const ProgressRange &, const QString &) override {}
    void commitCancelledAsync(int, const ProgressRange &, const QString &) override {}
    bool testCancelled() const override { return m_parent && m_parent->isCancelled(); }

private:
    const ProgressDelegate *m_parent;
};
