#pragma once

#include "core/values/BError.h"
#include "tasks/assets/Asset.h"

#include <functional>
#include <optional>

/// A piece of an import's work that any core may do, once.
class ImportWork : public Asset
{
public:
    explicit ImportWork(std::function<void()> work) : Asset({}, s_allocator), m_work(std::move(work)) {}

    TMResource *resource() const override;
    bool valid() override { return m_done; }
    TMReturnStatus run() override;
    /// Lets go of what the work has held, also if the program ends before it was done.
    void dequeued() override;
    QString caption() override { return QStringLiteral("ImportWork"); }

    /// Once it is valid: what the work has thrown.
    const std::optional<BError> &failure() const { return m_failure; }

private:
    std::optional<BError> m_failure;
    std::function<void()> m_work;
    std::atomic<bool> m_done{false};
};
