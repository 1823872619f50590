#pragma once

#include "base/HDRException.h"

#include <optional>
#include <variant>

class QWidget;

/// Shows an error message without blocking.
void showError(QWidget *parent, const QString &message);

/// The result of a piece of work: its value, a failure or a cancel.
template<class T>
class Outcome
{
public:
    using Value = std::conditional_t<std::is_void_v<T>, std::monostate, T>;

    /// Runs the work and catches all its exceptions.
    template<class Work>
    static Outcome of(Work &&work)
    {
        Outcome outcome;
        try {
            if constexpr (std::is_void_v<T>) {
                work();
                outcome.m_value.emplace();
            } else {
                outcome.m_value.emplace(work());
            }
        } catch (const CancellationException &) {
            outcome.m_cancelled = true;
        } catch (const HDRException &exception) {
            outcome.m_message = exception.message();
        } catch (const std::bad_alloc &) {
            outcome.m_message = OutOfMemoryException().message();
        } catch (const std::exception &exception) {
            outcome.m_message = QString::fromUtf8(exception.what());
        } catch (...) {
            outcome.m_message = QStringLiteral("Unknown exception");
        }
        return outcome;
    }
    static Outcome cancelled()
    {
        Outcome outcome;
        outcome.m_cancelled = true;
        return outcome;
    }
    static Outcome failed(const QString &message)
    {
        Outcome outcome;
        outcome.m_message = message;
        return outcome;
    }

    /// Null after a failure or a cancel.
    Value *value() { return m_value ? &*m_value : nullptr; }
    bool isCancelled() const { return m_cancelled; }
    /// The reason of a failure.
    QString message() const { return m_message; }
    bool ranOutOfMemory() const { return !m_value && !m_cancelled && m_message == OutOfMemoryException().message(); }

    /// Returns the value. After a failure, shows the message and returns null. A cancel shows no message.
    Value *valueOrShowError(QWidget *parent)
    {
        if (!m_value && !m_cancelled)
            showError(parent, m_message);
        return value();
    }

private:
    std::optional<Value> m_value;
    bool m_cancelled = false;
    QString m_message;
};
