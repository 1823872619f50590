#pragma once

#include <QList>
#include <QString>

#include <atomic>
#include <functional>
#include <mutex>

/// The scale in which a progress value is meant.
struct ProgressRange
{
    int minimum = 0;
    int maximum = 100;

    static const ProgressRange Default;

    /// The same place on another scale, cut off to a whole number.
    int convert(int value, const ProgressRange &target) const;
    bool operator==(const ProgressRange &) const = default;
};

inline constexpr ProgressRange ProgressRange::Default{};

/// Where running work tells how far it has come, and asks whether it shall go on. Reports come from the thread that does
/// the work and return at once; any thread may ask.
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

/// Keeps the last report, for whoever wants to look: reporting costs a store and wakes nobody.
class DefaultProgressDelegate : public ProgressDelegate
{
public:
    /// On the scale from 0 to 100.
    int value() const { return m_value; }
    void cancel() { m_cancelled = true; }

    /// Has `call` run in the GUI thread, before the work's end is told there: for results that come piece by piece. Without
    /// a line (see QueueableTask) it runs at once.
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

/// Makes one progress out of the steps of a sequence: each step gets it as its own delegate, and moves the bar through
/// its share.
class SequenceProgressDelegateProxy : public ProgressDelegate
{
public:
    /// Equal steps.
    SequenceProgressDelegateProxy(unsigned steps, ProgressDelegate *parent);
    SequenceProgressDelegateProxy(const QList<unsigned> &weights, ProgressDelegate *parent);

    /// Back to the first step.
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

/// For work that may be cancelled but has nothing to report.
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
