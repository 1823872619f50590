#include "base/ProgressDelegate.h"

#include "base/HDRException.h"

#include <numeric>

int ProgressRange::convert(int value, const ProgressRange &target) const
{
    const int length = maximum - minimum;
    const int targetLength = target.maximum - target.minimum;
    if (length == targetLength)
        return value - minimum + target.minimum;
    return length == 0 ? target.maximum : int(double(value - minimum) / length * targetLength) + target.minimum;
}

void ProgressDelegate::throwIfCancelled() const
{
    if (isCancelled())
        throw CancellationException();
}

QString DefaultProgressDelegate::text() const
{
    const std::lock_guard guard(m_mutex);
    return m_text;
}

void DefaultProgressDelegate::keep(int value, const ProgressRange &range, const QString &text)
{
    m_value = range.convert(value, ProgressRange::Default);
    const std::lock_guard guard(m_mutex);
    m_text = text;
}

SequenceProgressDelegateProxy::SequenceProgressDelegateProxy(unsigned steps, ProgressDelegate *parent)
    : SequenceProgressDelegateProxy(QList<unsigned>(steps, 100), parent)
{
}

SequenceProgressDelegateProxy::SequenceProgressDelegateProxy(const QList<unsigned> &weights, ProgressDelegate *parent)
    : m_weights(weights), m_range{0, int(std::accumulate(weights.begin(), weights.end(), 0u))}, m_parent(parent)
{
}

int SequenceProgressDelegateProxy::convertedProgressValue(int value, const ProgressRange &range) const
{
    const int before = int(std::accumulate(m_weights.begin(), m_weights.begin() + m_step, 0u));
    return m_step == m_weights.size() ? before : before + range.convert(value, {0, int(m_weights[m_step])});
}

void SequenceProgressDelegateProxy::reportStartedAsync(int value, const ProgressRange &range, const QString &)
{
    if (m_parent && m_step == 0)
        m_parent->reportStartedAsync(convertedProgressValue(value, range), m_range, QString());
}

void SequenceProgressDelegateProxy::reportProgressAsync(int value, const ProgressRange &range, const QString &)
{
    if (m_parent)
        m_parent->reportProgressAsync(convertedProgressValue(value, range), m_range, QString());
}

void SequenceProgressDelegateProxy::reportFinishedAsync(int value, const ProgressRange &range, const QString &)
{
    const int converted = convertedProgressValue(value, range);
    m_step = std::min(m_step + 1, m_weights.size());
    if (!m_parent)
        return;
    if (m_step == m_weights.size())
        m_parent->reportFinishedAsync(converted, m_range, QString());
    else
        m_parent->reportProgressAsync(converted, m_range, QString());
}

void SequenceProgressDelegateProxy::commitCancelledAsync(int value, const ProgressRange &range, const QString &)
{
    if (m_parent)
        m_parent->commitCancelledAsync(convertedProgressValue(value, range), m_range, QString());
}
